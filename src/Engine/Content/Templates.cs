namespace Engine;

/// <summary>A template named in a content file, read when it is first needed.</summary>
public sealed class Template(World world, string path)
{
    public string Path { get; } = path;

    /// <summary>The template itself: readable, never running.</summary>
    public SceneObject? Root => world.Templates.Get(Path);

    public SceneObject Make(SceneObject? under = null) => world.Templates.Make(Path, under);

    public override string ToString() => Path;
}

/// <summary>Reads scenes and object templates once, and makes instances of them.</summary>
public sealed class Templates(World world)
{
    private readonly Dictionary<string, SceneObject?> read = [];
    private readonly TemplateFamilies families = new(world);

    public Looks Looks { get; } = new(world);

    /// <summary>Every path that has a template.</summary>
    public IEnumerable<string> All => world.Content.All(ContentKind.Template).Concat(families.Paths);

    /// <summary>The paths of the templates in a folder, in natural order.</summary>
    public IEnumerable<string> List(string folder) =>
        world.Content.List(folder, ContentKind.Template).Concat(families.In(folder)).Order(NaturalOrder.Instance);

    public bool Exists(string path)
    {
        var key = ContentIndex.Normalize(path);
        return read.ContainsKey(key) ? read[key] != null : world.Content.Find(path, ContentKind.Template) != null || families.Has(key);
    }

    /// <summary>The template of a path, or null when there is none.</summary>
    public SceneObject? Get(string path)
    {
        var key = ContentIndex.Normalize(path);
        if (read.TryGetValue(key, out var found)) return found;
        // It is not registered yet while it is read, so a template that contains itself is reported instead of being read without end.
        read[key] = null;
        return read[key] = world.Content.Find(path, ContentKind.Template) is { } file ? Read(file) : families.Make(key);
    }

    /// <summary>Adds a template made by code.</summary>
    public void Add(string path, SceneObject original) => read[ContentIndex.Normalize(path)] = original;

    /// <summary>Lets go of a template that can be read again. Its instances stay as they are.</summary>
    public void Forget(string path)
    {
        var key = ContentIndex.Normalize(path);
        if (world.Content.Find(path, ContentKind.Template) != null || families.Has(key)) read.Remove(key);
    }

    /// <summary>
    /// Makes an instance. Its components are created inside the call, before it hangs below a parent other than <paramref name="under"/>.
    /// A missing template gives an empty object and a report.
    /// </summary>
    public SceneObject Make(string path, SceneObject? under = null)
    {
        if (Get(path) is { } template) return template.Clone(under);
        world.Content.Tell(new ContentProblem(path, 0, "There is no such template"));
        return new SceneObject(path[(path.LastIndexOfAny(['/', '\\']) + 1)..] + "(Clone)", under, world);
    }

    /// <summary>A scene as it is written: an object whose children are the top objects.</summary>
    public SceneObject ReadScene(string name) =>
        world.Content.Find(name, ContentKind.Scene) is { } file ? Read(file) : SceneObject.ForTemplate(name, world);

    private SceneObject Read(string file) => world.Content.ReadXml(file) is { } root
        ? new TemplateReader(world, world.Content.Short(file)).Read(root)
        : SceneObject.ForTemplate(Path.GetFileNameWithoutExtension(file), world);
}
