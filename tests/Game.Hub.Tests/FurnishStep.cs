/*
 * Work finds the first piece at the task's place that isn't in use, earns its price if the player
 * doesn't own it, and then goes to the place and puts it there by taps. The piece's row in the
 * rules' list is also its number on the screen, so the same index serves for the data, the tap and
 * the purchase.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Earns enough for the first piece that isn't at the task's place yet, and puts it there.</summary>
public sealed class FurnishStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task)
        is TaskType.History_Reset_PutFurniturePlace_DeskAndChair or TaskType.History_Reset_PutFurniturePlace_WithoutDeskAndChair;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        var owned = ProxyCollection.bagProxy.data.ownedFurniture;
        int place = KVX.Rule.Task.GetTaskRedirectPlace(task.redirectInfo.placeType)[0];

        var pieces = Yard.GetFurnitures(ProxyCollection.furniturePlaceProxy.ShopOf(place)!.Value, place);
        // A piece counts as missing if it isn't owned, or is owned but not in use. There must be
        // one, since the row is used as an index right away.
        int row = pieces.FindIndex(piece => owned.GetData(piece.id) is not { isUsed: true });
        // An owned piece costs nothing more, so earning is skipped.
        if (owned.GetData(pieces[row].id) == null)
        {
            var price = new MoneyCostOutput();
            price.Parse(ProxyCollection.furnitureSourceProxy.GetData(pieces[row].id)!.price);
            Shopkeeping.EarnUntil(player, () => ProxyCollection.bagProxy.GetMoney(price.type) >= price.num, pieces[row].name);
        }

        // A guide that began with the last coin has done it already.
        if (KVX.Rule.Task.GetFirstMainTask().state != TaskState.None)
            return;

        player.GoToTask();
        // The underscore belongs to the search: place 1 must not match a marker that begins with
        // \"12_\". Exactly one marker may fit.
        var spot = Davo3VScene.MainView.sceneViewHolder.shopTrans!.Need("position/FurnitruePlace").Children
            .Single(marker => marker.Name.StartsWith($"{place}_", StringComparison.Ordinal));
        player.Tap(spot.Need("FurniturePlaceItem/icon"));
        player.Tap($"item{row}", 1.3);
        // When no purchase takes place, the piece is only being tried out, and btn_ok puts it
        // there for good.
        if (!player.BuyFurniture(row))
            player.Tap("Frame_Putting/Content/btn_ok");

        player.Settle();
        player.TryTap("btn_back");
    }
}
