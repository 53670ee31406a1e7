using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Hub;

public sealed class ScoreLadderTests
{
    private static PlayerDataArchive Archive => ProxyCollection.playerProxy.Player_DataArchive!;

    [Fact]
    public void Reached_rewards_are_taken_once_and_those_of_the_card_after_it_was_bought()
    {
        using var hub = new HubStage(shopLevel: 9, online: true);
        hub.Tap("btn_treasure", 2);
        var list = hub.Find("ScrollView_TopToBottom").Get<ListView>()!;
        list.GoTo(0);
        hub.World.Tick();
        var second = list.RowAt(1)!.Object;
        long diamonds = Count(GoodsBigType.Money, "1");
        hub.TapAt(second.Need("NormalReward/GetButton"), 2);
        hub.PressBack();
        hub.World.Advance(1);
        hub.TapSeen("GetAllButton", 2);
        hub.PressBack();
        Assert.Equal(diamonds + 15, Count(GoodsBigType.Money, "1"));
        Assert.All(Archive.vipRewardStateArchive, step =>
        {
            Assert.True(step.normalHadGot);
            Assert.False(step.vipHadGot);
        });
        Assert.False(hub.Find("GetAllButton").Active);

        long tickets = Count(GoodsBigType.Money, "5");
        hub.TapAt(second.Need("VipReward/GetButton"));
        hub.TapSeen("BuyVipCardButton");
        Assert.Contains("标价￥68，在这里免费", hub.Words);
        Assert.False(ProxyCollection.userProxy.isTreasureVip);
        hub.TapSeen("btn_pay", 3);
        hub.PressBack();
        Assert.False(hub.Find("BuyVip").Active);
        hub.TapAt(second.Need("VipReward/GetButton"), 2);
        Assert.Equal(tickets + 4, Count(GoodsBigType.Money, "5"));
    }

    [Fact]
    public void Levels_reached_behind_the_dialog_are_given_with_the_others()
    {
        using var hub = new HubStage(shopLevel: 9);
        hub.Tap("btn_treasure", 2);
        long diamonds = Count(GoodsBigType.Money, "1");
        ProxyCollection.playerProxy.UpdateShopScore(3000);
        hub.TapSeen("GetAllButton", 2);
        Assert.Equal(8, Archive.shopScoreLevel);
        Assert.Equal(diamonds + 30, Count(GoodsBigType.Money, "1"));
    }

    [Fact]
    public void The_ladder_counts_the_highest_score_as_its_levels_do()
    {
        using var hub = new HubStage(shopLevel: 9, before: () => ProxyCollection.playerProxy.UpdateShopScore(3000));
        Assert.True(KVX.Rule.Calculate.GetShopScore() < 3000);
        hub.Tap("btn_treasure", 2);
        Assert.Contains("3000/", hub.Words);
    }

    [Fact]
    public void The_head_of_the_paid_column_offers_the_card()
    {
        using var hub = new HubStage(shopLevel: 9);
        hub.Tap("btn_treasure", 2);
        hub.TapSeen("VipButton");
        Assert.Contains(Davo3VScene.Define.UI.BuyTreasureCardUIForm, hub.Dialogs);
    }

    [Theory]
    [InlineData(100_000, true, true)]
    [InlineData(100_000, false, false)]
    [InlineData(0, true, false)]
    public void The_top_reward_needs_the_last_level_and_the_card_and_is_only_shown_otherwise(long score, bool hasCard, bool isGiven)
    {
        using var hub = new HubStage(before: () =>
        {
            ProxyCollection.userProxy.data.ownedVipCard_treasure = hasCard;
            if (score > 0)
                ProxyCollection.playerProxy.UpdateShopScore(score);
        });
        hub.Tap("btn_treasure", 2);
        long toys = Count(GoodsBigType.CatToy, "18");
        hub.TapSeen("MaxReward/Button", 2);
        Assert.Contains("金鱼投影灯", hub.Words);
        Assert.Equal(isGiven, ProxyCollection.bagProxy.data.ownedCat.GetData("27") != null);
        Assert.Equal(isGiven ? toys + 1 : toys, Count(GoodsBigType.CatToy, "18"));
    }

    [Theory]
    [InlineData(3000, "都领完啦，下一份礼物在前面等你")]
    [InlineData(100_000, "宝箱里的礼物都是你的啦")]
    public void Another_gift_is_promised_only_below_the_last_level(long score, string hint)
    {
        using var hub = new HubStage(shopLevel: 9, before: () =>
        {
            ProxyCollection.userProxy.data.ownedVipCard_treasure = true;
            ProxyCollection.playerProxy.UpdateShopScore(score);
        });
        hub.Tap("btn_treasure", 2);
        hub.TapSeen("GetAllButton", 2);
        Assert.Contains(hint, hub.Words);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Goods_with_a_price_are_sold_to_who_has_enough(int lacking, bool isSold)
    {
        using var hub = new HubStage();
        bool isTold = false;
        long fish = Count(GoodsBigType.Money, "2");
        long toys = Count(GoodsBigType.CatToy, "12");
        hub.Open(Dialog3D.Define.UIName.BuyGoods, new BuyGoodsInput
        {
            goodsType = GoodsBigType.CatToy,
            id = "12",
            money = new MoneyCostOutput(MoneyType.SmallDriedFish, fish + lacking),
            OnSuccess = () => isTold = true,
        });
        hub.TapSeen("btn_ok");
        Assert.Equal(isSold, isTold);
        Assert.Equal(isSold ? 0 : fish, Count(GoodsBigType.Money, "2"));
        Assert.Equal(isSold ? toys + 1 : toys, Count(GoodsBigType.CatToy, "12"));
        Assert.Equal(!isSold, UIManager.GetInstance().HasUI(nameof(MoneyNotEnoughUIForm)));
    }

    private static long Count(GoodsBigType type, string id) => ProxyCollection.bagProxy.CountPieces(type, id);
}
