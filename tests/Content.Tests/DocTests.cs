using System.Text.RegularExpressions;

namespace Game.Tests.Content;

/// <summary>The pages below docs are true only as long as what they name is there.</summary>
public sealed partial class DocTests
{
    private static readonly string folder = Path.GetFullPath(Path.Combine(TableSet.FindContent(), "../docs"));

    [Fact]
    public void LinksLeadToPagesAndChapters()
    {
        var lost = ListPages().SelectMany(page => Link().Matches(page.Text), (page, link) => (page.Name, To: link.Groups[1].Value))
            .Where(link => !link.To.Contains("://", StringComparison.Ordinal) && !IsThere(link.Name, link.To))
            .Select(link => $"{link.Name} leads to {link.To}");
        Assert.True(!lost.Any(), string.Join('\n', lost));
    }

    /// <summary>Whoever renames a member finds here which page names it. The first changes name what is yet to be written.</summary>
    [Fact]
    public void NamedMembersExist()
    {
        var words = new HashSet<string>();
        foreach (string top in new[] { "src", "tests", "tools" })
        {
            foreach (string file in Directory.EnumerateFiles(Path.Combine(folder, "..", top), "*.cs", SearchOption.AllDirectories))
            {
                words.UnionWith(Path.GetFileName(file).Split('.'));
                words.UnionWith(Word().Matches(File.ReadAllText(file)).Select(word => word.Value));
            }
        }

        var lost = ListPages().Where(page => page.Name != "first-changes.md")
            .SelectMany(page => Member().Matches(page.Text), (page, name) => (Page: page.Name, Name: name))
            .Where(found => !words.Contains(found.Name.Groups[1].Value))
            .Select(found => $"{found.Page} names {found.Name.Value}");
        Assert.True(!lost.Any(), string.Join('\n', lost));
    }

    private static IEnumerable<(string Name, string Text)> ListPages() =>
        Directory.GetFiles(folder, "*.md").Select(file => (Path.GetFileName(file), File.ReadAllText(file)));

    private static bool IsThere(string page, string link)
    {
        string[] parts = link.Split('#');
        string file = Path.Combine(folder, parts[0].Length > 0 ? parts[0] : page);
        return parts.Length < 2
            ? Path.Exists(file)
            : File.Exists(file) && Heading().Matches(File.ReadAllText(file)).Any(heading => AnchorOf(heading.Groups[1].Value) == parts[1]);
    }

    /// <summary>As pages are shown: in small letters, with a dash for each blank, and without other signs.</summary>
    private static string AnchorOf(string heading) => Sign().Replace(heading.ToLowerInvariant(), "").Replace(' ', '-');

    [GeneratedRegex(@"\]\(([^)\s]+)\)")]
    private static partial Regex Link();

    [GeneratedRegex("^#+ (.+)$", RegexOptions.Multiline)]
    private static partial Regex Heading();

    [GeneratedRegex(@"[^\w\- ]")]
    private static partial Regex Sign();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>A class and its member: `HexGrid.Level`, not a path or a text.</summary>
    [GeneratedRegex(@"(?<=`)[A-Z]\w+\.([A-Z]\w+)(?=[`(])")]
    private static partial Regex Member();
}
