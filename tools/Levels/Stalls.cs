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
    private const int Rivals = 400, FirstFloors = 10;
    private const double EffectWorth = .6, Leeway = .05, MostMisfit = .1;

    /// <summary>What players may meet in the tower before the map explains it. Cabinets and lollies come back only much later.</summary>
    private static readonly int[] explanations =
    [
        1005, Codes.Chocolate, Codes.Honey, Codes.Cabinet, Codes.CandyBox, Codes.Drop, Codes.Cabinet, Codes.CutWatermelon, Codes.Lolly,
        Codes.FirstFoodBox, Codes.Snowball, Codes.Marshmallow, Codes.Lolly,
    ];

    public void Write()
    {
        var rows = content.Read(Table);
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        world.Seed(1);
        KVX.Rule.Logon.LoadPresetResource();
        var floors = new StallMatchSourceDataProxy(StallMatchSourceDataProxy.NAME, null).StallMatchSource_Data!.datas;
        List<StallFloor> tower = [.. floors.Select((floor, index) => new StallFloor(world.Content, index + 1, floor.step))];
        FindBoards(tower);
        foreach (var (index, floor) in tower.Index())
        {
            int number = index + 1;
            double least = ScoreWith(floors, number, clearcount: 0), each = (ScoreWith(floors, number, clearcount: 20) - least) / 20;
            int clearcount = Math.Max(0, (int)((floor.Aim - least) / each));
            int effects = Math.Max(0, (int)((floor.Aim - least - (clearcount * each)) / EffectWorth));
            var row = rows[index].Members;
            row["level"] = floor.Board;
            row["clearcount"] = clearcount;
            row["effectCount"] = effects;
            Console.WriteLine($"floor {number}: {floor.Aim} points on board {floor.Board}, off by {floor.Misfit:P0}");
        }

        MoveExplanations(rows);
        content.Write(Table, rows.Select(row => row.Members));
    }

    /// <summary>
    /// Each kind of obstacles that the tower explains is explained on the first floor that has it, and a rare one on the second floor, too.
    /// A floor explains one.
    /// </summary>
    private static void MoveExplanations(List<Row> rows)
    {
        foreach (var row in rows)
            row.Members.Remove(Explained);

        foreach (int code in explanations)
        {
            var floors = rows.FindAll(row => HasKindOf(code, (int)row.Number("level")));
            if (floors.Find(row => row.Text(Explained) == "") is { } floor)
                floor.Members[Explained] = code;
            else if (floors.Count > 0 && !floors.Exists(row => row.Text(Explained) == $"{code}"))
                throw new InvalidOperationException($"no floor is left to explain obstacle {code}");
        }
    }

    /// <summary>Whether an obstacle that an explanation is about lies on a board, with however many layers.</summary>
    internal static bool HasKindOf(int explained, int level) =>
        new BoardLook(new LevelPlan(MapBoards.Read(level))).Kinds.Contains(Piece.Of(explained).Sign);

    /// <summary>Gives each floor a board of its own on which the wanted share of games beats the rivals.</summary>
    private static void FindBoards(List<StallFloor> tower)
    {
        var used = new HashSet<int>();
        foreach (var floor in tower)
        {
            var free = floor.Near.Where(level => !used.Contains(level)).ToList();
            int fit = free.Find(level => floor.MisfitOn(level) <= Leeway);
            floor.Board = fit > 0 ? fit : free.MinBy(floor.MisfitOn);
            used.Add(floor.Board);
        }

        // The first floors are better too easy than too hard.
        foreach (var floor in tower.Skip(FirstFloors).Where(floor => floor.Misfit > MostMisfit).OrderByDescending(floor => floor.Misfit))
            Claim(floor, tower);
    }

    /// <summary>Other floors may have taken all boards that suit one. Then it takes one of these if its owner finds another.</summary>
    private static void Claim(StallFloor floor, List<StallFloor> tower)
    {
        var used = tower.Where(other => other != floor).Select(other => other.Board).ToHashSet();
        double least = floor.Misfit;
        var best = (Owner: floor, Next: floor.Board);
        foreach (var owner in tower.Skip(FirstFloors).Where(owner => owner != floor && floor.Near.Contains(owner.Board)))
        {
            if (floor.MisfitOn(owner.Board) >= least)
                continue;

            int next = owner.Near.Where(level => !used.Contains(level)).MinBy(owner.MisfitOn);
            double worse = Math.Max(floor.MisfitOn(owner.Board), owner.MisfitOn(next));
            if (worse < least)
            {
                least = worse;
                best = (owner, next);
            }
        }

        (floor.Board, best.Owner.Board) = (best.Owner.Board, best.Next);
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
