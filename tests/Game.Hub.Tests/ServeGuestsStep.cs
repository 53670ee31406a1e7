using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class ServeGuestsStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_Receive_Customer_Zodizi
        or TaskType.Count_Reset_GatherTipOnDesk or TaskType.Count_Reset_GatherCoin_FromCustomer or TaskType.Count_Reset_Waiter_SpeedUp;

    public override void Work(JourneyPlayer player, TaskOutput task) => Shopkeeping.Work(player);
}
