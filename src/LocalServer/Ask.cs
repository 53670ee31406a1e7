using Engine;

namespace LocalServer;

/// <summary>What a request asks with.</summary>
internal sealed class Ask
{
    public Ask(string text) => Data = text.StartsWith('{') ? ObjectJson.ReadTree(text) : JsonTree.NewObject();

    /// <summary>Who asks; 0 for nobody known.</summary>
    public int Player => Number("uid");

    public JsonTree Data { get; }

    public string Text(string name) => Data[name]?.AsText() ?? "";

    public int Number(string name) => Data[name]?.AsInt() ?? 0;

    public long Long(string name) => Data[name]?.AsLong() ?? 0;

    /// <summary>Numbers that are joined by vertical bars. Of the name of a message, that is its sender.</summary>
    public List<int> Numbers(string name) =>
        [.. Text(name).Split('|').Select(text => int.TryParse(text.Split(',')[0], out int id) ? id : 0).Where(id => id > 0)];
}
