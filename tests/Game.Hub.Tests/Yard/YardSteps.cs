using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>What the journey's player does in the yard.</summary>
public static class YardWork
{
    public static void Open(JourneyPlayer player, string thing)
    {
        var target = player.World.Find("ground/" + thing)!;
        player.LookAt(target);
        player.Tap(target, 1);

        // A cat in the way takes the tap: it opens its own page, or gives its hearts and opens nothing.
        for (int tries = 0; tries < 20 && player.Dialogs is [] or [Davo3VScene.Define.UI.CatDetailDialog]; tries++)
        {
            player.Settle();
            player.Wait(10);
            player.LookAt(target);
            player.Tap(target, 1);
        }
    }

    /// <summary>False while the store is in its pause.</summary>
    public static bool Harvest(JourneyPlayer player, bool pond)
    {
        Open(player, pond ? "Fishing/fishTouch" : "Plant/Box/cropTouch");
        bool isReady = player.Dialogs.Contains(Davo3VScene.Define.UI.GetFishAndPlantUIForm);
        player.Tap(isReady ? "FinishButton" : "CloseButton", isReady ? 3 : 0.7);
        player.Settle();
        return isReady;
    }

    public static void WaitAnHour(JourneyPlayer player) => player.ComeBackAfter(TimeSpan.FromMinutes(61));

    /// <summary>Buys from the fish stall, which is open; without an offer or the money for it, works and comes back the next day.</summary>
    public static void Buy(JourneyPlayer player, GoodsBigType goods)
    {
        if (BuyGoodsStep.Buy(player, offer => offer.goodsType == goods))
            return;

        player.Settle();
        player.ComeBackAfter(TimeSpan.FromDays(1));
        Shopkeeping.Work(player);
    }

    /// <summary>Follows the task into the yard. False when a guide took over, which may have done the work.</summary>
    public static bool Arrive(JourneyPlayer player)
    {
        player.GoToTask();
        return GuideCommand.GetCurrentGuide() == GuideType.None;
    }
}

public sealed class FillBasinStep : TaskStep
{
    public override bool Does(TaskOutput task) =>
        KindOf(task) is TaskType.Count_Reset_Add_CatFood or TaskType.Count_FeedCat or TaskType.Count_Full_CatFood;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (!YardWork.Arrive(player))
            return;

        int before = ProxyCollection.feedProxy.data.foodNum;
        YardWork.Open(player, "cat_food/food");

        if (player.TryTap("goButton", 1))
        {
            YardWork.Buy(player, GoodsBigType.CatFood);
            return;
        }

        player.Tap("quickButton");
        player.Tap("okButton");
        if (ProxyCollection.feedProxy.data.foodNum <= before)
            YardWork.WaitAnHour(player);
    }
}

public sealed class HarvestStep : TaskStep
{
    public override bool Does(TaskOutput task) =>
        KindOf(task) is TaskType.Count_Harvest_Fishing or TaskType.Count_Harvest_Fruit or TaskType.History_Harvest;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (!YardWork.Arrive(player))
            return;

        // Where the flower box is left and rests, its clock covers the way to the pond.
        player.Settle();
        bool hasFish = KindOf(task) != TaskType.Count_Harvest_Fruit && YardWork.Harvest(player, pond: true);
        bool hasFruit = KindOf(task) != TaskType.Count_Harvest_Fishing && YardWork.Harvest(player, pond: false);
        if (!hasFish && !hasFruit)
            YardWork.WaitAnHour(player);
    }
}

public sealed class CookSnacksStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Make_Snacks or TaskType.Count_Cook;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (YardWork.Arrive(player))
            Cook(player);
    }

    /// <summary>Cooks what the materials allow, or harvests more.</summary>
    public static void Cook(JourneyPlayer player)
    {
        if (!TryCook(player) && !(YardWork.Harvest(player, pond: true) | YardWork.Harvest(player, pond: false)))
            YardWork.WaitAnHour(player);
    }

    /// <summary>False when the materials are enough for nothing.</summary>
    public static bool TryCook(JourneyPlayer player)
    {
        YardWork.Open(player, "Pan/pan");
        var pan = ProxyCollection.GetFacade().InstanceProxy<CookingViewDataProxy>().data;
        int card = pan.snacksList.FindIndex(snack => snack.lockLevel <= pan.level && SnackRecipe.Parse(snack.cookRule).Portions > 0);
        if (card >= 0 && player.TryTap($"item{card}/touchArea"))
        {
            player.Tap("btn_max");
            player.Tap("btn_ok", 2);
            return true;
        }

        player.Tap("btn_back");
        return false;
    }
}

public sealed class UpgradeBuildingStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Owned_Pan or TaskType.Owned_FishPool or TaskType.Owned_FlowerBox;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        var building = YardBuilding.Of(KindOf(task) - TaskType.Owned_Pan + 1);
        if (ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) < building.RowOf(building.Level)!.money)
        {
            Shopkeeping.Work(player);
            return;
        }

        player.GoToTask();
        player.Tap("btn_upgrade");
    }
}

public sealed class PlaceToyStep : TaskStep
{
    private static readonly Vector2 sky = new(690, 1780);

    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Put_Toy or TaskType.Owned_Toy_Used;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (!YardWork.Arrive(player))
            return;

        if (ProxyCollection.bagProxy.FilterUnusedToys() is not [var toy, ..])
        {
            player.OpenFromSideBox("btn_goodsShop");
            YardWork.Buy(player, GoodsBigType.CatToy);
            player.Settle();
            player.CloseSideBox();
            return;
        }

        player.Tap("btn_toy");

        // A new toy stands where the camera looks. If that place is taken, the player pulls it nearer, and then looks elsewhere:
        // along the yard, and closely on the way back.
        for (int tries = 0; tries < 40; tries++)
        {
            player.Tap("toy" + toy);
            if (IsTaken(player))
                PullNearer(player);

            if (!IsTaken(player))
            {
                player.Tap("Set_Content/btn_ok");
                return;
            }

            player.Tap("Indicator/cancelButton");
            player.Drag(sky, sky - new Vector2(tries < 12 ? 300 : -130, 0));
            player.Wait(1);
        }

        throw player.Stuck("found no room for a toy");
    }

    private static bool IsTaken(JourneyPlayer player) => player.World.FindAll<GroundToy>().Any(placed => placed.isCollision);

    private static void PullNearer(JourneyPlayer player)
    {
        var foot = player.World.Find("Frame_Toy/Indicator")!.Position;
        player.Drag(OnScreen(foot), OnScreen(foot + new Vector3(0, 0, -6)));
        player.Wait(0.5);

        static Vector2 OnScreen(Vector3 point) => MainView.sceneViewHolder.camera3D!.WorldToScreen(point).AsVector2();
    }
}
