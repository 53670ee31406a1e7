using Davo3VScene;
using Definition;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Define = Davo3VScene.Define;

namespace Game.Tests.Hub;

/// <summary>Who can't have something hears the true reason, and a way that helps and is open now.</summary>
public sealed class RefusalTests
{
    private static readonly MoneyType[] earned =
    [
        MoneyType.Gold, MoneyType.Heart, MoneyType.SmallDriedFish, MoneyType.GoldenDriedFish, MoneyType.CommemorativeCoin,
        MoneyType.LotteryTicket, MoneyType.CatClawCoin, MoneyType.AutoTakeoutCard,
    ];

    private static readonly MoneyType[] listed = [.. earned, MoneyType.Redemptionticket];

    [Theory]
    [InlineData(12)]
    [InlineData(30)]
    [InlineData(50)]
    public void Who_lacks_any_money_is_shown_open_ways_to_more(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        var faults = new List<string>();
        foreach (var money in earned)
        {
            var shown = Refuse(hub, money);
            if (shown.list.Count == 0)
                faults.Add($"{money}: no way");

            faults.AddRange(shown.list.Select(way => way.redirectInfo.type)
                .Where(type => Global.g_UnlockRedirection.GetValueOrDefault(type, int.MaxValue) > shopLevel)
                .Select(type => $"{money}: {type} is closed"));
        }

        Assert.Empty(faults);
    }

    /// <summary>Asks at each level of the shop, on a fresh day and with all used up that a day brings, for small and large sums.</summary>
    [Fact]
    public void Each_way_to_a_missing_money_pays_now_and_without_any_the_next_is_named()
    {
        using var hub = new HubStage(1, online: true);
        hub.World.Routines.Run(new LoginScene.FollowUpRequests().FetchShop());
        hub.World.Advance(1);
        var faults = new List<string>();
        int cases = 0;
        for (int level = 1; level <= 50; level++)
        {
            hub.Clock.Pass(Time.TIME_ONE_DAY_HOURS);
            ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = level;
            PlayerProgress.FinishTasksBelow(level);
            ShopUnlock.CheckUnlock(false);
            KVX.Rule.Task.UnlockShopTask();
            KVX.Rule.Task.CheckDailyTaskTime();
            foreach (bool isUsedUp in (bool[])[false, true])
            {
                if (isUsedUp)
                    MissingMoney.UseUpToday();

                foreach (var money in listed)
                {
                    foreach (long missing in (long[])[1, 250, 2_000_000])
                    {
                        cases++;
                        var answer = MoneyNotEnoughCommand.Answer(money, MoneyNotEnoughFrom.Normal, missing);
                        faults.AddRange(MissingMoney.FaultsOf(answer, money)
                            .Select(fault => $"{level} {(isUsedUp ? "used up" : "fresh")} {money} {missing}: {fault}"));
                    }
                }
            }
        }

        Assert.True(faults.Count == 0, $"{faults.Count} of {cases}:\n{string.Join('\n', faults)}");
    }

    /// <summary>On the first day there are 120 diamonds in a pack that counts double, and some for three adverts.</summary>
    [Theory]
    [InlineData(20, 150, "今天这里的就够你用")]
    [InlineData(20, 151, "送外卖、闯关、做任务")]
    [InlineData(5, 151, "送外卖、做任务")]
    public void The_shop_tells_who_lacks_diamonds_how_many_and_whether_it_has_them(int shopLevel, int missing, string way)
    {
        using var hub = new HubStage(shopLevel, online: true);
        long owned = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, owned + missing);
        hub.World.Advance(2);
        Assert.Contains($"还差{missing}喵星石", hub.Words);
        Assert.Contains(way, hub.Words);

        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, missing);
        hub.World.Advance(2);
        Assert.Contains("够啦", hub.Words);
        hub.PressBack();
        hub.Open("RMBShopDialog", Dialog3D.RMBShopType.Diamond);
        Assert.DoesNotContain("够啦", hub.Words);
    }

    [Fact]
    public void Who_can_not_pay_for_a_draw_is_told_of_the_day_s_tickets_and_after_them_of_the_next_day_s()
    {
        using var hub = new HubStage(shopLevel: 7, online: true); // too early for the gift that the wheel suggests
        PlayerProgress.SetAllMoney(0);
        DrawFive();
        Assert.Contains("还差260喵星石", hub.Words);
        Assert.Contains("「摇奖券」里今天还有6张", hub.Words);

        hub.TapSeen("Lottery");
        hub.Take("五张摇奖券");
        hub.PayAndClose();
        Assert.Equal(6, ProxyCollection.bagProxy.GetMoney(MoneyType.LotteryTicket));
        hub.TapSeen("Diamond");
        Assert.Contains("够啦", hub.Words);
        hub.PressBack();

        PlayerProgress.SetAllMoney(0);
        hub.World.Advance(1);
        DrawFive();
        Assert.Contains("明天又有6张摇奖券", hub.Words);

        void DrawFive()
        {
            if (!hub.Dialogs.Contains(Define.UI.FruitMachineDialog))
                hub.Open(Define.UI.FruitMachineDialog);

            hub.TapSeen("fiveRandomButton");
            hub.World.Advance(2);
        }
    }

    [Theory]
    [InlineData(MoneyType.CatClawCoin, "看看会员卡", false)]
    [InlineData(MoneyType.AutoTakeoutCard, "打开店员宝箱", true)]
    public void One_window_names_all_ways(MoneyType money, string way, bool hasChest)
    {
        const string RareClerk = "14";
        using var hub = new HubStage(20);
        if (hasChest)
        {
            ProxyCollection.bagProxy.Give(GoodsBigType.Waiter, RareClerk, 1);
            var clerk = ProxyCollection.bagProxy.data.ownedWaiter.datas.Find(waiter => waiter.id == RareClerk)!;
            clerk.isUsed = true;
            clerk.useTime = Time.current - Time.TIME_ONE_DAY_HOURS;
        }

        Facade.GetInstance().SendInstanceCommand<MoneyNotEnoughCommand>("", money);
        hub.World.Advance(1);
        Assert.Equal(["MoneyNotEnoughUIForm"], hub.Dialogs);
        Assert.Contains(way, hub.Words);
    }

    /// <summary>No shop takes the moneys that are left out.</summary>
    [Fact]
    public void The_answer_for_the_money_of_an_activity_names_its_source()
    {
        using var hub = new HubStage(30);
        MoneyType[] unused = [MoneyType.None, MoneyType.SilverDriedFish, MoneyType.SunFlower, MoneyType.SpeedBall, MoneyType.BottleCap];
        foreach (var money in Enum.GetValues<MoneyType>().Except([.. listed, .. unused, MoneyType.Diamond]))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(money, price: 12);
            hub.World.Advance(1);
            Assert.Matches("不够了[^\n]*\n还差12，.+", hub.Words);
            hub.PressBack();
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(8)]
    public void A_new_shop_learns_where_each_money_comes_from(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        Assert.DoesNotContain(earned, money => Refuse(hub, money) is { list: [], later: LinkViewData.Soon });
    }

    [Theory]
    [InlineData(MoneyType.Gold)]
    [InlineData(MoneyType.Heart)]
    public void Takeout_is_a_way_only_while_an_order_pays_in_what_is_missing(MoneyType money)
    {
        using var hub = new HubStage(20);
        foreach (bool pays in (bool[])[true, false])
        {
            Takeout.CheckTakeOutData(true).ForEach(order => order.rewardType = pays == (money == MoneyType.Gold) ? 0 : 1);
            MoneyNotEnoughCommand.ShowWaysToPay(money, price: 5_000_000);
            hub.World.Advance(1);
            Assert.Equal(pays, hub.Words.Contains("完成外卖任务"));
            hub.PressBack();
        }
    }

    [Theory]
    [InlineData(2, MoneyType.GoldenDriedFish, "店铺5级开放幸运转盘")]
    [InlineData(5, MoneyType.SmallDriedFish, "店铺9级，后院就能摆玩具")]
    [InlineData(5, MoneyType.LotteryTicket, "店铺7级，杂货铺就会有卖")]
    [InlineData(5, MoneyType.AutoTakeoutCard, "店铺7级，杂货铺就会有卖")]
    [InlineData(12, MoneyType.AutoTakeoutCard, "杂货铺常常有卖，明天上新后再去看看")]
    [InlineData(12, MoneyType.LotteryTicket, "杂货铺常常有卖，明天上新后再去看看")]
    [InlineData(12, MoneyType.Redemptionticket, "杂货铺常常有卖，明天上新后再去看看")]
    public void On_a_day_without_any_way_the_next_one_is_named(int shopLevel, MoneyType money, string way)
    {
        using var hub = new HubStage(shopLevel, () =>
        {
            var tasks = ProxyCollection.taskSourceProxy.data;
            foreach (var task in tasks.shop.Concat(tasks.daily))
                task.reward = "";
        });
        foreach (var shelf in new[] { SellPlaceType.DiamondShop, SellPlaceType.SmallDriedFishShop, SellPlaceType.RankGame })
            GoodsShop.CheckGoodsShopData((int)shelf).goodsList.Clear();

        MoneyNotEnoughCommand.ShowWaysToPay(money, price: 5000);
        hub.World.Advance(1);
        Assert.Contains(way, hub.Words);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_lacks_game_coins_is_told_of_the_goods_shop_on_days_when_it_has_some(bool isSold)
    {
        string coin = $"{MoneyType.Redemptionticket:D}";
        using var hub = new HubStage(30);
        foreach (var shelf in new[] { SellPlaceType.DiamondShop, SellPlaceType.SmallDriedFishShop, SellPlaceType.RankGame })
            GoodsShop.CheckGoodsShopData((int)shelf).goodsList.RemoveAll(goods => goods.goodsId == coin);
        if (isSold)
        {
            GoodsShop.CheckGoodsShopData((int)SellPlaceType.DiamondShop).goodsList
                .Add(new OwnedGoodsShopInfo { goodsType = GoodsBigType.Money, goodsId = coin, count = 1 });
        }

        MiniGames.Tickets.OfferAdvert("CatGameScene", ClientDefine.AdPlace.ContinueSmallGame, () => { });
        hub.World.Advance(1);
        Assert.Contains("游戏币用光了", hub.Words);
        Assert.Equal(isSold, hub.Words.Contains("杂货铺今天也有卖"));
    }

    [Fact]
    public void A_shop_whose_tasks_are_open_looks_so_before_the_tap()
    {
        using var hub = new HubStage(12, () => KVX.Rule.Task.ReCollectMainTask());
        hub.Open(Define.UI.ShopUpgradeDialog);
        Assert.Equal("Ui/Off", hub.Seen("btn_upgrade").Get<Image>()!.Source);
        hub.TapSeen("btn_upgrade");
        Assert.Contains("还有任务没有完成", hub.Words);
        Assert.Contains($"先做“{KVX.Rule.Task.GetFirstMainTask().content}”", hub.Words);
    }

    [Fact]
    public void The_gold_that_the_next_level_lacks_follows_the_purse()
    {
        using var hub = new HubStage(12, () =>
        {
            PlayerProgress.FinishTasksBelow(13);
            PlayerProgress.SetMoney(MoneyType.Gold, 0);
        });
        hub.Open(Define.UI.ShopUpgradeDialog);
        string before = $"还差{Calculate.TextOfMissing(ShopUnlock.MissingGold)}金币";
        Assert.Contains(before, hub.Words);
        PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.MissingGold / 2);
        hub.World.Advance(1);
        Assert.Contains($"还差{Calculate.TextOfMissing(ShopUnlock.MissingGold)}金币", hub.Words);
        Assert.DoesNotContain(before, hub.Words);
    }

    [Fact]
    public void A_shop_at_its_last_level_is_not_sent_to_its_tasks_to_rise()
    {
        using var hub = new HubStage(50, () => KVX.Rule.Task.ReCollectMainTask());
        Assert.Equal(CheckDot.AtTop, CheckDot.IsShopCanUpgrade());
        hub.Open(Define.UI.ShopUpgradeDialog);
        hub.TapSeen("btn_upgrade");
        Assert.Contains("店铺已经满级啦", hub.Words);
        Assert.DoesNotContain("完成后再来升级", hub.Words);
    }

    [Fact]
    public void A_shop_at_its_last_level_is_led_to_where_gold_is_of_use()
    {
        using var hub = new HubStage(50);
        hub.Open(Define.UI.ShopUpgradeDialog);
        hub.TapSeen("wayToGold", 1.5);
        Assert.Equal([Define.UI.GoodsShopDialog], hub.Dialogs);
        Assert.True(hub.Seen("ownedGold").Active);
    }

    private static LinkViewData Refuse(HubStage hub, MoneyType money)
    {
        Facade.GetInstance().SendInstanceCommand<MoneyNotEnoughCommand>("", money);
        hub.World.Advance(0.5);
        var shown = UIManager.GetInstance().GetForm("MoneyNotEnoughUIForm") is UIContext { initData: LinkViewData data } ? data : new();
        CloseDialogCommand.CloseAll();
        hub.World.Advance(0.5);
        return shown;
    }
}
