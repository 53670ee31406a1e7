using System.Globalization;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles what the visitors of the hall's days, challenges and lessons want, and how long each of them waits. Prints for each level how
/// often it is won by each player.
/// </summary>
/// <param name="keepsDrinks">Whether boards and drinks stay, and only the visitors' patience is settled anew.</param>
internal sealed class Days(Content content, bool keepsDrinks)
{
    private const string Day = "Level", Challenge = "MasterLevel", Lesson = "ZodiziLevel";

    // Random moves may win so many games. Where no board keeps to that, the one that gives away least is taken.
    private const double LimitOfLessons = .5;
    private const double LimitOfChallenges = 0;

    // What careful play wins, and haste. The last challenge is the hardest.
    private const double CarefulShare = .97;
    private const double CarefulShareOfLastChallenge = .9;
    private const double HastyShareOfFirstChallenge = .6;
    private const double HastyShareOfLastChallenge = .25;

    // Fewer planned games may not be won where one visitor more comes.
    private const double LeastWithOneMore = .87;

    // Days that take up an earlier one have something more that falls there. Where fewer planned games would be won, they order less.
    private const double LeastOnLaterDay = .72;
    private const int LeastOrder = 2;

    private static readonly string[] kinds = [Day, Challenge, Lesson];

    private readonly CounterOrders orders = new(content);
    private readonly DaySheet sheet = new();
    private readonly int challenges = content.Read("Config/Level/level").Count(day => day.Text("master_zodizis").Length > 0);

    /// <param name="part">Nothing for all levels; else a kind's folder, and the first and the last level of it.</param>
    public void Write(string[] part)
    {
        Log.Level = LogLevel.Error;
        int first = part.Length > 1 ? int.Parse(part[1], CultureInfo.InvariantCulture) : 1;
        int last = part.Length > 2 ? int.Parse(part[2], CultureInfo.InvariantCulture) : int.MaxValue;
        foreach (string kind in part.Length > 0 ? part[..1] : kinds)
        {
            // The days before the sheet's first one are laid by hand, with their visitors.
            int firstDrawn = kind == Day ? Math.Max(first, sheet.First) : first;
            var levels = Directory.GetFiles(Path.Combine(Content.Find(), $"Config/{kind}/Map"))
                .Select(file => int.Parse(Path.GetFileNameWithoutExtension(file), CultureInfo.InvariantCulture))
                .Where(level => level >= firstDrawn && level <= last).Order();
            foreach (int level in levels)
                Settle(kind, level);
        }
    }

    private void Settle(string kind, int level)
    {
        string board = $"Config/{kind}/Map/{level}";
        string table = $"Config/{kind}/Visitor/{level}";
        var drawn = ObjectJson.Read<LevelMapData>(File.ReadAllText(Path.Combine(Content.Find(), board + ".json")))!;
        var visitors = content.Read(table);
        var plan = kind == Day ? SettleDay(level, drawn, visitors) : SettleOther(kind, level, drawn, visitors);
        var figures = DayFigures.Of(plan, level);
        bool isRound = kind == Day && sheet.Of(level)!.Hardness == DayHardness.Hard;
        if (kind == Day && visitors.Count > HallDays.Visitors && !isRound && figures.Farsighted < LeastWithOneMore)
        {
            SendOneHome(table, visitors);
            Settle(kind, level);
            return;
        }

        if (kind == Day && !sheet.HasOwn(level) && figures.Farsighted < LeastOnLaterDay && OrderLess(table, visitors))
        {
            Settle(kind, level);
            return;
        }

        foreach (var (place, visitor) in visitors.Index())
        {
            visitor.Members["zodiziKind"] = int.Parse(plan.Wishes[place].Drink, CultureInfo.InvariantCulture);
            visitor.Members["zodiziLevel"] = plan.Wishes[place].Level;
            visitor.Members["waitingTime"] = plan.Waiting[place];
            visitor.Members["tipStep"] = plan.Costly[place];
        }

        content.WriteRecord(board, plan.Board);
        content.Write(table, visitors.Select(visitor => visitor.Members));
        string drinks = string.Join(", ", plan.Wishes.Select((wish, place) =>
            $"{wish.Drink} of level {wish.Level}: {figures.Needed[place]}, prepared {figures.Ahead[place]}, of {plan.Waiting[place]}"));
        Console.WriteLine($"{kind} {level}: won by planning ahead {figures.Farsighted:P0}, with care {figures.Thoughtful:P0}, "
            + $"with patience {figures.Patient:P0}, in haste {figures.Quick:P0}, by random moves {figures.Aimless:P0} ({drinks})");
    }

    /// <summary>Days that take up earlier ones keep the drinks of these.</summary>
    private DayPlan SettleDay(int day, LevelMapData drawn, List<Row> visitors)
    {
        Wish[] wishes = [.. visitors.Select(visitor => new Wish(visitor.Text("zodiziKind"), LevelOf(visitor)))];
        var plan = new DayPlan(drawn, wishes, [], []);
        var settler = new DaySettler(day, DayAims.Of(day, sheet.Of(day)!.Hardness));
        return keepsDrinks || !sheet.HasOwn(day) ? settler.Settle(plan) : settler.Settle(plan, KindsOf(day, wishes.Length));
    }

    private DayPlan SettleOther(string kind, int level, LevelMapData drawn, List<Row> visitors)
    {
        Wish[] wishes = [.. visitors.Select((visitor, place) => new Wish(orders.MaterialsFor(kind, level, place), LevelOf(visitor)))];
        var rules = kind == Challenge
            ? new ChallengeRules(Hand.Patient, LimitOfChallenges, keepsDrinks, keepsDrinks,
                HastyShare: Climb(HastyShareOfFirstChallenge, HastyShareOfLastChallenge, level),
                CarefulShare: Climb(CarefulShare, CarefulShareOfLastChallenge, level))
            : new ChallengeRules(Hand.Quick, LimitOfLessons, KeepsDrinks: true, keepsDrinks, HastyShare: 1, CarefulShare);
        return new ChallengeSettler(drawn, level, rules).Settle(wishes);
    }

    private static int LevelOf(Row visitor) => (int)visitor.Number("zodiziLevel");

    private double Climb(double first, double last, int level) => first + ((last - first) * level / challenges);

    /// <summary>Some boards have no room for one visitor more. The first one stays away then.</summary>
    private void SendOneHome(string table, List<Row> visitors)
    {
        visitors.RemoveAt(0);
        foreach (var (place, visitor) in visitors.Index())
            visitor.Members["visitOrder"] = place;

        content.Write(table, visitors.Select(visitor => visitor.Members));
    }

    /// <summary>Lets the first of those who want the highest level want one less. Answers whether that still makes an order.</summary>
    private bool OrderLess(string table, List<Row> visitors)
    {
        var highest = visitors.MaxBy(LevelOf)!;
        if (LevelOf(highest) <= LeastOrder)
            return false;

        highest.Members["zodiziLevel"] = LevelOf(highest) - 1;
        content.Write(table, visitors.Select(visitor => visitor.Members));
        return true;
    }

    /// <summary>What the counter serves on a day, and how often.</summary>
    internal static Dictionary<string, double> KindsOf(int day, int visitors)
    {
        using var counter = new CounterPlans();
        return DrinkChoice.Shares(counter.Of(day, visitors));
    }
}
