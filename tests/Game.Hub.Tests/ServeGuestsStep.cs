using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Works in the shop whose guests a task counts, or else where most of them are.</summary>
public sealed class ServeGuestsStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_Receive_Customer_Zodizi
        or TaskType.Count_Reset_Receive_Customer_Cold or TaskType.Count_Reset_GatherTipOnDesk
        or TaskType.Count_Reset_GatherCoin_FromCustomer or TaskType.Count_Reset_Waiter_SpeedUp;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        Shopkeeping.GoTo(player, KindOf(task) == TaskType.Count_Reset_Receive_Customer_Cold ? ShopType.Cold : ShopType.Zodizi);
        Shopkeeping.Work(player);
    }
}
