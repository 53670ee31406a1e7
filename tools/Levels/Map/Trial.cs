using MatchBoard;

namespace Levels;

/// <summary>
/// What the guest of a level wishes for, in pieces of the six colours, and what the player's items make a piece of each worth.
/// </summary>
internal sealed record Demand(int[] Pieces, long[] Worth)
{
    /// <summary>Where only the pieces matter, and not the points.</summary>
    public const long PlainWorth = 100;

    /// <summary>What the guest of a level of the map wishes for.</summary>
    public static Demand For(LevelTables tables, int level)
    {
        var row = tables.Rows[level - 1];
        long[] worth = LevelSettler.WorthOf([row.Text("Label1"), row.Text("Label2"), row.Text("Label3")], tables.PlayersLevelAt(level));
        int[] pieces = new int[worth.Length];
        for (int slot = 0; slot < 3; slot++)
            foreach (var (place, amount) in row.Numbers($"label{slot + 1}Score").Index())
                pieces[(slot * 2) + place] = (int)Math.Max(1, amount / worth[(slot * 2) + place]);

        return new Demand(pieces, worth);
    }

    public static Demand Of(int[] pieces) => new(pieces, [.. pieces.Select(_ => PlainWorth)]);

    /// <param name="strength">How good the player's items are, where 1 is what a level expects.</param>
    /// <param name="listener">Told of what happens on the board.</param>
    public Board Start(LevelPlan plan, int steps, long[] stars, int seed, double strength = 1, BoardListener? listener = null)
    {
        long[] amounts = [.. Pieces.Zip(Worth, (pieces, worth) => pieces * worth)];
        var board = new Board(plan, new BoardSetup { Steps = steps, Stars = stars, Amounts = amounts }, listener);
        board.Start([.. Worth.Select(worth => Math.Max(1, (long)(worth * strength)))], seed);
        return board;
    }
}

/// <summary>A board played many times over by the game's own rules: how many steps its wishes take, and what a game scores.</summary>
internal sealed class Trial
{
    /// <summary>So many steps a game may take. No level gives more.</summary>
    public const int Patience = 42;

    private readonly List<Game> played = [];

    /// <param name="carelessness">How much the player overlooks; a fair player's unless told.</param>
    public Trial(LevelPlan plan, Demand demand, int games, double strength = 1, double? carelessness = null, int steps = Patience)
    {
        for (int game = 0; game < games; game++)
        {
            // Without a first star, unused steps bring no points.
            int seed = (plan.Level * 1000) + game;
            played.Add(Game.Play(demand.Start(plan, steps, [0, 0, 0], seed, strength), seed, carelessness));
        }
    }

    /// <summary>The steps in which this share of all games is won; none if that takes too long.</summary>
    public int? StepsFor(double share) =>
        played.Select(game => game.Steps).Order().ElementAt((int)Math.Ceiling(share * played.Count) - 1) is var steps and not Game.Never
            ? steps
            : null;

    public double ShareWon(int steps) => Share(game => game.Steps <= steps);

    /// <summary>The share of the lost games that lack a wish of the guest.</summary>
    public double LostWishes(int steps) => Share(game => game.WishSteps > steps) / Math.Max(1e-9, 1 - ShareWon(steps));

    /// <summary>The share of the lost games that lack pieces which the board asks for.</summary>
    public double LostPieces(int steps) => Share(game => game.PieceSteps > steps) / Math.Max(1e-9, 1 - ShareWon(steps));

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
        (double)Scores(steps, stars[0] / 5).Count(score => score >= stars[2]) / played.Count;

    private static long Round(long score) => score / 10 * 10;

    private static long At(double share, List<long> sorted) => sorted[(int)(share * (sorted.Count - 1))];

    private double Share(Func<Game, bool> holds) => (double)played.Count(holds) / played.Count;

    private List<long> Scores(int steps, long perStep) =>
        [.. played.Where(game => game.Steps <= steps).Select(game => game.Score + ((steps - game.Steps) * perStep)).Order()];
}
