/*
 * Covers the hub's games of chance: the cat and food boxes, the wishing fountain with its crystal
 * shop, the wheel and the balloon. Most tests prepare the purse in HubStage's before callback,
 * bend the shared tables or the fountain's data so that chance can't change the outcome, then tap
 * through the dialogs and compare purse, basket and words. The order matters throughout: a free
 * draw has to be used up before a paid one can be checked, and a balance or count is read just
 * before the step that should change it.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class LuckyDrawTests
{
    /// <summary>
    /// Looked up on each read, so it follows the stage that the running test has started.
    /// </summary>
    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static long Diamonds => Bag.GetMoney(MoneyType.Diamond);

    [Fact]
    public void A_box_is_free_once_and_sends_who_is_short_to_the_shop()
    {
        // Empties the purse, so the first draw can only be the free one and the second can't be
        // paid.
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, -Diamonds));
        hub.Open(Define.UI.LuckyBoxDialog);
        hub.Take("喵喵盲盒");
        hub.TapSeen("btn_one");
        hub.CloseRewards();
        Assert.True(TreviFountainRule.IsCheck("6,12,1"));
        Assert.Contains("后免费", hub.Words);
        hub.TapSeen("btn_one");
        Assert.Contains("RMBShopDialog", hub.Dialogs);
        hub.PressBack();

        // Now exactly ten boxes can be paid. The first tap may only ask, which leaves the list of
        // missing cats as it was; btn_right agrees and must shorten it.
        Bag.UpdateMoney(MoneyType.Diamond, LuckyBoxOpenTenCommand.Price);
        int missing = LuckyBox.GetSCatList().Count;
        hub.TapSeen("btn_ten");
        Assert.Equal(missing, LuckyBox.GetSCatList().Count);
        hub.TapSeen("btn_right");
        Assert.True(LuckyBox.GetSCatList().Count < missing);
        Assert.InRange(Diamonds, 0, 500);
    }

    /// <summary>Whoever comes back for the free box of the next day meets the same large button.</summary>
    [Fact]
    public void A_paid_box_is_always_asked_for()
    {
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, 1000));
        hub.Open(Define.UI.LuckyBoxDialog);
        hub.Take("喵喵盲盒");
        // Uses up the free box, so that both visits below meet a paid one.
        hub.TapSeen("btn_one");
        hub.CloseRewards();
        for (int visit = 0; visit < 2; visit++)
        {
            hub.PressBack();
            hub.Take("喵喵盲盒");
            // Read on each visit after coming back: the tap on the button must leave it alone, and
            // only the right button of the question may lower it.
            long before = Diamonds;
            hub.TapSeen("btn_one");
            Assert.Equal(before, Diamonds);
            hub.TapSeen("btn_right");
            hub.CloseRewards();
            Assert.True(Diamonds < before);
        }
    }

    [Fact]
    public void Ten_boxes_bring_a_rare_cat_from_the_first_level_on_and_are_not_sold_without_any_cats()
    {
        using var hub = new HubStage(shopLevel: 8);
        hub.Open(Define.UI.LuckyBoxDialog);
        hub.Take("喵喵盲盒");
        Assert.Contains("必得一份珍稀奖励", hub.Words);
        foreach (var cat in ProxyCollection.catSourceProxy.data.datas)
            Bag.BuyCat(cat.id);

        // The cats went straight into the bag, so the open dialog is told by this broadcast before
        // its words are read.
        KVX.Broadcast.Send(Pay.Delivered, null);
        hub.World.Advance(1);
        Assert.Contains("大奖都到家啦", hub.Words);
        // The free box can still be opened with no cats left. After it, neither button may take
        // diamonds or even ask.
        hub.TapSeen("btn_one");
        hub.CloseRewards();
        long before = Diamonds;
        hub.TapSeen("btn_one");
        hub.TapSeen("btn_ten");
        Assert.Equal(before, Diamonds);
        Assert.DoesNotContain("开吗", hub.Words);
    }

    [Fact]
    public void Each_prize_of_a_balloon_is_larger_than_the_one_before()
    {
        using var hub = new HubStage();
        var tables = ProxyCollection.blowBalloonSourceProxy.data;
        // With no chance of bursting and the same 60 in each row, growth can only come from a
        // prize's place in the basket: 60, then 20 more with each pump.
        tables.probabilitys.ForEach(pump => pump.chance = 0);
        tables.rewards.ForEach(prize => prize.rewards = "5,2,60");
        Bag.UpdateMoney(MoneyType.Diamond, 4 * Balloon.Price);
        for (int pump = 0; pump < 4; pump++)
            Balloon.Pump();

        Assert.Equal([60, 80, 100, 120], Balloon.Basket.Select(prize => prize.num));
    }

    [Fact]
    public void Whoever_has_read_about_a_prize_comes_back_to_the_same_place_among_the_prizes()
    {
        using var hub = new HubStage();
        hub.Open(Define.UI.LuckyBoxDialog);
        hub.Take("美味盲盒");
        var prizes = hub.Seen("line1").Need<Engine.RowsView>("list");
        prizes.GoTo(7);
        var place = prizes.Scrolled;
        hub.TapAt(prizes.RowAt(5)!.Object.Need("slot"));
        hub.PressBack();
        // A list that never left its start would pass the comparison below without proving
        // anything.
        Assert.NotEqual(default, place);
        Assert.Equal(place, prizes.Scrolled);
    }

    [Fact]
    public void The_labels_of_what_the_boxes_hold_lead_to_them()
    {
        using var hub = new HubStage();
        var cats = LuckyBox.PrizesOf("2").Where(prize => prize.Goods.type == GoodsBigType.Cat);
        var dishes = LuckyBox.PrizesOf("1").Where(prize => prize.Goods.type == GoodsBigType.FoodMenu);
        Assert.All(cats, cat => Assert.Equal("10", ProxyCollection.catSourceProxy.GetData(cat.Goods.id)!.sellType2));
        Assert.All(dishes, dish => Assert.Equal("10", ProxyCollection.foodSourceProxy.GetData(dish.Goods.id)!.sellType2));
        hub.Tap("btn_Cat", 1);
        var list = hub.World.FindAll<Engine.GridView>().Last(grid => grid.Object.Active);
        // Scrolls to the cat first, so that its row and the label on it are on screen to be
        // tapped.
        list.GoTo(Design.FilterCatList(ShopType.Zodizi).FindIndex(cat => cat.id == "12"));
        hub.World.Advance(1);
        hub.TapAt(hub.World.FindAll<Engine.Text>().First(text => text.Object.Active && text.Text == "幸运盲盒").Object);
        Assert.Contains(Define.UI.LuckyBoxDialog, hub.Dialogs);
    }

    [Fact]
    public void Wishes_end_in_crystals_which_the_shop_takes()
    {
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, 100));
        // Thirty equal entries fix the same number of wishes for each day, so the test doesn't
        // depend on which entry is read; two rounds use them up.
        TreviFountainRule.CheckTreviFountainData().openCountStr = string.Join(',', Enumerable.Repeat(2, 30));
        hub.World.Advance(1.5);
        hub.Tap("btn_treviFountainActivity", 1);

        for (int wish = 0; wish < 2; wish++)
        {
            hub.TapSeen("btn_play", 0.3);
            hub.TapSeen("btn_play", 1);
            hub.CloseRewards();
        }

        Assert.Equal(10, Bag.GetMoney(MoneyType.Crystal));
        Assert.Equal(0, TreviFountainRule.CheckTreviFountainData().openCount);
        hub.TapSeen("btn_shop");

        for (int i = 0; i < 2; i++)
        {
            hub.Take("摇奖券");
            hub.CloseRewards();
        }

        // Two tickets bring 10 crystals down to 2, so each costs 4.
        Assert.Equal(2, Bag.GetMoney(MoneyType.Crystal));
    }

    /// <summary>One tap takes nothing dear: the left button of the question keeps it, the right one pays.</summary>
    [Theory]
    [InlineData(MoneyType.Diamond, Define.UI.FruitMachineDialog, "fiveRandomButton")]
    [InlineData(MoneyType.Diamond, Define.UI.LoveActivityDialog, "paid/give")]
    [InlineData(MoneyType.Crystal, Define.UI.TreviFountainShopDialog, "摇奖券")]
    public void What_is_dear_is_asked_for(MoneyType money, string dialog, string button)
    {
        using var hub = new HubStage(online: true);
        // Without lottery tickets the wheel has to be paid in diamonds.
        PlayerProgress.SetMoney(MoneyType.LotteryTicket, 0);
        PlayerProgress.SetMoney(money, 1000);
        // Gives each row of the crystal shop the same price of 60, so the question doesn't hang on
        // what the table asks.
        TreviFountainRule.GetShopList(isTreviFountain: false).ForEach(row => row.consume = 60);
        hub.Open(dialog);
        Buy();
        Assert.Contains("再想想", hub.Words);
        hub.TapSeen("btn_left");
        Assert.Equal(1000, Bag.GetMoney(money));
        Buy();
        hub.TapSeen("btn_right");
        // Any payment will do, since the three dialogs have different prices; only an untouched or
        // overdrawn purse fails.
        Assert.InRange(Bag.GetMoney(money), 0, 999);

        void Buy()
        {
            // The crystal shop's offer is found by its words, the other two buttons by their names
            // or paths.
            if (money == MoneyType.Crystal)
                hub.Take(button);
            else
                hub.TapSeen(button);
        }
    }

    [Fact]
    public void No_purse_tells_that_a_wish_brings_diamonds()
    {
        // Adds the difference, which may be negative, so the purse holds exactly 100 whatever the
        // player starts with.
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, 100 - Diamonds));
        var fountain = TreviFountainRule.CheckTreviFountainData();
        fountain.openCountStr = string.Join(',', Enumerable.Repeat(15, 30));
        // Marks all prizes as had except the money with id "1", so the wish can bring nothing
        // else.
        fountain.goodsList.ForEach(prize => prize.isChecked = (prize.goodsType, prize.goodsId) != (GoodsBigType.Money, "1"));
        hub.World.Advance(1.5);
        hub.Tap("btn_treviFountainActivity", 1);
        Assert.Equal("5", hub.Seen("btn_play/price/Text").Get<Engine.Text>()!.Text);
        hub.TapSeen("btn_play", 1);
        // The price shows at once, 100 - 5 = 95, but the prize of 10 must not show yet, as it
        // would give away the result. The hub's own purse still reads 100.
        Assert.Equal("95", Purse());
        Assert.Equal("100", hub.Read("btn_stone"));
        hub.World.Advance(2);
        // Once the wish has played out, the prize is added: 95 + 10 = 105.
        Assert.Equal("105", Purse());
        hub.CloseRewards();
        hub.PressBack();
        hub.World.Advance(2);
        Assert.Equal("105", hub.Read("btn_stone"));

        string Purse() => hub.Seen("diamonds").Need<Engine.Text>("Text").Text;
    }

    [Fact]
    public void The_balloons_basket_is_collected_once_or_lost_in_a_burst()
    {
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, 500));
        // Moves the start two days back, which brings the balloon's button to the hub for the tap
        // below.
        TreviFountainRule.CheckTreviFountainData().startTimeTotal = $"{Time.zeroTime - (2 * Time.TIME_ONE_DAY_HOURS)}";
        hub.World.Advance(1.5);
        hub.Tap("btn_blowBalloonActivity", 1);
        long before = Diamonds;
        hub.TapSeen("btn_play");
        Assert.Equal(before - Balloon.Price, Diamonds);
        var prize = Assert.Single(Balloon.Basket);
        // Counted before collecting, so the sum below shows that the prize was paid once although
        // Collect is called again.
        long owned = Bag.GetCount(prize.type, prize.id);
        hub.TapSeen("btn_collect");
        Assert.Empty(Balloon.Collect());
        Assert.Equal(owned + prize.num, Bag.GetCount(prize.type, prize.id));

        // Select is lazy, so the pumps run one by one as the search asks for them, and the basket
        // is looked at right after the burst.
        Assert.Contains(PumpResult.Burst, Enumerable.Range(0, 13).Select(_ => Balloon.Pump()));
        Assert.Empty(Balloon.Basket);
    }

    [Fact]
    public void Taps_count_again_once_a_new_balloon_is_there()
    {
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, 500));
        TreviFountainRule.CheckTreviFountainData().startTimeTotal = $"{Time.zeroTime - (2 * Time.TIME_ONE_DAY_HOURS)}";
        hub.World.Advance(1.5);
        hub.Tap("btn_blowBalloonActivity", 1);
        var chances = ProxyCollection.blowBalloonSourceProxy.data.probabilitys;
        int safe = chances[0].chance;
        // Makes a burst on the first pump nearly sure; the loop covers the rare pump that holds,
        // and emptying the basket lets each try start as a first one.
        chances[0].chance = 99;
        while (!hub.Seen("hint").Get<Engine.Text>()!.Text.StartsWith('砰'))
        {
            Balloon.Basket.Clear();
            hub.TapSeen("btn_play");
        }

        // Puts the table's own chance back before the pumps that are to be counted.
        chances[0].chance = safe;
        long left = Diamonds;
        hub.TapSeen("btn_play");
        // A tap while the burst balloon is still there costs nothing; two seconds later the same
        // tap costs one pump.
        Assert.Equal(left, Diamonds);
        hub.World.Advance(2);
        hub.TapSeen("btn_play");
        Assert.Equal(left - Balloon.Price, Diamonds);
    }

    [Fact]
    public void A_basket_that_was_left_in_the_balloon_s_days_is_given_when_the_player_comes_back()
    {
        // The D format writes the enum as its number, the form in which goods ids are kept.
        var prize = new Dialog3D.BigRewardOutput { type = GoodsBigType.Money, id = $"{MoneyType.Bell:D}", num = 7 };
        // The basket is filled before the hub starts, as if left over from an earlier session, and
        // nothing is tapped: the hub has to pay it unasked.
        using var hub = new HubStage(before: () =>
        {
            TreviFountainRule.CheckTreviFountainData();
            Balloon.Basket.Add(prize);
        });
        hub.World.Advance(3);
        Assert.Contains("气球篮子里的奖励", hub.Words);
        Assert.Equal(7, Bag.GetMoney(MoneyType.Bell));
        Assert.Empty(Balloon.Basket);
    }

    [Fact]
    public void A_basket_is_given_when_the_balloon_s_time_runs_out()
    {
        using var hub = new HubStage(before: () => Bag.UpdateMoney(MoneyType.Diamond, 500));
        TreviFountainRule.CheckTreviFountainData().startTimeTotal = $"{Time.AddDays(Time.zeroTime, -3)}";
        // Half a minute before midnight leaves time to open the balloon and pump once while its
        // last day still runs.
        hub.Clock.PassUntil(23, 59, 30);
        hub.World.Advance(1.5);
        hub.Tap("btn_blowBalloonActivity", 1);
        hub.TapSeen("btn_play");
        var prize = Assert.Single(Balloon.Basket);
        long owned = Bag.GetCount(prize.type, prize.id);
        // Four seconds from 23:59:58 cross midnight with the balloon's dialog open. It must give
        // way to the reward window alone, and the hub's button must go too.
        hub.Clock.PassUntil(23, 59, 58);
        hub.World.Advance(4);
        Assert.Equal(["GetRewardUIForm"], hub.Dialogs);
        Assert.Equal(owned + prize.num, Bag.GetCount(prize.type, prize.id));
        Assert.False(hub.Find("btn_blowBalloonActivity").Active);
    }
}
