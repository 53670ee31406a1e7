/*
 * Checks that money and goods survive an end of the program during a paid deed. Each test begins a
 * deed on files in memory, ends that world, starts again on the same files and compares what Purse
 * reads before and after. The deeds come from Finder, and a last test holds their names against
 * the table in the docs.
 */
using Engine;

namespace Game.Tests;

/// <summary>Begins each deed that has a price, ends the program in its middle, and starts it again.</summary>
public sealed class PurseTests
{
    private static readonly PaidDeed[] deeds = Finder.All<PaidDeed>();

    public static TheoryData<string> Deeds => [.. deeds.Select(deed => deed.Name)];

    [Theory]
    [MemberData(nameof(Deeds))]
    public void What_a_deed_has_taken_is_there_again_when_the_program_has_ended_in_its_middle(string name)
    {
        // Single demands that no two deeds share a name.
        var deed = Finder.All<PaidDeed>().Single(deed => deed.Name == name);
        var files = new MemoryPlayerFiles();
        SortedDictionary<string, long>? before = null;
        // The deed calls back when all is ready but nothing is taken yet, which is the state to
        // compare with. Leaving the block ends the program in the deed's middle.
        using (deed.Begin(files, () => before = Look(files)))
            World.Current.Tick();

        using (deed.StartAgain(files))
            Assert.Equal("", Changes(before!, Look(files)));
    }

    /// <summary>Most deeds refuse that. Those that don't must not give back what they couldn't take.</summary>
    [Theory]
    [MemberData(nameof(Deeds))]
    public void Who_has_too_little_for_a_deed_gets_nothing_by_beginning_it(string name)
    {
        var deed = Finder.All<PaidDeed>().Single(deed => deed.Name == name);
        var files = new MemoryPlayerFiles();
        SortedDictionary<string, long> before = [];
        var refusal = Record.Exception(() => deed.Begin(files, () =>
        {
            Purse.Empty();
            before = Look(files);
        }));
        // A deed may refuse by throwing, but only after the callback. An empty count means that it
        // failed earlier and has tested nothing.
        Assert.True(before.Count > 0, $"Nothing was ready for the deed: {refusal}");
        World.Current.Tick();
        // Begin may have thrown and left nothing to dispose, so the world is ended directly.
        World.Current.Dispose();

        using var again = deed.StartAgain(files);
        // Only a gain is a failure; a place not seen before counts as 0.
        Assert.False(Look(files).Any(amount => amount.Value > before.GetValueOrDefault(amount.Key)),
            $"{Changes(before, Look(files))}, {refusal?.Message}");
    }

    [Fact]
    public void The_list_names_them_all()
    {
        string page = File.ReadAllText(Path.Combine(GameContent.Index.Folder, "../docs/saves.md"));
        // Skips the table's heading and the rule under it, then takes the first cell of each row
        // until the table ends.
        string[] listed =
        [
            .. page.Split('\n').SkipWhile(line => !line.StartsWith("| deed |", StringComparison.Ordinal)).Skip(2)
                .TakeWhile(line => line.StartsWith('|')).Select(line => line.Split('|')[1].Trim()),
        ];
        Assert.Equal(deeds.Select(deed => deed.Name).Order(StringComparer.Ordinal), listed.Order(StringComparer.Ordinal));
    }

    private static string Changes(SortedDictionary<string, long> before, SortedDictionary<string, long> now) => string.Join(", ",
        from place in before.Keys.Union(now.Keys)
        let was = before.GetValueOrDefault(place)
        let amount = now.GetValueOrDefault(place)
        where was != amount
        select $"{place} {was} > {amount}");

    /// <summary>
    /// Needs a running world, as it moves that on by a tick before it reads the files.
    /// </summary>
    private static SortedDictionary<string, long> Look(PlayerFiles files)
    {
        World.Current.Tick();
        return Purse.Read(files);
    }
}
