using System.Globalization;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Plays the hall's boards with their visitors, and settles how long each visitor waits.
/// Prints for each level how often it is won by each player.
/// </summary>
/// <param name="keepsBoards">Whether boards and drinks stay, and only the visitors' patience is settled anew.</param>
/// <param name="endsOnly">Whether only the patience of the days' visitors is settled, with the last two drinks.</param>
internal sealed class Days(Content content, bool keepsBoards, bool endsOnly = false)
{
    /// <summary>
    /// Each of a visitor's last steps raises the cost of the day by a fifth, and eight raise it fourfold. More could take all that it
    /// earns.
    /// </summary>
    public const int MostCostlySteps = 8;

    private const int LastEasyDay = 5;
    private const int HardDay = 3; // a day's highest difficulty

    // From then on haste costs. Newcomers are spared.
    private const int FirstDayForPatience = 6;

    // Until then visitors wait longer than later ones do, and by this share of their patience at first.
    private const int LastEasedDay = 40;
    private const double MostEase = .13, MostShare = .97;

    // Until then there is time for haste.
    private const int LastDayOfHaste = 10;

    // Longer drinks are a burden, most of all for newcomers.
    private const int LastShortDay = 20;
    private const int LongestWaitAtFirst = 24;
    private const int LongestWait = 28;
    private const int LongestWaitOfChallenges = 32;

    // Random moves may win so many games. Where no board keeps to that, the one that gives away least is taken.
    private const double NoLimit = 1;
    private const double UsualLimit = .1;
    private const double LimitOfLessons = .5;
    private const double LimitOfChallenges = 0;

    private static readonly string[] kinds = ["Level", "MasterLevel", "ZodiziLevel"];

    // What careful play wins, and haste. The last challenge is the hardest.
    private const double CarefulShare = .97;
    private const double CarefulShareOfDays = .96;
    private const double CarefulShareOfLastChallenge = .9;

    // Who prepares the drinks with the steps to spare would win so many days from the eleventh on if the last visitor waited long. Who
    // doesn't may lose one of three, and pays for costly steps.
    private const double PlannedShare = .95, UnpreparedShare = .69;
    private const double PlannedShareAtFirst = .99, UnpreparedShareAtFirst = .96;

    // Haste wins so much more of a day than of the one after it, until care is needed.
    private const double HastyShareAtFirst = .07;
    private const double HastyShareOfFirstChallenge = .6;
    private const double HastyShareOfLastChallenge = .25;

    // Fewer planned games may not be won where one visitor more comes.
    private const double LeastWithOneMore = .87;

    private readonly CounterOrders orders = new(content);
    private readonly DaySheet sheet = new();
    private readonly int challenges = content.Read("Config/Level/level").Count(day => day.Text("master_zodizis").Length > 0);
    private readonly HashSet<int> hardDays =
        [.. content.Read("Config/Level/level").Where(day => day.Number("levelDifficulty") == HardDay).Select(day => (int)day.Number("id"))];

    /// <param name="part">Nothing for all levels; else a kind's folder, and the first and the last level of it.</param>
    public void Write(string[] part)
    {
        Log.Level = LogLevel.Error;
        int first = part.Length > 1 ? int.Parse(part[1], CultureInfo.InvariantCulture) : 1;
        int last = part.Length > 2 ? int.Parse(part[2], CultureInfo.InvariantCulture) : int.MaxValue;
        foreach (string kind in part.Length > 0 ? part[..1] : kinds)
        {
            var levels = Directory.GetFiles(Path.Combine(Content.Find(), $"Config/{kind}/Map"))
                .Select(file => int.Parse(Path.GetFileNameWithoutExtension(file), CultureInfo.InvariantCulture))
                .Where(level => level >= first && level <= last).Order();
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
        Wish[] wishes = [.. visitors.Select((visitor, place) =>
            new Wish(orders.MaterialsFor(kind, level, place) ?? visitor.Text("zodiziKind"), (int)visitor.Number("zodiziLevel")))];

        // Where the counter draws its orders, the board's are free. The first ones get difficult, and three alike would then take too long.
        if (!keepsBoards && kind == "Level" && orders.MaterialsFor(kind, level, 0) == null)
            wishes = [.. wishes.OrderByDescending(wish => wish.Drink.Distinct().Count())];

        bool isEasy = kind == "Level" && level <= LastEasyDay;
        bool isDay = kind == "Level" && level >= FirstDayForPatience;
        var (left, patientShare) = MarginOf(level);
        var player = isDay ? Hand.Thoughtful : IsChallenge(kind, level) ? Hand.Patient : Hand.Quick;

        // Only days have costs. In a drink's lesson the help is offered when these steps begin.
        int mostCostly = kind == "Level" ? MostCostlySteps : int.MaxValue;
        bool keepsDrinks = keepsBoards || isEasy || kind == "ZodiziLevel";
        var rules = new DayRules(player, LimitFor(kind, level), isEasy, keepsDrinks, keepsBoards || Hall.IsTaught(kind, level),
            isDay ? left : null, mostCostly, HastyShareOf(kind, level), CarefulShareOf(kind, level), patientShare,
            kind != "Level" ? LongestWaitOfChallenges : level <= LastShortDay ? LongestWaitAtFirst : LongestWait);
        var settler = new DaySettler(drawn, level, rules);
        bool hasEnd = kind == "Level" && level >= FirstDayForPatience && orders.MaterialsFor(kind, level, 0) == null;
        var plan = endsOnly || (hasEnd && keepsBoards) ? new DayPlan(drawn, wishes, Numbers("waitingTime"), Numbers("tipStep"))
            : settler.Settle(wishes);
        if (hasEnd)
        {
            var end = level <= LastDayOfHaste ? new DayEnd(level, PlannedShareAtFirst, UnpreparedShareAtFirst, HastyShareAtFirst * (LastDayOfHaste + 1 - level))
                : new DayEnd(level, PlannedShare, UnpreparedShare);
            plan = keepsBoards && !endsOnly ? end.Settle(plan) : end.Settle(plan, KindsOf(level, wishes.Length));
        }

        var figures = settler.Prove(plan);
        if (kind == "Level" && visitors.Count > HallDays.Visitors && figures.Farsighted < LeastWithOneMore)
        {
            SendOneHome(table, visitors);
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

        int[] Numbers(string column) => [.. visitors.Select(visitor => (int)visitor.Number(column))];
    }

    /// <summary>Some boards have no room for one visitor more. The one before the last stays away then.</summary>
    private void SendOneHome(string table, List<Row> visitors)
    {
        visitors.RemoveAt(visitors.Count - 2);
        visitors[^1].Members["visitOrder"] = visitors.Count - 1;
        content.Write(table, visitors.Select(visitor => visitor.Members));
    }

    /// <summary>What the counter serves on a day, and how often.</summary>
    private static Dictionary<string, double> KindsOf(int day, int visitors)
    {
        using var counter = new CounterPlans();
        return DrinkChoice.Shares(counter.Of(day, visitors));
    }

    private bool IsChallenge(string kind, int level) => kind == "MasterLevel" || (kind == "Level" && hardDays.Contains(level));

    /// <summary>
    /// How much of their patience a day's visitors have left in an ordinary game played with care, and how many games those win who
    /// know the tips, but don't think ahead.
    /// </summary>
    private (double Left, double PatientShare) MarginOf(int day)
    {
        var (left, share) = sheet.Of(day)?.Hardness switch
        {
            DayHardness.Hard => (.25, .4),
            DayHardness.Tough => (.3, .6),
            DayHardness.Usual => (.33, .75),
            DayHardness.Rest => (.36, .85),
            _ => (.65, .97), // the first days, which aren't drawn from the sheet
        };

        // Who has just learnt to plan gets more time for it.
        double ease = MostEase * Math.Clamp((LastEasedDay - day) / (double)(LastEasedDay - FirstDayForPatience), 0, 1);
        return (left + ease, Math.Min(MostShare, share + ease));
    }

    private double HastyShareOf(string kind, int level) =>
        kind == "MasterLevel" ? Climb(HastyShareOfFirstChallenge, HastyShareOfLastChallenge, level) : 1;

    private double CarefulShareOf(string kind, int level) =>
        kind == "MasterLevel" ? Climb(CarefulShare, CarefulShareOfLastChallenge, level)
        : kind == "Level" && level > LastDayOfHaste ? CarefulShareOfDays : CarefulShare;

    private double Climb(double first, double last, int level) => first + ((last - first) * level / challenges);

    private double LimitFor(string kind, int level)
    {
        if (kind == "ZodiziLevel")
            return LimitOfLessons;
        if (IsChallenge(kind, level))
            return LimitOfChallenges;

        return level <= LastEasyDay ? NoLimit : UsualLimit;
    }
}
