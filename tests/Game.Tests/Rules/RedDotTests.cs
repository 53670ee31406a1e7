/*
 * Checks when each reddot lights up, by changing the player's data and then asking CheckReddot,
 * CheckDot, CheckFunctionState or one of the group questions such as GetBoxReddot. A new
 * PlayerStage belongs to every test, since xUnit builds the class anew for each and disposes it
 * afterwards. Most tests set the shop level first, because it decides what is open, and then cross
 * a limit by one step to pin it from both sides. The tests of entrances also build a small tree of
 * scene objects with Entrances and look at the lock markers that the rules leave in it.
 */
using Davo3VScene;
using Definition;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using static Game.Testing.PlayerStage;
using static KVX.Rule.RedDot;

namespace Game.Tests.Rules;

public sealed class RedDotTests : IDisposable
{
    /// <summary>
    /// Dates below are given at this offset, so that 23:59 plus one minute crosses the midnight
    /// that the sign-in counts by.
    /// </summary>
    private static readonly TimeSpan zone = TimeSpan.FromHours(8);

    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Looking_at_all_places_again_costs_no_memory()
    {
        Archive.shopLevel = 30;
        KVX.Rule.Task.UnlockShopTask();

        foreach (var type in new[] { VipCardType.month, VipCardType.life })
        {
            ProxyCollection.userProxy.SetVipCardType(type, true);
        }

        ProxyCollection.catSourceProxy.data.datas.ForEach(cat => Bag.BuyCat(cat.id));
        ProxyCollection.foodSourceProxy.data.datas.ForEach(dish => Bag.UnlockFoodMenu(dish.id));
        HighLight(DesktopPlace.TV);
        ProxyCollection.yardProxy.GetTvAdOutput();
        // Two rounds go unmeasured, so that what is allocated only once, such as a first answer
        // that is kept, doesn't count against the rounds below.
        LookAtAll();
        LookAtAll();

        // A save that another thread has just written makes some answers be worked out once more. That doesn't happen each time.
        const int Looks = 3;
        // The smallest of three rounds counts, so one round without allocation is enough. Only
        // this thread's bytes are read, and both readings lie inside the lambda, which keeps the
        // cost of the query itself out of the difference.
        long least = Enumerable.Range(0, Looks).Min(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            LookAtAll();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.Equal(0, least);
    }

    [Fact]
    public void A_place_that_stands_for_others_shows_theirs()
    {
        Archive.shopLevel = 50;
        ProxyCollection.userProxy.data.changeHeadTimestamp = "1";
        CheckReddot(DesktopPlace.Box);
        Assert.False(GetBoxReddot());
        // The letter lights Email, and the box takes that over only in GetBoxReddot. CheckReddot
        // for the box itself stays false, so the two questions must not be swapped.
        ProxyCollection.emailProxy.data.emails.Add(new EmailMessage { id = "1", timestamp = "1" });
        Assert.False(CheckReddot(DesktopPlace.Box));
        Assert.True(GetBoxReddot() && CheckReddot(DesktopPlace.Email));

        CheckReddot(DesktopPlace.RMBShop);
        Assert.True(GetRMBShopReddot());
        ProxyCollection.rmbShopProxy.data.adFreeRemainCount = 2;
        CheckReddot(DesktopPlace.RMBShop);
        Assert.False(GetRMBShopReddot());

        CheckReddot(DesktopPlace.Activity);
        Assert.True(IsMainUIReddotShow());
        // Nothing is checked again between the new level and the question, so the answer has to
        // follow the shop level by itself.
        Archive.shopLevel = 0;
        Assert.False(IsMainUIReddotShow());
    }

    [Fact]
    public void A_shop_that_can_grow_shows_it_and_so_does_one_at_the_top()
    {
        // Half of the largest number leaves room for the gold that the player already has, so the
        // sum can't overflow.
        Bag.UpdateMoney(MoneyType.Gold, long.MaxValue / 2);
        Archive.shopLevel = 49;
        Assert.True(CheckReddot(DesktopPlace.ShopInfo));
        PlayerProgress.SetMoney(MoneyType.Gold, 0);
        Assert.False(CheckReddot(DesktopPlace.ShopInfo));
        // The gold is still 0 here. At level 49 that put the dot out, but at 50 it shows without
        // any money.
        Archive.shopLevel = 50;
        Assert.True(CheckReddot(DesktopPlace.ShopInfo));
    }

    [Fact]
    public void The_takeout_shows_new_orders_once_it_is_open()
    {
        // The table is keyed by the number of the entrance written as text, hence the cast before
        // ToString. One level below the value the takeout is closed, and at the value itself it is
        // open.
        int opensAt = Global.g_UnlockShopLevel_Entrance[((int)UnlockEntranceType.Delivery).ToString()];
        Archive.shopLevel = opensAt - 1;
        Assert.False(CheckReddot(DesktopPlace.Takeout));
        Archive.shopLevel = opensAt;
        Assert.True(CheckReddot(DesktopPlace.Takeout));
        ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.isNew = false;
        Assert.False(CheckReddot(DesktopPlace.Takeout));
    }

    [Fact]
    public void A_day_signs_in_once()
    {
        Archive.shopLevel = 50;
        stage.SetCalendar(new(2026, 3, 1, 23, 59, 0, zone));
        var signIn = ProxyCollection.GetFacade().InstanceProxy<OwnedSignInDataProxy>().data;
        Assert.True(CheckDot.IsSignIn());
        Assert.Equal(1, signIn.loginDay);
        Assert.Equal(1, signIn.statusList[0]);
        Assert.Equal(0, signIn.statusList[1]);
        // IsSignIn has left a 1 for the day that may be taken. Writing 2 ends the call for this
        // day.
        signIn.statusList[0] = 2;
        Assert.False(CheckDot.IsSignIn());
        // Sixty seconds after 23:59:00 it is 00:00:00 on 2 March, which already counts as the
        // second day.
        stage.Pass(60);
        Assert.True(CheckDot.IsSignIn());
        // The clock goes back to before the first sign-in. The call is made for its effect on the
        // data: loginDay must stay at 2 and the second day must stay open, neither lost nor
        // counted again.
        stage.SetCalendar(new(2026, 2, 20, 9, 0, 0, zone));
        CheckDot.IsSignIn();
        Assert.Equal(2, signIn.loginDay);
        Assert.Equal(1, signIn.statusList[1]);
    }

    [Fact]
    public void The_television_calls_until_it_is_looked_at_as_long_as_an_advert_is_left()
    {
        var yard = ProxyCollection.yardProxy;
        // Lighting the place isn't enough. The dot stays dark until GetTvAdOutput has been called,
        // which is done for what it leaves in the yard's data.
        HighLight(DesktopPlace.TV);
        Assert.False(CheckReddot(DesktopPlace.TV));
        var adverts = yard.GetTvAdOutput();
        Assert.True(CheckReddot(DesktopPlace.TV));

        // Those of a new day come when the television is opened.
        yard.data.tvAds.ForEach(advert => yard.SlotOf(advert).playedNum = advert.limit);
        // Pass counts in seconds, so this constant is a day in seconds in spite of the HOURS in
        // its name.
        stage.Pass(KVX.Rule.Time.TIME_ONE_DAY_HOURS);
        Assert.False(CheckReddot(DesktopPlace.TV));
        yard.GetTvAdRemainTime2();
        Assert.True(CheckReddot(DesktopPlace.TV));
        Read(DesktopPlace.TV);
        Assert.False(CheckReddot(DesktopPlace.TV));
    }

    /// <summary>
    /// With 5 or 4 adverts left there is no call, even after an hour. With 3 left it comes at once,
    /// with 2 left not after 5 minutes but after 6, and with 0 left not even after 841 minutes.
    /// </summary>
    [Theory]
    [InlineData(5, 60, false)]
    [InlineData(4, 60, false)]
    [InlineData(3, 0, true)]
    [InlineData(2, 5, false)]
    [InlineData(2, 6, true)]
    [InlineData(1, 6, true)]
    [InlineData(0, 60, false)]
    [InlineData(0, (14 * 60) + 1, false)]
    public void Adverts_call_for_a_draw_once_the_player_has_begun_with_them(int left, int minutes, bool isReady)
    {
        var treasure = ProxyCollection.GetFacade().InstanceProxy<OwnedCatTreasureDataProxy>().data;
        treasure.adCount = left;
        treasure.lastAdTime = KVX.Rule.Time.currentStamp;
        // Adding the negated balance brings the coins to zero, so that the adverts alone decide
        // the first answer. A single coin then makes a draw possible in every row, also where no
        // advert is left.
        Bag.UpdateMoney(MoneyType.CatClawCoin, -Bag.GetMoney(MoneyType.CatClawCoin));
        stage.Pass(minutes * 60);
        Assert.Equal(isReady, CheckDot.IsCatTreasureCanRandom());
        Bag.UpdateMoney(MoneyType.CatClawCoin, 1);
        Assert.True(CheckDot.IsCatTreasureCanRandom());
    }

    [Fact]
    public void A_building_grows_up_to_the_shop_and_its_table()
    {
        Archive.shopLevel = 20;
        var pan = ProxyCollection.GetFacade().InstanceProxy<OwnedCookingDataProxy>().data;
        // The price for leaving level 1 stands in the row of level 1. One gold less refuses the
        // upgrade, and exactly the price allows it.
        long price = Building.Levels.GetInfoByBuildingIdLevel(Building.Pan, 1)!.money;
        PlayerProgress.SetMoney(MoneyType.Gold, price - 1);
        Assert.False(CheckDot.IsBuildingCanUpgrade(1));
        Bag.UpdateMoney(MoneyType.Gold, 1);
        Assert.True(CheckReddot(DesktopPlace.Pan));
        Bag.UpdateMoney(MoneyType.Gold, long.MaxValue / 2);
        // The pan now equals the shop's level of 20, so it can't grow although there is plenty of
        // gold.
        pan.level = 20;
        Assert.False(CheckDot.IsBuildingCanUpgrade(1));
        // Level 999 takes the shop's limit out of the way, which leaves the last row of the table
        // as the only thing that can stop the pan.
        Archive.shopLevel = 999;
        pan.level = Building.Levels.datas.Where(row => row.buildingId == Building.Pan).Max(row => row.level);
        Assert.False(CheckDot.IsBuildingCanUpgrade(1));
    }

    [Theory]
    [InlineData("2", 1_000_000)]
    [InlineData("1", 300)]
    [InlineData("6", 1_000_000)]
    [InlineData("7", 300)]
    public void A_mini_game_has_a_reward_until_it_is_taken(string game, long progress)
    {
        Assert.False(CheckDot.IsGameHaveReward(game));
        // The dictionary holds functions, not numbers, so the rule asks for the progress when it
        // is checked. Before one is registered for the game there is no reward.
        SceneNews.GameProgress[game] = () => progress;
        var games = ProxyCollection.GetFacade().InstanceProxy<OwnedGameDataProxy>().data;
        var rows = ProxyCollection.GetFacade().InstanceProxy<GameRewardSourceDataProxy>().datas.Where(row => row.gameId == game);
        Assert.True(CheckDot.IsGameHaveReward(game));
        // Every reward row of the game is entered as taken, whichever of them the progress
        // reaches, so nothing can be left to fetch.
        games.gameList.AddRange(rows.Select(row => new OwnedGameRewardItemData { id = row.id }));
        Assert.False(CheckDot.IsGameHaveReward(game));
    }

    [Fact]
    public void A_closed_entrance_shows_why()
    {
        using var canvas = new Entrances(stage.World);
        int level = Global.g_UnlockShopLevel_Entrance[((int)UnlockEntranceType.Sign).ToString()];
        Archive.shopLevel = level - 1;
        Assert.False(CheckFunctionState(canvas.Entrance, UnlockEntranceType.Sign));
        var marker = canvas.Entrance.Find("lock_unreachLevel")!;
        Assert.True(marker.ActiveSelf);
        Assert.Equal(canvas.Entrance.Rect!.Size, marker.Rect!.Size);
        // Asking for the dot has no effect while the entrance is locked. The same call works
        // further down, once the level is reached and the marker is hidden.
        ShowReddot(canvas.Dot, true);
        Assert.False(canvas.Dot.ActiveSelf);

        Archive.shopLevel = level;
        Assert.True(CheckFunctionState(canvas.Entrance, UnlockEntranceType.Sign));
        Assert.False(marker.ActiveSelf);
        ShowReddot(canvas.Dot, true);
        Assert.True(canvas.Dot.ActiveSelf);

        // None and After both close the entrance, while Waiting, further down, counts as open.
        Assert.False(CheckFunctionState(canvas.Entrance, ActivityType.None));
        Assert.False(CheckFunctionState(canvas.Entrance, ActivityType.After));
        marker = canvas.Entrance.Find("lock_activityExpire")!;
        var popup = new Popup();
        // The command is registered under the full name of its type, so the message that the click
        // sends ends up in popup, where its text can be read.
        Facade.GetInstance().RegisterCommand(typeof(PopuInitDataCommand).FullName!, () => popup);

        for (int i = 0; i < World.TicksPerSecond; i++)
        {
            stage.World.Tick();
        }

        marker.Get<Button>()!.Click();
        Assert.Equal("活动已结束啦，下次再参与吧", popup.Shown!.msg);
        Assert.Equal("知道了", popup.Shown.centerTxt);
        Assert.True(CheckFunctionState(canvas.Entrance, ActivityType.Waiting));
        // Markers stay among the children when the entrance opens and are only switched off, so
        // the check is for active ones and not for their absence.
        Assert.DoesNotContain(canvas.Entrance.Children,
            child => child.Name.StartsWith("lock_", StringComparison.Ordinal) && child.ActiveSelf);
    }

    [Fact]
    public void The_main_screen_leaves_out_what_is_closed()
    {
        using var canvas = new Entrances(stage.World);
        // With this tag on the screen, two steps above the entrance, a closed entrance disappears
        // as a whole.
        canvas.Screen.Tag = "lock_main";
        Archive.shopLevel = 0;
        Assert.False(CheckFunctionState(canvas.Entrance, UnlockEntranceType.Union));
        Assert.False(canvas.Entrance.ActiveSelf);
        Archive.shopLevel = 50;
        CheckFunctionState(canvas.Entrance, UnlockEntranceType.Union);
        Assert.True(canvas.Entrance.ActiveSelf);

        // An entrance that brings a child named lock shows that one when it is closed. It then
        // stays visible itself, in spite of the screen's tag, and gets no lock_unreachLevel.
        var own = new SceneObject("lock", canvas.Entrance);
        Archive.shopLevel = 0;
        CheckFunctionState(canvas.Entrance, UnlockEntranceType.Sign);
        Assert.True(own.ActiveSelf && canvas.Entrance.ActiveSelf && canvas.Entrance.Find("lock_unreachLevel") == null);
    }

    [Fact]
    public void A_cat_without_clothes_calls_while_some_lie_free()
    {
        Archive.shopLevel = 50;
        Bag.BuyCat("2");
        Assert.False(IsMarked());
        Bag.Buy(GoodsBigType.CatCloth, "1", 1);
        Assert.True(IsMarked());
        // The only garment is now worn by this very cat, so none lies free and the mark goes.
        Bag.data.ownedCat.GetData("2")!.clothId = "1";
        Assert.False(IsMarked());

        static bool IsMarked() => Design.Filter(GoodsBigType.Cat, ProxyCollection.catSourceProxy.GetData("2")!.shopType)!
            .Find(cat => cat.id == "2")!.showReddot;
    }

    [Fact]
    public void A_save_that_counted_what_was_seen_still_opens()
    {
        // The entries carry a seen count beside place and show. Loading must get past it and still
        // let the saved state win, since without a save the questionnaire's dot is lit.
        ZRK_Files.Write(ReddotProxy.FILE_PATH, """{"infoList":[{"place":45,"show":true,"seen":3},{"place":35,"show":false,"seen":1}]}""");
        ProxyCollection.reddotProxy.Load();
        Assert.False(CalculateChildReddot(DesktopPlace.Questionnaire));
    }

    [Fact]
    public void The_questionnaire_shows_its_dot_until_it_is_opened()
    {
        Assert.True(CalculateChildReddot(DesktopPlace.Questionnaire));
        object? hidden = null;
        // The last Hide message is kept when others follow it, so the order in which the dialog
        // sends its messages doesn't matter.
        Broadcast.Register(told => hidden = told.what == Hide ? told.obj : hidden);
        Activity.ShowDialog(DesktopPlace.Questionnaire);
        Assert.Equal(DesktopPlace.Questionnaire, hidden);
        Assert.False(reddotDic[DesktopPlace.Questionnaire]);
    }

    /// <summary>
    /// Asks for the places from ShopInfo up to, but not including, Email, and then for the groups.
    /// The single | evaluates all four, whereas || would stop at the first that is lit and leave
    /// the rest unmeasured.
    /// </summary>
    private static void LookAtAll()
    {
        for (var place = DesktopPlace.ShopInfo; place < DesktopPlace.Email; place++)
        {
            CheckReddot(place);
        }

        _ = GetBoxReddot() | GetCardReddot() | GetRMBShopReddot() | IsMainUIReddotShow();
    }

    private sealed class Popup : BaseCommand
    {
        public PopuMessageViewData? Shown { get; private set; }

        /// <summary>
        /// A body of another type leaves Shown null, which makes the test fail where it reads the
        /// message.
        /// </summary>
        public override void Execute(INotification notification) => Shown = notification.Body as PopuMessageViewData;
    }

    /// <summary>
    /// A screen with a list, an entrance in it and a dot in the entrance. Parents are made first
    /// because each child takes its parent in the constructor, and destroying the screen ends the
    /// whole tree.
    /// </summary>
    private sealed class Entrances : IDisposable
    {
        public Entrances(World world)
        {
            Screen = new SceneObject("screen", null, world);
            Screen.MakeRect().SetSize(new(1080, 1920));
            var list = new SceneObject("list", Screen) { Tag = "lock_activity" };
            list.MakeRect().SetSize(new(800, 400));
            Entrance = new SceneObject("entrance", list);
            Entrance.MakeRect().SetSize(new(300, 200));
            Dot = new SceneObject("reddot", Entrance);
        }

        public SceneObject Screen { get; }

        public SceneObject Entrance { get; }

        public SceneObject Dot { get; }

        public void Dispose() => Screen.DestroyNow();
    }
}
