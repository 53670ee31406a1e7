/*
 * Makes many templates from one family file. On first use, Read goes through the family files and
 * pairs each template element with each series beside it; the pairs are kept as members under
 * their normalised paths. Make puts the values of a member into the attributes of its element,
 * lets a TemplateReader build the object and puts the old texts back. Members of one template
 * share that element, so it must be restored before the next is made.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Templates that differ only in a few values, from one <c>FOLDER.templates.xml</c>. Its <c>Series</c> elements hold the values;
/// every other element gives one template a series, by the path <c>FOLDER/NAMESERIES</c>, with <c>$value</c> filled in. A <c>*</c>
/// in the name puts the series there instead of at the end. <c>Series from="Pictures/Cat/cats"</c> takes over a family of pictures:
/// each gives a series with its number and, as <c>$look</c>, the parameters of its drawing. So portraits and figures can't differ.
/// </summary>
internal sealed class TemplateFamilies(World world)
{
    /// <summary>
    /// The keys are normalised; Member.Path keeps the spelling of the file for display and naming.
    /// </summary>
    private Dictionary<string, Member>? members;

    /// <summary>The paths of all such templates.</summary>
    public IEnumerable<string> Paths => Members.Values.Select(member => member.Path);

    private Dictionary<string, Member> Members => members ??= Read();

    private sealed record Member(string Path, string File, XElement Element, Dictionary<string, string> Values);

    public IEnumerable<string> In(string folder)
    {
        string start = ContentIndex.Normalize(folder) + "/";
        // A further slash means a deeper folder, so for folder a, the key a/b counts and a/b/c
        // doesn't.
        return Members.Where(member => member.Key.StartsWith(start, StringComparison.Ordinal) && member.Key.IndexOf('/', start.Length) < 0)
            .Select(member => member.Value.Path);
    }

    /// <summary>
    /// Takes the key as it is, so the caller must have normalised it; the same goes for Make.
    /// </summary>
    public bool Has(string key) => Members.ContainsKey(key);

    public SceneObject? Make(string key)
    {
        if (!Members.TryGetValue(key, out var member))
            return null;

        // The list must be built at once: run again after filling, the query would no longer find
        // the "$" it looks for. Only attributes are filled, not text between tags.
        var open = member.Element.DescendantsAndSelf().Attributes()
            .Where(a => a.Value.Contains('$')).Select(a => (At: a, Text: a.Value)).ToList();
        foreach (var (at, text) in open)
            at.Value = Fill(text, member.Values);

        var root = new TemplateReader(world, member.File).Read(member.Element);
        foreach (var (at, text) in open)
            at.Value = text;

        // Replaces the name that the reader took from the element or the file with the last part
        // of the path, which includes the series.
        root.Name = member.Path[(member.Path.LastIndexOf('/') + 1)..];
        return root;
    }

    private static string Fill(string text, Dictionary<string, string> values) =>
        values.OrderByDescending(v => v.Key.Length)
            .Aggregate(text, (all, value) => all.Replace("$" + value.Key, value.Value, StringComparison.Ordinal));

    private Dictionary<string, Member> Read()
    {
        var result = new Dictionary<string, Member>();
        foreach (string folder in world.Content.All(ContentKind.TemplateFamily))
        {
            string file = world.Content.Find(folder, ContentKind.TemplateFamily)!;
            if (world.Content.ReadXml(file) is not { } root)
                continue;

            // If two members have the same path, the one read last stays.
            foreach (var member in MembersOf(root, folder, world.Content.Short(file)))
                result[ContentIndex.Normalize(member.Path)] = member;
        }

        return result;
    }

    // Templates within templates have series of their own.
    private IEnumerable<Member> MembersOf(XElement root, string folder, string file) =>
        root.Elements(root.Name).SelectMany(inner => MembersOf(inner, folder, file)).Concat(
            from element in root.Elements()
            where element.Name != "Series" && element.Name != root.Name
            from values in root.Elements("Series").SelectMany(series => ValuesOf(series, file))
            select new Member($"{folder}/{NameOf((string?)element.Attribute("name") ?? "", values["name"])}", file, element, values));

    private static string NameOf(string name, string series) =>
        name.Contains('*') ? name.Replace("*", series, StringComparison.Ordinal) : name + series;

    private IEnumerable<Dictionary<string, string>> ValuesOf(XElement series, string file)
    {
        // A series without "from" is its own attributes. It needs a "name", because MembersOf
        // reads that key.
        if ((string?)series.Attribute("from") is not { } family)
            return [ValuesOf(series)];
        // An unknown family is told below; one that is found but gives no XML just yields no
        // series.
        if (world.Content.Find(family, ContentKind.PictureFamily) is { } pictures)
            return world.Content.ReadXml(pictures) is { } root ? LooksOf(root, []) : [];

        world.Content.Tell(new ContentProblem(file, ((IXmlLineInfo)series).LineNumber, $"There are no pictures '{family}'"));
        return [];
    }

    private static Dictionary<string, string> ValuesOf(XElement element) =>
        element.Attributes().ToDictionary(a => a.Name.LocalName, a => a.Value);

    /// <summary>
    /// Walks nested families and passes their attributes down, so a picture inherits what it
    /// doesn't set itself.
    /// </summary>
    private static IEnumerable<Dictionary<string, string>> LooksOf(XElement family, Dictionary<string, string> outer)
    {
        foreach (var element in family.Elements().Where(e => e.Name.LocalName is "family" or "picture"))
        {
            // A fresh copy for each element keeps its values from reaching its siblings.
            var values = new Dictionary<string, string>(outer);
            foreach (var (key, value) in ValuesOf(element))
                values[key] = value;

            if (element.Name.LocalName == "family")
            {
                foreach (var inner in LooksOf(element, values))
                    yield return inner;

                continue;
            }

            string name = values["name"];
            // A picture named "cats/7" with x="1" and y="2" gives the name 7 and the look "x=1
            // y=2".
            string look = string.Join(' ', values.Where(v => v.Key is not ("name" or "from")).Select(v => $"{v.Key}={v.Value}"));
            yield return new() { ["name"] = name[(name.LastIndexOf('/') + 1)..], ["look"] = look };
        }
    }
}
