using System.Globalization;

namespace MatchBoard;

/// <summary>What a level file says about one cell.</summary>
/// <param name="Value">A colour in play (0 to 5), a piece's code, -1 for a cell that starts empty, or null for a drawn piece.</param>
/// <param name="Ice">How many layers of ice lie here.</param>
/// <param name="IsEntrance">New pieces appear here as they do in the top row.</param>
public readonly record struct CellPlan(int? Value, int Ice, bool Honey, bool IsEntrance);

/// <summary>A level file, taken apart and checked. Any number of boards may be played from one plan.</summary>
public sealed class LevelPlan
{
    public const int MostGoals = 4, RefillsPerColumn = 2000;

    /// <exception cref="FormatException">The file can't be played.</exception>
    public LevelPlan(MatchLevelData Ldata)
    {
        Level = Number(Ldata.level, "level");
        Seed = Number(Ldata.seed, "seed");
        Pool = [.. Member(Ldata.newK, "newK").Split('#').Skip(1).Select(text => Refill(text, "newK", lowest: -1))];
        Require(Pool.Length > 0, "newK holds no refill");
        Heads = [.. (Ldata.newKlist ?? "").Split('#')
            .Select(column => Split(column, ',').Select(text => Refill(text, "newKlist", 0)).ToArray())];
        Require(Heads.Length <= Cell.Side && Heads.All(head => head.Length <= RefillsPerColumn), "newKlist is too long");
        Goals = [.. Split(Member(Ldata.need, "need"), '#').Select(Goal)];
        Require(Goals.Length <= MostGoals, "need has too many entries");
        ReadMap(Member(Ldata.maps, "maps").Split(','));
    }

    public int Level { get; }

    /// <summary>0 lets each game draw its own.</summary>
    public int Seed { get; }

    /// <summary>What refills are drawn from: colours in play, -1 for any of them, or codes.</summary>
    public int[] Pool { get; }

    /// <summary>The first refills of each column.</summary>
    public int[][] Heads { get; }

    public (int Code, int Count)[] Goals { get; }

    public CellPlan[,] Cells { get; } = new CellPlan[Cell.Side, Cell.Side];

    /// <summary>For each column the colour index or code of all its refills, or -1.</summary>
    public int[] FixedRefills { get; } = [.. Enumerable.Repeat(-1, Cell.Side)];

    private static bool IsPiece(int code) => Codes.typelist.Contains(code) || DiskCodes.IsPropCell(code)
        || (code >= Codes.FirstObstacle && !Codes.IsPart(code) && Codes.NatureOf(code).Traits != Traits.None
            && (!Codes.IsShaver(code) || code % 10 > 1));

    private static int Refill(string text, string member, int lowest)
    {
        int value = Number(text, member);
        bool isColour = value >= lowest && value <= Codes.LastColourPlace;
        Require(isColour || (!Codes.IsLarge(value) && IsPiece(value)), $"{value} in {member} can't fall in");
        return value;
    }

    private static (int, int) Goal(string entry)
    {
        string[] parts = entry.Split(',');
        Require(parts.Length == 2, $"\"{entry}\" in need is no type and count");
        return (parts[0] switch { "*" => Codes.Ice, "M" => Codes.Honey, var code => Number(code, "need") }, Number(parts[1], "need"));
    }

    private static string[] Split(string text, char at) => text.Split(at, StringSplitOptions.RemoveEmptyEntries);

    private static string Member(string? text, string name) => text ?? throw new FormatException($"{name} is missing");

    private static int Number(string? text, string member) =>
        int.TryParse(Member(text, member), CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new FormatException($"\"{text}\" in {member} is no number");

    private static void Require(bool holds, string fault)
    {
        if (!holds)
            throw new FormatException(fault);
    }

    private void ReadMap(string[] tokens)
    {
        Require(tokens.Length <= Cell.All.Length, "maps has too many cells");
        for (int index = 0; index < tokens.Length; index++)
        {
            var (x, y) = (index % Cell.Side, index / Cell.Side);
            string token = tokens[index];
            if (token.Split('$') is [var refill, var marks])
            {
                FixedRefills[x] = Refill(refill, "maps", -1);
                token = marks;
            }

            string rest = string.Concat(token.Where(sign => sign is not ('^' or '*' or 'M')));
            int? value = rest.Length > 0 ? Number(rest, "maps") : null;
            Require(value is null or >= -1 and <= Codes.LastColourPlace || IsPiece(value.Value), $"{value} in maps is no piece");
            Cells[x, y] = new CellPlan(value, token.Count('*'), token.Contains('M'), token.Contains('^'));
        }

        var covered = new HashSet<Cell>();
        foreach (var at in Cell.All)
        {
            int code = Cells[at.X, at.Y].Value ?? 0;
            foreach (var part in Codes.PartsOf(code, at))
                Require(part.IsOnBoard ? Cells[part.X, part.Y].Value is null or -1 && covered.Add(part) : Codes.IsShaver(code),
                    $"{code} at {at} has no room");
        }
    }
}
