using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Trains the barista at work. Missing materials come from mastered levels, else from the fish stall.</summary>
public sealed class TrainStaffStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_LevelUp_DeplyWaiter or TaskType.Owned_ShopWaiter_Level;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        player.Tap(player.Seen("designGridView")!.Get<Engine.RowsView>()!.RowAt(0)!.Object);
        player.Tap("UpgradeButton");
        var clerk = Facade.GetInstance().InstanceProxy<Davo3VScene.WaiterViewDataProxy>().data!;
        if (CheckDot.IsWaiterCanUpgrade(clerk.id))
        {
            player.Tap("btn_upstar", 2);
            return;
        }
        int missing = clerk.materialsList.FindIndex(material => material.ownedCount < material.needCount);
        if (missing < 0) throw player.Stuck("the barista has reached the shop's level");
        if (SweepLevel(player, missing)) return;
        player.Settle();
        player.OpenFromSideBox("btn_goodsShop");
        bool hasBought = BuyGoodsStep.Buy(player, goods =>
            goods.goodsType == GoodsBigType.UpgradeMaterial && goods.goodsId == clerk.materialsList[missing].id);
        player.Settle();
        player.Tap("btn_arrow", 1);
        if (!hasBought) player.ComeBackAfter(TimeSpan.FromDays(1));
    }

    private static bool SweepLevel(JourneyPlayer player, int material)
    {
        player.Tap(player.Seen("materialsGridView")!.Get<Engine.RowsView>()!.RowAt(material)!.Object);
        var source = Facade.GetInstance().InstanceProxy<Davo3VScene.UpgradeMaterialDetailViewDataProxy>().data!;
        if (source.levelList.FindIndex(level => level.hasCount) is not (>= 0 and var row)) return false;
        int owned = source.count;
        player.Tap(player.ScrollTo("ScrollView_TopToBottom", row).Need("touchArea"), 1);
        _ = player.TryTap("QuickGameButton1", 3) || player.TryTap("QuickGameButton2", 3);
        return source.count > owned;
    }
}
