/*
 * Drives the pet shop and its purchase popups by taps and checks the texts on screen against the
 * coins, stars and goods in the save. Enter opens the shop on a tab and tag, while tests of a
 * single popup open it directly and fill it through its own data call. The keeper's 12800 coins
 * and 96 stars are the base of the expected sums unless a test sets its own.
 */
using System.Numerics;
using ClientDefine;
using Engine;
using Review;
using static ClientDefine.PetShopGoodsType;
using static Review.PetShopDialog1;

namespace Game.Tests.Hall;

public sealed class PetShopTests : CatStage
{
    [Fact]
    public void A_cat_is_adopted_for_stars_once()
    {
        var shop = Enter(BigTabType.Cat, 3);
        TapOn(shop, "探长");
        Tap(Shown<BuyCatDialog>(), "btn_buy");
        Assert.Contains("欢迎回家，探长", Words(shop.Object));
        // The cat costs 26 of the 96 stars; the coins in the pattern below stay at 12800.
        Assert.Equal(70, Saved.allStar);
        Assert.Equal("探长", Saved.bag.ownedCats[^1].nickname);
        Assert.Matches("(抱走|小家伙).* 12800 70 .*探长 已领养", Words(shop.Object));
        World.Advance(2);
        TapOn(shop, "探长");
        Assert.EndsWith("已领养", Words(Shown<BuyCatDialog>().Object));
    }

    [Theory]
    [InlineData(35, true, false)]
    [InlineData(36, true, true)]
    [InlineData(36, false, false)]
    public void A_cat_is_offered_from_its_day_on_and_not_to_who_only_looks(int day, bool canBuy, bool isOffered)
    {
        Player.day_progress = day;
        var popup = Popups.ShowBuyCatDialog();
        popup.InitData("6", canBuy);
        // Cat 6 is offered from day 36: day 35 gives the notice instead of the price, and without
        // canBuy neither of them nor the coins appear.
        Assert.Equal(isOffered, Words(popup.Object).Contains("领养 118"));
        Assert.Equal(canBuy && !isOffered, Words(popup.Object).Contains("第36天起可以领养"));
        Assert.Equal(canBuy, Words(popup.Object).Contains("12800"));
    }

    [Theory]
    [InlineData("香草饵", "能钓到鲤鱼、鲈鱼、鳜鱼、黑鱼、鲶鱼")]
    [InlineData("小渔网", "一网最多5条，有小银鱼、鲫鱼、鲤鱼、鲈鱼、锦鲤")]
    [InlineData("猫薄荷种子", "12小时长成，至少收4份")]
    [InlineData("软毛刷", "每用一次，猫咪的好感+7")]
    public void Goods_say_what_they_bring_before_they_are_paid(string goods, string use)
    {
        var offers = PetShopShelves.Consumables(0).Select(offer => PetShopOffer.Of(offer.Id, offer.Type)).ToList();
        Assert.DoesNotContain(offers, offer => OfferUse.Of(offer).Length == 0);

        var popup = Open(Popups.ShowBuyConsumeDialog());
        var wanted = offers.Single(offer => offer.name == goods);
        popup.SetViewData(wanted.id, (int)wanted.type);
        Assert.Contains(use, Words(popup.Object));
    }

    [Theory]
    [InlineData(40, "1/1", 1)]
    [InlineData(1000, "24/25", 24)]
    [InlineData(12_800, "98/99", 98)]
    public void The_slider_goes_as_far_as_the_coins(int coins, string count, int bought)
    {
        Player.allIncome = coins;
        Player.bag.ownedCatFood = [];
        TapOn(Enter(BigTabType.Consume, 1), "散装猫粮");
        var popup = Shown<BuyConsumeDialog>();
        World.Advance(0.5);
        Drag(popup.Object.FindDeep("Handle")!, new Vector2(600, 0), 5);
        Tap(popup, "btn_add");
        // The drag goes to the maximum, where adding changes nothing, and subtracting takes one
        // off. 1000 coins at 40 each allow 25, so 24 remain; 12800 would allow 320 but the count
        // stops at 99, so 98 remain; with 40 coins the count does not fall below 1.
        Tap(popup, "btn_subtract");
        Assert.Matches($"{count} +合计 {bought * 40} ", Words(popup.Object));
        Tap(popup, "btn_buy");
        Assert.Equal(coins - bought * 40, Saved.allIncome);
        Assert.Equal(bought, Saved.bag.ownedCatFood.Single().count);
    }

    [Fact]
    public void More_taps_where_the_buy_button_was_open_nothing()
    {
        TapOn(Enter(BigTabType.Consume, 0), "散装猫粮");
        World.Advance(1);
        var buy = World.DrawOrder.CenterOnScreen(Shown<BuyConsumeDialog>().Object.FindDeep("btn_buy")!)!.Value;
        for (int tap = 0; tap < 3; tap++)
            World.Tap(buy, 0.35);

        Assert.False(IsShown<BuyConsumeDialog>());
        // A later tap on the same point does open goods, which proves that the point lies over the
        // shelf and that the taps above were held back.
        World.Tap(buy, 1);
        Assert.True(IsShown<BuyConsumeDialog>());
    }

    [Fact]
    public void Each_of_many_quick_taps_counts()
    {
        var popup = Open(Popups.ShowBuyConsumeDialog());
        popup.SetViewData("1", (int)food);

        for (int tap = 0; tap < 5; tap++)
        {
            TapNow(popup.Object.FindDeep("btn_add")!);
            World.Advance(0.1);
        }

        // The count starts at 1, so five taps a tenth of a second apart make 6.
        Assert.Contains("6/99", Words(popup.Object));
    }

    [Fact]
    public void A_basin_unlocks_the_next_one()
    {
        Player.day_progress = 110;
        var shop = Enter(BigTabType.Consume, 0);
        TapOn(shop, "设施");
        TapOn(shop, "食盆");
        Assert.Equal(2, Locks());
        TapOn(shop, "爱心食盆");
        Assert.EndsWith("猫粮容量 10 第110天后解锁 需购买陶土食盆", Words(Shown<BuyInstallationDialog>().Object));
        Tap(Shown<BuyInstallationDialog>(), "btn_close");
        TapOn(shop, "陶土食盆");
        Tap(Shown<BuyInstallationDialog>(), "btn_buy");
        // The clay basin costs 1200, and owning it takes away one of the two locks.
        Assert.Equal(11_600, Saved.allIncome);
        Assert.Equal("15", Saved.bag.ownedCatBasin);
        Assert.Equal(1, Locks());
        Assert.Contains("陶土食盆 已拥有", Words(shop.Object));

        int Locks() => shop.Object.GetAllBelow<Image>(hidden: false).Count(image => image.Name == "lockImg");
    }

    [Theory]
    [InlineData("4", toy, 12_800, 77)]
    [InlineData("18", toy, 11_660, 96)]
    [InlineData("13", CatHouse, 12_800, 28)]
    [InlineData("2", Pan, 12_500, 96)]
    [InlineData("6", PlantBox, 12_600, 96)]
    [InlineData("111", FlowerBox, 12_800, 72)]
    public void What_is_paid_for_is_owned(string id, PetShopGoodsType type, int coins, int stars)
    {
        var popup = Popups.ShowBuyInstallationDialog();
        popup.InitData(id, (int)type);
        popup.SetCallBuy(Assert.True);
        Tap(popup, "btn_buy");
        // Reading the save back replaces what is in memory, so the checks below hold only if the
        // purchase was written.
        Records.LoadPlayerData();
        Assert.Equal(coins, Player.allIncome);
        Assert.Equal(stars, Player.allStar);
        Assert.True(PetShopOffer.Of(id, type).IsOwned);
    }

    [Fact]
    public void A_tab_keeps_its_tag_and_the_cats_are_not_come_back_to()
    {
        var shop = Enter(BigTabType.Cat, 0);
        foreach (string words in new[] { "用品", "清洁", "设施", "用品", "猫咪" })
            TapOn(shop, words);

        // The tag picked second survives the visit to another tab, and the last tap on the cats
        // leaves these rows in place. Each string starts with its row number, so sorting gives
        // shelf order whatever the order of the objects.
        Assert.Equal(["1 沐浴露", "2 木梳子", "3 软毛刷"],
            shop.Object.GetAllBelow<ListRow>(hidden: false).Select(row => $"{row.Index + 1} {row.Object.GetBelow<Text>()!.Text}").Order());
    }

    [Fact]
    public void Who_is_short_of_coins_is_sent_for_them_and_finds_them_counted()
    {
        Player.allIncome = 39;
        var shop = Enter(BigTabType.Consume, 0);
        TapOn(shop, "散装猫粮");
        var coins = Shown<PropShopDialog1>();
        Assert.Contains("还差 1 金币", Words(coins.Object));
        Assert.Equal(EmailRewardType.Coin, coins.type);
        // The shop and the coin shop make two, so no purchase popup is left open between them.
        Assert.Equal(2, Zodizi.BaseDialog.DialogCount);
        Player.allIncome = 5039;
        PressBack();
        // The coins changed while the shop was covered, so it has to read them again when it is
        // uncovered.
        Assert.Contains("5039", Words(shop.Object));
    }

    [Fact]
    public void Who_is_short_of_stars_keeps_them_and_is_told_before_the_star_shop_opens()
    {
        var shop = Enter(BigTabType.Cat, 0);
        TapOn(shop, "琉璃");
        Tap(Shown<BuyCatDialog>(), "btn_buy");
        World.Advance(1.5);
        Assert.Equal(96, Player.allStar);
        Assert.Null(GameRule.Cat.GetOwnedCat("6"));
        // The cat costs 118 stars and the player has 96, so 22 are missing.
        Assert.StartsWith("星星数量不足，去星星商城补充一些吧\n还差 22 颗", Words(shop.Object));
        Assert.Empty(World.FindAll<GameShopDialog2>());
        // Nothing has opened after 1.5 seconds, and the star shop is there by 2.1.
        World.Advance(0.6);
        Assert.Single(World.FindAll<GameShopDialog2>());
    }

    [Theory]
    [InlineData("btn_star", 1)]
    [InlineData("btn_goldcoin", 0)]
    [InlineData("琉璃", 0)]
    public void Who_goes_on_before_the_star_shop_opens_is_left_alone(string next, int starShops)
    {
        var shop = Enter(BigTabType.Cat, 0);
        TapOn(shop, "琉璃");
        Tap(Shown<BuyCatDialog>(), "btn_buy");
        // 0.6 seconds is before the star shop opens by itself, and the later 3 seconds go well
        // past that moment. The one shop after btn_star is the one just asked for, with no second
        // on top.
        World.Advance(0.6);

        if (next.StartsWith("btn"))
            Tap(shop, next);
        else
            TapOn(shop, next);

        World.Advance(3);
        Assert.Equal(starShops, World.FindAll<GameShopDialog2>().Count());
    }

    private static PetShopDialog1 Enter(BigTabType tab, int tag)
    {
        var shop = Popups.ShowPetShopDialog();
        shop.InitData((int)tab, tag);
        return shop;
    }
}
