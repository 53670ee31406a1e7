namespace Engine;

/// <summary>
/// Hands out models and clips by path. A faulty file is reported to the content index and gives a bright stand-in.
/// Models are large, and every guest has one of their own, so those that the last scenes didn't need are let go.
/// </summary>
public sealed class ModelLibrary(ContentIndex content)
{
    private const string StandIn = """<Model><Box size="1 2 1" at="0 1 0" round=".2" color="#ff3fa4"/></Model>""";

    private readonly Recent<Model> models = new();
    private readonly Dictionary<string, Dictionary<string, Clip>> clips = [];

    /// <summary>Whether round shapes get more triangles than their models ask for. What was read before is read again.</summary>
    public bool IsFine
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            models.Clear();
        }
    }

    /// <summary>Lets go of models with the scenes of one more game.</summary>
    internal void Follow(Scenes scenes) => models.Follow(scenes);

    /// <param name="look">A path and values for the model's parameters, such as <c>Models/Cat fur=#f4a259 pattern=tabby</c>.</param>
    public Model Get(string look)
    {
        if (models.Find(look) is { } model)
            return model;

        try
        {
            model = Read(look);
        }
        catch (ContentException fault)
        {
            content.Tell(fault.Problem);
            model = new ModelReader(_ => StandIn).Read(look, new Dictionary<string, string>());
        }

        models.Keep(look, model);
        return model;
    }

    /// <summary>Reads those that aren't known yet in parallel. A faulty one is left to <see cref="Get"/>, which reports it.</summary>
    internal void ReadTogether(IEnumerable<string> looks)
    {
        string[] open = [.. looks.Distinct().Where(look => models.Find(look) == null)];
        if (open.Length < 2)
            return;

        var read = new Model?[open.Length];
        Parallel.For(0, open.Length, i =>
        {
            try
            {
                read[i] = Read(open[i]);
            }
            catch (ContentException)
            {
                read[i] = null;
            }
        });

        for (int i = 0; i < open.Length; i++)
            if (read[i] is { } model)
                models.Keep(open[i], model);
    }

    /// <summary>The clips of a file by name, such as those of <c>Models/Cat</c>; none where the file is faulty.</summary>
    public IReadOnlyDictionary<string, Clip> Clips(string path)
    {
        string key = ContentIndex.Normalize(path);
        if (clips.TryGetValue(key, out var all))
            return all;

        try
        {
            all = ClipReader.Read(path, ReadFile(path, ContentKind.Clip));
        }
        catch (ContentException fault)
        {
            content.Tell(fault.Problem);
            all = [];
        }

        return clips[key] = all;
    }

    /// <summary>Reads a model without keeping it, and throws where the file is faulty.</summary>
    public Model Read(string look)
    {
        string[] parts = look.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var values = parts.Skip(1).Select(part => part.Split('=', 2))
            .ToDictionary(pair => pair[0], pair => pair.ElementAtOrDefault(1) ?? "");
        return new ModelReader(path => ReadFile(path, ContentKind.Model), IsFine).Read(parts[0], values);
    }

    private string ReadFile(string path, ContentKind kind)
    {
        try
        {
            return content.Find(path, kind) is { } file
                ? File.ReadAllText(file)
                : throw new ContentException(path, 0, $"There is no such {kind.ToString().ToLowerInvariant()}");
        }
        catch (IOException fault)
        {
            throw new ContentException(path, 0, fault.Message);
        }
    }
}
