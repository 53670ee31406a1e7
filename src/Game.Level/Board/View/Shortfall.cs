namespace MatchBoard;

/// <summary>What a player who is out of steps still lacks.</summary>
internal sealed class Shortfall
{
    /// <summary>A match takes three sweets along, but hardly ever more than one obstacle of those that are left.</summary>
    private const int SweetsOfAStep = 3;

    private readonly double steps;

    /// <param name="sweets">The pieces that the guest still wishes for.</param>
    /// <param name="obstacles">Those that the board still asks for.</param>
    public Shortfall(long sweets, long obstacles) => steps = ((double)sweets / SweetsOfAStep) + obstacles;

    /// <summary>In a duel: the points by which the rival leads.</summary>
    public Shortfall(Board duel)
    {
        long points = duel.Setup.PKwinScore - duel.Goals.Score + 1;
        steps = (double)points * duel.Setup.Steps / Math.Max(1, duel.Goals.Score);
        Text = $"还差 {points} 分";
    }

    /// <summary>Empty in a level, where pictures show what is missing.</summary>
    public string Text { get; } = "";

    /// <summary>
    /// Whether so many steps will most likely do, with one to spare. Four of five games of which this is true are won with five more steps,
    /// and two of five others.
    /// </summary>
    public bool CanBeMadeUpIn(int moreSteps) => steps < moreSteps;
}
