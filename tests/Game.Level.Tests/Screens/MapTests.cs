/*
 * Checks the map of the level game: what is closed and why, which city and tune are remembered,
 * how chapters lead on, what star boxes pay, and how power comes back or is bought. Tests of the
 * screens tap and read through a LevelStage. Most tests of the refill use the barer PlayerStage,
 * register the UpdatePower command themselves and write power and timestamp into the archive
 * before the timer or widget starts, since the time away is reckoned from that stamp.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using LevelScene;
using QVFW;
using static Game.Tests.Levels.LevelStage;

namespace Game.Tests.Levels;

public sealed class MapTests
{
    /// <summary>
    /// Null when there is no source, when it is silent or when it has no clip, so a test can tell
    /// silence from a wrong tune.
    /// </summary>
    private static string? Tune => GlobalAudioManager.Instance.Get<SoundSource>() is { IsPlaying: true } source ? source.Clip?.Name : null;

    [Fact]
    public void What_is_closed_says_why_and_the_back_key_leads_home_step_by_step()
    {
        using var stage = new LevelStage(wins: 10, shopLevel: 8);
        var player = stage.Player;
        player.OpenMap();
        Assert.Contains("需要等级9", player.Words);
        player.OpenChapter(2);
        Assert.Contains("店铺达到9级解锁", player.Words);
        // Shop level 8 is too low for the second city: the saved map stays 1 and the toggle goes
        // back to Map1.
        player.Tap("Map2", 3.5);
        Assert.Equal(1, LevelProxies.MapArchive.GetLastPlayMap());
        Assert.True(player.Seen("Map1")!.Get<Toggle>()!.Checked);

        player.OpenChapter(1);
        player.OpenLevel(1);
        Assert.Contains("已3星完美通关", player.Words);
        player.OpenLevel(2);
        player.Tap("RewardChildItem(Clone)");

        // The forms are named from the top one down. Each is checked to be open right before its
        // press, so a press that closed two at once would fail in the next round.
        foreach (string form in (string[])["RewardDetailUIForm", "PrepareLevelUIForm", "LevelListUIForm2"])
        {
            Assert.True(IsOpen(form), form);
            player.PressBack();
            Assert.False(IsOpen(form), form);
        }

        player.PressBack();
        player.WaitUntil(() => player.IsInHub, "the hub");
    }

    [Theory]
    [InlineData(RedirectionType.Level, "梧桐街口")]
    [InlineData(RedirectionType.Level_B, "海风栈道")]
    public void A_task_leads_to_its_city(RedirectionType way, string chapter)
    {
        using var stage = new LevelStage(shopLevel: 30);
        // The redirect is sent from the hub without a tap on the map. The awaited names are the
        // first chapters of the two cities, so they tell which map was opened.
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
        stage.Player.WaitUntil(() => stage.Player.Words.Contains(chapter, StringComparison.Ordinal), "the map");
    }

    [Fact]
    public void The_other_city_is_drawn_and_remembered()
    {
        using var stage = new LevelStage(shopLevel: 30);
        stage.Player.OpenMap();
        Assert.Equal("LevelScene", Tune);
        stage.Player.Tap("Map2", 2.5);
        Assert.Equal("SummerCoast", Tune);
        stage.Player.OpenChapter(1);
        Assert.Contains("1 · 海风栈道", stage.Player.Words);
        // A proxy made anew is asked, so the choice must be kept outside the one the open map
        // uses.
        Assert.Equal(2, new MapLevelDataArchiveProxy().GetLastPlayMap());

        // Loading the scene again without touching a toggle shows that the tune follows the
        // remembered city.
        World.Current.Scenes.LoadNow("LevelScene");
        stage.Player.Wait(1);
        Assert.Equal("SummerCoast", Tune);
    }

    [Fact]
    public void Who_changes_the_city_with_the_music_off_hears_its_own_tune_later()
    {
        using var stage = new LevelStage(shopLevel: 30);
        stage.Player.OpenMap();
        // The city changes in silence, so switching the music on again must start the second
        // city's tune and not the one that was playing when it went off.
        ProxyCollection.userProxy.UpdateMusicOn(false);
        stage.Player.Tap("Map2", 2.5);
        Assert.Null(Tune);
        ProxyCollection.userProxy.UpdateMusicOn(true);
        Assert.Equal("SummerCoast", Tune);
    }

    [Fact]
    public void The_map_opens_next_time_where_a_chapter_was_entered_again()
    {
        using var stage = new LevelStage(shopLevel: 30);
        var facade = Facade.GetInstance();
        stage.Player.OpenMap();
        stage.Player.Tap("Map2", 2.5);
        facade.RegisterCommand("ShowLevelList", () => new ShowLevelListCommand());
        facade.RegisterProxy(new LevelListDataProxy());
        facade.SendCommand("ShowLevelList", 1);
        // The last map is put back to 1 between two entries into the same chapter, so the 2 read
        // at the end can come from the second command alone. Saving just on a change of chapter
        // would leave the 1.
        LevelProxies.MapArchive.UpdateLastPlayMap(1);

        facade.SendCommand("ShowLevelList", 1);

        Assert.Equal(2, new MapLevelDataArchiveProxy().GetLastPlayMap());
    }

    [Fact]
    public void Whoever_has_won_a_place_is_led_on_to_the_next_one_that_is_open()
    {
        // Ten wins complete chapter 1, and shop level 9 is what chapter 2 asks for. No level of
        // chapter 2 is won yet, so the button is gone there.
        using var stage = new LevelStage(wins: 10, shopLevel: 9).InChapter(1);
        stage.Player.Tap("NextButton", 1);
        Assert.Contains("2 · ", stage.Player.Words);
        Assert.Null(stage.Player.Seen("NextButton"));
        stage.Player.PressBack();
        // One press is enough: going on to chapter 2 must not have laid a second list over the
        // first.
        Assert.False(IsOpen("LevelListUIForm2"));
    }

    [Fact]
    public void Whoever_has_won_a_place_hears_so_and_reads_what_the_next_one_needs()
    {
        // One win short of the end of the chapter and one shop level short of the next: the tenth
        // win comes during the test, the ninth shop level doesn't.
        using var stage = new LevelStage(wins: 9, shopLevel: 8).InChapter(1);
        var player = stage.Player;
        Assert.Null(player.Seen("NextSign"));
        player.OpenLevel(10);
        player.Start();

        stage.Finish(stars: 3, score: 9000, wait: 3);
        Assert.Contains("梧桐街口走完了", player.Words);

        player.Tap("Win/Card/OKButton", 5);
        Assert.Contains("下一站：旧书摊\n店铺升到9级就开门", player.Words);
        Assert.Null(player.Seen("NextButton"));
    }

    [Fact]
    public void A_star_box_pays_once_and_takes_its_red_dots_along()
    {
        using var stage = new LevelStage(wins: 5).InChapter(1);
        var player = stage.Player;
        long before = Fish;
        // Five wins bring enough stars for the box at 10 but not for the one at 20. The entry
        // reads map, chapter and stars.
        Assert.Equal(["1-1-10"], MapLevelDataArchiveProxy.GetNewBoxWait());

        player.Tap("Box20StarButton");
        Assert.Equal(before, Fish);
        player.Tap("Box10StarButton/Get/Tag", 2);
        player.Tap("closeButton");
        // The third tap falls on a box that is already emptied. The 70 fish counted from before
        // all three taps show that neither it nor the box at 20 paid anything.
        player.Tap("Box10StarButton");

        Assert.Equal(before + 70, Fish);
        Assert.False(IsOpen("GetRewardUIForm"));
        Assert.False(SceneNews.Waiting[RedDot.DesktopPlace.LevelBox]());
        Assert.Null(player.Seen("RedDotImage"));
        Assert.Equal(GetStarRewardState.Yes, new MapLevelDataArchiveProxy().GetBoxState(1, 1, RewardStarType.Star10));
    }

    [Fact]
    public void The_scrolling_list_and_the_navigation_bar_serve_a_scene_that_registers_them()
    {
        using var stage = new LevelStage(wins: 5);
        var player = stage.Player;
        var facade = Facade.GetInstance();
        player.OpenMap();
        // The commands and proxies are registered before the chapter is opened, so that they are
        // there when its house is tapped.
        facade.RegisterCommand("ShowLevelList", () => new ShowLevelListCommand());
        facade.RegisterCommand("ShowNavi", () => new NavigationCommand());
        facade.RegisterProxy(new LevelListDataProxy());
        facade.RegisterProxy(new NavigationDataProxy());
        player.OpenChapter(1);
        Assert.Empty(CutTexts.In(player.World));

        player.Tap("Box10StarButton", 2);
        player.Tap("closeButton");
        Assert.Null(player.Seen("Box10StarButton/RedDotImage"));
        // The item names count from zero: LevelItemPrefab5 is level 6, the first one open after
        // five wins, and LevelItemPrefab6 is level 7, which is still closed.
        player.Tap("LevelItemPrefab6");
        Assert.False(IsOpen("PrepareLevelUIForm"));
        player.Tap("LevelItemPrefab5");
        Assert.Contains("1 - 6", player.Words);
        player.PressBack();

        facade.SendCommand("ShowNavi", null, "RemoveNaviForm");
        player.WaitUntil(() => player.IsInHub, "the hub");
    }

    /// <summary>
    /// One power comes back for 300 seconds, up to 60. 950 seconds are three intervals and 50
    /// seconds, so 30 becomes 33 with 250 left. 9020 seconds would be worth 30, but 58 stops at 60,
    /// while the 20 seconds over still leave 280. A power of 90 is above the limit and is neither
    /// raised nor cut.
    /// </summary>
    [Theory]
    [InlineData(30, 250, 30, 50)]
    [InlineData(30, 900, 33, 300)]
    [InlineData(30, 0, 30, 300)]
    [InlineData(30, 950, 33, 250)]
    [InlineData(58, 9020, 60, 280)]
    [InlineData(90, 950, 90, 250)]
    public void Time_away_refills_the_power_up_to_its_limit(int power, int secondsAway, int refilled, int secondsLeft)
    {
        using var stage = new PlayerStage();
        Facade.GetInstance().RegisterCommand("UpdatePower", () => new UpdatePowerArchiveCommand());
        PlayerStage.Archive.power = power;
        PlayerStage.Archive.playLevelPowerTimestamp = $"{Time.current - secondsAway}";
        ProxyCollection.playerProxy.SaveData();

        LevelScene.PowerTimerTool.GetInstance().Start();
        Assert.Equal(refilled, Power);
        Assert.Equal(secondsLeft, LevelScene.PowerTimerTool.GetInstance().tickCount);

        // A game that is closed now must not credit the same time again, nor forget the interval that has begun.
        ZRK_Files.Flush();
        ProxyCollection.playerProxy.Load();
        long start = long.Parse(PlayerStage.Archive.playLevelPowerTimestamp);
        // The saved stamp must have moved on by whole intervals. After 950 seconds it lies 50
        // seconds back: left where it was, it would pay three more power, and set to the present
        // it would leave 300 seconds instead of 250.
        Assert.Equal(secondsLeft, LevelScene.PowerTimerTool.GetInstance().CheckOfflinePower(start));
        Assert.Equal(refilled, Power);
    }

    [Fact]
    public void Power_comes_back_overnight_also_to_who_had_only_looked_at_the_map_before()
    {
        using var stage = new PlayerStage();
        Facade.GetInstance().RegisterCommand("UpdatePower", () => new UpdatePowerArchiveCommand());
        LevelScene.PowerTimerTool.Begin();
        ChangeScene();
        ProxyCollection.playerProxy.UpdatePower(20);

        // Eight hours are 96 intervals of 300 seconds, far more than the 40 power lacking, so the
        // refill ends at the limit of 60.
        stage.Pass(8 * 3600);
        Logon.LoadPresetResource();
        ChangeScene();
        LevelScene.PowerTimerTool.Begin();
        Assert.Equal(60, Power);

        static void ChangeScene()
        {
            ZRK_Files.Flush();
            Logon.LoadResource();
        }
    }

    [Fact]
    public void Time_at_full_power_counts_at_the_next_start_after_a_spending()
    {
        using var stage = new PlayerStage();
        Facade.GetInstance().RegisterCommand("UpdatePower", () => new UpdatePowerArchiveCommand());
        ProxyCollection.playerProxy.UpdatePower(60);
        LevelScene.PowerTimerTool.Begin();
        stage.Pass(3600);
        Facade.GetInstance().SendCommand("UpdatePower", 20, "CostPower");
        Assert.Equal(40, Power);

        // Stopping the timer makes the next Begin count as a new start, which looks at the time
        // away once more.
        LevelScene.PowerTimerTool.GetInstance().StopTimer();
        LevelScene.PowerTimerTool.Begin();
        // The hour at full power is worth 12 intervals. The spending leaves 40, and the new start
        // adds the 12.
        Assert.Equal(52, Power);
    }

    [Fact]
    public void Power_from_the_hub_comes_on_top_of_what_came_back_while_away()
    {
        using var stage = new LevelStage();
        PlayerStage.Archive.power = 5;
        // 28,800 seconds are 96 intervals, enough to fill 5 up to 60. The shop dialog must show
        // that already, before the map is opened.
        PlayerStage.Archive.playLevelPowerTimestamp = $"{Time.current - 28_800}";
        stage.Hub.Open(Define.UIName.BuyGoods, new BuyGoodsInput { goodsType = GoodsBigType.Goods, id = $"{GoodsType.PowerBottle:D}" });
        Assert.Contains("当前体力60", stage.Player.Words);
        stage.Player.PressBack();

        ProxyCollection.bagProxy.BuyGoods(GoodsType.PowerBottle);
        stage.Player.OpenMap();
        // The refill comes first and the bottle's 30 go on top of 60. Added to the old 5 first,
        // they would make 35, which the time away could fill to no more than 60.
        Assert.Equal(90, Power);
    }

    [Fact]
    public void Another_player_gets_the_power_of_their_own_time_away()
    {
        using var stage = new PlayerStage();
        Facade.GetInstance().RegisterCommand("UpdatePower", () => new UpdatePowerArchiveCommand());
        // Ten seconds are less than an interval, so the first player gains nothing but has a clock
        // running. After the reload the next player's 950 seconds must still be reckoned, for
        // three power.
        ShowWidget(secondsAway: 10);
        Logon.LoadPresetResource();
        ShowWidget(secondsAway: 950);
        Assert.Equal(33, Power);

        void ShowWidget(int secondsAway)
        {
            PlayerStage.Archive.power = 30;
            PlayerStage.Archive.playLevelPowerTimestamp = $"{Time.current - secondsAway}";
            new SceneObject("widget", null, stage.World).Add<PowerComponent>();
            // The short advance lets the added component run, which starts the reckoning.
            stage.World.Advance(0.1);
        }
    }

    [Fact]
    public void Without_power_a_start_offers_some_once_for_each_opening_and_ten_times_a_day()
    {
        using var stage = new LevelStage().InChapter(1);
        var player = stage.Player;
        ProxyCollection.playerProxy.UpdatePower(4);
        // Eight of the day's ten helpings are used up, so the purchase and the advert below take
        // the last two.
        ProxyCollection.playerProxy.UpdateAddPowerTimes(8);
        SetDiamonds(299);
        player.OpenLevel(1);
        var start = player.Seen("StartGameButton1")!.Get<Button>()!;
        Assert.True(start.LooksOff);
        player.Tap("StartGameButton1");
        Assert.Contains("体力不足", player.Words);
        Assert.Null(PlayLevelCommand.Board);

        player.Tap("BuyButton");
        // The second tap must not buy again. 299 diamonds would pay for another helping at 100, so
        // the 199 left show that one opening sells one.
        player.Tap("BuyButton", 2);
        Assert.Equal(64, Power);
        Assert.Equal(199L, Diamonds);
        Assert.False(IsOpen("BuyPowerUIForm"));
        Assert.Contains("64/60", player.Words);
        Assert.False(start.LooksOff);

        player.Tap("PowerButton/Button");
        player.Tap("ADButton");
        player.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        player.Wait(2);
        player.Tap("PowerButton/Button");
        player.Tap("BuyButton");
        Assert.Contains("0/10", player.Words);
        Assert.Contains("「休息一下」能领体力", player.Words);
        // The advert raised 64 to 84. With the tenth helping gone, the last tap on the buy button
        // changes neither power nor diamonds.
        Assert.Equal(84, Power);
        Assert.Equal(199L, Diamonds);
    }

    /// <summary>
    /// The gift helps if its shop is open and it holds a dish: at level 14 a dish leads to the
    /// gifts. At level 8 that shop is still closed, and at level 14 a gift of money brings no
    /// label, so both of these lead to the wheel.
    /// </summary>
    [Theory]
    [InlineData(8, GoodsBigType.FoodMenu, "去转幸运转盘")]
    [InlineData(14, GoodsBigType.FoodMenu, "去看看礼包")]
    [InlineData(14, GoodsBigType.Money, "去转幸运转盘")]
    public void A_missing_label_is_named_costs_nothing_and_leads_only_to_open_shops_that_help(
        int shopLevel, GoodsBigType inGifts, string way)
    {
        using var stage = new LevelStage(shopLevel: shopLevel).InChapter(1);
        var gift = new RMBShopServerItemData
        {
            id = "1", giftId = "1", limitTimes = 1, giftGoodsList = [new() { type = inGifts, id = "2" }],
        };
        ProxyCollection.rmbShopProxy.data.mainGiftServerDataList = [new() { shopType = RMBShopType.RmbGift, dataList = [gift] }];
        // Without these dishes nothing the player owns carries the label with id 2, which level 1
        // asks for.
        ProxyCollection.bagProxy.data.ownedFoodMenu.datas.RemoveAll(dish => dish.tagList.Exists(tag => tag.id == 2));
        stage.Player.OpenLevel(1);
        stage.Player.Tap("StartGameButton1");
        Assert.Contains("外观", stage.Player.Words);
        Assert.Contains("标签的咖啡", stage.Player.Words);
        Assert.Contains(way, stage.Player.Words);
        Assert.Equal(60, Power);
        Assert.Null(PlayLevelCommand.Board);
    }
}
