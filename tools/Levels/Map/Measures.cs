/*
 * Plays the map's levels with players of differing care and with items of differing worth, and
 * prints shares of wins and figures on the boards' looks as lines of columns parted by bars. One
 * Print covers the whole map; the other takes a range and adds a player who thinks ahead. Both go
 * through Each, which has LevelTables play the levels in parallel and returns the results in the
 * order of the levels, so a place in an array stands for a level. The master sheet only supplies
 * each level's hardness.
 */
using Economy;
using MatchBoard;

namespace Levels;

/// <summary>Measures the levels of the map as the game has them: what a level designer looks for, in figures.</summary>
internal sealed class Measures(Content content)
{
    private const int Games = 40, GamesAhead = 20, PracticeWithin = 10, SlopeEnds = 30;
    /// <summary>
    /// In the order in which PrintStretch writes its figures; change both together.
    /// </summary>
    private const string Columns =
        "won | lost games that lack a wish | with care | by random moves | items half as good | twice as good";

    /// <summary>
    /// The first levels of the stretches, ascending. Each stretch ends just before the next one
    /// begins, and the last one runs to the end of the map, which therefore has to reach it.
    /// </summary>
    private static readonly int[] stretches = [1, 11, 41, 141, 241, 331];

    private readonly LevelTables tables = new(content);
    private readonly MasterSheet sheet = MasterSheet.Load();

    private int Count => tables.Rows.Count;

    public void Print()
    {
        PrintLooks();
        PrintPractice();
        PrintGames();
    }

    /// <summary>Plays some levels, and prints a line for each. Here one more player thinks ahead, which takes a second a game.</summary>
    public void Print(int from, int to)
    {
        // Both arrays begin at the level "from", so one place fits both. The range mustn't be
        // empty, as the averages below need a level.
        var measured = PlayAll(from, to);
        var ahead = PlayAhead(from, to);
        Console.WriteLine($"level | hardness | won by thinking ahead | steps left then | moves for sweets alone | {Columns}");
        foreach (var (place, one) in measured.Index())
            PrintStretch($"{from + place} | {sheet[from + place]!.Hardness} | {ahead[place]}", [one]);

        // The empty column stands where the other lines have their hardness. Each level counts
        // alike in these averages, and one without a win adds 0 to the steps left and the tail.
        PrintStretch($"all | | {new Ahead(ahead.Average(one => one.Won), ahead.Average(one => one.Left), ahead.Average(one => one.Tail))}",
            measured);
    }

    private static BoardLook LookOf(int level) => new(new LevelPlan(MapBoards.Read(level)));

    private void PrintLooks()
    {
        var looks = Enumerable.Range(1, Count).Select(level => (Level: level, Look: LookOf(level))).ToList();
        // Sums come before the division, so boards with many obstacles weigh more: 2 of 4 and 36
        // of 36 make 95 %, not 75 %.
        double touching = looks.Sum(board => board.Look.Touching) / (double)looks.Sum(board => board.Look.Obstacles);
        Console.WriteLine($"{touching:P0} of the obstacles touch one of their kind (wanted: 80 %)");

        var alike = looks.GroupBy(board => board.Look.Likeness).Where(group => group.Count() > 1).ToList();
        string names = string.Join("; ", alike.Select(group => string.Join(" ", group.Select(board => board.Level))));
        // The first board of each group isn't counted: three boards alike make two twins.
        int twins = alike.Sum(group => group.Count() - 1);
        Console.WriteLine($"{twins} boards have the outline and the obstacles of another one (wanted: at most 10): {names}");
    }

    private void PrintPractice()
    {
        foreach (var (sign, level) in SheetCheck.FirstMet(Enumerable.Range(1, Count).Select(level => (level, LookOf(level).Kinds))))
        {
            // Near the end of the map fewer levels than PracticeWithin are left to look at, though
            // the line names the full number.
            int returns = Enumerable.Range(level + 1, PracticeWithin).Count(next => next <= Count && LookOf(next).Kinds.Contains(sign));
            Console.WriteLine($"{sign} is new in level {level} and comes again in {returns} of the next {PracticeWithin} (wanted: 3)");
        }
    }

    private void PrintGames()
    {
        var measured = PlayAll(1, Count);
        Console.WriteLine("levels | " + Columns);
        // Levels count from 1 and places from 0: the stretch from 1 to the next start at 11 is the
        // slice 0..10, which holds levels 1 to 10.
        foreach (var (place, from) in stretches.Index())
            PrintStretch($"{from} on", measured[(from - 1)..(place + 1 < stretches.Length ? stretches[place + 1] - 1 : Count)]);

        PrintStretch("all", measured);
        // Index comes before Skip, so that Index + 1 is still the level's number. The first one
        // left is level 31.
        foreach (var alike in measured.Index().Skip(SlopeEnds).GroupBy(one => sheet[one.Index + 1]!.Hardness).OrderBy(alike => alike.Key))
            PrintStretch($"{alike.Key} after {SlopeEnds}", [.. alike.Select(one => one.Item)]);

        Console.WriteLine($"Won with care in less than three games of ten: {Name(measured, one => one.Careful < .3)}");
        string lucky = Name(measured, one => one.Random > .2, SlopeEnds);
        Console.WriteLine($"Won by random moves in more than a fifth after level {SlopeEnds}: {lucky}");
    }

    private Measure[] PlayAll(int from, int to) => Each(from, to, Play);

    /// <summary>
    /// The number of the game is its seed, so another run plays the same boards. The lambda runs on
    /// several threads at once and must keep to its own variables.
    /// </summary>
    private Ahead[] PlayAhead(int from, int to) => Each(from, to, (plan, demand, steps) =>
    {
        var won = Enumerable.Range(0, GamesAhead).Select(game =>
        {
            var board = demand.Start(plan, steps, [0, 0, 0], game);
            return Game.Play(board, new CarefulPlayer(board, game).TryMove);
        }).Where(game => game.Steps <= steps).ToList();
        // Only won games are left here, so neither of their step counts is Game.Never and the
        // differences stay small. Without a win, DefaultIfEmpty makes the averages 0, where
        // Average alone would throw. Wishes met at step 18 and pieces cleared at 15 make a tail of
        // 3; if the pieces come last, it is 0.
        return new Ahead(
            won.Count / (double)GamesAhead,
            won.Select(game => steps - game.Steps).DefaultIfEmpty().Average(),
            won.Select(game => Math.Max(0, game.WishSteps - game.PieceSteps)).DefaultIfEmpty().Average());
    });

    private T[] Each<T>(int from, int to, Func<LevelPlan, Demand, int, T> play) =>
        tables.PlayEach([.. Enumerable.Range(from, to - from + 1)], play);

    /// <summary>
    /// The numbers are right only for an array that begins at level 1. With "after" at 30, level 31
    /// is the first that can be named.
    /// </summary>
    private static string Name(Measure[] measured, Func<Measure, bool> holds, int after = 0) =>
        string.Join(' ', measured.Index().Where(one => one.Index >= after && holds(one.Item)).Select(one => one.Index + 1));

    private static void PrintStretch(string name, Measure[] measured)
    {
        // LostWishes is a share of all games, so dividing by the games lost weighs each level by
        // its losses. If one level loses half its games, half of those for a wish, and another
        // loses a tenth, all for a wish, that is .35 / .6, or 58 %.
        double lost = measured.Sum(one => 1 - one.Won);
        Console.WriteLine($"{name} | {measured.Average(one => one.Won):P0} | {measured.Sum(one => one.LostWishes) / lost:P0} "
            + $"| {measured.Average(one => one.Careful):P0} | {measured.Average(one => one.Random):P0} "
            + $"| {measured.Average(one => one.Half):P0} | {measured.Average(one => one.Twice):P0}");
    }

    private static Measure Play(LevelPlan plan, Demand demand, int steps)
    {
        // Each call plays a trial of its own that differs from the fair one in a single respect;
        // no carelessness given means a fair player's.
        double With(double strength = 1, double? carelessness = null) =>
            new Trial(plan, demand, Games, strength, carelessness, steps).ShareWon(steps);

        var fair = new Trial(plan, demand, Games, steps: steps);
        double won = fair.ShareWon(steps);
        double careful = With(carelessness: 0);
        double random = With(carelessness: Game.RandomMoves);
        // Turns the share of the lost games into a share of all games, which PrintStretch can add
        // up over levels.
        return new Measure(won, fair.LostWishes(steps) * (1 - won), careful, random, With(.5), With(2));
    }

    /// <summary>How somebody does who thinks ahead.</summary>
    /// <param name="Left">The steps that a won game leaves.</param>
    /// <param name="Tail">The moves of a won game after the last obstacle, when only sweets are left to gather.</param>
    private readonly record struct Ahead(double Won, double Left, double Tail)
    {
        public override string ToString() => $"{Won:P0} | {Left:F1} | {Tail:F1}";
    }

    private readonly record struct Measure(double Won, double LostWishes, double Careful, double Random, double Half, double Twice);
}
