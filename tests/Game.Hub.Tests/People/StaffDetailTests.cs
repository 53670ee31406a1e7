/*
 * Checks the detail dialog of staff: what a level costs and adds, why one is refused, how
 * strangers are hired and where materials drop. Most tests start with the helper Open, which gives
 * the barista a level and an exact number of jugs before it shows the dialog. They then tap
 * through the hub and compare the screen with the clerk's record, the jugs in the bag and the view
 * data. Some send view data or notifications themselves, to see that an open dialog follows.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class StaffDetailTests
{
    private const string Barista = "1", Jug = "2001";

    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static WaiterOwnedInfo Clerk => Bag.data.ownedWaiter.GetData(Barista)!;

    private static long Jugs => Bag.GetCount(GoodsBigType.UpgradeMaterial, Jug);

    [Fact]
    public void A_level_costs_its_materials_once_and_the_cafe_pays_the_bonus_that_was_promised()
    {
        using var hub = Open(jugs: 9, level: 2);
        hub.TapSeen("UpgradeButton");
        var coffee = hub.Find("tagsGridView").Get<GridView>()!.RowAt(0)!.Object;
        Assert.Equal("+3%", coffee.Need<Text>("values/tagValue").Text);
        Assert.Equal("+4%", coffee.Need<Text>("values/tagAddValue").Text);
        // A bonus of 3% turns a price of 1000 into 1030. After the level up it is 4% and 1040, so
        // the café pays what the dialog announced.
        Assert.Equal(1030, Calculate.GetFoodPrice(1, 1000, 0));
        var button = hub.Seen("btn_upstar");
        // The second tap follows after 0.05 seconds and must not buy another level. One level
        // costs 2 jugs, so 7 of the 9 remain.
        hub.TapAt(button, 0.05);
        hub.TapAt(button, 1);
        Assert.Equal(3, Clerk.level);
        Assert.Equal(7, Jugs);
        Assert.Equal(1040, Calculate.GetFoodPrice(1, 1000, 0));
        Assert.Equal($"+{Clerk.score}", hub.Seen("card/score/Text").Get<Text>()!.Text);
    }

    [Fact]
    public void The_score_of_staff_is_their_own()
    {
        using var hub = new HubStage();
        // A bonus of 50% on staff scores is active. If the card included it, it would show 30
        // instead of the clerk's own 20.
        Facade.GetInstance().InstanceProxy<OwnedWaiterTagDataProxy>().data.tagList.Add(
            new() { tagId = (int)WaiterTag.Add_Waiter_Score, addPercent = 50 });
        Clerk.score = 20;
        hub.Open(Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = Clerk.id });
        Assert.Equal("+20", hub.Seen("card/score/Text").Get<Text>()!.Text);
    }

    /// <summary>Whoever looks at somebody on the list wants to know how they come.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(26)]
    public void The_page_of_each_stranger_says_where_they_are_hired(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        var strangers = ProxyCollection.waiterSourceProxy.data.datas.FindAll(row => Bag.data.ownedWaiter.GetData(row.id) == null);
        Assert.NotEmpty(strangers);
        foreach (var row in strangers)
        {
            hub.Open(Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = row.id });
            Assert.Matches("店铺[0-9]+级时加入小馆|铺有时能请到", hub.Words);
            hub.TapSeen("CancelButton");
        }
    }

    /// <summary>
    /// One jug is short of the 2 that level 2 asks for. At level 12 the shop's own level is the
    /// limit, but without jugs the missing material is named first.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "哎呀呀，材料不够了")]
    [InlineData(0, 12, "哎呀呀，材料不够了")]
    [InlineData(999, 12, "不能超过咖啡厅等级")]
    public void A_refused_level_changes_nothing(int jugs, int level, string reason)
    {
        using var hub = Open(jugs, level);
        hub.TapSeen("UpgradeButton");
        hub.TapSeen("btn_upstar");
        Assert.Contains(reason, hub.Words);
        Assert.Equal(level, Clerk.level);
        Assert.Equal(jugs, Jugs);
    }

    [Fact]
    public void The_introduction_closes_alone_on_a_tap_and_on_the_back_key()
    {
        using var hub = Open(0, 1);
        // Both ways out must close the introduction alone and leave the detail dialog open beneath
        // it.
        foreach (var leave in (Action[])[() => hub.TapSeen("UI/description"), hub.PressBack])
        {
            hub.TapSeen("IntroduceButton");
            Assert.Contains("第一位咖啡师", hub.Words);
            leave();
            Assert.Equal([Define.UI.WaiterDetailDialog], hub.Dialogs);
        }
    }

    [Fact]
    public void A_locked_bonus_says_which_level_opens_it()
    {
        using var hub = Open(0, 1);
        Assert.DoesNotContain("5级解锁", hub.Words);
        WaiterViewData waiter = new() { id = Barista, tagList = [new() { name = "咖啡", isUnlock = false, lockDay = 5 }] };
        Facade.GetInstance().InstanceProxy<WaiterViewDataProxy>().UpdateWaiterViewData(waiter, Define.Notify.WaiterDetail_InitData);
        hub.World.Advance(0.5);
        Assert.Contains("5级解锁", hub.Words);
    }

    [Fact]
    public void A_material_lists_the_mastered_levels_that_drop_it_and_follows_what_they_pay()
    {
        using var hub = Open(jugs: 1, level: 1);
        string started = "";
        // Takes the place of starting a level, so that the tap further down just records which one
        // was chosen.
        SceneNews.StartLevel4Task = (_, map, chapter, level) => started = $"{chapter}-{level}-{map}";

        for (int chapter = 1; chapter <= 6; chapter++)
        {
            // Odd chapters get 3 - 1 = 2 stars and even ones 3. The list should therefore hold
            // even chapters alone, and chapter 4 has no plays left today after 99.
            Gallery.PeopleSamples.WinChapter(chapter, stars: 3 - (chapter % 2), playsToday: chapter == 4 ? 99 : 0);
        }

        ProxyCollection.playerProxy.Player_DataArchive!.shopScore = int.MaxValue;
        hub.TapSeen("UpgradeButton");
        hub.TapSeen("touchArea");
        var levels = Facade.GetInstance().InstanceProxy<UpgradeMaterialDetailViewDataProxy>().data.levelList;
        Assert.All(levels, level =>
        {
            Assert.Equal(0, level.bigLevel % 2);
            Assert.Equal(level.bigLevel != 4, level.hasCount);
        });
        Assert.Equal(levels.OrderByDescending(level => (level.bigLevel, level.smallLevel)), levels);
        hub.Clock.Now = hub.Clock.Now.AddDays(1);
        hub.World.Advance(2);
        // The list is read again after the change of day, when chapter 4 must have plays once
        // more.
        levels = Facade.GetInstance().InstanceProxy<UpgradeMaterialDetailViewDataProxy>().data.levelList;
        Assert.All(levels, level => Assert.True(level.hasCount));

        var row = hub.Find("levelPanel").GetAllBelow<GridView>().Single().RowAt(0)!.Object;
        hub.TapAt(row.Need("touchArea"));
        Assert.Equal(levels[0].id, started);
        // With the 1 jug from the start this makes 5, which both the text and the counter must
        // show after the notifications.
        Bag.AddCount(GoodsBigType.UpgradeMaterial, Jug, 4);
        Facade.GetInstance().SendCommand(Define.Notify.UpgradeMaterial_Refresh);
        Facade.GetInstance().SendNotification(Define.Notify.UpgradeMaterial_RefreshLevel, started);
        Assert.Contains("当前拥有5个", hub.Words);
        Assert.Equal("5", hub.Seen("ownedCount").Get<Text>()!.Text);
        Assert.False(row.Need("touchArea").Active);
    }

    /// <summary>
    /// The level is set before CheckData, so that the bonuses are worked out from it. The jugs are
    /// used up first and then added, which makes their number exact. The dialog opens last and
    /// shows the finished state. The caller has to dispose of the stage.
    /// </summary>
    private static HubStage Open(int jugs, int level)
    {
        var hub = new HubStage(shopLevel: 12);
        Clerk.level = level;
        Facade.GetInstance().InstanceProxy<OwnedWaiterTagDataProxy>().CheckData();
        Bag.ConsumeCount(GoodsBigType.UpgradeMaterial, Jug, (int)Jugs);
        Bag.AddCount(GoodsBigType.UpgradeMaterial, Jug, jugs);
        hub.Open(Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = Barista });
        return hub;
    }
}
