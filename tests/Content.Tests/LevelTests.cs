/*
 * Checks the level files against the tables that refer to them. The match boards are read as 81
 * comma-separated cells, and CheckBoard tests their signs, colours, wishes and room, with Family
 * to group the codes and HasLine to find lines. The hall's boards have 56 places and are checked
 * with their visitors. Read and Expect gather faults in tables instead of stopping at the first,
 * so each test must end with Report.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>The boards of all levels: each level has one, and each can be set up and won.</summary>
public partial class LevelTests
{
    private const int Size = 9, Blank = 54, Shaver = 105, MostWishes = 7;
    /// <summary>
    /// The two tables count as one run of levels: their row counts are added up, and the levels go
    /// from 1 to that sum.
    /// </summary>
    private static readonly string[] maps = [L + "Map1LevelSource", L + "Map2LevelSource"];

    /// <summary>The level in which the game explains a piece, which then has to lie on the board.</summary>
    private static readonly Dictionary<int, string> introduced = new()
    {
        [6] = "61", [9] = "*", [13] = "1011", [21] = "53", [31] = "71", [41] = "1034", [51] = "102", [71] = "41",
        [91] = "1045", [111] = "M", [141] = "1021", [171] = "52", [201] = "111",
        [241] = "121", [281] = "132", [321] = "55", [361] = "42", [401] = "143",
    };

    /// <summary>The cells of the first move that the game asks for in its first levels, as column and row.</summary>
    private static readonly string[] firstMoves = ["54 44", "45 44", "64 54", "55 45", "45 44"];

    private readonly TableSet tables = new();

    [Fact]
    public void EachBoardCanBeWon()
    {
        var levels = Enumerable.Range(1, maps.Sum(map => tables[map].Count)).ToList();
        // These tables name their boards by level number. A number may come up in several of them,
        // hence the Distinct below.
        levels.AddRange(tables["ChallengeScene/Config/EliteLevel"].Concat(tables[G + "MatchLevel"]).Select(row => row.Number("Level")));
        levels.AddRange(tables["StallMatchScene/Config/StallMatchSource"].Select(row => row.Number("level")));

        foreach (int level in levels.Distinct())
            if (Read($"MatchLevel/{level}") is { } board)
                CheckBoard(board, level);

        tables.Report();
    }

    [Fact]
    public void AStallExplainsWhatLiesOnItsBoard()
    {
        foreach (var stall in tables["StallMatchScene/Config/StallMatchSource"].Where(stall => stall.Text("newObstacle") != ""))
        {
            bool isThere = Levels.Stalls.HasKindOf((int)stall.Number("newObstacle"), (int)stall.Number("level"));
            tables.Expect(isThere, stall, "newObstacle", "doesn't lie on the floor's board");
        }

        tables.Report();
    }

    [Fact]
    public void TheFirstMovesMakeLines()
    {
        // The place in the list counts from 0, so the first move belongs to level 1.
        foreach (var (move, place) in firstMoves.Select((move, place) => (move, place)))
        {
            var board = Read($"MatchLevel/{place + 1}")!;
            string[] cells = board["maps"]!.ToString().Split(',');
            // A move such as "54 44" is cut into "54" and "44", which are cells 41 and 40.
            int from = Cell(move[..2]);
            int to = Cell(move[3..]);
            // A seed of 0 is refused here, because the lesson relies on refills that repeat.
            tables.Expect(board["seed"]!.ToString() != "0", $"MatchLevel/{place + 1}", "its refills must come out the same each time");
            (cells[from], cells[to]) = (cells[to], cells[from]);
            // Only lines through the target cell count. One that the swap makes at the starting
            // cell isn't looked for.
            tables.Expect(HasLine(cells, to), $"MatchLevel/{place + 1}", "the first lesson's move makes no line");
        }

        tables.Report();
    }

    [Theory]
    [InlineData("Level", "Level/level", "id")]
    [InlineData("MasterLevel", "Level/level", "id", "master_zodizis")]
    [InlineData("ZodiziLevel", "zodiziMenu", "unlockBarrier")]
    [InlineData("GameAdvancedLevel", "zodizi_advance", "mapLevel")]
    public void TheHallHasBoardsAndVisitors(string kind, string table, string field, string unless = "id")
    {
        var drinks = JsonNode.Parse(File.ReadAllText(Path.Combine(tables.Folder, "Config/FoodWords.json")))!.AsObject();
        // A row without a value in the column unless is passed over. MasterLevel uses this to take
        // only those rows of the shared level table that have master_zodizis; by default it is the
        // id.
        foreach (var row in tables["Config/" + table].Where(row => row.Text(unless) != "" && row.Text(field) != ""))
        {
            string level = row.Text(field);
            // Read has already noted the missing board, so nothing is lost by going on.
            if (Read($"Config/{kind}/Map/{level}") is not { } board)
                continue;

            foreach (string places in new[] { "maps", "mapsEffect", "tiles", "tileLevels", "effects", "effectLevels" })
                tables.Expect(board[places]!.ToString().Split(',').Length == 56, $"{kind}/{level}", $"{places} wants 56 places");

            var visitors = tables[$"Config/{kind}/Visitor/{level}"];
            tables.Expect(visitors.Count > 0, $"{kind}/{level}", "nobody comes");

            // The rows must stand in the order of the visits, with visitOrder counting from 0. In
            // Level a tipStep of 8 passes, as 1.2 to the 8th is about 4.3, while 9 gives about
            // 5.16 and fails.
            foreach (var (visitor, place) in visitors.Select((visitor, place) => (visitor, place)))
            {
                // Three conditions share this fault: the order, a wait longer than tipStep, and a
                // known role. A report under roleId may therefore come from any of them.
                tables.Expect(visitor.Number("visitOrder") == place && visitor.Number("waitingTime") > visitor.Number("tipStep")
                    && tables.Find("Config/data_roles", visitor.Text("roleId")) != null, visitor, "roleId", "can't visit");
                tables.Expect(drinks.ContainsKey(visitor.Text("zodiziKind")), visitor, "zodiziKind", "the drink has no name");

                // Each of these steps raises the cost of the day by a fifth. Other levels have no cost.
                tables.Expect(kind != "Level" || Math.Pow(1.2, visitor.Number("tipStep")) < 5,
                    visitor, "tipStep", "can cost more than the day earns");
            }
        }

        tables.Report();
    }

    /// <summary>
    /// Null means that the file is missing and that the fault is noted, so a caller can simply skip
    /// the board.
    /// </summary>
    private JsonObject? Read(string name)
    {
        string file = Path.Combine(tables.Folder, name + ".json");
        if (File.Exists(file))
            return JsonNode.Parse(File.ReadAllText(file))!.AsObject();

        tables.Faults.Add($"{name}: the board is missing");
        return null;
    }

    private void CheckBoard(JsonObject board, int level)
    {
        void Expect(bool holds, string fault) => tables.Expect(holds, $"MatchLevel/{level}", fault);

        // A column may name all that falls into it before a "$".
        var marks = board["maps"]!.ToString().Split(',').Select(mark => mark.Split('$')).ToList();
        // The cell's own sign is the last part: "32$0" is a cell 0 in a column into which 32
        // falls, and a plain "0" is its own last part.
        string[] cells = [.. marks.Select(mark => mark[^1])];
        // What stands before the first "#" is dropped, so "#0#1#2" gives 0, 1 and 2.
        var pool = board["newK"]!.ToString().Split('#').Skip(1).Select(int.Parse).ToList();
        var columns = marks.Where(mark => mark.Length > 1).Select(mark => int.Parse(mark[0]));
        // A wish is a code and an amount: "61,2#*,2" asks for two of 61 and two of "*".
        var wishes = board["need"]!.ToString().Split('#', StringSplitOptions.RemoveEmptyEntries).Select(wish => wish.Split(',')).ToList();
        Expect(board["level"]!.ToString() == level.ToString(), "bears another number");
        Expect(cells.Length == Size * Size && cells.All(cell => Token().IsMatch(cell)), "81 cells are wanted, each a known sign");
        // Repeats don't add colours: 0, 0, 1, 2 has only three and fails. Other pieces may be in
        // the pool too, but neither 6 nor anything below -1.
        Expect(pool.Where(value => value is >= 0 and <= 5).Distinct().Count() >= 4 && pool.All(value => value is >= -1 and not 6),
            "fewer than four colours go on clearing by themselves");
        Expect(wishes.Count <= MostWishes - 3, "more wishes than the panel shows");
        if (introduced.TryGetValue(level, out string? news))
            Expect(cells.Any(cell => cell.TrimStart('^') == news), $"{news} is explained here");

        for (int cell = 0; cell < cells.Length; cell++)
        {
            // Each cell is asked in turn, so a line is found wherever it lies, and reported once
            // for each cell that sees it.
            Expect(!HasLine(cells, cell), "a line is ready before the first move");
            // From here on only codes from 1000 up matter, except for the Shaver family. They
            // cover a square of four cells, of which this one holds the code.
            if (!int.TryParse(cells[cell], out int type) || type < 1000 || Family(cells[cell]) == Shaver)
                continue;

            // The border is tested first, so that the neighbours exist when they are read. A piece
            // 1011 in cell 40 needs 41, 49 and 50 to be empty or -1.
            Expect(cell % Size < Size - 1 && cell / Size < Size - 1
                && new[] { cell + 1, cell + Size, cell + Size + 1 }.All(part => cells[part].TrimStart('^') is "" or "-1"),
                $"no room for {type}");
        }

        foreach (string[] wish in wishes)
        {
            int family = Family(wish[0]);
            // "*" and "M" are marks that may stand before a piece, so they are searched for inside
            // the cell. For other wishes the marks are stripped and the families compared: "^*62"
            // counts towards a wish for 61, since both are in family 6.
            int given = cells.Count(cell => wish[0] is "*" or "M"
                ? cell.Contains(wish[0])
                : Family(cell.TrimStart('^', '*', 'M')) == family);

            // beans and hats give more than one each, and some fall in later
            bool givesMore = given > 0 && (family is 53 or 143);
            // Both ways in count: the pool for the whole board and the pieces named for single
            // columns.
            bool fallsIn = pool.Concat(columns).Any(value => Family(value.ToString()) == family);
            Expect(given >= int.Parse(wish[1]) || givesMore || fallsIn,
                $"{wish[1]} of {wish[0]} can't be had");
        }
    }

    /// <summary>Layers count in the last digit, so that they belong together by what stands before it.</summary>
    private static int Family(string code) => int.TryParse(code, out int type) ? type switch
    {
        52 or 53 or 55 or Blank or 143 or 1034 => type,
        >= 1001 and <= 1020 => 100,
        >= 1050 and <= 1089 => Shaver,
        > 40 => type / 10,
        _ => -1,
    } : -1;

    /// <summary>
    /// Columns and rows count from 0, and a row has nine cells: "54" is 5 + 4 * 9 = 41.
    /// </summary>
    private static int Cell(string at) => at[0] - '0' + ((at[1] - '0') * Size);

    private static bool HasLine(string[] cells, int cell)
    {
        // Only bare colours from 0 to 5 can form a line. A cell with a mark before its number
        // doesn't parse and is left out.
        if (!int.TryParse(cells[cell], out int colour) || colour is < 0 or > 5)
            return false;

        // Counts the cells with the same sign that follow in one direction, without the starting
        // cell, up to the first other sign or the border.
        int Run(int dx, int dy)
        {
            int x = cell % Size;
            int y = cell / Size;
            int length = 0;
            while (x + dx is >= 0 and < Size && y + dy is >= 0 and < Size && cells[x + dx + ((y + dy) * Size)] == cells[cell])
            {
                x += dx;
                y += dy;
                length++;
            }

            return length;
        }

        // Two equal neighbours along a row or column make three with the cell itself, also when it
        // lies between them. A square of four counts as well: a neighbour to the side, one above
        // or below, and the one diagonally between them.
        return Run(1, 0) + Run(-1, 0) > 1 || Run(0, 1) + Run(0, -1) > 1
            || new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) }.Any(corner => Run(corner.Item1, 0) > 0 && Run(0, corner.Item2) > 0
                && Run(corner.Item1, corner.Item2) > 0);
    }

    /// <summary>
    /// The marks come in a fixed order, "^", then "*" any number of times, then "M", and the code
    /// after them may be missing. So "^*61", "M" and an empty cell pass, while "6" and "72" don't.
    /// </summary>
    [GeneratedRegex(@"^\^?\**M?(-1|[0-5]|3[1-5]|4[1-9]|5[1-5]|6[1-9]|71|10[1-9]|11[1-9]|12[1-6]|13[1-9]|143|10[0-8]\d)?$")]
    private static partial Regex Token();
}
