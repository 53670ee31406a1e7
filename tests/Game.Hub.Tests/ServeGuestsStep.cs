using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Works in the shop whose guests a task counts.</summary>
public sealed class ServeGuestsStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_Receive_Customer_Zodizi
        or TaskType.Count_Reset_Receive_Customer_Cold or TaskType.Count_Reset_GatherTipOnDesk
        or TaskType.Count_Reset_GatherCoin_FromCustomer or TaskType.Count_Reset_Waiter_SpeedUp;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (KindOf(task) == TaskType.Count_Reset_Receive_Customer_Zodizi) GoTo(player, ShopType.Zodizi, "outdoor_zodizi");
        if (KindOf(task) == TaskType.Count_Reset_Receive_Customer_Cold) GoTo(player, ShopType.Cold, "outdoor_ice");
        Shopkeeping.Work(player);
    }

    private static void GoTo(JourneyPlayer player, ShopType shop, string house)
    {
        if (ProxyCollection.yardProxy.data!.shopType == shop) return;
        player.Tap("score/Switch/Button", 1);
        player.Tap($"{shop}", 1);
        player.Tap(player.World.Find("ShopOutdoor/" + house)!, 2);
    }
}
