using static GameStateEnum;

namespace GameScene;

/// <summary>
/// The phase of a level, from its start to the way back to the house. It alone decides what the player may do, and it takes only one
/// outcome. Each start of a level has a phase of its own, so routines left over from the last one can't disturb it.
/// </summary>
public sealed class LevelPhase
{
    private bool isOpen;
    private bool isWinShown;

    public GameStateEnum State { get; private set; }

    /// <summary>Whether the level is won or lost. Its result was recorded at that moment; all that follows only shows it.</summary>
    public bool IsDecided => State is Win or Failed;

    /// <summary>Whether the player is on the way to the house, or into another try.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>Whether a visitor is telling a story. The player can't leave then, or the story would go on in the house.</summary>
    public bool IsStoryTold { get; set; }

    /// <summary>Whether the level accepts taps.</summary>
    public bool CanTap => isOpen && !HasLeft;

    /// <summary>Whether the player may leave the level. A decided level shows its result first, and then leaves by itself.</summary>
    public bool CanLeave => !HasLeft && !IsStoryTold && State is not (PreparePlaying or Win or Failed);

    /// <summary>Whether the level may be restarted. A won one may not.</summary>
    public bool CanRestart => !HasLeft && !IsStoryTold && State != Win;

    /// <summary>Whether the settings may open over the level. They still may while the last visitor's money lies on the counter.</summary>
    public bool CanPause => !HasLeft && !IsStoryTold && State != Failed && !isWinShown;

    /// <summary>Begins to accept taps. In the first moments a tap could still be meant for the house.</summary>
    public void Open() => isOpen = true;

    public void GoOn(GameStateEnum state) => State = state;

    /// <summary>
    /// Sets the outcome. False when the level was decided before. A level that the player has left can't be won any more, though the
    /// machine or a visitor may still finish what they were doing.
    /// </summary>
    public bool Decide(bool isWon)
    {
        if (IsDecided || (isWon && HasLeft))
            return false;

        State = isWon ? Win : Failed;
        return true;
    }

    /// <summary>Begins to show that the level is won. False when it isn't won, or is being shown already.</summary>
    public bool ShowWin()
    {
        if (State != Win || isWinShown)
            return false;

        return isWinShown = true;
    }

    /// <summary>Marks the level as left. False when the player was on the way out already.</summary>
    public bool Leave()
    {
        if (HasLeft)
            return false;

        HasLeft = true;
        return true;
    }
}
