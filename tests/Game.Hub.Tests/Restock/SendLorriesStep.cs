using Dialog3D;
using Gloabal;
using PurchaseScene;

namespace Game.Tests.Hub;

/// <summary>Unloads what has arrived and sends a lorry; opens the first route, buys a ticket or waits where it must.</summary>
public sealed class SendLorriesStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.History_Reset_Consume_ShoppingCard;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        var first = PurchaseInfo.Of(0);
        bool isClosed = first.unLockState == UnLockState.Lock;
        if (isClosed)
        {
            Shopkeeping.EarnUntil(player, () => ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) >= first.unLockPrice, "the first route");
        }

        player.GoToTask();
        if (GuideCommand.GetCurrentGuide() != GuideType.None)
            return;

        if (isClosed)
        {
            player.Tap("route0/LockItem/StarLock");
            player.Tap("btn_right", 2);
        }

        if (!Send(player) && !OpenAnotherRoute(player))
            player.ComeBackAfter(TimeSpan.FromHours(2));
    }

    /// <summary>Unloads what has arrived and sends a lorry, in the yard's depot. False when all are on their way.</summary>
    public static bool Send(JourneyPlayer player)
    {
        while (player.TryTap("FinishState/FinishButton", 2))
            player.Tap("OKButton");
        if (PurchaseDataArchiveProxy.Instance.GetEmpty() < 0)
            return false;

        if (player.Seen("noTickets/Text") != null)
            BuyTicket(player);

        player.Tap("ticket0");
        player.Tap("StartButton");
        return true;
    }

    /// <summary>So that more lorries can be on their way at once. Only for small change.</summary>
    private static bool OpenAnotherRoute(JourneyPlayer player)
    {
        const int Caution = 5;
        int next = Enumerable.Range(0, PurchaseScene.Rule.Routes.Count).Append(-1)
            .First(route => route < 0 || PurchaseInfo.Of(route).unLockState == UnLockState.Lock);
        if (next < 0 || PurchaseInfo.Of(next) is var route && route.unLockLevel > KVX.Rule.ShopUnlock.Level)
            return false;
        if (ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) < (long)route.unLockPrice * Caution)
            return false;

        return player.TryTap($"route{next}/LockItem/StarLock") && player.TryTap("btn_right", 2);
    }

    private static void BuyTicket(JourneyPlayer player)
    {
        player.Tap("BuyTicketButton");
        player.Tap("ticket0");
        player.Tap("BuyButton1", 2);
        player.Tap("CloseButton");
    }
}
