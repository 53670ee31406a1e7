using System.Globalization;
using Economy;
using GameScene;

namespace Levels;

/// <summary>How busy the house calls a day.</summary>
internal enum DayHardness
{
    Rest,
    Usual,
    Tough,
    Hard,
}

/// <summary>Something beside coffee, water and milk: a special material, or a cover with its layers.</summary>
internal readonly record struct DayPiece(int Number, int Level, bool IsCover);

/// <summary>A piece that the steps bring besides materials.</summary>
/// <param name="Rate">Its share in every step, as the board adds it up until one is due.</param>
/// <param name="Count">How many fall at once.</param>
internal readonly record struct DayFall(DayPiece Piece, string Rate, int Count)
{
    /// <summary>As the files of the boards have it.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Piece.Number}-{Rate}-{Count}{(Piece.IsCover ? $"-{Piece.Level + 1}" : "")}");
}

/// <summary>A row of the sheet: the idea of a day.</summary>
/// <param name="New">What comes up for the first time, or null.</param>
/// <param name="Pieces">What the letters of the figure stand for.</param>
/// <param name="Says">The idea as the player reads it when the day begins, or nothing. After a "~" it asks to wait.</param>
internal sealed record DayIdea(int Day, DayHardness Hardness, DayPiece? New, string NewName, string Figure,
    Dictionary<char, DayPiece> Pieces, List<DayFall> Falls, string Idea, string Says);

/// <summary>
/// The master sheet of the hall's days: what each one is about. Who plans other days changes a row there, and draws and settles them anew.
/// </summary>
internal sealed class DaySheet
{
    public const int Hundred = 100;
    private const int Decade = 10;
    private const char Waits = '~';

    // Later days take one of these for another, as long as they know it.
    private static readonly int[][] alike =
    [
        [(int)NegativeEffectEnum.ChocolateAround, (int)NegativeEffectEnum.MilkFoamAround, (int)NegativeEffectEnum.TeaAround,
            (int)NegativeEffectEnum.CheeseAround],
        [(int)NegativeEffectEnum.IceCubeAround, (int)NegativeEffectEnum.EggSkin],
        [(int)MaterialEnum.Cheese, (int)MaterialEnum.MilkFoam],
    ];

    private readonly SortedDictionary<int, DayIdea> rows = [];

    // What later days have in common, ten by ten, and the words of days that can't tell the same again.
    private readonly List<(DayFall Fall, string Says)> themes = [];
    private readonly Dictionary<int, string> saidAgain = [];

    // What who has lost a day may try next.
    private readonly Dictionary<int, string> triedNext = [];

    public DaySheet()
    {
        foreach (string[] cells in RowsOf("days.md"))
        {
            if (int.TryParse(cells[0], CultureInfo.InvariantCulture, out int day))
                rows.Add(day, Read(day, cells));
        }

        foreach (string[] cells in RowsOf("later.md"))
        {
            if (int.TryParse(cells[0], CultureInfo.InvariantCulture, out int day))
                saidAgain.Add(day, cells[1]);
            else if (cells[0].Contains(' '))
                themes.Add((FallOf(cells[0]), cells[1]));
        }

        foreach (string[] cells in RowsOf("lost.md"))
        {
            if (int.TryParse(cells[0], CultureInfo.InvariantCulture, out int day))
                triedNext.Add(day, cells[1]);
        }

        RefuseWhatIsUnknown();
    }

    /// <summary>The first day that isn't laid by hand.</summary>
    public int First => rows.Values.First(row => row.Figure.Length > 0).Day;

    public IEnumerable<DayIdea> All => rows.Values;

    private IEnumerable<DayIdea> News => rows.Values.Where(row => row.New != null);

    public static string PathOf(string file) => Path.Combine(Content.Find(), "../tools/Levels/HallSheet", file);

    /// <summary>The idea of a day, or null where the day is laid by hand.</summary>
    public DayIdea? Of(int day) => day < First ? null : rows[RowOf(day)];

    public bool HasOwn(int day) => rows.ContainsKey(day);

    /// <summary>What falls on a day beyond the sheet, as on the other nine days around it.</summary>
    public DayFall ThemeOf(int day) => themes[ThemeAt(day)].Fall;

    /// <summary>
    /// The idea of any day in the player's words. The first day that takes up an earlier one tells what ten days have in common.
    /// </summary>
    public string SaysOn(int day) => WordsOn(day).TrimStart(Waits);

    /// <summary>Whether the idea of a day asks to wait with what could be done at once.</summary>
    public bool WaitsOn(int day) => WordsOn(day).StartsWith(Waits);

    /// <summary>What who has lost a day may try next, or null. Days that tell their idea in other words have no such advice.</summary>
    public string? NextOn(int day) => WordsOn(day) == rows[RowOf(day)].Says ? triedNext.GetValueOrDefault(RowOf(day)) : null;

    private int RowOf(int day) => HasOwn(day) ? day : EarlierOf(day);

    private string WordsOn(int day)
    {
        if (HasOwn(day))
            return rows[day].Says;

        int first = ((day - 1) / Decade * Decade) + 1;
        if (Enumerable.Range(first, Decade).First(one => !HasOwn(one)) == day)
            return themes[ThemeAt(day)].Says;

        int earlier = EarlierOf(day);
        return saidAgain.GetValueOrDefault(earlier, rows[earlier].Says);
    }

    /// <summary>
    /// The day that comes again on a day beyond the sheet. Each tenth one stays a hard day, and neighbours don't stay together. The
    /// hundredth comes again each hundred days.
    /// </summary>
    public int EarlierOf(int day)
    {
        if (day % Hundred == 0)
            return Hundred;

        int earlier = TurnOf(day);
        return earlier == Hundred ? TurnOf(day + Decade) : earlier;
    }

    private int TurnOf(int day)
    {
        int decades = (rows.Keys.Last(key => rows.ContainsKey(key - 1)) / Decade) - 1;
        int last = day % Decade;
        int decade = 1 + (((day / Decade * 4) + (last * 2)) % decades);
        return (decade * Decade) + (last == 0 ? Decade : last);
    }

    /// <summary>A piece that plays like another one, so that later days look new.</summary>
    public int Instead(int piece, int day)
    {
        int[] known = [.. (Array.Find(alike, kin => kin.Contains(piece)) ?? [piece]).Where(number => IsKnown(number, day))];
        return known.Length == 0 ? piece : known[day / Decade % known.Length];
    }

    public bool IsKnown(int piece, int day) => News.Any(row => row.New!.Value.Number == piece && row.Day <= day);

    private static IEnumerable<string[]> RowsOf(string file) => File.ReadLines(PathOf(file))
        .Where(line => line.StartsWith("| ", StringComparison.Ordinal))
        .Select(line => line.Trim('|').Split('|').Select(cell => cell.Trim()).ToArray());

    private int ThemeAt(int day) => (((day - 1) / Decade) - Decade) % themes.Count;

    private static DayIdea Read(int day, string[] cells)
    {
        var pieces = Items(cells[4]).ToDictionary(item => item[0], item => PieceOf(item[2..]));
        var falls = Items(cells[5]).Select(FallOf).ToList();
        return new(day, Enum.Parse<DayHardness>(cells[1], ignoreCase: true), cells[2].Length > 0 ? PieceOf(cells[2]) : null,
            cells[2], cells[3], pieces, falls, cells[6], cells[7]);
    }

    private static string[] Items(string cell) => cell.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    private static DayFall FallOf(string text)
    {
        string[] parts = text.Split(' ');
        return new(PieceOf(parts[0]), parts[1], parts.Length > 2 ? int.Parse(parts[2], CultureInfo.InvariantCulture) : 1);
    }

    private static DayPiece PieceOf(string text)
    {
        string[] parts = text.Split(':');
        int level = parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        return Enum.TryParse(parts[0], out NegativeEffectEnum cover)
            ? new((int)cover, level, IsCover: true)
            : new((int)Enum.Parse<MaterialEnum>(parts[0]), level, IsCover: false);
    }

    /// <summary>What lies on a board must have been explained by then.</summary>
    private void RefuseWhatIsUnknown()
    {
        HashSet<int> known = [];
        foreach (var row in rows.Values)
        {
            if (row.New is { } piece)
                known.Add(piece.Number);

            var unknown = row.Pieces.Values.Concat(row.Falls.Select(fall => fall.Piece))
                .Where(used => !known.Contains(used.Number)).ToList();
            if (unknown.Count > 0)
                throw new InvalidDataException($"Day {row.Day} has {string.Join(", ", unknown)}, which no day has introduced");
        }
    }
}
