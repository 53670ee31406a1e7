using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Trains the barista at work. Missing materials come from the fish stall of this or a later day.</summary>
public sealed class TrainStaffStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_LevelUp_DeplyWaiter or TaskType.Owned_ShopWaiter_Level;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        if (!player.Dialogs.Contains(Davo3VScene.Define.UI.WaiterDetailDialog))
        {
            player.TryTap("shopToggleGroup/Zodizi");
            player.Tap(player.Seen("designGridView")!.Get<Engine.RowsView>()!.RowAt(0)!.Object);
        }

        player.Tap("UpgradeButton");
        var clerk = Facade.GetInstance().InstanceProxy<Davo3VScene.WaiterViewDataProxy>().data;
        if (CheckDot.IsWaiterCanUpgrade(clerk.id))
        {
            player.Tap("btn_upstar", 2);
            return;
        }

        int missing = clerk.materialsList.FindIndex(material => material.ownedCount < material.needCount);
        if (missing < 0)
            throw player.Stuck("the barista has reached the shop's level");

        player.Settle();
        player.OpenFromSideBox("btn_goodsShop");
        bool hasBought = BuyGoodsStep.Buy(player, goods =>
            goods.goodsType == GoodsBigType.UpgradeMaterial && goods.goodsId == clerk.materialsList[missing].id);
        player.Settle();
        player.CloseSideBox();
        if (!hasBought)
            player.ComeBackAfter(TimeSpan.FromDays(1));
    }
}
