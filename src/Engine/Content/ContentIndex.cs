using System.Xml.Linq;

namespace Engine;

/// <summary>What kind of thing a path names. One path can hold one of each.</summary>
public enum ContentKind { Template, TemplateFamily, Scene, Picture, PictureFamily, Text, Model, Clip, Sound, Animator, Timeline }

/// <summary>Something wrong with a content file; the game shows a stand-in and goes on.</summary>
public sealed record ContentProblem(string File, int Line, string Message)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Message}" : $"{File}: {Message}";
}

/// <summary>The files of the content folder by path. Letter case and the kind and number of slashes don't matter.</summary>
public sealed class ContentIndex
{
    private static readonly (string Ending, ContentKind Kind)[] endings =
    [
        (".scene.xml", ContentKind.Scene), (".model.xml", ContentKind.Model), (".clip.xml", ContentKind.Clip),
        (".sound.xml", ContentKind.Sound), (".animator.xml", ContentKind.Animator),
        (".timeline.xml", ContentKind.Timeline), (".pictures.xml", ContentKind.PictureFamily),
        (".templates.xml", ContentKind.TemplateFamily), (".xml", ContentKind.Template),
        (".svg", ContentKind.Picture), (".png", ContentKind.Picture), (".jpg", ContentKind.Picture),
        (".json", ContentKind.Text), (".txt", ContentKind.Text),
    ];

    private readonly Dictionary<(string, ContentKind), string> files = [];
    private readonly Dictionary<(string, ContentKind), SortedPaths> folders = [];
    private readonly List<ContentProblem> problems = [];
    private readonly Lazy<PictureLibrary> pictures;

    public ContentIndex(string? folder = null)
    {
        Folder = folder ?? "";
        Models = new ModelLibrary(this);
        pictures = new(() =>
            new PictureLibrary(Path.Combine(Folder, "Pictures"), fault => Tell(fault with { File = "Pictures/" + fault.File })));
        if (folder == null)
            return;

        if (!Directory.Exists(folder))
        {
            Tell(new ContentProblem(folder, 0, "The content folder is missing"));
            return;
        }

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Add(file);
    }

    public string Folder { get; }

    public PictureLibrary Pictures => pictures.Value;

    public ModelLibrary Models { get; }

    public IReadOnlyList<ContentProblem> Problems => problems;

    public event Action<ContentProblem>? ProblemFound;

    /// <summary>The content folder of a checkout or of a built program: above the program, or named by CATCAFE_CONTENT.</summary>
    public static ContentIndex Locate()
    {
        if (Environment.GetEnvironmentVariable("CATCAFE_CONTENT") is { Length: > 0 } named)
            return new ContentIndex(named);

        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string folder = Path.Combine(at.FullName, "content");
            if (Directory.Exists(folder))
                return new ContentIndex(folder);
        }

        return new ContentIndex(Path.Combine(AppContext.BaseDirectory, "content"));
    }

    /// <summary>One form for all ways of writing a path: lower case, single forward slashes, none at the ends.</summary>
    public static string Normalize(string path)
    {
        var result = new System.Text.StringBuilder(path.Length);
        foreach (char c in path.AsSpan().Trim())
        {
            if (c is not ('/' or '\\'))
                result.Append(char.ToLowerInvariant(c));
            else if (result.Length > 0 && result[^1] != '/')
                result.Append('/');
        }

        if (result.Length > 0 && result[^1] == '/')
            result.Length--;

        return result.ToString();
    }

    /// <summary>What a file's name says it holds, and the path without the ending; null for files that are no content.</summary>
    internal static (string Path, ContentKind Kind)? Classify(string file)
    {
        foreach (var (ending, kind) in endings)
            if (file.EndsWith(ending, StringComparison.OrdinalIgnoreCase))
                return (file[..^ending.Length], kind);

        return null;
    }

    /// <summary>The file behind a path, or null. A miss is an answer here, no failure.</summary>
    public string? Find(string path, ContentKind kind) => files.GetValueOrDefault((Normalize(path), kind));

    public string? ReadText(string path) => Find(path, ContentKind.Text) is { } file ? File.ReadAllText(file) : null;

    /// <summary>The object in a JSON text, or a new one where there is no such text.</summary>
    /// <exception cref="JsonTextException">The text is no JSON, or holds something else.</exception>
    public T ReadJson<T>(string path) where T : new()
    {
        if (ReadText(path) is not { } text)
            return new T();

        try
        {
            return ObjectJson.Read<T>(text)!;
        }
        catch (JsonTextException fault)
        {
            throw fault.In(path + ".json");
        }
    }

    /// <summary>The root element of an XML file, or null when the file is faulty, which is logged.</summary>
    public XElement? ReadXml(string file)
    {
        try
        {
            return ContentXml.Load(file, Short(file));
        }
        catch (ContentException fault)
        {
            Tell(fault.Problem);
            return null;
        }
    }

    /// <summary>The paths of one kind in a folder, 2 before 10.</summary>
    public IReadOnlyList<string> List(string folder, ContentKind kind) => folders.GetValueOrDefault((Normalize(folder), kind))?.All ?? [];

    /// <summary>Every path of one kind.</summary>
    public IEnumerable<string> All(ContentKind kind) =>
        from pair in folders where pair.Key.Item2 == kind from path in pair.Value.All select path;

    public void Tell(ContentProblem problem)
    {
        lock (problems)
            problems.Add(problem);

        ProblemFound?.Invoke(problem);
    }

    /// <summary>A file's name as messages show it: below the content folder.</summary>
    public string Short(string file) => Folder.Length > 0 ? Path.GetRelativePath(Folder, file).Replace('\\', '/') : file;

    private void Add(string file)
    {
        string relative = Path.GetRelativePath(Folder, file).Replace('\\', '/');
        if (Classify(relative) is not var (path, kind))
            return;

        string key = Normalize(path);
        if (!files.TryAdd((key, kind), file))
        {
            Tell(new ContentProblem(relative, 0, $"Same path as {Short(files[(key, kind)])}"));
            return;
        }

        int cut = key.LastIndexOf('/');
        var folder = (cut < 0 ? "" : key[..cut], kind);
        if (!folders.TryGetValue(folder, out var list))
            folders[folder] = list = new SortedPaths();

        list.Add(path);
    }

    /// <summary>The paths of a folder. They are sorted when they are first needed, as most folders are never listed.</summary>
    private sealed class SortedPaths
    {
        private readonly List<string> paths = [];
        private bool isSorted;

        public IReadOnlyList<string> All
        {
            get
            {
                lock (paths)
                {
                    if (!isSorted)
                        paths.Sort(NaturalOrder.Instance);

                    isSorted = true;
                    return paths;
                }
            }
        }

        public void Add(string path) => paths.Add(path);
    }
}
