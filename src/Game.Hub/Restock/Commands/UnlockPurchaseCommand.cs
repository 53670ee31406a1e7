/*
 * Opens a locked route in two passes of the same command. The cost type shows a popup with the
 * price, and its right button sends the command again with the slot type, which takes the gold and
 * then writes the route as unlocked. Each pass looks the route up anew and stops unless it is
 * still locked.
 */
using Gloabal;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>Asks whether to open the route in the body, or opens it for gold.</summary>
public sealed class UnlockPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (body is not int index || View?.GetPurchaseTimeInfo(index) is not { unLockState: UnLockState.Lock } route)
            return;

        if (type == COMMAND_UnLockPurchaseCost)
        {
            PopuInitDataCommand.Show(new PopuMessageViewData
            {
                showMode = PopupMsgMode.LeftRightButton,
                msg = "即将花费" + route.unLockPrice + "金币开启新的进货路线",
                leftTxt = "取消",
                rightTxt = "确定",
                Spends = MoneyType.Gold,
                enableLeftClose = true,
                enableRightClose = true,
                rightNotify = () => SendCommand(COMMAND_UnlockPurchase, index, COMMAND_UnLockPurchaseSlot),
            });
        }
        else if (type == COMMAND_UnLockPurchaseSlot && Pay(MoneyType.Gold, route.unLockPrice))
        {
            // Reached only once Pay has returned true. The type is tested before Pay in the
            // condition, so no other type can charge the player.
            Archive.UpdatePurchaseTimeInfo(index,
                new PurchaseTimeInfo { starTimeStamp = -1, purchaseState = PurchaseState.Wait, unLockState = UnLockState.UnLock });
            ShowRoute(index);
            ShowTip("新的进货路线已开启");
        }
    }
}
