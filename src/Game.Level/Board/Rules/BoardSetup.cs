namespace MatchBoard;

/// <summary>The terms of one game besides its level file.</summary>
public sealed record BoardSetup
{
    public BoardMode Mode { get; init; }

    public int Steps { get; init; }

    /// <summary>The required amount for each of the six colours.</summary>
    public long[] Amounts { get; init; } = new long[6];

    /// <summary>The scores for one, two and three stars.</summary>
    public long[] Stars { get; init; } = [10, 15, 20];

    /// <summary>The score to beat in a duel.</summary>
    public int PKwinScore { get; init; }

    /// <summary>The code of an obstacle to explain before the first move; 0 where the level itself decides.</summary>
    public int NewObstacle { get; init; }

    /// <summary>The code that a harvest gathers.</summary>
    public int TargetId { get; init; }
}

/// <summary>How a game ended. A loss has no stars.</summary>
public readonly record struct BoardResult(bool Won, long Score, int Stars);
