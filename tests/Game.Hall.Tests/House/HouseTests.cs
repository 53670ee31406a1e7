/*
 * Checks the shop dialog, its challenge and lesson lists, the upgrade popup and the pay for hours
 * away. Tests build a sample player and popup through HouseSamples or Popups, change Player or
 * Records where needed, then read the shown words or tap. Messages that a tap sends to the main
 * view are collected by the base class in Told as "what obj". World.Advance lets lists and timers
 * move on before the next check.
 */
using ClientDefine;
using Engine;
using Gallery;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

public sealed class HouseTests : HouseStage
{
    [Theory]
    [InlineData(0, 2, "挑战", "25 1000000")]
    [InlineData(0, 1, "挑战", "31 2")]
    [InlineData(1, 1, "继续", "25 9000000")]
    [InlineData(2, 0, "再来", "25 2000000")]
    public void Only_a_new_challenge_needs_power(int row, int power, string button, string told)
    {
        // The saved game is written before the shop opens, and row 1 is expected to offer 继续.
        KVX.ResourceManager.WritePersistentFile("GameData/1/unlockarchiving.json", new GameScene.GameArchiving { day = 2 });
        var shop = Open(HouseSamples.Shop(0));
        // Power is set after the shop has opened, so the tap itself has to read it. With 2 the new
        // challenge sends message 25, with 1 it sends 31; rows 1 and 2 send 25 even with 1 and 0.
        Player.power = power;
        Assert.Equal(button, Words(Row(shop, row).FindDeep("Button")!));
        TapOn(Row(shop, row).FindDeep("Button")!);
        Assert.Equal([told], Told);
    }

    [Fact]
    public void The_shop_tells_how_far_it_is_and_offers_nothing_above_its_level()
    {
        var shop = Open(HouseSamples.Shop(0));
        Assert.Equal("3/8", Words(shop, "progressBg"));
        Assert.Equal("新饮品 6 (50)", Words(shop, "zodiziPanel"));
        shop.challengPanel.ScrollToEnd();
        World.Advance(0.2);
        Assert.Contains("雪顶卡布", Words(shop.challengPanel.Object));
        Assert.Empty(shop.challengPanel.Object.GetAllBelow<Button>(hidden: false));
    }

    [Fact]
    public void Who_has_learned_every_drink_lacks_none()
    {
        HouseSamples.House(330);
        Player.shopLevel = GameRule.Business.GetShopLevelByDay();
        Player.bag.ownedZodizi.ForEach(drink => drink.isNew = false);
        Assert.Equal("新饮品 50 (50)", Words(Open(Popups.ShowShopDialog()), "zodiziPanel"));
    }

    [Fact]
    public void Lessons_wait_for_their_day_and_the_list_comes_back_where_it_was_left()
    {
        var shop = HouseSamples.Shop(0);
        Tap(shop, "teachButton");
        World.Advance(0.2);
        Assert.EndsWith("已通过 复习", Words(Row(shop, 0)));
        Assert.Contains("第46天解锁 拥有", Words(Row(shop, 4)));
        // The offset of 300 is what the reopened shop has to find again further down.
        shop.teachPanel.ScrollTo(new(0, 300));
        World.Advance(0.2);
        TapOn(Row(shop, 3).Need("Panel/BeginPanel/Button"));
        Assert.Equal(["29 4"], Told);
        Tap(shop, "btnClose");

        // While a canvas named Guide_Canvas exists, the shop opens with its lists at the top and
        // not draggable. Once it is destroyed, the teach button brings back the 300.
        var guide = World.Templates.Make("Prefabs/Dialog/DialogCanvas", null);
        guide.Name = "Guide_Canvas";
        shop = Open(Popups.ShowShopDialog());
        Assert.Equal(0, shop.teachPanel.Scrolled.Y);
        Assert.False(shop.challengPanel.Draggable);
        guide.DestroyNow();
        Tap(shop, "teachButton");
        World.Advance(0.5);
        Assert.Equal(300, shop.teachPanel.Scrolled.Y);
        Assert.True(shop.teachPanel.Draggable);
    }

    [Fact]
    public void A_lesson_opens_as_soon_as_its_cat_is_adopted()
    {
        var shop = HouseSamples.Shop(2);
        // Day 50 is past the 46 that row 4 waits for, so the cat is all that the row still asks
        // for.
        Player.day_progress = 50;
        Player.bag.ownedCats.RemoveAll(cat => cat.id == "1");
        Open(shop).teachPanel.Refresh();
        Assert.Contains("拥有橘子", Words(Row(shop, 4)));
        TapOn(shop.Object.Need("shopPanel/catPanel"));
        KVX.ResourceManager.GameStore.BuyCat("1", true);
        Shown<Review.PetShopDialog1>().Dismiss();
        World.Advance(0.5);
        Assert.EndsWith("开始", Words(Row(shop, 4)));
    }

    [Fact]
    public void A_new_level_shows_its_drinks_and_all_drinks_have_pictures()
    {
        var upgrade = Open(HouseSamples.Upgrade(4));
        Assert.Equal("4级", Words(upgrade, "medal"));
        Assert.Equal("冰美式 甜柠檬水 甜牛奶", Words(upgrade, "Zodizi"));
        Tap(upgrade, "ok");
        Assert.True(upgrade.IsDestroyed);
        Assert.All(Records.ZodiziMenuEditData!.datas, drink => Assert.NotNull(KVX.ResourceManager.GameStore.LoadZodiziPicture2(drink.id)));
    }

    [Fact]
    public void The_running_hour_counts_down_and_pays_nothing()
    {
        var idle = HouseSamples.Idle(hours: 0, foodSeconds: 9000);
        Assert.Equal("00:30:00", Words(idle, "EmptyPanel/Time/Text"));
        Assert.Equal(0.5f, idle.Object.Need<Image>("TimePanel/Bars/1/img").FillAmount);
        AssertShows("Sprites/ZodiziHouse/Hangup/v4/coin/3", idle.Object.Need("EmptyPanel/coin"));
        // After 5.5 seconds the clock stands near 29:54, so only the tens of seconds are compared.
        World.Advance(5.5);
        Assert.StartsWith("00:29:5", Words(idle, "EmptyPanel/Time/Text"));
        Tap(idle, "btn_close");
        Assert.True(idle.IsDestroyed);
        Assert.Equal(0, idle.AllCoin);
        Assert.Equal(12_800, Player.allIncome);
        Assert.Equal(9000, Player.hangupCatFoodContinue);
    }

    [Theory]
    [InlineData(UserType.normal, 10, 20_000, "3小时", 9200, "金元宝", false)]
    [InlineData(UserType.month, 4, 1000, "4小时30分钟", 0, "金元宝", true)]
    [InlineData(UserType.normal, 1, 0, "1小时30分钟", 0, "奶盖", true)]
    public void Full_hours_are_paid_by_the_cats_that_were_fed(UserType card,
        int hours, int food, string away, int foodLeft, string earner, bool isHungry)
    {
        // Food goes at one per second of paid time: 10 hours are cut to 3 for a normal user, 3 ×
        // 3600 = 10800, and 20000 - 10800 leaves 9200. The sample adds half an hour, so 4 hours
        // read as 4小时30分钟 for the month card.
        Hold(card);
        Records.SaveUserData();
        var idle = HouseSamples.Idle(hours, food);
        World.Advance(4);
        Assert.Equal(away, Words(idle, "TimeLable"));
        Assert.Equal(isHungry, idle.Object.FindDeep("TipPanel")!.Active);
        Assert.Contains(earner, Words(idle, "Scroll"));
        // Loading the player again makes the checks below read what was saved, not what is left in
        // memory.
        Records.LoadPlayerData();
        Assert.True(idle.AllCoin > 0);
        Assert.Equal(12_800 + idle.AllCoin, Player.allIncome);
        Assert.Equal(foodLeft, Player.hangupCatFoodContinue);
        Assert.InRange(CheckDataTool.GetHangupPassedTime(), 0, 5);
    }

    [Theory]
    [InlineData(-6, 0, 1)]
    [InlineData(0, 2, 0)]
    [InlineData(0, 9, -1)]
    public void Goods_comfort_a_losing_player_and_are_few_a_day(int streak, int foundToday, int found)
    {
        Records.ChapterData!.failureCount = streak;
        Player.hungupCat = "5";
        Player.hungupEachDayTimestamp = GameRule.Time.currentStamp;
        // In the last case the count goes from 9 to 8 and the bag gets nothing. That is why found
        // is -1 there, and why it is raised to 0 for the bag.
        Player.hungupGoodsNumEachDay = foundToday;
        Popups.ShowHangUpDialog().InitData(new HangupTimerTool(), hours: 3);
        Assert.Equal(Math.Max(0, found), Player.bag.ownedTemporaryGoods.Sum(goods => goods.count));
        Assert.Equal(foundToday + found, Player.hungupGoodsNumEachDay);
    }
}
