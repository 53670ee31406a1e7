using MatchBoard;

namespace Levels;

/// <summary>
/// Makes the boards of a whole sheet, and finds the rows that can't be played, that contradict each other, or that come to the same
/// board. Each fault is a sentence that names its row.
/// </summary>
internal sealed class SheetCheck
{
    private const int ReturnsWithin = 10, Returns = 3;

    /// <summary>In which level the game explains a sign of the wishes, and by which piece.</summary>
    private static readonly IReadOnlyDictionary<string, (int Level, string Code)> introductions = FindIntroductions();

    private readonly MasterSheet sheet;
    private readonly List<string> faults;
    private readonly Dictionary<int, MatchLevelData> boards = [];
    private readonly Dictionary<int, HashSet<string>> kinds = [];

    public SheetCheck(MasterSheet sheet)
    {
        this.sheet = sheet;
        faults = [.. sheet.Faults];
        foreach (var row in sheet.Rows)
            MakeBoard(row);
        foreach (var row in sheet.Rows.Where(row => kinds.ContainsKey(row.Level)))
        {
            CheckPieces(row);
            CheckNeighbours(row);
            CheckBees(row);
        }

        foreach (var (kind, level) in FirstMet(sheet.Rows.Where(row => kinds.ContainsKey(row.Level))
            .Select(row => (row.Level, kinds[row.Level].AsEnumerable()))).ToList())
            CheckReturns(kind, level);

        FindTwins();
    }

    /// <summary>What must be mended before the boards can be written.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>The board of each row that can be played.</summary>
    public IReadOnlyDictionary<int, MatchLevelData> Boards => boards;

    /// <summary>Levels whose boards have the same outline and the same kinds of obstacles. A few may.</summary>
    public List<int[]> Alike { get; private set; } = [];

    /// <summary>For each level that looks like an earlier one, an outline that would make the difference.</summary>
    public IEnumerable<(SheetRow Row, Outline Outline)> SuggestOutlines()
    {
        var taken = boards.Values.Select(board => new BoardLook(new LevelPlan(board)).Likeness).ToHashSet();
        var used = new Dictionary<Outline, int>();
        foreach (int level in Alike.SelectMany(group => group.Skip(1)).Where(level => level > Lesson.Scripts.Count).Order())
        {
            var row = sheet[level]!;
            foreach (var outline in Outline.All.OrderBy(outline => used.GetValueOrDefault(outline)))
            {
                if (row.Extras.Outline != null || !TryOutline(row with { Extras = row.Extras with { Outline = outline } }, taken))
                    continue;

                used[outline] = used.GetValueOrDefault(outline) + 1;
                yield return (row, outline);
                break;
            }
        }
    }

    /// <summary>The level in which each kind of obstacles comes for the first time.</summary>
    public static IEnumerable<(string Kind, int Level)> FirstMet(IEnumerable<(int Level, IEnumerable<string> Kinds)> levels) =>
        levels.SelectMany(level => level.Kinds.Select(kind => (kind, level.Level))).DistinctBy(met => met.kind);

    private static Dictionary<string, (int Level, string Code)> FindIntroductions()
    {
        var found = new Dictionary<string, (int, string)>();
        foreach (var (level, code) in Lesson.Introductions.OrderBy(entry => entry.Key))
        {
            var piece = Piece.Of(code);
            found.TryAdd(piece.Sign!, (level, piece.Code));
        }

        return found;
    }

    private void MakeBoard(SheetRow row)
    {
        try
        {
            var board = MapBoards.Make(sheet, row);
            boards[row.Level] = board;
            kinds[row.Level] = [.. new BoardLook(new LevelPlan(board)).Kinds];
        }
        catch (FormatException fault)
        {
            faults.Add($"{row.Source}: level {row.Level} can't be played: {fault.Message}");
        }
    }

    private bool TryOutline(SheetRow row, HashSet<string> taken)
    {
        try
        {
            return taken.Add(new BoardLook(new LevelPlan(MapBoards.Make(sheet, row))).Likeness);
        }
        catch (FormatException)
        {
            return false;
        }
    }

    private void Report(SheetRow row, string what) => faults.Add($"{row.Source}: level {row.Level} {what}");

    private void CheckPieces(SheetRow row)
    {
        var here = kinds[row.Level];
        foreach (string kind in here)
            if (introductions.TryGetValue(kind, out var met) && met.Level > row.Level)
                Report(row, $"has {met.Code}, which level {met.Level} explains");

        // A harder form that has a lesson of its own, such as chocolate with icing.
        foreach (var (level, later) in Lesson.Introductions)
            if (level > row.Level && introductions[Piece.Of(later).Sign!].Level <= row.Level && Has(row.Level, Piece.Of(later).Code))
                Report(row, $"has {Piece.Of(later).Code}, which level {level} explains");

        if (!Lesson.Introductions.TryGetValue(row.Level, out int code))
            return;

        string piece = Piece.Of(code).Code;
        if (!Has(row.Level, piece))
            Report(row, $"explains {piece}, so its board must have that very piece");
        if (here.Count > 2)
            Report(row, $"explains {piece}, so there may be one other kind of obstacles at most");
    }

    private bool Has(int level, string piece) => boards[level].maps!.Split(',').Any(cell => cell.TrimStart('^') == piece);

    private void CheckNeighbours(SheetRow row)
    {
        if (row.Hardness >= Hardness.Hard && sheet[row.Level - 1] is { Hardness: >= Hardness.Hard })
            Report(row, "is hard, as the one before it: a level to rest belongs between them");
        if (row.Hardness == Hardness.Treat && row.Decides != Decides.Pieces && kinds[row.Level].Count == 0)
            Report(row, "is a treat, which nothing should decide");
    }

    /// <summary>Bees choose by chance among all obstacles, and nobody understands one that flies past what is asked for.</summary>
    private void CheckBees(SheetRow row)
    {
        var wishes = new LevelPlan(boards[row.Level]).Goals.Select(goal => Piece.Of(goal.Code).Sign).ToHashSet();
        if (wishes.Contains("*"))
            wishes.UnionWith([Piece.Of(Codes.Lolly).Sign, Piece.Of(Codes.Snowball).Sign]);

        var targets = new BoardLook(new LevelPlan(boards[row.Level])).BeeTargets.ToList();
        if (wishes.Count > 0 && targets.Count(wishes.Contains) * 2 < targets.Count)
            Report(row, "asks for less than half of what bees fly to");
    }

    /// <summary>A new piece is practised soon, before the player forgets it.</summary>
    private void CheckReturns(string kind, int level)
    {
        var next = Enumerable.Range(level + 1, ReturnsWithin).ToList();
        int returns = next.Count(other => kinds.TryGetValue(other, out var there) && there.Contains(kind));
        if (next.TrueForAll(kinds.ContainsKey) && returns < Returns)
            faults.Add($"{sheet[level]!.Source}: {kind} is new in level {level}, and comes again only {returns} times in the next ten");
    }

    private void FindTwins()
    {
        var drawn = boards.Where(board => board.Key > Lesson.Scripts.Count);
        foreach (var twins in drawn.GroupBy(board => (board.Value.maps, board.Value.newK)))
            if (twins.Count() > 1)
                faults.Add($"{sheet[twins.Last().Key]!.Source}: the levels {string.Join(", ", twins.Select(twin => twin.Key))} "
                    + "have the same board");

        Alike = [.. boards.GroupBy(board => new BoardLook(new LevelPlan(board.Value)).Likeness).Where(group => group.Count() > 1)
            .Select(group => group.Select(board => board.Key).Order().ToArray())];
    }
}
