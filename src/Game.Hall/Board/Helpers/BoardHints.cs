namespace GameScene;

/// <summary>Shows a good move when the player hasn't made one for some seconds.</summary>
internal sealed class BoardHints(HexGrid grid)
{
    private const int LastQuickDay = 10;
    private const uint SoonHelp = 2000, LaterHelp = 5000;

    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>The timer after which a hint is shown; 0 when none is running.</summary>
    public uint TimerId { get; set; }

    private IBoardLevel Level => grid.Level;

    /// <summary>Restarts the time without a move after which a hint is shown.</summary>
    public void StartHelpTimer()
    {
        if (grid.IsPlain || Level.Type is not (GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel) || !Level.IsPlaying)
            return;
        if (Level.DrinkLevel == 0 || Visitors.GetGameVisitorFood(out _) == "0" || grid.Lesson.IsRunning)
            return;

        RemoveHelpTimer();
        TimerId = TimerManager.AddTimer(GameController.Instance.GetDayProgress() <= LastQuickDay ? SoonHelp : LaterHelp, 0, ShowHelp);
    }

    public void RemoveHelpTimer()
    {
        if (TimerId != 0)
            TimerManager.DeleteTimer(TimerId);

        TimerId = 0;
    }

    /// <summary>Shows a hint, unless the board is busy. The talent cat searches for it.</summary>
    public void ShowHelp()
    {
        if (!Level.IsPlaying || grid.IsMapLocked())
            return;

        // A full board isn't lost while a bell can make room, and no search for a move finds that.
        if (TimerId != 0 && grid.Free.All.Count == 0)
            SetAllCellsShowHelp([.. grid.cells.Where(HexGridCommonMethod.CanMakeRoom).Take(1).Select(cell => cell.Index)]);
        else if (TimerId != 0)
            grid.Cats.ShowHelp(true);

        RemoveHelpTimer();
    }

    /// <summary>
    /// Whether a day whose idea asks to wait means the materials, and leaves time to bring them together before they are composed. With
    /// ice or a device on the board, which nobody can move, it means these. Where nothing comes there is nothing to wait for.
    /// </summary>
    public bool CanWait(OrderNeeds? order, int steps) => steps > order?.Types.Length && grid.Coming.Next.Count > 0
        && grid.cells.TrueForAll(cell => cell.GetCellType(0) == 0 || HexCellCommonMethod.IsCellCanMove(cell));

    /// <summary>The best of some moves that leaves enough for later visitors, or just the best where none does.</summary>
    public List<int>? BestOf(List<List<int>> steps) => steps.Find(IsSound) ?? steps.FirstOrDefault();

    private bool IsSound(List<int> step) =>
        step is not [var from, var to] || grid.Supply.LackingAfter(grid.cells[from], grid.cells[to]) == null;

    /// <summary>Marks a good move: a material that the order needs, or a material and the place where it can be composed.</summary>
    public void SetAllCellsShowHelp(List<int>? list)
    {
        if (list == null)
            return;

        RemoveMarks();
        foreach (int index in list)
            grid.cells[index].ShowHelp(isShow: true, list.Count == 1);

        ShowFittingMarks();
    }

    /// <summary>Hides the marks of a hint while the player has selected something else: only what belongs together glows.</summary>
    public void ShowFittingMarks()
    {
        if (grid.IsPlain)
            return;

        bool isFitting = HexCell.previousSelected is not { } selected || selected.Marks.Any();
        foreach (var mark in grid.cells.SelectMany(cell => cell.Marks))
            mark.ActiveSelf = isFitting;
    }

    /// <param name="onlyStopHelp">Whether marks that are shown already stay.</param>
    public void SetAllCellsHideHelp(bool onlyStopHelp)
    {
        grid.Cats.ShowHelp(false);
        RemoveHelpTimer();
        if (!onlyStopHelp)
            RemoveMarks();
    }

    private void RemoveMarks() => grid.cells.ForEach(cell => cell.ShowHelp(isShow: false, isShowPut: false));
}
