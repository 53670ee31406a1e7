// What a lesson lets happen on the board. As it stands here, none is running.
public sealed partial class GuideController
{
    public bool IsBeingGameGuide() => false;

    /// <summary>What the lesson waits for: 1 a tap, 2 a double tap, 0 nothing.</summary>
    public int GetCurrentOperate4Game() => 0;

    public bool IsCanOperating() => true;

    public bool IsCanAddNewCells() => true;

    /// <summary>The place that the lesson had the player tap last, or -1.</summary>
    public int GetLastClickCellIndex() => -1;
}
