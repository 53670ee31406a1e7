using System.Globalization;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles what the visitors of finished days want, so that the orders grow from ten days to ten days and the last visitor is served with
/// what the day's idea frees. The figure of a board stays; what the idea guards there may become better.
/// </summary>
/// <param name="keepsBoards">
/// Whether boards stay as they are, as later days take them up. Then the last three visitors may want anything, and get orders that leave
/// the player most to do.
/// </param>
internal sealed class DayRise(Content content, bool keepsBoards)
{
    private const int BasicMaterials = 3, BestLaid = 3;

    // The search looks at many ways in a few games, and settles the best of them.
    private const int GamesAtFirstSight = 14, GamesOfBest = 60, OtherGames = 7000;

    // The last visitor takes less than half of a day's steps, and needs the idea as long as possible.
    private const double LeastOfLast = .36, ShareOfLast = .45, WeightOfShare = 8, WeightOfIdle = 1.6;
    private const double WeightOfLoss = 4, WeightOfStep = .06, WeightOfLevels = .3, WeightOfCounter = .8, WeightOfBoard = .1;
    private const int UsualLast = 13, UsualSteps = 36, FewestAtFirst = 3, FewestAtLast = 9, LongAtFirst = 9, Tedious = 20;
    private const double WeightOfMiss = 6, WeightOfLuck = 8, MostByLuck = .08, MostByHaste = .1;

    // Who plans ahead may find so many of the later orders ready. More would leave the player nothing to do.
    private const double WeightOfReady = 10, MostReady = .3;

    private readonly int bestWays = keepsBoards ? 8 : 3;

    // What these days say names what the visitors want and where it lies, so only the patience of their visitors is settled.
    private static readonly int[] told = [10, 12, 13, 16, 17, 18, 35, 36, 48, 63, 70, 71];

    private static readonly string[] drinks = ["112", "113", "122", "123", "133", "223", "233", "111", "222", "333"];

    private readonly DaySheet sheet = new();
    private readonly Calendar calendar = new(content);

    public void Write(int first, int last)
    {
        Log.Level = LogLevel.Error;
        for (int day = first; day <= last; day++)
            Settle(day);
    }

    /// <summary>What the visitors may want, the best first. Round days have one visitor more.</summary>
    private static int[][] LevelsOf(int day, DayHardness hardness) => (hardness, (day - 1) / 10) switch
    {
        (DayHardness.Hard, < 3) => [[2, 3, 3, 4], [2, 3, 3, 3], [2, 2, 3, 3]],
        (DayHardness.Hard, < 6) => [[3, 3, 3, 4], [2, 3, 3, 4], [2, 3, 3, 3]],
        (DayHardness.Hard, _) => [[3, 3, 4, 4], [3, 3, 3, 4], [2, 3, 3, 4], [2, 3, 3, 3]],
        (DayHardness.Tough, < 4) => [[3, 3, 4], [2, 3, 4], [3, 3, 3]],
        (DayHardness.Tough, _) => [[3, 4, 4], [3, 3, 4], [2, 4, 4], [3, 3, 3]],
        (DayHardness.Rest, < 2) => [[2, 2, 3], [2, 3, 3]],
        (DayHardness.Rest, < 5) => [[2, 3, 3], [3, 3, 3]],
        (DayHardness.Rest, _) => [[3, 3, 3], [2, 3, 4], [2, 3, 3]],
        (_, < 2) => [[2, 3, 3], [2, 3, 4]],
        (_, < 4) => [[2, 3, 4], [3, 3, 3], [2, 3, 3]],
        (_, < 7) => [[3, 3, 4], [2, 4, 4], [2, 3, 4], [3, 3, 3]],
        _ => [[3, 4, 4], [3, 3, 4], [2, 4, 4], [2, 3, 4]],
    };

    private void Settle(int day)
    {
        var idea = sheet.Of(day)!;
        var aims = DayAims.Of(day, idea.Hardness);
        var settler = new DaySettler(day, aims);
        var plan = DayPlan.Read(content, day);
        var best = told.Contains(day) ? [WithAllVisitors(day, plan, idea.Hardness)] : Promising(day, plan, idea);
        var chosen = best.Count == 1 ? best[0] : best.MinBy(way => Judge(settler.Settle(way, GamesOfBest)).Flaws)!;
        var settled = Judge(settler.Settle(chosen));
        Write(day, settled.Plan);
        Console.WriteLine($"{day} {idea.Hardness}: {settled.Text}");

        (DayPlan Plan, double Flaws, string Text) Judge(DayPlan way)
        {
            var trial = new HexTrial(way.Board, day);
            double planned = Won(Hand.Farsighted), care = Won(Hand.Thoughtful), haste = Won(Hand.Quick), luck = Won(Hand.Aimless);
            double share = (double)way.Waiting[^1] / way.Waiting.Sum();
            int[] waitingWithCat = [.. way.Waiting.Select(steps => steps + 1)];
            double ready = DayPlan.ShareReady(trial.Play(way.Wishes, GamesOfBest, Hand.Farsighted, OtherGames, waitingWithCat));
            double idle = Middle(trial.Serve(way.Wishes, GamesOfBest, Hand.Farsighted, OtherGames, way.Waiting)
                .Where(game => game.Count == way.Wishes.Length).Select(game => game[^1].SinceIdea));
            double missed = Math.Abs(aims.Planned - planned) + Math.Abs(aims.Care - care) + Math.Max(0, aims.Haste - haste);
            int tedious = way.Waiting.Sum(steps => Math.Max(0, steps - Tedious));
            double flaws = (WeightOfMiss * missed) + ShareFlaws(share) + (WeightOfLuck * Math.Max(0, luck - MostByLuck))
                + (WeightOfReady * Math.Max(0, ready - MostReady)) + (WeightOfMiss * Math.Max(0, haste - aims.Haste - MostByHaste))
                + (WeightOfStep * (Math.Max(0, way.Waiting[^1] - UsualLast) + (5 * tedious)))
                + LevelFlaws(day, idea.Hardness, way.Wishes);
            string orders = string.Join(", ", way.Wishes.Select((wish, place) => $"{wish.Drink} of {wish.Level} in {way.Waiting[place]}"));
            return (way, flaws, $"planned {planned:P0} ({aims.Planned:P0}), care {care:P0} ({aims.Care:P0}), haste {haste:P0}, "
                + $"luck {luck:P0}, last {share:P0}, idle {idle}, ready {ready:P0}; {orders}");

            double Won(Hand hand) => way.ShareWon(trial.Play(way.Wishes, GamesOfBest, hand, OtherGames, way.Waiting));
        }
    }

    /// <param name="share">The share of a day's steps that the last visitor takes.</param>
    private static double ShareFlaws(double share) =>
        WeightOfShare * (Math.Max(0, share - ShareOfLast) + Math.Max(0, LeastOfLast - share));

    private static double LevelFlaws(int day, DayHardness hardness, Wish[] wishes)
    {
        int place = Array.FindIndex(LevelsOf(day, hardness), levels => levels.SequenceEqual(wishes.Select(wish => wish.Level)));
        return WeightOfLevels * (place < 0 ? 0 : place);
    }

    /// <summary>The day with one visitor more before the last, if it has too few.</summary>
    private static DayPlan WithAllVisitors(int day, DayPlan plan, DayHardness hardness)
    {
        if (plan.Wishes.Length >= LevelsOf(day, hardness)[0].Length)
            return plan;

        var kinds = Days.KindsOf(day, plan.Wishes.Length);
        string more = drinks.Except(plan.Wishes.Select(wish => wish.Drink)).MaxBy(drink => kinds.GetValueOrDefault(drink))!;
        return plan with { Wishes = [.. plan.Wishes[..^1], new Wish(more, plan.Wishes[^2].Level), plan.Wishes[^1]] };
    }

    private List<DayPlan> Promising(int day, DayPlan plan, DayIdea idea)
    {
        var hardness = idea.Hardness;
        var kinds = Days.KindsOf(day, plan.Wishes.Length);
        var boards = new List<LevelMapData> { plan.Board };

        // Where the day tells the level of what lies there, that stays.
        if (!keepsBoards && !idea.Says.Any(char.IsAsciiDigit) && Enrich(plan.Board, 1) is var richer && IsCalm(richer, day))
            boards.Add(richer);

        var ways = from board in boards.Index()
                   from levels in LevelsOf(day, hardness).Where(Fits)
                   from asked in keepsBoards ? OtherOrders(plan) : Orders(plan, kinds, levels.Length)
                   let wishes = asked.Zip(levels, (drink, level) => new Wish(drink, level)).ToArray()
                   select (Plan: new DayPlan(board.Item, wishes, [], []), Flaws: FlawsOf(day, board.Item, wishes, kinds)
                       + LevelFlaws(day, hardness, wishes) + (WeightOfBoard * board.Index));
        return [.. ways.OrderBy(way => way.Flaws).Take(bestWays).Select(way => way.Plan)];

        // A day that keeps its board also keeps what it leads up to.
        bool Fits(int[] levels) => !keepsBoards
            || (levels.Length == plan.Wishes.Length && levels[^1] >= plan.Wishes[^1].Level);
    }

    /// <summary>The first visitors keep their drinks. The last one may want any.</summary>
    private static IEnumerable<string[]> Orders(DayPlan plan, Dictionary<string, double> kinds, int count)
    {
        string[] before = [.. plan.Wishes[..^1].Select(wish => wish.Drink)];
        foreach (string last in drinks.Except(before).Where(drink => drink.Distinct().Count() > 1))
        {
            if (count == before.Length + 1)
                yield return [.. before, last];
            else if (count == before.Length + 2)
            {
                string more = drinks.Except([.. before, last]).OrderByDescending(drink => kinds.GetValueOrDefault(drink)).First();
                yield return [.. before, more, last];
            }
            else
                yield return [.. before[..(count - 1)], last];
        }
    }

    /// <summary>The last three visitors may want anything. One before them keeps the drink.</summary>
    private static IEnumerable<string[]> OtherOrders(DayPlan plan)
    {
        string[] kept = [.. plan.Wishes[..^3].Select(wish => wish.Drink)];
        string[] mixed = [.. drinks.Except(kept).Where(drink => drink.Distinct().Count() > 1)];
        return from first in mixed
               from next in mixed
               from last in mixed
               where first != next && next != last && first != last
               select (string[])[.. kept, first, next, last];
    }

    private double FlawsOf(int day, LevelMapData board, Wish[] wishes, Dictionary<string, double> kinds)
    {
        var games = new HexTrial(board, day).Serve(wishes, GamesAtFirstSight, Hand.Thoughtful);
        int last = wishes.Length - 1;
        var served = games.FindAll(game => game.Count > last);
        if (served.Count < GamesAtFirstSight / 2)
            return double.MaxValue;

        double[] steps = [.. wishes.Select((_, visitor) => Middle(served.Select(game => game[visitor].Steps)))];
        double idle = Middle(served.Select(game => game[last].SinceIdea));
        // The first guest's order doesn't lie nearly ready.
        if (keepsBoards && steps[0] < FewestAtFirst)
            return double.MaxValue;

        double tooMany = Math.Max(0, steps[last] - UsualLast) + Math.Max(0, steps.Sum() - UsualSteps)
            + (2 * steps.Sum(taken => Math.Max(0, taken - UsualLast)));
        double tooFew = Math.Max(0, FewestAtFirst - steps[0]) + Math.Max(0, FewestAtLast - steps[last]);
        return ShareFlaws(steps[last] / Math.Max(1, steps.Sum())) + (WeightOfIdle * idle / Math.Max(1, steps[last]))
            + (WeightOfLoss * (1 - ((double)served.Count / GamesAtFirstSight)))
            + (WeightOfStep * (tooMany + (4 * tooFew)))
            + (keepsBoards ? WeightOfReady * ReadyAtFirstSight() : 0)
            - (WeightOfCounter * wishes.Sum(wish => kinds.GetValueOrDefault(wish.Drink)));

        // Visitors wait about half as long again as an ordinary game needs.
        double ReadyAtFirstSight() => DayPlan.ShareReady(new HexTrial(board, day).Play(
            wishes, GamesAtFirstSight, Hand.Farsighted, waiting: [.. steps.Select(taken => (int)(taken * 1.5) + 1)]));
    }

    private static double Middle(IEnumerable<int> values)
    {
        int[] sorted = [.. values.Order()];
        return sorted.Length == 0 ? 0 : sorted[sorted.Length / 2];
    }

    /// <summary>Lets the materials that the idea guards be so many levels better.</summary>
    private static LevelMapData Enrich(LevelMapData drawn, int better)
    {
        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        int[] tiles = Numbers(board.tiles!), levels = Numbers(board.tileLevels!), covers = Numbers(board.effects!);
        bool hasPieces = tiles.Any(tile => tile > BasicMaterials) || covers.Any(cover => cover > 0);
        for (int place = 0; place < tiles.Length; place++)
        {
            if (tiles[place] is > 0 and <= BasicMaterials && levels[place] < BestLaid && IsGuarded(place))
                levels[place] = Math.Min(BestLaid, levels[place] + better);
        }

        board.tileLevels = string.Join(',', levels);
        return board;

        static int[] Numbers(string text) => [.. text.Split(',').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];

        bool IsGuarded(int place) => covers[place] > 0 || HexGridCommonMethod.GetCellAroundIndex(place).Exists(near =>
            hasPieces ? tiles[near] > BasicMaterials || covers[near] > 0 : tiles[near] == tiles[place] && levels[near] == levels[place]);
    }

    /// <summary>Whether nothing composes before the first move.</summary>
    private static bool IsCalm(LevelMapData board, int day)
    {
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        var grid = HexGrid.MakePlain(board, new PlainLevel { StepsLeft = HexTrial.Patience, Number = day });
        grid.CheckHexGridStateAsync(0);
        return board.tileLevels == string.Join(',', grid.cells.Select(cell => cell.GetCellLevel(0)))
            && board.tiles == string.Join(',', grid.cells.Select(cell => cell.GetCellType(0)));
    }

    private void Write(int day, DayPlan plan)
    {
        string table = $"Config/Level/Visitor/{day}";
        var rows = content.Read(table);
        if (rows.Count < plan.Wishes.Length)
        {
            var known = rows.ConvertAll(row => row.Text("roleId"));
            string guest = calendar.Guests(day, rows.Count + known.Count + 1, new Random(day)).Except(known).First();
            var more = rows[0].Members.DeepClone().AsObject();
            more["roleId"] = guest;
            rows.Insert(rows.Count - 1, new Row(more));
        }

        foreach (var (place, row) in rows.Index())
        {
            row.Members["visitOrder"] = place;
            row.Members["zodiziKind"] = int.Parse(plan.Wishes[place].Drink, CultureInfo.InvariantCulture);
            row.Members["zodiziLevel"] = plan.Wishes[place].Level;
            row.Members["waitingTime"] = plan.Waiting[place];
            row.Members["tipStep"] = plan.Costly[place];
        }

        content.WriteRecord($"Config/Level/Map/{day}", plan.Board);
        content.Write(table, rows.Select(row => row.Members));
    }
}
