namespace Engine;

/// <summary>
/// All pictures below one folder, by path without extension: SVG, PNG and JPEG files, and what the XML files beside them
/// name (see <see cref="PictureFamily"/>). Paths ignore letter case and the kind and number of slashes.
/// A picture is read when first asked for, on any thread.
/// </summary>
public sealed class PictureLibrary
{
    private readonly Dictionary<string, PictureName> names = [];
    private readonly Action<ContentProblem> report;

    /// <param name="root">The folder of the pictures.</param>
    /// <param name="report">Told of each fault once, with file and line.</param>
    public PictureLibrary(string root, Action<ContentProblem>? report = null)
    {
        this.report = report ?? (_ => { });
        if (Directory.Exists(root))
            names = new PictureFamily(root, this.report).ReadAll();
    }

    /// <summary>Every name that can be loaded, <see cref="ContentIndex.Normalize">normalized</see>.</summary>
    public IReadOnlyCollection<string> Names => names.Keys;

    public bool Has(string path) => names.ContainsKey(ContentIndex.Normalize(path));

    /// <summary>Whether the picture is in memory.</summary>
    public bool IsRead(string path) => SourceOf(path)?.IsRead == true;

    /// <summary>The picture, or null when there is none. A broken one gives the stand-in.</summary>
    public Picture? Find(string path) =>
        names.TryGetValue(ContentIndex.Normalize(path), out var found) ? found.Source.Load(found.Name, report) : null;

    /// <summary>The picture, or a striking stand-in when it is missing or broken.</summary>
    public Picture Load(string path)
    {
        if (Find(path) is { } picture)
            return picture;

        report(new ContentProblem(path, 0, "There is no such picture"));
        return Picture.StandIn(path);
    }

    /// <summary>Lets go of a picture, which is read again when it is next asked for. Whoever shows it keeps it.</summary>
    public void Forget(string path)
    {
        if (names.TryGetValue(ContentIndex.Normalize(path), out var found))
            found.Source.Forget();
    }

    internal PictureSource? SourceOf(string path) => names.GetValueOrDefault(ContentIndex.Normalize(path))?.Source;

    /// <summary>The names directly in a folder, in natural order.</summary>
    public IReadOnlyList<string> List(string folder)
    {
        string start = ContentIndex.Normalize(folder) is { Length: > 0 } key ? key + "/" : "";
        return [.. names
            .Where(n => n.Key.StartsWith(start, StringComparison.Ordinal) && n.Key.IndexOf('/', start.Length) < 0)
            .Select(n => n.Value.Name).Order(NaturalOrder.Instance)];
    }
}
