namespace GameScene;

/// <summary>A level without a scene: a visitor who waits for a number of moves.</summary>
public sealed class PlainLevel : IBoardLevel
{
    public GameTypeEnum Type { get; init; } = GameTypeEnum.NormalLevel;

    public int Number { get; init; } = 1;

    public Map? Left { get; init; }

    public (int Streak, int Recent) Failures { get; init; }

    public int StepsLeft { get; set; } = int.MaxValue;

    public IReadOnlyList<(int Kind, int Level)> Wanted { get; set; } = [];

    /// <summary>Why the level was lost, as <see cref="LossCheck"/> numbers the causes; 0 when it wasn't.</summary>
    public int FailedCause { get; private set; }

    public bool IsPlaying => FailedCause == 0;

    public void TakeStep(int step) => StepsLeft--;

    public int AddSteps(int steps)
    {
        StepsLeft += steps;
        return steps;
    }

    public void Fail(int cause) => FailedCause = cause;
}
