using Dialog3D;
using Engine;
using Gallery;
using Gloabal;
using KVX;
using PurchaseScene;
using Rule = PurchaseScene.Rule;

namespace Game.Tests.Hub;

public sealed class RestockTests
{
    private const int PriceOfRoute = 500;
    private const int PriceOfSecondRoute = 3000;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(59, 1, "")]
    [InlineData(359, 1, "5分")]
    [InlineData(360, 2, "6分")]
    [InlineData(1800, 6, "30分")]
    [InlineData(10800, 36, "3小时")]
    public void A_time_has_its_price_and_its_text(int seconds, int diamonds, string text)
    {
        Assert.Equal(diamonds, Rule.GetFinishCost(seconds));
        Assert.Equal(text, Rule.GetTimeString(seconds));
    }

    /// <summary>At level 7 nobody can improve staff yet, but may have tickets for it.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(50)]
    public void Each_ticket_brings_the_kind_grade_and_amount_that_it_promises(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        Assert.All(ProxyCollection.shoppingCardSourceProxy.data.datas, card =>
        {
            var cargo = Rule.DrawCargo(card).ToList();
            Assert.InRange(cargo.Count, int.Parse(card.outputCount.Split(',')[0]), int.Parse(card.outputCount.Split(',')[1]));
            if (card.outputType >= (int)GoodsSmallType.All)
                return;

            if (card.outputType <= (int)GoodsSmallType.Other && card.outputQuality == (int)QualityType.High)
            {
                // There are only one or two of the best materials, so the description names them.
                Assert.All(cargo, goods => Assert.Contains(
                    ProxyCollection.foodMaterialSourceProxy.GetData(goods.goodsId)!.name, card.cardDescription));
            }

            Assert.All(cargo, goods =>
            {
                var (type, quality) = ProxyCollection.foodMaterialSourceProxy.GetData(goods.goodsId) is { } food
                    ? (food.type, food.quality)
                    : ProxyCollection.updateMaterialSourceProxy.GetData(goods.goodsId) is { } other ? (other.type, other.quality) : default;
                Assert.Equal(card.outputType, type);
                Assert.Equal(card.outputQuality, quality);
            });
        });
        Assert.Equal(["1011", "1011", "2003"], Rule.DrawCargo(new() { fixOutput = "1,1011,2#5,2003,1" }).Select(goods => goods.goodsId));
    }

    [Fact]
    public void A_route_is_not_opened_for_less_than_its_price()
    {
        using var hub = Open(() => PlayerProgress.SetMoney(MoneyType.Gold, PriceOfRoute - 1));
        hub.TapSeen("route0/LockItem/StarLock");
        hub.TapSeen("btn_right");
        Assert.Contains("金币不足", hub.Words);
        Assert.Contains("还差 1", hub.Words);
        Assert.Equal(UnLockState.Lock, Route(0).unLockState);
        Assert.Equal(PriceOfRoute - 1, Bag.GetMoney(MoneyType.Gold));
    }

    [Fact]
    public void A_route_is_paid_once()
    {
        using var hub = Open(() => PlayerProgress.SetMoney(MoneyType.Gold, PriceOfRoute));
        hub.TapSeen("route0/LockItem/StarLock");
        hub.TapSeen("btn_right");
        Assert.Equal(UnLockState.UnLock, Route(0).unLockState);
        Assert.Equal(0, Bag.GetMoney(MoneyType.Gold));
        PlayerProgress.SetMoney(MoneyType.Gold, PriceOfRoute);
        Facade.GetInstance().SendCommand("UnlockPurchase", 0, "UnLockPurchaseSlot");
        Assert.Equal(PriceOfRoute, Bag.GetMoney(MoneyType.Gold));
    }

    [Fact]
    public void Of_the_routes_that_the_player_could_open_one_leads_until_the_gold_is_spent()
    {
        using var hub = Open(() => PlayerProgress.SetMoney(MoneyType.Gold, PriceOfRoute + PriceOfSecondRoute));
        Assert.Equal([true, false], Leads());
        hub.TapSeen("route0/LockItem/StarLock");
        hub.TapSeen("btn_right");
        Assert.Equal([true], Leads());
        hub.TapSeen("route1/LockItem/StarLock");
        hub.TapSeen("btn_right");
        Assert.Empty(Leads());

        // For each dot that is shown, whether it stands out.
        IEnumerable<bool> Leads() => hub.World.FindAll<LockItem>()
            .Where(card => card.Object.Active && card.StarWarning.Active)
            .OrderBy(card => card.Object.Parent!.Name)
            .Select(card => card.StarWarning.Need("first").ActiveSelf);
    }

    [Fact]
    public void Loaded_lorries_lead_before_a_route_that_costs_gold()
    {
        using var hub = Open(() =>
        {
            RestockSamples.Busy();
            PlayerProgress.SetMoney(MoneyType.Gold, 1_000_000);
        });
        Assert.Equal(["GetButton"], Leads());
        hub.TapSeen("route2/UnLockItem/FinishState/FinishButton", 1.5);
        hub.PressBack();
        Assert.Equal(["FinishButton"], Leads());
        hub.TapSeen("route4/UnLockItem/FinishState/FinishButton", 1.5);
        hub.PressBack();
        Assert.Equal(["StarLock"], Leads());

        IEnumerable<string> Leads() => hub.World.FindAny<PurchaseMainUIForm>()!.Object.GetAllBelow<Image>()
            .Where(dot => dot is { Object: { Name: "first", Active: true } })
            .Select(dot => dot.Object.Parent!.Parent!.Name);
    }

    [Fact]
    public void Lorries_drive_while_the_game_is_closed_and_are_unloaded_once()
    {
        var files = new MemoryPlayerFiles();
        Open(RestockSamples.Busy, files: files).Dispose();

        using (var earlier = Open(files: files, hour: 7))
        {
            Assert.Equal(PurchaseState.Transport, Route(3).purchaseState);
        }

        using var hub = Open(files: files, hour: 11);
        hub.World.Advance(1.5);
        Assert.Equal([PurchaseState.Transport, PurchaseState.Finish], [Route(1).purchaseState, Route(3).purchaseState]);

        long before = Materials();
        var button = hub.Seen("GetButton");
        float ticketRoom = hub.Find("ScrollViewRoot").Rect!.Height;
        hub.TapAt(button, 0.4);
        long brought = Materials() - before;
        hub.TapAt(button, 1.5);
        Assert.Equal(brought, Materials() - before);
        Assert.Equal(brought, hub.World.FindAll<FinishPurchaseChildItem>().Sum(cell => int.Parse(cell.ItemCount.Text)));
        Assert.InRange(brought, 50, 90);
        Assert.True(hub.Find("ScrollViewRoot").Rect!.Height > ticketRoom);
        hub.PressBack();
        Assert.Equal(["PurchaseMainUIForm"], hub.Dialogs);
        Assert.Equal(["", "", "", ""], PurchaseDataArchiveProxy.Instance.GetNewSlotWait());

        static long Materials() => Bag.data.ownedFoodMaterial.datas.Sum(material => (long)material.count);
    }

    [Theory]
    [InlineData(37, PurchaseState.Transport, 37)]
    [InlineData(38, PurchaseState.Finish, 0)]
    public void Diamonds_bring_a_lorry_home(int diamonds, PurchaseState state, int left)
    {
        using var hub = Open(RestockSamples.Busy);
        PlayerProgress.SetMoney(MoneyType.Diamond, diamonds);
        hub.TapSeen("route0/UnLockItem/WaitState");
        Assert.Contains("请选择需要使用的采购券", hub.Words);
        hub.TapSeen("route1/UnLockItem/TransportState/FastButton");
        Assert.Contains("x38", hub.Words);
        hub.TapSeen("card/FinishButton");
        Assert.Equal(state, Route(1).purchaseState);
        Assert.Equal(left, Bag.GetMoney(MoneyType.Diamond));
    }

    [Fact]
    public void An_advert_takes_three_hours_off_and_counts_for_its_day()
    {
        using var hub = Open(RestockSamples.Busy);
        var archive = PurchaseDataArchiveProxy.Instance.Purchase_DataArchive;
        archive.playTimes = 10;
        archive.dayTimestamp = $"{KVX.Rule.Time.current - 86400}";
        long start = Route(1).starTimeStamp;
        hub.TapSeen("route1/UnLockItem/TransportState/FastButton");
        PlayerProgress.SetMoney(MoneyType.Diamond, 321);
        hub.TapSeen("ADBButton");
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        Assert.Equal(start - 10800, Route(1).starTimeStamp);
        Assert.Contains("今日剩余9/10", hub.Words);
        Assert.Equal("321", hub.Seen("btn_stone/Text").Get<Text>()!.Text);
        new FastPurchaseCommand().FastPurchaseWithAD_B(3);
        Assert.Equal(2, archive.playTimes);
        Assert.Equal(PurchaseState.Finish, Route(3).purchaseState);
    }

    [Fact]
    public void An_advert_counts_for_its_lorry_also_when_another_one_comes_home_meanwhile()
    {
        using var hub = Open(RestockSamples.Busy);
        long start = Route(1).starTimeStamp;
        hub.TapSeen("route1/UnLockItem/TransportState/FastButton");
        hub.TapSeen("ADBButton");
        hub.TapSeen("btn_play");

        // This closes the dialog beneath the advert.
        Facade.GetInstance().SendInstanceCommand<Dialog3D.CloseDialogCommand>(PurchaseScene.ProConst.UIForm.FastTransport_FROMS);
        hub.WatchAdvert(6);
        Assert.Equal(start - 10800, Route(1).starTimeStamp);
    }

    [Fact]
    public void The_window_of_a_lorry_stays_when_another_one_comes_home_and_closes_by_the_back_key()
    {
        using var hub = Open(RestockSamples.Busy);
        hub.TapSeen("route1/UnLockItem/TransportState/FastButton");
        hub.Clock.Pass(1800);
        hub.World.Advance(2);
        Assert.Equal(PurchaseState.Finish, Route(3).purchaseState);
        Assert.Contains(PurchaseScene.ProConst.UIForm.FastTransport_FROMS, hub.Dialogs);
        hub.PressBack();
        Assert.Equal(["PurchaseMainUIForm"], hub.Dialogs);
    }

    [Fact]
    public void No_card_is_used_up_for_a_lorry_that_has_come_home_since_the_offer()
    {
        using var hub = Open(RestockSamples.Busy);
        Bag.Buy(GoodsBigType.Goods, $"{Gloabal.GoodsType.AD_Tickect:D}", 1, false);
        int cards = AdFreeCards.Left;
        hub.TapSeen("route3/UnLockItem/TransportState/FastButton");
        hub.TapSeen("ADBButton");
        hub.Clock.Pass(1800);
        hub.World.Advance(2);
        Assert.Equal(PurchaseState.Finish, Route(3).purchaseState);
        hub.TapSeen("btn_card");
        Assert.Equal(cards, AdFreeCards.Left);
        Assert.Equal(["PurchaseMainUIForm"], hub.Dialogs);
    }

    [Fact]
    public void Tickets_of_a_gift_can_be_used_without_leaving_the_screen()
    {
        using var hub = Open(() =>
        {
            Bag.data.ownedCards.datas.Clear();
            Bag.AddCount(GoodsBigType.ShoppingCard, "101", 2);
        });
        Bag.AddCount(GoodsBigType.ShoppingCard, "101", 1);
        Bag.AddCount(GoodsBigType.ShoppingCard, "401", 5);
        Facade.GetInstance().SendInstanceCommand<Dialog3D.CloseDialogCommand>(Dialog3D.Define.UIName.GiftTip);
        hub.World.Advance(0.1);
        Assert.Equal("5", hub.Seen("ticket0/ItemCountText").Get<Text>()!.Text);
        Assert.Equal("3", hub.Seen("ticket1/ItemCountText").Get<Text>()!.Text);
    }

    [Fact]
    public void An_open_offer_counts_the_tickets_of_a_gift()
    {
        using var hub = Open(() => Bag.data.ownedCards.datas.Clear());
        hub.TapSeen("BuyTicketButton");
        hub.TapSeen("Bottom/2");
        hub.TapSeen("ticket0");
        Assert.Contains("当前拥有0个", hub.Words);
        Bag.AddCount(GoodsBigType.ShoppingCard, "102", 3);
        KVX.Broadcast.Send(KVX.Rule.Pay.Delivered, new Dialog3D.PayData());
        Assert.Contains("当前拥有3个", hub.Words);
    }

    [Fact]
    public void A_lorry_goes_for_the_ticket_that_was_chosen_also_when_a_late_gift_brings_others()
    {
        using var hub = Open(() =>
        {
            Bag.data.ownedCards.datas.Clear();
            Bag.AddCount(GoodsBigType.ShoppingCard, "101", 2);
        });
        PurchaseDataArchiveProxy.Instance.UpdatePurchaseTimeInfo(
            0, new PurchaseTimeInfo { starTimeStamp = -1, purchaseState = PurchaseState.Wait, unLockState = UnLockState.UnLock });
        hub.TapSeen("ticket0");
        Bag.AddCount(GoodsBigType.ShoppingCard, "401", 5);
        KVX.Broadcast.Send(KVX.Rule.Pay.Delivered, new Dialog3D.PayData());
        hub.TapSeen("StartButton");
        Assert.Equal("101", Route(0).cardId);
    }

    [Fact]
    public void The_adverts_of_a_new_day_are_offered_in_an_open_dialog()
    {
        using var hub = Open(RestockSamples.Busy, hour: 23);
        var archive = PurchaseDataArchiveProxy.Instance.Purchase_DataArchive;
        archive.playTimes = 10;
        archive.dayTimestamp = KVX.Rule.Time.currentStamp;
        hub.Clock.PassUntil(23, 59, 50);
        hub.TapSeen("route1/UnLockItem/TransportState/FastButton");
        Assert.Contains("今日剩余0/10", hub.Words);
        hub.World.Advance(15);
        Assert.Contains("今日剩余10/10", hub.Words);
    }

    [Theory]
    [InlineData(24, 24, 0)]
    [InlineData(25, 0, 5)]
    public void Tickets_are_bought_for_diamonds(int diamonds, int left, int bought)
    {
        using var hub = Open(() => PlayerProgress.SetMoney(MoneyType.Diamond, diamonds));
        long owned = Bag.GetCount(GoodsBigType.ShoppingCard, "102");
        hub.TapSeen("BuyTicketButton");
        hub.TapSeen("Bottom/2");
        hub.TapSeen("ticket0");
        hub.TapSeen("BuyButton5");
        Assert.Equal(bought == 0, hub.Words.Contains("还差1喵星石"));
        Assert.Equal(left, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(owned + bought, Bag.GetCount(GoodsBigType.ShoppingCard, "102"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_lorry_is_sent_with_the_guide_or_without(bool isGuided)
    {
        using var hub = OpenForFirstLorry(isGuided);
        long diamonds = Bag.GetMoney(MoneyType.Diamond);
        var player = new JourneyPlayer(hub.World);
        new SendLorriesStep().Work(player, KVX.Rule.Task.GetFirstMainTask());
        player.Settle();

        Assert.Equal(TaskState.Completed, KVX.Rule.Task.GetFirstMainTask().state);
        Assert.Equal(isGuided ? PurchaseState.Wait : PurchaseState.Transport, Route(0).purchaseState);
        Assert.Equal(isGuided ? diamonds : diamonds - 5, Bag.GetMoney(MoneyType.Diamond));
    }

    [Fact]
    public void The_guide_can_be_left_for_the_lorries_themselves()
    {
        using var hub = OpenForFirstLorry(isGuided: true);
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Purchase));
        hub.World.Advance(2);
        hub.TapSeen("route0/LockItem/StarLock");
        hub.World.Advance(2);
        Assert.Equal(GuideType.Purchase, GuideCommand.GetCurrentGuide());
        hub.TapSeen("btn_skip");
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal(["PurchaseMainUIForm"], hub.Dialogs);
        hub.TapSeen("route0/LockItem/StarLock");
        hub.TapSeen("btn_right");
        Assert.Equal(UnLockState.UnLock, Route(0).unLockState);
    }

    [Fact]
    public void Who_lacks_the_gold_for_the_first_route_is_guided_again_later()
    {
        using var hub = OpenForFirstLorry(isGuided: true);
        PlayerProgress.SetMoney(MoneyType.Gold, 0);
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Purchase));
        hub.World.Advance(2);
        hub.TapSeen("route0/LockItem/StarLock");
        hub.World.Advance(2);
        hub.TapSeen("btn_right");
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal(GuideType.Purchase, GuideCommand.CheckGuide(GuideType.Purchase));
    }

    [Theory]
    [InlineData(2, 1, "收货")]
    [InlineData(2, 0, "开通一条")]
    [InlineData(8, 0, "加速")]
    public void Without_a_free_route_the_hint_names_what_helps(int open, int back, string help)
    {
        using var hub = Open(() =>
        {
            for (int route = 0; route < open; route++)
            {
                long start = route < back ? 0 : KVX.Rule.Time.current;
                PurchaseDataArchiveProxy.Instance.UpdatePurchaseTimeInfo(route, new PurchaseTimeInfo
                {
                    cardId = "402",
                    starTimeStamp = start,
                    unLockState = UnLockState.UnLock,
                    purchaseState = Rule.GetPurchaseState(start),
                });
            }

            Bag.AddCount(GoodsBigType.ShoppingCard, "101");
        });
        Facade.GetInstance().SendCommand("StartPurchase", 0);
        hub.World.Advance(0.7);
        Assert.Contains(help, hub.World.FindAny<StartPurchaseUIForm>()!.noRoute.Text);
    }

    private static HubStage OpenForFirstLorry(bool isGuided)
    {
        var hub = new HubStage(shopLevel: 7, before: () => Bag.UpdateMoney(MoneyType.Gold, PriceOfRoute));
        PlayerProgress.FinishTasksBefore("27");
        KVX.Rule.Task.CheckNextBaseCount("");
        Bag.data.ownedCards.datas.Clear();
        if (isGuided)
            Bag.AddCount(GoodsBigType.ShoppingCard, "101");

        QVFW.SysConfig.GuideOn = isGuided;
        return hub;
    }

    private static PurchaseInfo Route(int index) => PurchaseInfo.Of(index);

    private static HubStage Open(Action? before = null, PlayerFiles? files = null, int hour = 10)
    {
        var hub = new HubStage(before: before, files: files, hour: hour);
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Purchase));
        hub.World.Advance(0.7);
        return hub;
    }
}
