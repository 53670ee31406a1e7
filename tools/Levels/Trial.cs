using MatchBoard;

namespace Levels;

/// <summary>
/// What a level asks for besides its board: the amounts of three colours, and what the player's items make a piece worth.
/// </summary>
internal sealed record Demand(long[] Amounts, long Value)
{
    public Board Start(LevelPlan plan, int steps, long[] stars, int seed)
    {
        long[] amounts = [Amounts[0], 0, Amounts[1], 0, Amounts[2], 0];
        var board = new Board(plan, new BoardSetup { Steps = steps, Stars = stars, Amounts = amounts });
        board.Start([Value, 1, Value, 1, Value, 1], seed);
        return board;
    }
}

/// <summary>A board played many times over by the game's own rules: how many steps its wishes take, and what a game scores.</summary>
internal sealed class Trial
{
    private const int Patience = 42;

    private readonly List<(int Steps, long Score)> wins = [];
    private readonly int games;

    public Trial(LevelPlan plan, Demand demand, int games)
    {
        this.games = games;
        for (int game = 0; game < games; game++)
        {
            // Without a first star, unused steps bring no points.
            int seed = (plan.Level * 1000) + game;
            var board = demand.Start(plan, Patience, [0, 0, 0], seed);
            if (new AutoPlayer(board, seed).PlayOut() is { Won: true } result)
                wins.Add((Patience - board.Step, result.Score));
        }

        wins.Sort();
    }

    /// <summary>The steps in which this share of all games is won; none if that takes too long.</summary>
    public int? StepsFor(double share) =>
        (int)Math.Ceiling(share * games) is var place && place <= wins.Count ? wins[place - 1].Steps : null;

    public double ShareWon(int steps) => (double)wins.Count(win => win.Steps <= steps) / games;

    /// <summary>The scores of the stars. Nearly every win reaches the first; the given shares of the wins stay below the others.</summary>
    public long[] Stars(int steps, double second, double third)
    {
        long first = Round(At(.05, Scores(steps, perStep: 0)));
        var scores = Scores(steps, first / 5);
        long last = Math.Max(first + 20, Round(At(third, scores)));

        // A lesson goes nearly the same way each time, which would put both stars on one score.
        return [first, Math.Clamp(Round(At(second, scores)), first + 10, Round(first + ((last - first) * 4 / 5))), last];
    }

    /// <summary>The share of all games that earn three stars.</summary>
    public double ShareOfThreeStars(int steps, long[] stars) =>
        (double)Scores(steps, stars[0] / 5).Count(score => score >= stars[2]) / games;

    private static long Round(long score) => score / 10 * 10;

    private static long At(double share, List<long> sorted) => sorted[(int)(share * (sorted.Count - 1))];

    private List<long> Scores(int steps, long perStep) =>
        [.. wins.Where(win => win.Steps <= steps).Select(win => win.Score + ((steps - win.Steps) * perStep)).Order()];
}
