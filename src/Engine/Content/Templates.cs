using System.Xml;
using System.Xml.Linq;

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
    private TemplateFamilies families = new(world);

    public Looks Looks { get; } = new(world);

    /// <summary>Every path that has a template.</summary>
    public IEnumerable<string> All => world.Content.All(ContentKind.Template).Concat(families.Paths);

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
        return read[key] = world.Content.Find(path, ContentKind.Template) is { } file ? Read(file) : families.Make(key);
    }

    /// <summary>Adds a template made by code.</summary>
    public void Add(string path, SceneObject original) => read[ContentIndex.Normalize(path)] = original;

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

    /// <summary>Forgets what was read, so that changed files are read anew.</summary>
    public void Clear()
    {
        read.Clear();
        families = new TemplateFamilies(world);
    }

    private SceneObject Read(string file)
    {
        var shortName = world.Content.Short(file);
        try
        {
            var root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
            return new TemplateReader(world, shortName).Read(root);
        }
        catch (XmlException e)
        {
            world.Content.Tell(new ContentProblem(shortName, e.LineNumber, e.Message));
        }
        catch (IOException e)
        {
            world.Content.Tell(new ContentProblem(shortName, 0, e.Message));
        }
        return SceneObject.ForTemplate(Path.GetFileNameWithoutExtension(file), world);
    }
}
