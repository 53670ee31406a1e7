using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// The board's side of a lesson. While one is running, the player may only tap what it asks for, and it may lay a new board for its next
/// step.
/// </summary>
internal sealed class BoardLesson(HexGrid grid)
{
    private const int LastDayOfLessons = 2, StepsOfLesson = 25;
    private const float PauseBetweenSteps = 0.5f;

    private static GuideController Guides => GuideController.Instance;

    public bool IsRunning => !grid.IsPlain && Guides.IsBeingGameGuide();

    /// <summary>Whether the lesson waits for a certain operation now, a tap or a double tap.</summary>
    public bool AsksFor(int operate) => IsRunning && Guides.GetCurrentOperate4Game() == operate;

    public bool AllowsTap(HexCell cell) => Allows(cell, HexCellCommonMethod.Tap);

    public bool Allows(HexCell cell, int operate) => !IsRunning || IsOpenFor(cell.Index, operate);

    /// <summary>Whether the running lesson lets the player do something on a place now.</summary>
    public static bool IsOpenFor(int index, int operate)
    {
        if (!Guides.IsCanOperating())
            return false;

        bool isAskedFor = operate == Guides.GetCurrentOperate4Game() && Guides.IsCanOperate4Game(index, operate);
        return isAskedFor || Guides.IsCanOperate4Game(index, LessonTask.FreePlay);
    }

    /// <summary>Moves the lesson on, if it has asked for a tap on this place.</summary>
    public void EndStepOf(HexCell tapped)
    {
        if (IsRunning && Guides.IsCanOperate4Game(tapped.Index, HexCellCommonMethod.Tap))
            grid.Begin(UpdateGuide(false));
    }

    /// <summary>Moves the lesson on by one step, and lays the board for that step.</summary>
    /// <param name="skipCurrentGameVisitor">Whether to skip the steps that are left for the present visitor, who was served.</param>
    public IEnumerator UpdateGuide(bool skipCurrentGameVisitor)
    {
        if (skipCurrentGameVisitor)
            Guides.SkipCurrentVisitor();
        else
            Guides.UpdateGameGuideStep();

        yield return Wait.Seconds(PauseBetweenSteps);
        int board = Guides.GetGameMapLevel();
        if (board <= 0)
            yield break;

        // Materials that are still moving would arrive on the new board.
        while (grid.IsMoving)
            yield return null;

        grid.LoadMapInfo(grid.LoadLevelInfo(board));
        if (HexCell.previousSelected is { } lifted && lifted.GetCellType(0) == 0)
            lifted.Deselect(false);
        if (GameController.Instance.GetDayProgress() is >= 1 and <= LastDayOfLessons || grid.Level.Type == GameTypeEnum.GameAdvancedLevel)
            grid.InitHexGridNextStepAddMaterial(StepsOfLesson, init: true);
    }
}
