using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Buys the first piece on offer for the place that the task leads to, and earns more when it is too dear.</summary>
public sealed class FurnishStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task)
        is TaskType.History_Reset_PutFurniturePlace_DeskAndChair or TaskType.History_Reset_PutFurniturePlace_WithoutDeskAndChair;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        int place = KVX.Rule.Task.GetTaskRedirectPlace(task.redirectInfo.placeType)[0];
        var spot = Davo3VScene.MainView.sceneViewHolder.shopTrans!.Need("position/FurnitruePlace").Children
            .Single(marker => marker.Name.StartsWith($"{place}_", StringComparison.Ordinal));
        player.Tap(spot.Need("FurniturePlaceItem/icon"));
        // Some places are furnished from the start.
        string row = ProxyCollection.bagProxy.data!.ownedFurniture.GetData($"{place}1") is { isUsed: true } ? "item1" : "item0";
        player.Tap(row);
        if (!player.TryTap(row + "/buyBtn", 1)) player.Tap("Frame_Putting/Content/btn_ok");
        bool isTooDear = player.Words.Contains("不足", StringComparison.Ordinal);
        player.Settle();
        player.TryTap("btn_cancel");
        player.TryTap("btn_back");
        if (isTooDear) Shopkeeping.Work(player);
    }
}
