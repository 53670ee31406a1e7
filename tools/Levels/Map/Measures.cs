using Economy;
using MatchBoard;

namespace Levels;

/// <summary>Measures the levels of the map as the game has them: what a level designer looks for, in figures.</summary>
internal sealed class Measures(Content content)
{
    private const int Games = 40, PracticeWithin = 10, SlopeEnds = 30;
    private const double Random = 1000;

    private static readonly int[] stretches = [1, 11, 41, 141, 241, 331];

    private readonly LevelTables tables = new(content);

    private int Count => tables.Rows.Count;

    public void Print()
    {
        PrintLooks();
        PrintPractice();
        PrintGames();
    }

    private static BoardLook LookOf(int level) => new(new LevelPlan(MapBoards.Read(level)));

    private void PrintLooks()
    {
        var looks = Enumerable.Range(1, Count).Select(level => (Level: level, Look: LookOf(level))).ToList();
        double touching = looks.Sum(board => board.Look.Touching) / (double)looks.Sum(board => board.Look.Obstacles);
        Console.WriteLine($"{touching:P0} of the obstacles touch one of their kind (wanted: 80 %)");

        var alike = looks.GroupBy(board => board.Look.Likeness).Where(group => group.Count() > 1).ToList();
        string names = string.Join("; ", alike.Select(group => string.Join(" ", group.Select(board => board.Level))));
        int twins = alike.Sum(group => group.Count() - 1);
        Console.WriteLine($"{twins} boards have the outline and the obstacles of another one (wanted: at most 10): {names}");
    }

    private void PrintPractice()
    {
        foreach (var (sign, level) in SheetCheck.FirstMet(Enumerable.Range(1, Count).Select(level => (level, LookOf(level).Kinds))))
        {
            int returns = Enumerable.Range(level + 1, PracticeWithin).Count(next => next <= Count && LookOf(next).Kinds.Contains(sign));
            Console.WriteLine($"{sign} is new in level {level} and comes again in {returns} of the next {PracticeWithin} (wanted: 3)");
        }
    }

    private void PrintGames()
    {
        // Only one thread may look up the player's items.
        var demands = Enumerable.Range(1, Count).Select(DemandOf).ToList();
        var measured = new Measure[Count];
        Parallel.For(0, Count, new ParallelOptions { MaxDegreeOfParallelism = 4 }, place =>
            measured[place] = Play(new LevelPlan(MapBoards.Read(place + 1)), demands[place], (int)tables.Rows[place].Number("step")));

        Console.WriteLine("levels | won | lost games that lack a wish | with care | by random moves | items half as good | twice as good");
        foreach (var (place, from) in stretches.Index())
            PrintStretch($"{from} on", measured[(from - 1)..(place + 1 < stretches.Length ? stretches[place + 1] - 1 : Count)]);

        PrintStretch("all", measured);
        Console.WriteLine($"Won with care in less than three games of ten: {Name(measured, one => one.Careful < .3)}");
        string lucky = Name(measured, one => one.Random > .2, SlopeEnds);
        Console.WriteLine($"Won by random moves in more than a fifth after level {SlopeEnds}: {lucky}");
    }

    private static string Name(Measure[] measured, Func<Measure, bool> holds, int after = 0) =>
        string.Join(' ', measured.Index().Where(one => one.Index >= after && holds(one.Item)).Select(one => one.Index + 1));

    private static void PrintStretch(string name, Measure[] measured)
    {
        double lost = measured.Sum(one => 1 - one.Won);
        Console.WriteLine($"{name} | {measured.Average(one => one.Won):P0} | {measured.Sum(one => one.LostWishes) / lost:P0} "
            + $"| {measured.Average(one => one.Careful):P0} | {measured.Average(one => one.Random):P0} "
            + $"| {measured.Average(one => one.Half):P0} | {measured.Average(one => one.Twice):P0}");
    }

    private static Measure Play(LevelPlan plan, Demand demand, int steps)
    {
        double With(double strength = 1, double? carelessness = null) =>
            new Trial(plan, demand, Games, strength, carelessness, steps).ShareWon(steps);

        var fair = new Trial(plan, demand, Games, steps: steps);
        double won = fair.ShareWon(steps);
        return new Measure(won, fair.LostWishes(steps) * (1 - won), With(carelessness: 0), With(carelessness: Random), With(.5), With(2));
    }

    private Demand DemandOf(int level)
    {
        var row = tables.Rows[level - 1];
        long[] worth = LevelSettler.WorthOf([row.Text("Label1"), row.Text("Label2"), row.Text("Label3")], tables.ShopLevelOf(level));
        int[] pieces = new int[worth.Length];
        for (int slot = 0; slot < 3; slot++)
            foreach (var (place, amount) in row.Numbers($"label{slot + 1}Score").Index())
                pieces[(slot * 2) + place] = (int)Math.Max(1, amount / worth[(slot * 2) + place]);

        return new Demand(pieces, worth);
    }

    private readonly record struct Measure(double Won, double LostWishes, double Careful, double Random, double Half, double Twice);
}
