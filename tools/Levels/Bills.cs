using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Plays the hall's days as they stand, with care and without, and prints how often each is won and what a won day earns. It changes no
/// file.
/// </summary>
internal sealed class Bills(Content content)
{
    private const int Games = 100;

    // Other games than those by which the days were settled.
    private const int FirstGame = 2000;

    private const double CostRise = 1.2;
    private const double QualityOfSurplus = .1;

    private static readonly Hand[] hands = [Hand.Farsighted, Hand.Thoughtful, Hand.Patient, Hand.Shown, Hand.Quick, Hand.Careless];

    private readonly List<Row> menu = content.Read("Config/zodiziMenu");

    public void Write(int first, int last)
    {
        Log.Level = LogLevel.Error;
        Console.WriteLine("| day | planned | with care | with the tips | by hints alone | in haste | composing nothing |");
        Console.WriteLine("|---|---|---|---|---|---|---|");

        for (int day = first; day <= last; day++)
        {
            var plan = DayPlan.Read(content, day);
            Console.WriteLine($"| {day} | {string.Join(" | ", hands.Select(hand => Play(plan, day, hand)))} |");
        }
    }

    /// <summary>How many of a hundred games are won, what these earn on average, and what the worst tenth of them earns at most.</summary>
    private string Play(DayPlan plan, int day, Hand hand)
    {
        var won = new HexTrial(plan.Board, day).Serve(plan.Wishes, Games, hand, FirstGame, plan.Waiting)
            .FindAll(game => game.Count == plan.Wishes.Length);
        if (won.Count == 0)
            return "0";

        double[] earned = [.. won.Select(game => Earn(plan, day, game)).Order()];
        return $"{won.Count}, {earned.Average():F0} ({earned[won.Count / 10]:F0})";
    }

    /// <summary>
    /// What a day with drinks of average price earns when the counter makes no mistake. Ingredients and cups, which cost everybody the
    /// same, aren't counted.
    /// </summary>
    private double Earn(DayPlan plan, int day, List<Served> game)
    {
        double price = menu.Where(drink => drink.Number("unlockLevel") <= day).Average(drink => drink.Number("price"));
        double prices = plan.Wishes.Sum(wish => price * wish.Level);
        double tips = prices * (1 + (QualityOfSurplus * game.Sum(drink => drink.Surplus)));
        int late = game.Select((drink, visitor) => Math.Max(0, plan.Costly[visitor] - plan.Waiting[visitor] + drink.Steps)).Sum();
        return Math.Max(0, prices + tips - (Rule.PlayBasicValue(day) * Math.Pow(CostRise, late)));
    }
}
