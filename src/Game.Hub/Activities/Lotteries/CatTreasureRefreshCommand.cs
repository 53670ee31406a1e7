using QVFW;
using static KVX.Rule.CatTreasureRule;

namespace Davo3VScene;

/// <summary>Lays out a new board of prizes, and asks the dialog to read it.</summary>
public sealed class CatTreasureRefreshCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        RefreshCatTreasureData(isMust: true);
        SendNotification(Define.Notify.CatTreasure_Refresh, null, "TypeUI");
    }
}
