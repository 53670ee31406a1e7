/*
 * Work picks a dish that suits the task, opens its upgrade view and feeds it; if not even one
 * feeding succeeds, it fetches materials instead and leaves the feeding to another call.
 * OpenUpgrade and Feed are public because ImproveDishesHabit drives them too, and Feed expects the
 * view that OpenUpgrade leaves on the screen. Both turn down offers first, and read what is shown
 * from the view's data rather than from the screen.
 */
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Feeds materials to a dish, and fetches more from the staff's chests and the fish stall when there are none.</summary>
public sealed class ImproveDishesStep : TaskStep
{
    private static FoodUpgradeViewData Shown => Facade.GetInstance().InstanceProxy<FoodUpgradeViewDataProxy>().data;

    public override bool Does(TaskOutput task) =>
        KindOf(task) is TaskType.Count_Food_AddExp or TaskType.Count_LevelUp_Zodizi or TaskType.Owned_Food_Level;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        bool asksForLevel = KindOf(task) == TaskType.Owned_Food_Level;
        // Only the task that asks for a level names its own goal; for the others the shop's level
        // is the limit.
        int goal = asksForLevel ? int.Parse(ProxyCollection.taskSourceProxy.GetShopTask(task.id)!.param2) : ShopUnlock.Level;
        // One key serves both choices. Of dishes at 2 and 5, a task for level 6 takes 5, the
        // nearest to its goal; the others take 2, since -2 is greater than -5.
        var dish = ProxyCollection.bagProxy.data.ownedFoodMenu.datas
            .Where(dish => dish.isDeveloped && dish.level < goal && (KindOf(task) != TaskType.Count_LevelUp_Zodizi || IsOfCoffeeShop(dish)))
            .MaxBy(dish => asksForLevel ? dish.level : -dish.level) ?? throw player.Stuck("no dish can be improved");
        OpenUpgrade(player, dish.id);
        bool hasFed = false;
        // One feeding is enough for the tasks that count feedings or level-ups, while a wanted
        // level is fed for until it is reached or materials run out.
        while (dish.level < goal && (asksForLevel || !hasFed) && Feed(player))
        {
            hasFed = true;
        }

        if (!hasFed)
            FetchMaterials(player);
    }

    private static bool IsOfCoffeeShop(FoodOwnedInfo dish) => dish.shopType == ShopType.Zodizi;

    public static void OpenUpgrade(JourneyPlayer player, string id)
    {
        var shop = ProxyCollection.foodSourceProxy.GetData(id)!.shopType;
        player.Tap("btn_Food", 1);
        player.Tap($"shopToggleGroup/{shop}");
        // The row is the dish's index in the same filtered list as the chosen shop tab, so the tab
        // must be tapped before scrolling.
        player.Tap(player.ScrollTo("gridView", Design.FilterFoodList(shop).FindIndex(dish => dish.id == id)), 1);
        player.Tap("UpgradeButton", 1);

        // The view may show another dish than the one tapped. It is leafed to the left until the
        // dish appears or the arrow is gone, then to the right; if the dish is already shown,
        // neither arrow is tapped.
        foreach (string arrow in (string[])["LeftButton", "RightButton"])
        {
            // Offers are closed before each look at the id, and a hundred taps a side keep a
            // missing dish from looping forever.
            for (int taps = 0; taps < 100 && CloseOffers(player).id != id && player.TryTap(arrow); taps++)
            { }
        }
    }

    /// <summary>Gives the shown dish as many materials as fit at once; false when none do.</summary>
    public static bool Feed(JourneyPlayer player)
    {
        CloseOffers(player);
        player.Tap("autoButton");

        // What is rare may be used, too.
        if (player.Dialogs.Contains("PopuMessageUIForm"))
            player.TryTap("btn_right");

        // The automatic choice has run by now, so an empty list means that nothing in the bag
        // fits, and makeButton is left alone.
        if (Shown.selectMaterialsList.Count == 0)
            return false;

        player.Tap("makeButton", 1);
        return true;
    }

    private static FoodUpgradeViewData CloseOffers(JourneyPlayer player)
    {
        player.TurnDownOffer();
        return Shown;
    }

    private static void FetchMaterials(JourneyPlayer player)
    {
        player.ComeBackAfter(TimeSpan.FromHours(5));
        // Three rounds of opening chests and buying one lot of food material. Nothing is fed here.
        for (int round = 0; round < 3; round++)
        {
            player.OpenFromSideBox("btn_waiter");
            while (player.TryTap("chest/animation", 2))
                player.Uncover();

            player.Settle();
            player.OpenFromSideBox("btn_goodsShop");
            BuyGoodsStep.Buy(player, offer => offer.goodsType == GoodsBigType.FoodMaterial);
            player.Settle();
        }
    }
}
