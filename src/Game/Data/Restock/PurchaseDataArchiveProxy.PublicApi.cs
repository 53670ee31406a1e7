using Gloabal;
using KVX.Rule;
using QVFW;

namespace PurchaseScene;

public partial class PurchaseDataArchiveProxy
{
    [PublicAPI]
    public void SaveArchive(PurchaseDataArchive archive)
    {
        data = archive;
        Save();
    }

    /// <summary>The tickets of the routes that need the player; an idle route has the empty one.</summary>
    [PublicAPI]
    public List<string> GetNewSlotWait() => [.. Routes.Where(NeedsPlayer).Select(route => route.cardId)];

    [PublicAPI]
    public bool HasSlotWait4Unlocked() => Routes.Zip(Facade.InstanceProxy<PurchaseSourceDataProxy>().PurchaseSource_Data!.datas)
        .Any(route => route.First.unLockState == UnLockState.Lock && ShopUnlock.Level >= Cell.Number(route.Second.unlockLevel));
}
