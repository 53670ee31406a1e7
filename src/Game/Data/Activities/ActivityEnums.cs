namespace Davo3VScene;

/// <summary>The phase of a timed activity. The activity runs in the phases above 0.</summary>
public enum ActivityType
{
    LevelNotEnough = -3,
    Before = -2,
    After = -1,
    None = 0,
    Waiting = 1,
    Active = 2,
    Settlement = 3,
}
