/*
 * Builds the table from normalized names to pictures in three passes whose order matters. ReadAll
 * first enters each image file, both as a drawing and as a picture under its own name. It then
 * reads the .pictures.xml files, which add variants, and last resolves the collected same
 * elements, so that these can refer to pictures from all the XML files. Try reports a content
 * fault and lets the remaining entries go on. Each PictureSource gets Part as the callback through
 * which a drawing fetches the shapes of another picture from the same table.
 */
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Finds the pictures of a folder and reads the .pictures.xml files that name variants and further names:
/// <code>
/// &lt;pictures&gt;
///   &lt;family from="face" eyes="#3c281c"&gt;                     what a family says holds for all inside
///     &lt;picture name="1" fur="#f6a55e" pattern="tabby"/&gt;   Cat/1, when the file stands in the folder Cat
///   &lt;/family&gt;
///   &lt;same name="Yard/Heads/c#" as="Cat/#"/&gt;               the same pictures by other paths, counted
///                                                               from the top; # is any number, * any name
///   &lt;same name="Cat/Sitting/#" as="Cat/#" from="Cat/sit"/&gt;  the same looks by another drawing, which gets all further attributes
/// &lt;/pictures&gt;
/// </code>
/// Several names are parted by blanks. A name that begins with a slash counts from the top.
/// </summary>
internal sealed class PictureFamily(string root, Action<ContentProblem> report)
{
    /// <summary>
    /// Holds files only, photos included, so 'from' can name a file but not a variant.
    /// </summary>
    private readonly Dictionary<string, PictureFile> drawings = [];
    private readonly Dictionary<string, PictureName> pictures = [];
    private readonly List<(string File, XElement Place)> same = [];

    public Dictionary<string, PictureName> ReadAll()
    {
        // The ordinal order decides which of two equal names wins, whatever order the file system
        // lists them in.
        string[] all = Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(root, f).Replace('\\', '/')).Order(StringComparer.Ordinal).ToArray();
        foreach (string file in all.Where(f => Path.GetExtension(f).ToLowerInvariant() is ".svg" or ".png" or ".jpg" or ".jpeg"))
        {
            string name = Path.ChangeExtension(file, null);
            var source = new PictureFile(file, () => File.OpenRead(Path.Combine(root, file)));
            // The later file replaces an earlier one of the same name: Cat.svg sorts after
            // Cat.png, so Cat stands for the SVG.
            drawings[ContentIndex.Normalize(name)] = source;
            pictures[ContentIndex.Normalize(name)] = new PictureName(name, new PictureSource(source, [], Part));
        }

        foreach (string file in all.Where(f => f.EndsWith(".pictures.xml", StringComparison.OrdinalIgnoreCase)))
        {
            Try(() => ReadFamily(file, ContentXml.Load(Path.Combine(root, file), file), []));
        }

        // These run in the order they were collected, so one can build on names that an earlier
        // one added.
        same.ForEach(s => Try(() => AddSame(s.File, s.Place)));
        return pictures;
    }

    private static string Need(string file, XElement place, string attribute) =>
        (string?)place.Attribute(attribute) ?? throw ContentException.At(file, place, $"<{place.Name}> lacks '{attribute}'");

    private static string[] Split(string names) => names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    private void Try(Action read)
    {
        try
        {
            read();
        }
        catch (ContentException e)
        {
            report(e.Problem);
        }
    }

    private void ReadFamily(string file, XElement family, Dictionary<string, string> outer)
    {
        foreach (var child in family.Elements())
        {
            // A copy for each child keeps its attributes from reaching its siblings; its own value
            // replaces an inherited one.
            var values = new Dictionary<string, string>(outer);
            foreach (var a in child.Attributes())
            {
                values[a.Name.LocalName] = a.Value;
            }

            switch (child.Name.LocalName)
            {
                case "family":
                    ReadFamily(file, child, values);
                    break;
                case "picture":
                    Try(() => AddPicture(file, child, values));
                    break;
                case "same":
                    // Inherited values are not kept here; AddSame sees only the attributes of the
                    // element itself.
                    same.Add((file, child));
                    break;
                default:
                    report(ContentException.At(file, child, $"<{child.Name}> is unknown").Problem);
                    break;
            }
        }
    }

    private void AddPicture(string file, XElement place, Dictionary<string, string> values)
    {
        string[] names = Split(Need(file, place, "name"));
        string from = values.GetValueOrDefault("from") ?? throw ContentException.At(file, place, "no drawing is named with 'from'");
        if (!drawings.TryGetValue(ContentIndex.Normalize(FromTop(file, from)), out var drawing))
        {
            throw ContentException.At(file, place, $"there is no drawing '{from}'");
        }

        // What remains counts as parameters of the drawing, and PictureDrawing.Merge refuses those
        // it doesn't declare, so these two must go.
        values.Remove("name");
        values.Remove("from");
        var source = new PictureSource(drawing, values, Part);
        foreach (string name in names.Select(n => FromTop(file, n)))
        {
            // The first holder of a name keeps it, an image file included. A clash is reported and
            // the other names are still added.
            if (!pictures.TryAdd(ContentIndex.Normalize(name), new PictureName(name, source)))
            {
                report(ContentException.At(file, place, $"'{name}' is there already").Problem);
            }
        }
    }

    /// <summary>
    /// In Cat/a.pictures.xml, "1" becomes "Cat/1" and "/Yard/1" becomes "Yard/1". For a file at the
    /// top the folder is empty, and trimming removes the leading slash.
    /// </summary>
    private static string FromTop(string file, string name) =>
        name.StartsWith('/') ? name[1..] : $"{Path.GetDirectoryName(file)}/{name}".Replace('\\', '/').TrimStart('/');

    /// <summary>Gives pictures further names. A picture of its own under such a name stays.</summary>
    private void AddSame(string file, XElement place)
    {
        string target = Need(file, place, "as");
        string[] names = Split(Need(file, place, "name"));
        string? from = (string?)place.Attribute("from");
        // The throw belongs to the second branch only: without 'from' the drawing is null, and an
        // unknown one is a fault. FromTop is not applied, so the path counts from the top.
        var drawing = from is null ? null : drawings.GetValueOrDefault(ContentIndex.Normalize(from))
            ?? throw ContentException.At(file, place, $"there is no drawing '{from}'");
        var more = place.Attributes().Where(a => a.Name.LocalName is not ("name" or "as" or "from"))
            .ToDictionary(a => a.Name.LocalName, a => a.Value);
        // The matches must be copied first, because the loop below adds to the dictionary that
        // Match enumerates lazily.
        var found = Match(target).ToArray();
        if (found.Length == 0)
        {
            throw ContentException.At(file, place, $"there is no picture '{target}'");
        }

        foreach (var (picture, part) in found)
        {
            // With as="Cat/#", the picture Cat/12 gives the part "12", and "Yard/Heads/c#" becomes
            // "Yard/Heads/c12". Without a wildcard in the target the part is empty.
            foreach (string name in names.Select(n =>
                n.Replace("*", part, StringComparison.Ordinal).Replace("#", part, StringComparison.Ordinal)))
            {
                // Without 'from' the new name shares the found picture's source, and further
                // attributes have no effect.
                var source = drawing is null ? picture.Source : picture.Source.By(drawing, picture.Name, more);
                pictures.TryAdd(ContentIndex.Normalize(name), new PictureName(name, source));
            }
        }
    }

    /// <summary>The pictures of a name, in which * stands for anything but a slash and # for a number, with what it stands for.</summary>
    private IEnumerable<(PictureName Picture, string Part)> Match(string target)
    {
        // Only the first wildcard counts; a later one is compared as a plain character.
        int wild = target.IndexOfAny(['*', '#']);
        if (wild < 0)
            return pictures.TryGetValue(ContentIndex.Normalize(target), out var one) ? [(one, "")] : [];

        string start = target[..wild];
        string end = target[(wild + 1)..];
        // The length test keeps start and end from overlapping: "a#a" would otherwise accept the
        // name "a", and the slice below would fail. A * may stand for nothing, a # needs at least
        // one digit.
        return pictures.Values
            .Where(n => n.Name.Length >= start.Length + end.Length
                && n.Name.StartsWith(start, StringComparison.OrdinalIgnoreCase) && n.Name.EndsWith(end, StringComparison.OrdinalIgnoreCase))
            .Select(n => (Picture: n, Part: n.Name[start.Length..^end.Length]))
            .Where(m => target[wild] == '#' ? m.Part.Length > 0 && m.Part.All(char.IsAsciiDigit) : !m.Part.Contains('/'));
    }

    private XElement Part(string name, IReadOnlyDictionary<string, string> values, string file, XElement place)
    {
        // The place is a filled copy, so its annotation leads to the element that was read from
        // the file, which knows its line.
        var line = place.Annotation<XElement>() ?? place;
        if (!pictures.TryGetValue(ContentIndex.Normalize(name), out var part))
        {
            throw ContentException.At(file, line, $"there is no picture '{name}'");
        }

        // Shapes calls back here for each picture inside, so one that contains itself recurses
        // without end. Checking the stack first turns this into an ordinary content fault, as a
        // real overflow can't be caught and ends the process.
        return RuntimeHelpers.TryEnsureSufficientExecutionStack()
            ? part.Source.Shapes(values, file, place)
            : throw ContentException.At(file, line, $"'{name}' draws itself without end");
    }
}
