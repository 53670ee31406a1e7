using System.Text.RegularExpressions;
using Engine;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>No line of a text ends inside a word. Engine/Text/Words.txt has the words: add the missing ones there.</summary>
public partial class LineEndTests
{
    /// <summary>Longer names and labels are made of words between which a line may end.</summary>
    private const int LongestWord = 3;

    private readonly TableSet tables = new();

    [Fact]
    public void NamesAreNotTorn()
    {
        string[] named =
            ["CustomerSource", "CatSource", "WaiterSource", "FoodSource", "GoodsSource", "SnacksSource", "UpgradeMaterialSource"];
        var names = named.SelectMany(table => tables[D + table]).Select(row => row.Text("name"));
        var labels = Texts().SelectMany(text => Label().Matches(text)).Select(match => match.Groups[1].Value);
        string[] torn = [.. names.Concat(labels).Distinct()
            .Where(name => name.Length <= LongestWord && Chinese().Match(name).Value == name)
            .Where(name => Enumerable.Range(1, name.Length - 1).Any(at => !WordBreaks.IsTorn(name, at)))];
        Assert.True(torn.Length == 0, $"Missing words: {string.Join(' ', torn)}");
    }

    /// <summary>Two characters of which one hardly ever stands without the other are a word, or the end of one.</summary>
    [Fact]
    public void CharactersThatBelongTogetherAreNotParted()
    {
        const int Often = 8;

        // A place is known by a character on either side, so that a sentence which stands in many tables counts once.
        var places = new Dictionary<string, bool>();
        foreach (string text in Texts().SelectMany(text => Chinese().Matches(text)).Select(match => match.Value).Distinct())
        {
            for (int at = 1; at < text.Length; at++)
                places[$"{(at > 1 ? text[at - 2] : ' ')}{text[at - 1]}{text[at]}{(at + 1 < text.Length ? text[at + 1] : ' ')}"] =
                    !WordBreaks.IsTorn(text, at);
        }

        var before = places.Keys.CountBy(place => place[1]).ToDictionary();
        var after = places.Keys.CountBy(place => place[2]).ToDictionary();
        string[] parted = [.. places.GroupBy(place => place.Key[1..3])
            .Where(pair => pair.Count(place => place.Value) >= Often)
            .Where(pair => pair.Count() * 2 > Math.Min(before[pair.Key[0]], after[pair.Key[1]]))
            .Select(pair => pair.Key)];
        Assert.True(parted.Length == 0, $"Lines may end inside: {string.Join(' ', parted)}");
    }

    private IEnumerable<string> Texts() => new[] { "*.json", "*.xml" }
        .SelectMany(files => Directory.EnumerateFiles(tables.Folder, files, SearchOption.AllDirectories)).Select(File.ReadAllText);

    [GeneratedRegex(@"[\u4e00-\u9fff]+")]
    private static partial Regex Chinese();

    [GeneratedRegex(@"「([\u4e00-\u9fff]{2,3})」")]
    private static partial Regex Label();
}
