/*
 * Rebuilds the figures section of a Markdown page while keeping the text above it. The constructor
 * reads the earlier figures into a map sorted by level, Note and NoteClubs replace entries in
 * memory, and Write puts out the whole section and hands the won percentages to ArcPage. Nothing
 * reaches the disk before Write, so the notes have to come first.
 */
using System.Globalization;
using Economy;

namespace Levels;

/// <summary>
/// The last section of docs/levels.md: for each level its steps, and the shares of games that were won and that earned three stars. Levels
/// that weren't settled anew keep their figures. The page of the whole way follows from them.
/// </summary>
internal sealed class Report
{
    /// <summary>
    /// The heading must equal a whole line of the page, as all from there on is replaced. CellMark
    /// both splits and joins rows, which lets the next run read this one's output.
    /// </summary>
    private const string Heading = "## The figures", CellMark = " | ";
    private const int LevelsOfRow = 10, FirstLevels = 10;

    private readonly string page = Path.Combine(Content.Find(), "..", "docs", "levels.md");
    private readonly List<string> text;
    private readonly SortedDictionary<int, (int Steps, int Won, int ThreeStars)> levels = [];
    private string clubs = "";

    public Report()
    {
        string[] lines = File.ReadAllLines(page);
        text = [.. lines.TakeWhile(line => line != Heading)];
        // Summaries have fewer cells and the header starts with a word, so neither passes. A row
        // names only its first level: in the row from 11, the third cell is level 13.
        foreach (string[] row in lines.Skip(text.Count).Select(line => line.Trim('|', ' ').Split(CellMark)))
            if (row.Length == LevelsOfRow + 1 && int.TryParse(row[0], out int first))
                foreach (var (place, cell) in row.Skip(1).Index())
                    if (cell.Split(", ") is [var steps, var won, var stars])
                        levels[first + place] = (Number(steps), Number(won), Number(stars));

        // Finds the row by the name that NoteClubs gives it, so the two must change together.
        clubs = lines.FirstOrDefault(line => line.StartsWith("| the hard levels", StringComparison.Ordinal)) ?? clubs;
    }

    public void Note(int level, Figures figures) =>
        levels[level] = (figures.Steps, Percent(figures.Won), Percent(figures.ThreeStars));

    public void NoteClubs(Figures[] figures) => clubs = Range(
        "the hard levels of the clubs", [.. figures.Select(one => (one.Steps, Percent(one.Won), Percent(one.ThreeStars)))]);

    public void Write()
    {
        WritePage();
        new ArcPage().Write([.. levels.Values.Select(level => level.Won)]);
    }

    /// <summary>
    /// Range throws on an empty list, so levels are needed both up to 10 and beyond. The lines are
    /// built before the file is opened, and such a failure leaves the page as it was.
    /// </summary>
    private void WritePage() => File.WriteAllLines(page,
    [
        .. text,
        Heading,
        "Written by the tool, from 200 games a level and 400 of the hard ones.",
        "",
        "| levels | steps | won | three stars |",
        "|---|---|---|---|",
        Range($"1 to {FirstLevels}", [.. levels.Where(level => level.Key <= FirstLevels).Select(level => level.Value)]),
        Range($"{FirstLevels + 1} on", [.. levels.Where(level => level.Key > FirstLevels).Select(level => level.Value)]),
        clubs,
        "",
        "Each level as steps, games won and games with three stars in per cent:",
        "",
        "| from | " + string.Join(CellMark, Enumerable.Range(1, LevelsOfRow)) + " |",
        string.Concat(Enumerable.Repeat("|---", LevelsOfRow + 1)) + "|",
        .. levels.Chunk(LevelsOfRow).Select(row => $"| {row[0].Key} | {string.Join(CellMark, row.Select(level => Cell(level.Value)))} |"),
    ]);

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Halves go to the even number: .125 becomes 12.
    /// </summary>
    private static int Percent(double share) => (int)Math.Round(share * 100);

    private static string Cell((int Steps, int Won, int ThreeStars) level) => $"{level.Steps}, {level.Won}, {level.ThreeStars}";

    private static string Range(string name, (int Steps, int Won, int ThreeStars)[] levels) =>
        $"| {name} | {levels.Min(level => level.Steps)} to {levels.Max(level => level.Steps)} "
        + $"| {levels.Min(level => level.Won)} % to {levels.Max(level => level.Won)} % "
        + $"| {levels.Min(level => level.ThreeStars)} % to {levels.Max(level => level.ThreeStars)} % |";
}
