/*
 * Checks how hearts raise the level of regular guests and what their list and detail dialog show
 * meanwhile. The tests set the hearts in the bag, open the dialog through the hub and tap its
 * button, then compare the guest's record with the words on screen. Several of them change the bag
 * while the dialog is open, because it has to follow changes that it did not cause. First, Hearts
 * and Bag read the current stage's data anew on each use, so a HubStage must exist first.
 */
using Davo3VScene;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class CustomerTests
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static CustomerOwnedInfo First => Bag.data.ownedCustomer.datas[0];

    private static long Hearts => Bag.GetMoney(MoneyType.Heart);

    [Fact]
    public void Hearts_buy_what_is_missing_for_a_level_up_to_that_of_the_shop_and_the_list_follows()
    {
        using var hub = new HubStage(shopLevel: 3);
        // Adding the difference sets the hearts to exactly 1000, whatever the stage starts with.
        // The other tests use the same step.
        Bag.UpdateMoney(MoneyType.Heart, 1000 - Hearts);
        hub.Tap("btn_arrow", 1);
        hub.Tap("btn_customer", 1);
        Assert.DoesNotContain("冷饮店", hub.Words);
        var row = hub.Find("ScrollView_TopToBottom").Get<GridView>()!.RowAt(0)!.Object;
        Assert.Equal("还差90", row.Need<Text>("Role/price/Text").Text);
        hub.TapAt(row);
        // The level costs 90 hearts, of which the meal now covers 40, so 50 are paid and 950
        // remain. The next level costs the full 100 and leaves 850.
        First.likable = 40; // a meal behind the dialog
        hub.TapSeen("UpgradeButton", 1);
        Assert.Equal(2, First.level);
        Assert.Equal(950, Hearts);
        hub.TapSeen("UpgradeButton", 1);
        Assert.Equal(3, First.level);
        Assert.Equal(850, Hearts);
        Assert.Equal($"{First.tip}", hub.Read("output_tip"));
        Assert.Equal("3", row.Need<Text>("Role/num").Text);
        Assert.False(row.Need("Role/price").Active);
        Assert.DoesNotContain("来吃一顿", hub.Words);
        // The guest has reached the shop's level 3, so this tap must be refused without taking
        // hearts.
        hub.TapSeen("UpgradeButton", 1);
        Assert.Contains("不能超过咖啡厅等级", hub.Words);
        Assert.Equal(3, First.level);
        Assert.Equal(850, Hearts);

        Facade.GetInstance().SendDisposableCommand<CustomerInitCommand>();
        var regulars = Facade.GetInstance().InstanceProxy<CustomerListViewDataProxy>().data.customerList;
        Assert.Equal(Bag.data.ownedCustomer.datas.Count, regulars.Count);
        Assert.Equal(3, regulars[0].level);
    }

    [Fact]
    public void Too_few_hearts_lead_to_the_shortage_dialog()
    {
        using var hub = new HubStage(shopLevel: 6);
        // One heart less than the 90 that the first level up costs.
        Bag.UpdateMoney(MoneyType.Heart, 89 - Hearts);
        hub.Open(Define.UI.CustomerDetailDialog, First.id);
        hub.TapSeen("UpgradeButton");
        Assert.Contains("MoneyNotEnoughUIForm", hub.Dialogs);
        Assert.Equal(1, First.level);
        Assert.Equal(89, Hearts);
    }

    [Fact]
    public void A_level_reached_behind_the_dialog_is_shown_and_the_next_is_not_bought_unseen()
    {
        using var hub = new HubStage(shopLevel: 6);
        Bag.UpdateMoney(MoneyType.Heart, 1000 - Hearts);
        hub.Open(Define.UI.CustomerDetailDialog, First.id);
        Bag.UpgradeCustomer(First.id);
        hub.TapSeen("UpgradeButton", 1);
        Assert.Equal(2, First.level);
        // The tap meets an outdated dialog, so it brings the display up to date and buys nothing.
        // A purchase would have lowered the 1000 hearts.
        Assert.Equal(1000, Hearts);
        Assert.Equal($"{First.tip}", hub.Read("output_tip"));
    }

    [Fact]
    public void A_meal_behind_the_dialog_makes_the_next_level_cheaper()
    {
        using var hub = new HubStage(shopLevel: 6);
        hub.Open(Define.UI.CustomerDetailDialog, First.id);
        long price = long.Parse(hub.Seen("Price/heart").Get<Text>()!.Text);
        Bag.CustomerEatAddLikable(First.id);
        // The guest starts without any liking, so all that the meal adds comes off the price that
        // was read before.
        Assert.Equal(price - First.likable, long.Parse(hub.Seen("Price/heart").Get<Text>()!.Text));
    }

    [Fact]
    public void A_guests_card_and_story_call_the_favourite_cat_as_the_player_does()
    {
        using var hub = new HubStage(shopLevel: 30);
        Bag.BuyCat("12");
        Bag.BuyCustomer("20");
        Rename("小白");
        hub.Open(Define.UI.CustomerDetailDialog, "20");
        Assert.Contains("小白", hub.Words);
        // The dialog is open during this second renaming, so its text must change without being
        // opened again.
        Rename("团子");
        Assert.Contains("团子", hub.Words);
        hub.TapSeen("IntroduceButton");
        Assert.Contains("只有团子知道", hub.Words);

        static void Rename(string name) => Facade.GetInstance().SendDisposableCommand<Dialog3D.ChangeNameCommand>(
            new Dialog3D.ChangeNameInput(Dialog3D.ChangeNameType.Cat, "12", name));
    }

    [Fact]
    public void A_passer_by_keeps_name_and_story()
    {
        using var hub = new HubStage(shopLevel: 1);
        hub.Open(Define.UI.CustomerDetailDialog, "40");
        Assert.Contains("????", hub.Words);
        Assert.DoesNotContain(ProxyCollection.customerSourceProxy.GetData("40")!.name, hub.Words);
        Assert.False(hub.Find("UpgradeButton").Active || hub.Find("IntroduceButton").Active);
    }
}
