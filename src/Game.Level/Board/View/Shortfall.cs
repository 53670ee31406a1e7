namespace MatchBoard;

/// <summary>What a player who is out of steps still lacks.</summary>
internal sealed class Shortfall
{
    /// <summary>A match takes three sweets along, but hardly ever more than one obstacle of those that are left.</summary>
    private const int SweetsOfAStep = 3;

    private const int MostNames = 3;

    private readonly double steps;

    /// <param name="sweets">Each wish of the guest by the name on its tag, with the pieces that are still to collect.</param>
    /// <param name="obstacles">The same for what the board asks for.</param>
    public Shortfall(IEnumerable<(string Name, long Count)> sweets, IEnumerable<(string Name, long Count)> obstacles)
    {
        List<(string Name, long Count)> wishes = [.. sweets.Where(goal => goal.Count > 0)];
        List<(string Name, long Count)> things = [.. obstacles.Where(goal => goal.Count > 0)];
        steps = ((double)wishes.Sum(goal => goal.Count) / SweetsOfAStep) + things.Sum(goal => goal.Count);

        List<(string Name, long Count)> open = [.. wishes, .. things];
        string names = string.Join('、', open.Take(MostNames).Select(goal => $"{goal.Name}{goal.Count}"));
        Text = $"还差 {names}{(open.Count > MostNames ? "等" : "")}";
    }

    /// <summary>In a duel: the points by which the rival leads.</summary>
    public Shortfall(Board duel)
    {
        long points = duel.Setup.PKwinScore - duel.Goals.Score + 1;
        steps = (double)points * duel.Setup.Steps / Math.Max(1, duel.Goals.Score);
        Text = $"还差 {points} 分";
    }

    public string Text { get; }

    /// <summary>
    /// Whether so many steps will most likely do, with one to spare. Four of five games of which this is true are won with five more steps,
    /// and two of five others.
    /// </summary>
    public bool CanBeMadeUpIn(int moreSteps) => steps < moreSteps;
}
