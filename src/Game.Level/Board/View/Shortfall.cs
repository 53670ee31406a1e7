namespace MatchBoard;

/// <summary>What a player who is out of steps still lacks.</summary>
internal sealed class Shortfall
{
    private const int PiecesOfAStep = 3, MostNames = 3;

    private readonly double steps;

    /// <param name="left">Each requirement by the name on its tag, with the pieces that are still to collect.</param>
    public Shortfall(IReadOnlyList<(string Name, long Count)> left)
    {
        var open = left.Where(goal => goal.Count > 0).ToList();
        steps = (double)open.Sum(goal => goal.Count) / PiecesOfAStep;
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

    public bool CanBeMadeUpIn(int moreSteps) => steps <= moreSteps;
}
