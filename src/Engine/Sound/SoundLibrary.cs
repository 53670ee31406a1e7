using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// All sounds and music of the content folder by path. A recipe file holds one or many; "folders" says where its clips
/// lie for the game, "." being the top, and a clip with several names is written once.
/// </summary>
public sealed class SoundLibrary
{
    private readonly ContentIndex content;
    private readonly Dictionary<string, (string File, string Name, XElement Recipe)> recipes = [];
    private readonly Dictionary<string, List<string>> folders = [];
    private readonly Dictionary<XElement, SoundClip?> made = [];
    private readonly Dictionary<string, SoundClip?> clips = [];
    private readonly SoundRecipes maker;

    public SoundLibrary(ContentIndex content)
    {
        this.content = content;
        XElement? voices = null;
        foreach (string path in content.All(ContentKind.Sound).ToArray())
        {
            string file = content.Find(path, ContentKind.Sound)!;
            if (content.ReadXml(file) is not { } book)
                continue;

            if (book.Name == "Voices")
                voices = book;
            else
                AddBook(file, book);
        }

        foreach (var names in folders.Values)
            names.Sort(NaturalOrder.Instance);

        maker = new SoundRecipes(voices);
    }

    /// <summary>Every path that can be found.</summary>
    public IEnumerable<string> Paths => recipes.Keys;

    /// <summary>The clip, or null when there is none. A faulty recipe counts as none and is reported as a problem of the content.</summary>
    public SoundClip? Find(string path)
    {
        string key = ContentIndex.Normalize(path);
        if (clips.TryGetValue(key, out var clip) || !recipes.TryGetValue(key, out var found))
            return clip;

        if (!made.TryGetValue(found.Recipe, out var first))
            made[found.Recipe] = first = Make(found.File, found.Name, found.Recipe);

        return clips[key] = first?.Named(found.Name);
    }

    /// <summary>Lets go of a clip under all its names. Where it is heard just now, it goes on.</summary>
    public void Forget(string path)
    {
        if (!recipes.TryGetValue(ContentIndex.Normalize(path), out var found) || !made.Remove(found.Recipe))
            return;

        foreach (string key in clips.Keys.Where(key => recipes[key].Recipe == found.Recipe).ToArray())
            clips.Remove(key);
    }

    /// <summary>The names of the clips in a folder.</summary>
    public IReadOnlyList<string> List(string folder) => folders.GetValueOrDefault(ContentIndex.Normalize(folder)) ?? [];

    private SoundClip? Make(string file, string name, XElement recipe)
    {
        try
        {
            return maker.Read(name, recipe);
        }
        catch (RecipeException fault)
        {
            content.Tell(new ContentProblem(content.Short(file), fault.Line, fault.Message));
            return null;
        }
    }

    private void AddBook(string file, XElement book)
    {
        string[] homes = Words(book, "folders") is { Length: > 0 } named ? named : ["."];
        foreach (var recipe in book.Name == "Music" ? [book] : book.Elements())
        {
            foreach (string name in Words(recipe, "name"))
            {
                foreach (string home in homes)
                    Add(file, home == "." ? "" : home, name, recipe);
            }
        }
    }

    private void Add(string file, string folder, string name, XElement recipe)
    {
        string home = ContentIndex.Normalize(folder);
        if (!recipes.TryAdd(ContentIndex.Normalize($"{home}/{name}"), (file, name, recipe)))
        {
            content.Tell(
                new ContentProblem(content.Short(file), ((IXmlLineInfo)recipe).LineNumber, $"There are two sounds {folder}/{name}"));
            return;
        }

        if (!folders.TryGetValue(home, out var names))
            folders[home] = names = [];

        names.Add(name);
    }

    private static string[] Words(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) ?? [];
}
