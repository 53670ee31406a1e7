using System.Collections;
using Engine;
using GameScene;
using QVFW;

// Hints for a player who hesitates. The search runs in the background, on a copy of the board.
#pragma warning disable CS8981 // Templates name it so.
public sealed partial class cat
{
    // A cat shows what it has found to a player who is stuck, not to one who thinks. Who sees the move after two seconds never looks
    // for it, and the level plays itself. So the cat waits a second for each day that they have played.
    private const int LeastPatience = 12, MostPatience = 25;

    private InfOfHelp? search;

    private static HexGrid Board => HexGrid.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;

    private static GameCanvasController Hud => GameCanvasController.Instance;

    private bool IsPlayerBusy => World.Input.IsPressed || Hud.dialogTool.GetCount() > 0 || Hud.Idea is { IsRead: true };

    /// <summary>Searches for a good move and marks it on the board, or stops all running searches.</summary>
    public void Help(bool show)
    {
        search?.isAbort = true;
        search = null;
        if (!show)
            return;

        var cells = Board.CopyCells();
        var missing = MakeZodiziController.Instance.Missing;
        var started = search = new InfOfHelp
        {
            order = missing,
            cells = cells,
            addMaterialIndexs = HexGridCommonMethod.FreePlaces(cells),
            wantedLater = Visitors.WantedLater,
            isToWait = GameController.Instance.IsIdeaToWait && Board.Hints.CanWait(missing, Visitors.GetGameVisitorStep()),
        };
        Loom.RunAsync(() => ShowHelpThread(started));
        Run(ShowWhenStuck(started));
    }

    private static void ShowHelpThread(InfOfHelp obj)
    {
        if (obj.isAbort)
            return;

        Log.Info("ShowHelpThread - RunAsync");
        var kList = HexGridCommonMethod.GetStepsOutOfTrouble(obj.cells, obj.addMaterialIndexs, obj.order, obj.wantedLater, obj.isToWait);
        if (obj.isAbort)
            return;

        Loom.QueueOnMainThread(() =>
        {
            Log.Info("ShowHelpThread - QueueOnMainThread");
            obj.found = kList;
        });
    }

    /// <summary>Marks the move that was found once the player has neither touched nor read anything for long enough.</summary>
    private IEnumerator ShowWhenStuck(InfOfHelp obj)
    {
        int patience = Math.Clamp(GameController.Instance.GetDayProgress(), LeastPatience, MostPatience);
        for (float rest = 0; rest < patience || obj.found == null; rest = IsPlayerBusy ? 0 : rest + World.Time.Delta)
        {
            yield return null;
            if (obj.isAbort)
                yield break;
        }

        Board.SetAllCellsShowHelp(Board.Hints.BestOf(obj.found));
    }

    /// <summary>A running search for a hint.</summary>
    private sealed class InfOfHelp
    {
        public volatile bool isAbort;

        /// <summary>The places of each move, the best first, once the search is done.</summary>
        public List<List<int>>? found;

        public OrderNeeds? order { get; init; }

        public required List<HexCell> cells { get; init; }

        public required List<int> addMaterialIndexs { get; init; }

        public required List<(int Kind, int Level)> wantedLater { get; init; }

        /// <summary>Whether the idea of the day asks to wait, and there is time for that.</summary>
        public bool isToWait { get; init; }
    }
}
