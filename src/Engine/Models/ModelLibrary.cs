namespace Engine;

/// <summary>Hands out models by path and parameters, each built once.</summary>
/// <param name="readFile">Gives the text of a content file.</param>
/// <param name="report">Hears of faults in files. The asker gets a bright stand-in then.</param>
public sealed class ModelLibrary(Func<string, string> readFile, Action<string> report)
{
    public const string Ending = ".model.xml";

    public const string ClipEnding = ".clips.xml";

    private const string StandIn = """<Model><Box size="1 2 1" at="0 1 0" round=".2" color="#ff3fa4"/></Model>""";

    private readonly Dictionary<string, Model> models = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Dictionary<string, Clip>> clips = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="path">Path below the content folder without its ending, such as <c>Models/Cat</c>.</param>
    /// <param name="parameters">Values such as <c>fur=#f4a259 pattern=tabby</c>; the file gives the others.</param>
    public Model Get(string path, string parameters = "")
    {
        var key = path + " " + parameters;
        if (models.TryGetValue(key, out var model))
            return model;
        try
        {
            model = Read(path, parameters);
        }
        catch (Exception fault) when (fault is ModelException or IOException or InvalidDataException)
        {
            report(fault.Message);
            model = new ModelReader(_ => StandIn).Read(path, new Dictionary<string, string>());
        }

        return models[key] = model;
    }

    /// <summary>The clips of a file by name, such as those of <c>Models/Cat</c>; none where the file is faulty.</summary>
    public IReadOnlyDictionary<string, Clip> Clips(string path)
    {
        if (clips.TryGetValue(path, out var all))
            return all;
        try
        {
            all = ClipReader.Read(path + ClipEnding, readFile(path + ClipEnding));
        }
        catch (Exception fault) when (fault is ModelException or IOException)
        {
            report(fault.Message);
            all = [];
        }

        return clips[path] = all;
    }

    /// <summary>Reads a model without keeping it and tells faults as exceptions.</summary>
    public Model Read(string path, string parameters = "")
    {
        var values = parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => part.Split('=', 2));
        return new ModelReader(readFile).Read(path + Ending, values.ToDictionary(pair => pair[0], pair => pair.ElementAtOrDefault(1) ?? ""));
    }
}
