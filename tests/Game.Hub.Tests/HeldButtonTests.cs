/*
 * Checks what happens while a button stays pressed: purchases repeat until the means run out or
 * something new has to be shown. Each test sets exact amounts in the bag, opens a dialog, calls
 * Hold and compares levels, counts and open dialogs afterwards. Hold is built from Press and
 * Release, which send input at the button's place on screen, and OpenWheel prepares the draws for
 * the tests of the wheel.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using RMBShopType = Dialog3D.RMBShopType;

namespace Game.Tests.Hub;

/// <summary>One tap buys one level. Who holds the button goes on.</summary>
public sealed class HeldButtonTests
{
    /// <summary>
    /// Barista and Coffee can share an id because one is looked up among the waiters and the other
    /// in the food menu.
    /// </summary>
    private const string Barista = "1", Jug = "2001", Coffee = "1", Notes = "2000";

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>Neither diamonds nor a new cat are drawn on the way, and nothing that was drawn goes unseen.</summary>
    [Theory]
    [InlineData("999", 17, 15)]
    [InlineData("7,999", 100, 10)]
    public void Tickets_are_drawn_as_long_as_the_button_is_held(string newcomers, int tickets, int draws)
    {
        using var hub = new HubStage();
        var machine = OpenWheel(hub, newcomers, tickets);
        // Enough diamonds to be spent by mistake once the tickets run out, which the check after
        // the hold would reveal.
        PlayerProgress.SetMoney(MoneyType.Diamond, 1000);

        Hold(hub, "fiveRandomButton", 5);

        // Draws come in fives: 17 tickets give 15 draws and leave 2. With a new cat at draw 7, the
        // second five is finished and the hold ends at 10, whatever tickets remain.
        Assert.Equal(draws, machine.openCount);
        Assert.True(Bag.GetMoney(MoneyType.Diamond) >= 1000);
        // A new cat lies over the prizes, so it is closed first.
        if (hub.Dialogs.Contains("NewCatDialog"))
            hub.PressBack();

        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
    }

    /// <summary>As after five draws by a tap, only that the player may have spent all tickets by now.</summary>
    [Fact]
    public void Plain_prizes_of_a_held_button_are_followed_by_no_offer()
    {
        const string Gift = "3";
        using var hub = new HubStage(before: () =>
        {
            // The D format writes the number of the enum value, not its name.
            string place = $"{GiftTipPlace.ClickButton_LuckWheel:D}";
            ProxyCollection.giftTipSourceProxy.data.datas =
                [new GiftTipSourceData { id = Gift, type = RMBShopType.Gift, place = place, probability = 100 }];
            // Together with the probability of 100 this makes the offer available, so its absence
            // at the end is due to the held button.
            ProxyCollection.rmbShopProxy.data.mainGiftServerDataList =
                [new() { shopType = RMBShopType.RmbGift, dataList = [new() { id = Gift, giftId = Gift, limitTimes = 1 }] }];
        });
        OpenWheel(hub, newcomers: "999", tickets: 10);
        Hold(hub, "fiveRandomButton", 5);
        hub.PressBack();
        hub.World.Advance(1);
        Assert.Equal([Define.UI.FruitMachineDialog], hub.Dialogs);
    }

    [Fact]
    public void The_prizes_of_a_held_button_are_shown_after_its_new_cat_however_long_the_player_looks_at_that()
    {
        using var hub = new HubStage();
        var machine = OpenWheel(hub, newcomers: "7,999", tickets: 100);
        // Starts the wait after an advert now, so that it runs out during the clock's jump below,
        // while the new cat is still on screen.
        machine.adCount--;
        machine.lastAdTime = Time.currentStamp;
        Hold(hub, "fiveRandomButton", 5);
        hub.Clock.Pass(FruitMachineRule.waitMins * 60);
        hub.World.Advance(2);
        hub.PressBack();
        hub.World.Advance(2);
        // The cat at draw 7 ends the hold after two fives, so the list has at least one and at
        // most ten prizes.
        Assert.InRange(hub.Find("ScrollView_TopToBottom").Get<GridView>()!.Count, 1, 10);
    }

    [Fact]
    public void Staff_are_trained_while_their_materials_last()
    {
        using var hub = new HubStage(shopLevel: 12);
        var clerk = Bag.data.ownedWaiter.GetData(Barista)!;
        clerk.level = 1;
        // Empties the stock before adding, so that exactly 9 are there whatever the stage began
        // with.
        Bag.ConsumeCount(GoodsBigType.UpgradeMaterial, Jug, (int)Bag.GetCount(GoodsBigType.UpgradeMaterial, Jug));
        Bag.AddCount(GoodsBigType.UpgradeMaterial, Jug, 9);
        hub.Open(Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = Barista });
        hub.TapSeen("UpgradeButton");
        Hold(hub, "btn_upstar", 5);
        Assert.InRange(clerk.level, 4, 11);
        // Shows that training ended for want of materials and not because the button was let go
        // too early.
        Assert.False(CheckDot.IsWaiterCanUpgrade(Barista));
        Assert.Equal([Define.UI.WaiterDetailDialog], hub.Dialogs);
        Assert.True(hub.Find("UpgradeButton").Active);
    }

    [Fact]
    public void Guests_are_befriended_while_the_hearts_last()
    {
        using var hub = new HubStage(shopLevel: 12);
        var guest = Bag.data.ownedCustomer.datas[0];
        PlayerProgress.SetMoney(MoneyType.Heart, 350);
        hub.Open(Define.UI.CustomerDetailDialog, guest.id);
        Hold(hub, "UpgradeButton", 5);
        Assert.Equal(4, guest.level);
        Assert.Equal([Define.UI.CustomerDetailDialog], hub.Dialogs);
    }

    [Fact]
    public void A_dish_is_given_the_same_materials_again_and_no_others()
    {
        using var hub = new HubStage(shopLevel: 30);
        var dish = Bag.data.ownedFoodMenu.GetData(Coffee)!;
        dish.level = 1;
        // Adds the difference to what is owned, which makes exactly 7.
        Bag.AddCount(GoodsBigType.UpgradeMaterial, Notes, 7 - (int)Bag.GetCount(GoodsBigType.UpgradeMaterial, Notes));
        long others = Bag.data.ownedFoodMaterial.datas.Sum(owned => owned.count);
        hub.Open("FoodUpgradeUIForm", Coffee);
        var notes = Facade.GetInstance().InstanceProxy<FoodUpgradeViewDataProxy>().data.materialsList.Find(unit => unit.id == Notes);
        // Choosing the same note twice makes two per dish. Seven is odd, so ending at 0 means that
        // the last one is used up too.
        Facade.GetInstance().SendCommand(Define.Notify.FoodUpgrade_ClickMaterials, notes);
        Facade.GetInstance().SendCommand(Define.Notify.FoodUpgrade_ClickMaterials, notes);
        Hold(hub, "makeButton", 5);
        Assert.Equal(0, Bag.GetCount(GoodsBigType.UpgradeMaterial, Notes));
        // An unchanged sum shows that no other material was put in when the notes ran out.
        Assert.Equal(others, Bag.data.ownedFoodMaterial.datas.Sum(owned => owned.count));
    }

    /// <param name="newcomers">The draws that bring a new cat.</param>
    private static OwnedFruitMachineData OpenWheel(HubStage hub, string newcomers, int tickets)
    {
        // The dialog is opened first and the draws are set afterwards. The returned object is the
        // live data, so a test can read openCount from it after the hold.
        hub.Tap("btn_LuckWheel", 1);
        var machine = Facade.GetInstance().InstanceProxy<OwnedFruitMachineDataProxy>().data;
        machine.openCountStr = newcomers;
        machine.typeStr = "1,1";
        PlayerProgress.SetMoney(MoneyType.LotteryTicket, tickets);
        return machine;
    }

    private static void Hold(HubStage hub, string button, double seconds)
    {
        var at = Press(hub, button);
        hub.World.Advance(seconds);
        Release(hub, at);
    }

    private static Vector2 Press(HubStage hub, string button)
    {
        var at = hub.World.DrawOrder.CenterOnScreen(hub.Seen(button))!.Value;
        hub.World.Input.Press(at.X, at.Y);
        // One tick lets the press be taken in before time is advanced.
        hub.World.Tick();
        return at;
    }

    /// <summary>
    /// Takes the point from Press instead of looking the button up again, as a dialog may cover it
    /// by now. The second that follows lets the closing dialogs and prizes appear.
    /// </summary>
    private static void Release(HubStage hub, Vector2 at)
    {
        hub.World.Input.Release(at.X, at.Y);
        hub.World.Advance(1);
    }
}
