namespace Engine;

/// <summary>
/// Hands out models and clips by path, each read once. A faulty file is reported to the content index and gives a bright stand-in.
/// Models are large, and every guest has a look of his own: those that the last scenes didn't need are let go.
/// </summary>
public sealed class ModelLibrary(ContentIndex content)
{
    private const string StandIn = """<Model><Box size="1 2 1" at="0 1 0" round=".2" color="#ff3fa4"/></Model>""";

    /// <summary>As many scenes as come on the way to another one and back, with the loading screens.</summary>
    private const int ScenesKept = 4;

    private readonly Dictionary<string, Known> models = [];
    private readonly Dictionary<string, Dictionary<string, Clip>> clips = [];
    private int scene;

    /// <summary>Whether round shapes get more triangles than their models ask for. Say so before the first model is read.</summary>
    public bool IsFine { get; set; }

    /// <param name="look">A path and values for the model's parameters, such as <c>Models/Cat fur=#f4a259 pattern=tabby</c>.</param>
    public Model Get(string look)
    {
        if (models.TryGetValue(look, out var known) && known.Take(scene) is { } model) return model;
        try
        {
            model = Read(look);
        }
        catch (ContentException fault)
        {
            content.Tell(fault.Problem);
            model = new ModelReader(_ => StandIn).Read(look, new Dictionary<string, string>());
        }
        models[look] = new Known(model, scene);
        return model;
    }

    /// <summary>To be called with each new scene, when its models have been asked for.</summary>
    internal void BeginScene()
    {
        foreach (var (look, known) in models)
            if (!known.Stays(scene - ScenesKept)) models.Remove(look);
        scene++;
    }

    /// <summary>The clips of a file by name, such as those of <c>Models/Cat</c>; none where the file is faulty.</summary>
    public IReadOnlyDictionary<string, Clip> Clips(string path)
    {
        var key = ContentIndex.Normalize(path);
        if (clips.TryGetValue(key, out var all)) return all;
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
        var parts = look.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var values = parts.Skip(1).Select(part => part.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair.ElementAtOrDefault(1) ?? "");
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

    /// <summary>A model that is let go can still hang in a template; then it is shared again instead of being read twice.</summary>
    private sealed class Known(Model model, int scene)
    {
        private readonly WeakReference<Model> anywhere = new(model);
        private Model? kept = model;
        private int asked = scene;

        public Model? Take(int scene)
        {
            asked = scene;
            if (kept == null) anywhere.TryGetTarget(out kept);
            return kept;
        }

        /// <summary>Lets go of the model when it was last asked for in that scene or before; false when nobody else holds it.</summary>
        public bool Stays(int last)
        {
            if (asked <= last) kept = null;
            return kept != null || anywhere.TryGetTarget(out _);
        }
    }
}

public sealed partial class World
{
    private ModelLibrary? models;

    public ModelLibrary Models => models ??= MakeModels();

    private ModelLibrary MakeModels()
    {
        var library = new ModelLibrary(Content);
        Scenes.Loaded += _ => library.BeginScene();
        return library;
    }
}
