using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>Unlocks the features of the shop's level and announces them.</summary>
public sealed class ShopUnlockCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var unlocked = KVX.Rule.ShopUnlock.CheckUnlock((bool)notification.Body!);
        if (unlocked.Count > 0)
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.ShopUnlock, unlocked);
    }
}
