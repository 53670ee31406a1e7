using static GameStateEnum;

namespace GameScene;

/// <summary>
/// Where a level stands between its start and the way home. It alone says what the player may do there, and it takes only one
/// outcome. Each start of a level has a phase of its own, so what is left of the last one can't touch the next.
/// </summary>
public sealed class LevelPhase
{
    private bool isOpen;

    public GameStateEnum State { get; private set; }

    /// <summary>The level is won or lost. What it brings was booked in that moment, and the rest is show.</summary>
    public bool IsDecided => State is Win or Failed;

    /// <summary>The player is on the way home, or into another try.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>A visitor tells a story. Whoever left now would hear it in the house.</summary>
    public bool IsStoryTold { get; set; }

    /// <summary>Whether the level listens to the player yet, and still.</summary>
    public bool CanTap => isOpen && !HasLeft;

    /// <summary>Whether the player may go home. A lost level tells first why it was lost, and then leads home itself.</summary>
    public bool CanLeave => !HasLeft && !IsStoryTold && State is not (PreparePlaying or Win or Failed);

    /// <summary>Whether the level may begin anew. One that is won may not.</summary>
    public bool CanRestart => !HasLeft && !IsStoryTold && State != Win;

    /// <summary>Whether the settings may open over the level.</summary>
    public bool CanPause => !HasLeft && !IsStoryTold && !IsDecided;

    /// <summary>The first moments are over, in which a tap could still be meant for the house.</summary>
    public void Open() => isOpen = true;

    public void GoOn(GameStateEnum state) => State = state;

    /// <summary>Decides the level; false when it was decided before.</summary>
    public bool Decide(bool isWon)
    {
        if (IsDecided) return false;
        State = isWon ? Win : Failed;
        return true;
    }

    /// <summary>Leads out of the level; false when the player was on the way out already.</summary>
    public bool Leave()
    {
        if (HasLeft) return false;
        HasLeft = true;
        return true;
    }
}
