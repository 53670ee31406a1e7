using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>Unlocks the features of the shop's level and announces them.</summary>
public sealed class ShopUnlockCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var unlocked = KVX.Rule.ShopUnlock.CheckUnlock((bool)notification.Body!);
        if (unlocked.Count == 0)
            return;

        KVX.Rule.Unseen.Add(unlocked.Where(unlock => unlock.show && unlock.bigType != GoodsBigType.None)
            .Select(unlock => new BigRewardOutput { type = unlock.bigType, id = unlock.id, num = unlock.count }));
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.ShopUnlock, unlocked);
    }
}
