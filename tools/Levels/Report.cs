using Economy;

namespace Levels;

/// <summary>Writes the figures of the last run as the last section of docs/levels.md.</summary>
internal static class Report
{
    private const string Heading = "## The figures";

    public static void Write(Figures[] map, Figures[] elite)
    {
        string page = Path.Combine(Content.Find(), "..", "docs", "levels.md");
        File.WriteAllLines(page,
        [
            .. File.ReadAllLines(page).TakeWhile(line => line != Heading),
            Heading,
            "Written by the tool, from 200 games a level and 400 of the hard ones.",
            "",
            "| levels | steps | won | three stars |",
            "|---|---|---|---|",
            Range("1 to 10", map[..10]),
            Range($"11 to {map.Length}", map[10..]),
            Range($"the {elite.Length} hard levels of the clubs", elite),
            "",
            "Each level as steps, games won and games with three stars in per cent:",
            "",
            "| from | " + string.Join(" | ", Enumerable.Range(1, 10)) + " |",
            string.Concat(Enumerable.Repeat("|---", 11)) + "|",
            .. map.Chunk(10).Select((chapter, place) => $"| {(place * 10) + 1} | {string.Join(" | ", chapter.Select(Entry))} |"),
        ]);
    }

    private static string Entry(Figures level) => $"{level.Steps}, {level.Won * 100:0}, {level.ThreeStars * 100:0}";

    private static string Range(string name, Figures[] levels) =>
        $"| {name} | {levels.Min(level => level.Steps)} to {levels.Max(level => level.Steps)} "
        + $"| {levels.Min(level => level.Won):P0} to {levels.Max(level => level.Won):P0} "
        + $"| {levels.Min(level => level.ThreeStars):P0} to {levels.Max(level => level.ThreeStars):P0} |";
}
