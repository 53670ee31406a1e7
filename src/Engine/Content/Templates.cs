namespace Engine;

/// <summary>
/// Reads scenes and object templates, and makes instances of them. Templates that the last scenes didn't need are let go.
/// </summary>
public sealed class Templates(World world)
{
    private readonly Recent<SceneObject> read = new(world.Scenes);
    private readonly Dictionary<string, SceneObject> added = [];
    private readonly HashSet<string> missing = [];
    private readonly TemplateFamilies families = new(world);

    public Looks Looks { get; } = new(world);

    /// <summary>
    /// Whether objects know the line that describes them. Set it before anything is read; the game itself has no use for it.
    /// </summary>
    public bool RemembersPlaces { get; set; }

    /// <summary>Every path that has a template.</summary>
    public IEnumerable<string> All => world.Content.All(ContentKind.Template).Concat(families.Paths);

    /// <summary>The paths of the templates in a folder, in natural order.</summary>
    public IEnumerable<string> List(string folder) =>
        world.Content.List(folder, ContentKind.Template).Concat(families.In(folder)).Order(NaturalOrder.Instance);

    public bool Exists(string path)
    {
        string key = ContentIndex.Normalize(path);
        return Known(key) != null || !missing.Contains(key) && CanRead(path, key);
    }

    /// <summary>Whether the template is in memory. The question counts as a use, so that it stays for the next scenes.</summary>
    public bool IsRead(string path) => Known(ContentIndex.Normalize(path)) != null;

    /// <summary>The template of a path, or null when there is none.</summary>
    public SceneObject? Get(string path)
    {
        string key = ContentIndex.Normalize(path);
        if (Known(key) is { } known)
            return known;

        // While it is read it counts as missing, so a template that contains itself is reported instead of being read without end.
        if (!missing.Add(key))
            return null;

        var template = world.Content.Find(path, ContentKind.Template) is { } file ? Read(file) : families.Make(key);
        if (template == null)
            return null;

        missing.Remove(key);
        read.Keep(key, template);
        return template;
    }

    /// <summary>Reads the animators, clips and timelines that the instances of a template play, so that the first one needn't.</summary>
    public void ReadMotions(SceneObject template)
    {
        foreach (string path in template.GetAllBelow<Animator>().Select(animator => animator.Controller).Where(path => path.Length > 0))
            world.Animators.Get(path);
        foreach (string path in template.GetAllBelow<ClipPlayer>().Select(player => player.Clips).Where(path => path.Length > 0))
            world.Models.Clips(path);
        foreach (string path in template.GetAllBelow<Timeline>().Select(timeline => timeline.Source).Where(path => path.Length > 0))
            world.Motions.Get(path);
    }

    /// <summary>Adds a template made by code.</summary>
    public void Add(string path, SceneObject original) => added[ContentIndex.Normalize(path)] = original;

    /// <summary>Lets go of a template that can be read again. Its instances stay as they are.</summary>
    public void Forget(string path) => read.Remove(ContentIndex.Normalize(path));

    /// <summary>
    /// Makes an instance. Its components are created inside the call, before it hangs below a parent other than <paramref name="under"/>.
    /// A missing template gives an empty object and a report.
    /// </summary>
    public SceneObject Make(string path, SceneObject? under = null)
    {
        if (Get(path) is { } template)
            return template.Clone(under);

        world.Content.Tell(new ContentProblem(path, 0, "There is no such template"));
        return new SceneObject(path[(path.LastIndexOfAny(['/', '\\']) + 1)..] + "(Clone)", under, world);
    }

    /// <summary>A scene as it is written: an object whose children are the top objects.</summary>
    public SceneObject ReadScene(string name) =>
        world.Content.Find(name, ContentKind.Scene) is { } file ? Read(file) : SceneObject.ForTemplate(name, world);

    private SceneObject? Known(string key) => added.GetValueOrDefault(key) ?? read.Find(key);

    private bool CanRead(string path, string key) => world.Content.Find(path, ContentKind.Template) != null || families.Has(key);

    private SceneObject Read(string file)
    {
        if (world.Content.ReadXml(file) is not { } root)
            return SceneObject.ForTemplate(Path.GetFileNameWithoutExtension(file), world);

        world.Models.ReadTogether(root.Descendants().Select(element => (string?)element.Attribute("model")).OfType<string>());
        return new TemplateReader(world, world.Content.Short(file)).Read(root);
    }
}
