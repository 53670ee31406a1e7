using Economy;
using Engine;
using Gloabal;
using MatchBoard;
using StallMatchScene;

namespace Levels;

/// <summary>
/// Settles the boards of the stall tower and how strong its rivals are. Scores rise from floor to floor, and each floor gets a board on
/// which a player who keeps dishes and cats as well as the rivals there wins a good part of the duels.
/// </summary>
internal sealed class Stalls(Economy.Content content)
{
    private const string Table = "StallMatchScene/Config/StallMatchSource";
    private const string Explained = "newObstacle";
    private const int Games = 80, Rivals = 400, FirstShopLevel = 10, EasyFloors = 4, EasyLevels = 10, Boards = 420, MostTries = 40;
    private const int FirstValue = 13; // of the first dishes, when nothing was improved
    private const double EffectWorth = .6, Leeway = .05;
    private const double Strongest = 1.25; // among a floor's rivals, against the average; a newcomer can't tell them apart

    public void Write()
    {
        var rows = content.Read(Table);
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        world.Seed(1);
        KVX.Rule.Logon.LoadPresetResource();
        var floors = new StallMatchSourceDataProxy(StallMatchSourceDataProxy.NAME, null).StallMatchSource_Data!.datas;
        var used = new HashSet<int>();
        foreach (var (index, floor) in floors.Index())
        {
            int number = index + 1;
            long value = ValueOn(number), aim = 200 * value * (400 + number) / 400;
            int level = FindBoard(world.Content, floor, number, value, number <= EasyFloors ? (long)(aim * Strongest) : aim, used);
            double least = ScoreWith(floors, number, clearcount: 0), each = (ScoreWith(floors, number, clearcount: 20) - least) / 20;
            int clearcount = Math.Max(0, (int)((aim - least) / each));
            int effects = Math.Max(0, (int)((aim - least - (clearcount * each)) / EffectWorth));
            var row = rows[index].Members;
            row["level"] = level;
            row["clearcount"] = clearcount;
            row["effectCount"] = effects;
            Console.WriteLine($"floor {number}: {aim} points on board {level}");
        }

        MoveExplanations(rows);
        content.Write(Table, rows.Select(row => row.Members));
    }

    /// <summary>
    /// Each kind of obstacles that the tower explains is explained on the first floor that has it, and one that stands there twice on the
    /// second floor, too. A floor explains one.
    /// </summary>
    private static void MoveExplanations(List<Row> rows)
    {
        int[] explained = [.. rows.Where(row => row.Text(Explained) != "").Select(row => (int)row.Number(Explained))];
        foreach (var row in rows)
            row.Members.Remove(Explained);

        foreach (int code in explained)
        {
            var floor = rows.Find(row => row.Text(Explained) == "" && HasKindOf(code, (int)row.Number("level")))
                ?? throw new InvalidOperationException($"no floor is left to explain obstacle {code}");
            floor.Members[Explained] = code;
        }
    }

    /// <summary>Whether an obstacle that an explanation is about lies on a board, with however many layers.</summary>
    internal static bool HasKindOf(int explained, int level) =>
        new BoardLook(new LevelPlan(MapBoards.Read(level))).Kinds.Contains(Piece.Of(explained).Sign);

    /// <summary>The share of duels with an average rival that are won.</summary>
    private static double ShareToWin(int floor) => floor <= EasyFloors ? .95 : floor <= 10 ? .8 : floor % 10 == 0 ? .5 : .65;

    /// <summary>What a piece is worth with the items of a player who comes to a floor.</summary>
    private static long ValueOn(int floor) => Math.Min(
        FirstValue + (5 * Math.Max(0, floor - EasyFloors)), Wishes.ValueAt(Math.Max(FirstShopLevel, RivalMaker.ItemLevelOf(floor))));

    /// <summary>A board of the map that explains nothing, and on which the wanted share of games scores more than the aim.</summary>
    private static int FindBoard(ContentIndex content, StallMatchSourceInfo floor, int number, long value, long aim, HashSet<int> used)
    {
        int best = 0;
        double nearest = double.MaxValue;
        for (int turn = 0; turn < MostTries && nearest > Leeway; turn++)
        {
            int level = EasyLevels + 1 + (((3 * number) + turn) % (Boards - EasyLevels));
            if (used.Contains(level) || Lesson.Introductions.ContainsKey(level))
                continue;

            double off = Math.Abs((Play(content, level, floor.step, value)[(int)((1 - ShareToWin(number)) * Games)] / (double)aim) - 1);
            if (off < nearest)
            {
                best = level;
                nearest = off;
            }
        }

        used.Add(best);
        return best;
    }

    private static List<long> Play(ContentIndex content, int level, int steps, long value)
    {
        var plan = MatchBoard.LevelFiles.Read(content, level, out string fault) ?? throw new InvalidOperationException(fault);
        long[] scores = new long[Games];
        Parallel.For(0, Games, game =>
        {
            var setup = new BoardSetup { Mode = BoardMode.Duel, Steps = steps, Amounts = [999999, 0, 999999, 0, 999999, 0] };
            var board = new Board(plan, setup);
            board.Start([value, 1, value, 1, value, 1], game + 1);
            scores[game] = new AutoPlayer(board, game).PlayOut().Score;
        });
        return [.. scores.Order()];
    }

    private static double ScoreWith(List<StallMatchSourceInfo> floors, int floor, int clearcount)
    {
        floors[floor - 1].clearcount = clearcount;
        floors[floor - 1].effectCount = 0;
        var maker = new RivalMaker(floors, new Wares(floor < 50 ? ShopType.Zodizi : ShopType.Cold));
        return Enumerable.Range(0, Rivals / RivalMaker.Rivals)
            .SelectMany(_ => maker.Make(floor, Math.Max(1, floor - 1), now: 0)).Average(rival => rival.score);
    }
}
