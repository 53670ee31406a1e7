using GameScene;
using QVFW;

// Hints for a player who hesitates. The search runs in the background, on a copy of the board.
#pragma warning disable CS8981 // Templates name it so.
public sealed partial class cat
{
    private InfOfHelp? search;

    private static HexGrid Board => HexGrid.Instance;

    /// <summary>Searches for a good move and marks it on the board, or stops all running searches.</summary>
    public void Help(bool show)
    {
        search?.isAbort = true;
        search = null;
        if (!show)
            return;

        VisitorsController.Instance.GetGameVisitorFood(out int level);
        var cells = Board.CopyCells();
        var started = search = new InfOfHelp
        {
            needLevel = level,
            order = MakeZodiziController.Instance.Missing,
            cells = cells,
            addMaterialIndexs = HexGridCommonMethod.FreePlaces(cells),
        };
        Loom.RunAsync(() => ShowHelpThread(started));
    }

    private static void ShowHelpThread(InfOfHelp obj)
    {
        if (obj.isAbort)
            return;

        Log.Info("ShowHelpThread - RunAsync");
        var kList = HexGridCommonMethod.GetNextStep(obj.cells, obj.needLevel, obj.addMaterialIndexs, obj.order);
        if (obj.isAbort)
            return;

        Loom.QueueOnMainThread(() =>
        {
            Log.Info("ShowHelpThread - QueueOnMainThread");
            if (!obj.isAbort)
                Board.SetAllCellsShowHelp(kList);
        });
    }

    /// <summary>A running search for a hint.</summary>
    private sealed class InfOfHelp
    {
        public volatile bool isAbort;

        /// <summary>The level that the visitor at the board wants.</summary>
        public int needLevel { get; init; }

        public OrderNeeds? order { get; init; }

        public required List<HexCell> cells { get; init; }

        public required List<int> addMaterialIndexs { get; init; }
    }
}
