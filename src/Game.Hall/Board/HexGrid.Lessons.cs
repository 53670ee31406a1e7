using System.Collections;
using Engine;
using GameScene;

// Helps the player at the board: with hints after some time without a move, and with the lesson of the level.
public sealed partial class HexGrid
{
    private const int LastQuickDay = 10;
    private const uint SoonHelp = 2000, LaterHelp = 5000;
    private const int LastDayOfLessons = 2;
    private const int StepsOfLesson = 25;
    private const float PauseBetweenSteps = 0.5f;

    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>Restarts the time without a move after which a hint is shown.</summary>
    public void StartHelpTimer()
    {
        if (IsPlain || Level.Type is not (GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel) || !Level.IsPlaying)
            return;
        if (Level.DrinkLevel == 0 || Visitors.GetGameVisitorFood(out _) == "0" || IsTaught)
            return;

        RemoveHelpTimer();
        HelpTimerId = TimerManager.AddTimer(GameController.Instance.GetDayProgress() <= LastQuickDay ? SoonHelp : LaterHelp, 0, ShowHelp);
    }

    /// <summary>Shows a hint, unless the board is busy. The talent cat searches for it.</summary>
    public void ShowHelp()
    {
        if (!Level.IsPlaying || IsMapLocked())
            return;

        // A full board isn't lost while a bell can make room, and no search for a move finds that.
        if (HelpTimerId != 0 && FreePlaces().Count == 0)
            SetAllCellsShowHelp([.. cells.Where(HexGridCommonMethod.CanMakeRoom).Take(1).Select(cell => cell.Index)]);
        else if (HelpTimerId != 0)
            Cats.ShowHelp(true);

        RemoveHelpTimer();
    }

    public void RemoveHelpTimer()
    {
        if (HelpTimerId != 0)
            TimerManager.DeleteTimer(HelpTimerId);

        HelpTimerId = 0;
    }

    /// <summary>Marks a good move: a material that the order needs, or a material and the place where it can be composed.</summary>
    public void SetAllCellsShowHelp(List<int>? list)
    {
        if (list == null)
            return;

        RemoveHints();
        foreach (int index in list)
            cells[index].ShowHelp(isShow: true, list.Count == 1);

        ShowFittingHints();
    }

    /// <summary>Hides the marks of a hint while the player has selected something else: only what belongs together glows.</summary>
    internal void ShowFittingHints()
    {
        if (IsPlain)
            return;

        bool isFitting = HexCell.previousSelected is not { } selected || selected.Marks.Any();
        foreach (var mark in cells.SelectMany(cell => cell.Marks))
            mark.ActiveSelf = isFitting;
    }

    /// <param name="onlyStopHelp">Whether marks that are shown already stay.</param>
    public void SetAllCellsHideHelp(bool onlyStopHelp)
    {
        Cats.ShowHelp(false);
        RemoveHelpTimer();
        if (!onlyStopHelp)
            RemoveHints();
    }

    /// <summary>Whether the lesson lets the player do something on a place now.</summary>
    public bool IsCanClick4GameGuide(int index, int operate)
    {
        var lesson = Guides;
        return lesson.IsCanOperating() && ((operate == lesson.GetCurrentOperate4Game() && lesson.IsCanOperate4Game(index, operate))
            || lesson.IsCanOperate4Game(index, LessonTask.FreePlay));
    }

    /// <summary>Moves the lesson on by one step, and lays the board for that step.</summary>
    /// <param name="skipCurrentGameVisitor">Whether to skip the steps that are left for the present visitor, who was served.</param>
    public IEnumerator UpdateGuide(bool skipCurrentGameVisitor)
    {
        var lesson = Guides;
        if (skipCurrentGameVisitor)
            lesson.SkipCurrentVisitor();
        else
            lesson.UpdateGameGuideStep();

        yield return Wait.Seconds(PauseBetweenSteps);
        int board = lesson.GetGameMapLevel();
        if (board <= 0)
            yield break;

        // Materials that are still moving would arrive on the new board.
        while (isNextStepLocked || HexCell.IsAnyCellComposing() || HexCell.IsAnyCellMoving())
            yield return null;

        LoadMapInfo(LoadLevelInfo(board));
        if (HexCell.previousSelected is { } lifted && lifted.GetCellType(0) == 0)
            lifted.Deselect(false);
        if (GameController.Instance.GetDayProgress() is >= 1 and <= LastDayOfLessons || Level.Type == GameTypeEnum.GameAdvancedLevel)
            InitHexGridNextStepAddMaterial(StepsOfLesson, init: true);
    }

    private void RemoveHints() => cells.ForEach(cell => cell.ShowHelp(isShow: false, isShowPut: false));
}
