using System.Globalization;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Writes the hall's boards and their visitors, a file for each level of its five kinds, and the calendar. The days follow the
/// <see cref="DaySheet">sheet</see>; those before it stay as they are.
/// </summary>
internal sealed class Hall(Content content)
{
    private const int MatchLevels = 60;

    private const int Visitors = 3;

    // What it is worth, as a share of the orders, that drinks differ.
    private const double WorthOfChange = 0.06;
    private const int Drafts = 150;

    // Until the day is settled.
    private const int UsualDrink = 2;
    private const int DrawnPatience = 20;

    // A fourth visitor waits as long as the third ones mostly do, and a bit longer.
    private const int DrinkOfFourth = 3;
    private const int PatienceOfFourth = 28;
    private const int CostlyOfFourth = 8;

    private static readonly int[][] exchanges = [[1, 2, 3], [1, 3, 2], [2, 1, 3], [2, 3, 1], [3, 1, 2], [3, 2, 1]];

    private string[] yesterday = [];

    private readonly Calendar calendar = new(content);
    private readonly DaySheet sheet = new();
    private readonly string[] drinks =
        [.. content.ReadNames("Config/FoodWords").Where(drink => drink.All(sign => sign is >= '1' and <= '3'))];

    public void Write()
    {
        calendar.Write(content);
        var days = content.Read("Config/Level/level");
        WriteDays(1, days.Count);
        foreach (var day in days.Where(day => day.Text("master_zodizis").Length > 0))
            WriteLevel("MasterLevel", (int)day.Number("id"), day.Text("master_judges").Split(','));
        foreach (var drink in content.Read("Config/zodiziMenu").Where(drink => drink.Text("unlockBarrier").Length > 0))
            WriteLevel("ZodiziLevel", (int)drink.Number("unlockBarrier"));
        foreach (var lesson in content.Read("Config/zodizi_advance"))
            WriteLevel("GameAdvancedLevel", (int)lesson.Number("mapLevel"));
        for (var level = 1; level <= MatchLevels; level++)
            WriteLevel("GameMatchLevel", level);
    }

    public void WriteDays(int first, int last)
    {
        WriteIntroductions();
        WriteHardness();
        using var counter = new CounterPlans();
        for (int day = Math.Max(first, sheet.First); day <= last; day++)
        {
            if (sheet.HasOwn(day))
                WriteDay(day, sheet.Of(day)!, counter);
            else
                WriteLaterDay(day, counter);
        }
    }

    /// <summary>
    /// A day explains what is new on it. Other days explain a thing that lies there, for players who were further than its first day when it
    /// came into the game. Who has read an explanation never sees it again.
    /// </summary>
    private void WriteIntroductions() => content.Write("Config/Level/IntroductionLevelList",
        Enumerable.Range(sheet.First, content.Read("Config/Level/level").Count + 1 - sheet.First).SelectMany(day =>
        {
            var idea = sheet.Of(day)!;
            bool isNew = sheet.HasOwn(day) && idea.New != null;
            var pieces = isNew ? [idea.New!.Value] : idea.Pieces.Values.Concat(idea.Falls.Select(fall => fall.Piece)).ToList();
            return pieces.Skip(day % Math.Max(1, pieces.Count)).Take(1).Select(piece => new
            {
                level = $"{day}", typeId = "2", id = $"{(sheet.HasOwn(day) ? piece.Number : sheet.Instead(piece.Number, day))}",
            });
        }));

    /// <summary>The house tells how hard the next day is.</summary>
    private void WriteHardness()
    {
        var days = content.Read("Config/Level/level");
        foreach (var day in days)
        {
            if (sheet.Of((int)day.Number("id")) is { } idea)
                day.Members["levelDifficulty"] = Math.Max(1, (int)idea.Hardness);
        }

        content.Write("Config/Level/level", days.Select(day => day.Members));
    }

    // The board of a lesson is laid for its steps.
    internal static bool IsTaught(string kind, int level) =>
        File.Exists(Path.Combine(Content.Find(), "Config", kind, $"{(kind == "Level" ? "GameGuideLevel" : kind)}{level}.json"));

    private void WriteDay(int day, DayIdea idea, CounterPlans counter)
    {
        var random = new Random(day);
        string[] kinds = MostOrdered(counter.Of(day, Visitors), Visitors, random);
        content.WriteRecord($"Config/Level/Map/{day}", new DayBoard(day, idea, random).Draw(kinds));
        content.Write($"Config/Level/Visitor/{day}", calendar.Guests(day, Visitors, random).Zip(kinds).Select((visitor, place) => new
        {
            visitOrder = place,
            roleId = visitor.First,
            zodiziLevel = UsualDrink,
            zodiziKind = int.Parse(visitor.Second, CultureInfo.InvariantCulture),
            waitingTime = DrawnPatience,
            tipStep = 1,
        }));
    }

    /// <summary>
    /// Lets an earlier day come again, with the materials that the counter wants most now. On every second day one more visitor comes, so
    /// that large cups don't crowd out the small ones.
    /// </summary>
    private void WriteLaterDay(int day, CounterPlans counter)
    {
        var random = new Random(day);
        int earlier = sheet.EarlierOf(day);
        var board = ObjectJson.Read<LevelMapData>(File.ReadAllText(Path.Combine(Content.Find(), $"Config/Level/Map/{earlier}.json")))!;
        var visitors = content.Read($"Config/Level/Visitor/{earlier}");
        int count = visitors.Count + (day % 2 == 0 ? 1 : 0);
        var orders = counter.Of(day, count).SelectMany(plan => plan).CountBy(guest => guest.Kind).ToDictionary();

        var later = exchanges.Select(materials => new LaterBoard(board, materials, piece => sheet.Instead(piece, day)))
            .MaxBy(turned => Drinks(turned).Sum(drink => orders.GetValueOrDefault(drink) * (yesterday.Contains(drink) ? 0.5 : 1)))!;
        yesterday = [.. Drinks(later)];
        string[] drinks = count == visitors.Count ? yesterday
            : [.. yesterday, orders.Keys.Except(yesterday).OrderBy(drink => Shared(drink, yesterday[^1])).ThenByDescending(drink => orders[drink]).First()];

        content.WriteRecord($"Config/Level/Map/{day}", later.Draw(day, isMirrored: random.Next(2) == 0));
        content.Write($"Config/Level/Visitor/{day}", calendar.Guests(day, count, random).Zip(drinks).Select((visitor, place) =>
        {
            var like = visitors.ElementAtOrDefault(place);
            return new
            {
                visitOrder = place,
                roleId = visitor.First,
                zodiziLevel = like?.Number("zodiziLevel") ?? DrinkOfFourth,
                zodiziKind = int.Parse(visitor.Second, CultureInfo.InvariantCulture),
                waitingTime = like?.Number("waitingTime") ?? PatienceOfFourth,
                tipStep = like?.Number("tipStep") ?? CostlyOfFourth,
            };
        }));

        IEnumerable<string> Drinks(LaterBoard turned) => visitors.Select(visitor => turned.Exchange(visitor.Text("zodiziKind")));
    }

    /// <summary>
    /// Different drinks that the counter wants often at that time. Who comes next wants other materials, or would be served by what is left
    /// over, and the day before had other drinks.
    /// </summary>
    private string[] MostOrdered(List<List<CounterGuest>> plans, int count, Random random)
    {
        var all = plans.SelectMany(plan => plan).ToList();
        var orders = all.CountBy(guest => guest.Kind).ToDictionary(order => order.Key, order => (double)order.Value / all.Count);
        string[] kinds = [.. orders.Keys];
        string[] best = [];
        double most = double.MinValue;
        for (int draft = 0; draft < Drafts; draft++)
        {
            random.Shuffle(kinds);
            string[] drinks = kinds[..Math.Min(count, kinds.Length)];
            double worth = drinks.Sum(drink => orders[drink]) - (WorthOfChange * drinks.Count(yesterday.Contains))
                - drinks.Zip(drinks.Skip(1), (first, next) => WorthOfChange * Math.Max(0, Shared(first, next) - 1)).Sum()
                - (WorthOfChange * drinks.Count(drink => drink.Distinct().Count() == 1));
            if (worth <= most)
                continue;

            most = worth;
            best = drinks;
        }

        yesterday = best;
        return best;
    }

    private static int Shared(string drink, string other) => drink.Distinct().Sum(material =>
        Math.Min(drink.Count(part => part == material), other.Count(part => part == material)));

    private void WriteLevel(string kind, int level, string[]? guests = null)
    {
        if (IsTaught(kind, level))
            return;

        var random = new Random((level * 10) + kind.Length);
        content.WriteRecord($"Config/{kind}/Map/{level}", new HexBoard(level, random).Draw(guests != null));
        var count = kind == "ZodiziLevel" ? 1 : level < 40 ? 3 : level < 150 ? 4 : 5;
        guests ??= [.. calendar.Guests(level, count, random)];
        content.Write($"Config/{kind}/Visitor/{level}", guests.Select((guest, place) => Visitor(guest, place, level, random)));
    }

    private object Visitor(string guest, int place, int level, Random random)
    {
        var drinkLevel = Math.Min(7, 2 + (level / 50) + random.Next(2));
        var steps = 8 + (5 * drinkLevel);
        return new
        {
            visitOrder = place,
            roleId = guest,
            zodiziLevel = drinkLevel,
            zodiziKind = int.Parse(drinks[random.Next(level < 10 ? 3 : drinks.Length)]),
            waitingTime = steps,
            tipStep = steps / 4,
        };
    }
}
