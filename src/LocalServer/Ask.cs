using Engine;

namespace LocalServer;

/// <summary>What a request asks with.</summary>
internal sealed class Ask
{
    private readonly JsonTree data;

    public Ask(string text) => data = text.StartsWith('{') ? ObjectJson.ReadTree(text) : JsonTree.NewObject();

    /// <summary>Who asks; 0 for nobody known.</summary>
    public int Player => Number("uid");

    public JsonTree Data => data;

    public string Text(string name) => data[name]?.AsText() ?? "";

    public int Number(string name) => data[name]?.AsInt() ?? 0;

    public long Long(string name) => data[name]?.AsLong() ?? 0;

    /// <summary>Numbers that are joined in a text.</summary>
    public List<int> Numbers(string name, char between = '|') =>
        [.. Text(name).Split(between).Select(text => int.TryParse(text, out int id) ? id : 0).Where(id => id > 0)];
}
