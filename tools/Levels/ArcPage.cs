/*
 * Rewrites the chapter table at the end of a Markdown page and draws an SVG picture from the same
 * numbers. Write reads the old page first, keeps the text above the heading and the figures in the
 * table's second column, then replaces everything from the heading on. FindMeetings walks the
 * levels in order and remembers which obstacles and pairs it has seen, so its result depends on
 * starting at level 1. Draw yields the picture line by line, while PlaceOf and HeightOf turn
 * levels and per cents into coordinates.
 */
using System.Globalization;
using Economy;
using MatchBoard;

namespace Levels;

/// <summary>
/// The page docs/level-arc.md and its picture: how often the levels of each chapter are won, and which obstacles lie side by side there for
/// the first time. The column of what was before the levels became one way stays as it is.
/// </summary>
internal sealed class ArcPage
{
    private const string Heading = "## The chapters", CellMark = " | ";
    /// <summary>
    /// Place of the kept column among the cells of a row, counted from 0 once the outer bars are
    /// trimmed off.
    /// </summary>
    private const int Before = 1;

    /// <summary>The picture, in its own units: a level is so wide, and a per cent so high.</summary>
    private const double Left = 40, Top = 16, LevelWidth = 2.3, PercentHeight = 2.6;

    /// <summary>
    /// Keyed by an obstacle's sign. FindMeetings indexes it directly, so a sign without an entry
    /// throws before the page is written.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, string> nameOf = new Dictionary<string, string>
    {
        ["*"] = "ice", ["M"] = "honey", ["41"] = "chocolate", ["51"] = "gratings", ["52"] = "drops", ["53"] = "jars",
        ["55"] = "marshmallows", ["61"] = "parcels", ["71"] = "strawberries", ["101"] = "passion fruits", ["111"] = "melons",
        ["120"] = "lunch", ["131"] = "snowballs", ["143"] = "hats", ["1001"] = "chests", ["1021"] = "boxes of sweets",
        ["1034"] = "cabinets", ["1045"] = "lollies", ["1050"] = "ice bars",
    };

    private readonly string folder = Path.Combine(Content.Find(), "..", "docs");

    private string Page => Path.Combine(folder, "level-arc.md");

    /// <param name="won">Of each level, from the first on, the share of won games in per cent.</param>
    public void Write(IReadOnlyList<int> won)
    {
        string[] lines = File.ReadAllLines(Page);
        string[] text = [.. lines.TakeWhile(line => line != Heading)];
        // Only rows whose first cell is a number count, which drops the titles and the dashes: "|
        // 11 | 48 | 52 |" gives 48. Each chapter needs its old row, since before[place] goes by
        // position.
        int[] before = [.. lines.Skip(text.Length).Select(line => line.Trim('|', ' ').Split(CellMark))
            .Where(cells => int.TryParse(cells[0], CultureInfo.InvariantCulture, out _))
            .Select(cells => int.Parse(cells[Before], CultureInfo.InvariantCulture))];
        var meetings = FindMeetings(won.Count);
        int[][] chapters = [.. won.Chunk(Difficulty.LevelsOfChapter)];
        File.WriteAllLines(Page,
        [
            .. text,
            Heading,
            "Written by the tool. Won first tries in per cent, of a chapter and of its hardest level, and what meets for the first time.",
            "",
            "| from | before | won | hardest | new, and together for the first time |",
            "|---|---|---|---|---|",
            .. chapters.Select((chapter, place) =>
            {
                int first = (place * Difficulty.LevelsOfChapter) + 1;
                // The upper bound uses the chunk's own length, because the last chapter may be
                // shorter than the others.
                var here = meetings.Where(meeting => meeting.Level >= first && meeting.Level < first + chapter.Length);
                string names = string.Join("; ", here.GroupBy(met => met.Level)
                    .Select(met => $"{met.Key} {string.Join(", ", met.Select(one => one.Name))}"));
                return $"| {first} | {before[place]} | {chapter.Average():F0} | {chapter.Min()} | {names} |";
            }),
        ]);
        // Several meetings on one level become one dot, hence Distinct.
        File.WriteAllLines(Path.Combine(folder, "look", "level-arc.svg"), Draw(won, before, meetings.Select(met => met.Level).Distinct()));
    }

    /// <summary>Each kind of obstacles that is new on a board, and each two of them that never lay on one board before.</summary>
    private static List<(int Level, string Name)> FindMeetings(int levels)
    {
        HashSet<string> known = [];
        List<(int, string)> found = [];
        for (int level = 1; level <= levels; level++)
        {
            var plan = new LevelPlan(MapBoards.Read(level));
            // Sorting by ordinal gives a pair a single spelling, "honey + ice" and not the
            // reverse, which the lookup in known relies on.
            string[] kinds = [.. new BoardLook(plan).Kinds.Concat(plan.Pool.Concat(plan.FixedRefills)
                .Where(code => code >= Codes.FirstObstacle).Select(code => Piece.Of(code).Sign!)).Distinct()
                .Select(sign => nameOf[sign]).Order(StringComparer.Ordinal)];
            // Add returns false for a known name, so this filters and remembers at once. The array
            // keeps the result, as running the query again would find nothing new.
            string[] isNew = [.. kinds.Where(known.Add)];
            found.AddRange(isNew.Select(kind => (level, $"**{kind}**")));
            // The order of the conditions matters: a pair is remembered before pairs with a new
            // kind are dropped. If honey first appears beside ice, only honey is listed, and
            // "honey + ice" isn't listed on later levels either.
            found.AddRange(
                from one in kinds
                from other in kinds
                where string.CompareOrdinal(one, other) < 0 && known.Add($"{one} + {other}")
                where !isNew.Contains(one) && !isNew.Contains(other)
                select (level, $"{one} + {other}"));
        }

        return found;
    }

    private static IEnumerable<string> Draw(IReadOnlyList<int> won, int[] before, IEnumerable<int> meetings)
    {
        // For 100 levels the plot ends at 40 + 100 * 2.3 = 270, and its floor lies at 16 + 100 *
        // 2.6 = 276.
        double bottom = Top + (100 * PercentHeight), right = Left + (won.Count * LevelWidth);
        yield return $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {right + 10:F0} {bottom + 44:F0}" """
            + """font-family="sans-serif" font-size="11">""";
        yield return """<rect width="100%" height="100%" fill="#fff6e6"/>""";
        foreach (int percent in (int[])[0, 25, 50, 75, 100])
        {
            yield return $"""<path d="M{Left} {HeightOf(percent):F1}H{right:F1}" stroke="#e8d3b0"/>""";
            yield return $"""<text x="{Left - 6}" y="{HeightOf(percent) + 4:F1}" text-anchor="end" fill="#6e4226">{percent} %</text>""";
        }

        // All bars share one path: each moves to the floor and draws up to its share, 50 per cent
        // from 276 to 146.
        string bars = string.Concat(won.Select((share, place) => $"M{PlaceOf(place + 1):F1} {bottom:F1}V{HeightOf(share):F1}"));
        yield return $"""<path d="{bars}" stroke="#f7c873" stroke-width="1.6"/>""";
        yield return LineOf([.. before.Select(share => (double)share)], "#8ecbb4");
        yield return LineOf([.. won.Chunk(Difficulty.LevelsOfChapter).Select(chapter => chapter.Average())], "#c9603d");
        foreach (int level in meetings)
            yield return $"""<circle cx="{PlaceOf(level):F1}" cy="{bottom + 8:F1}" r="2" fill="#a9601f"/>""";
        for (int level = 20; level <= won.Count; level += 20)
            yield return $"""<text x="{PlaceOf(level):F1}" y="{bottom + 26:F1}" text-anchor="middle" fill="#6e4226">{level}</text>""";

        yield return "</svg>";
    }

    private static string LineOf(double[] chapters, string colour)
    {
        string points = string.Join(' ', chapters.Select((share, place) =>
            $"{PlaceOf((place + .5) * Difficulty.LevelsOfChapter):F1},{HeightOf(share):F1}"));
        return $"""<polyline points="{points}" fill="none" stroke="{colour}" stroke-width="2.5" stroke-linejoin="round"/>""";
    }

    /// <summary>
    /// The centre of a level's strip: level 1 lies at 40 + .5 * 2.3 = 41.15.
    /// </summary>
    private static double PlaceOf(double level) => Left + ((level - .5) * LevelWidth);

    /// <summary>
    /// SVG counts y downwards, so 100 per cent lies at 16 and 0 at 276.
    /// </summary>
    private static double HeightOf(double percent) => Top + ((100 - percent) * PercentHeight);
}
