/*
 * Drives the dialog in which two cats are seated before a level begins. The constructor provides
 * the cats and empties the seats, Open shows the dialog for a kind of game and a day, and TapCat
 * and btn_ok make the choice. Answers collect in the confirmed list, while the seats are read from
 * the records as ids with a comma, such as "5,2". Each kind of game tested here keeps them in its
 * own day record.
 */
using Engine;
using Gallery;
using Review;
using Zodizi;
using static GameTypeEnum;

namespace Game.Tests.Hall;

public sealed class CatSelectionTests : ShopStage
{
    /// <summary>
    /// Gets one entry per confirmed choice: true as a rule, false when a watched advert has paid
    /// for the level.
    /// </summary>
    private readonly List<bool> confirmed = [];

    public CatSelectionTests()
    {
        MatchSamples.Adopt("1", "2", "5", "6");
        Records.PlayerCatData4!.zodiziBarCats = "";
    }

    [Fact]
    public void A_day_begins_with_a_skill_cat_of_ones_own_and_remembers_both_seats()
    {
        var popup = Open(NormalLevel, 40);
        // This cat is not owned. The tap tells its price in stars and seats nobody, so the button
        // that follows confirms nothing.
        TapCat(popup, "花生(未拥有)");
        Assert.Contains("攒够 52 颗星星就能接它回家", Words(popup.Object));
        Tap(popup, "btn_ok");
        Assert.Empty(confirmed);

        TapCat(popup, "奶盖");
        // Picks the second seat, so that the next cat goes there and does not replace the first.
        Tap(popup, "c2");
        Assert.DoesNotContain(Records.PlayerData!.bag.ownedCats, cat => cat.isNewCat);
        TapCat(popup, "Kitty");
        Assert.Contains("开始要用5点体力，过关就还给你", Words(popup.Object));
        Tap(popup, "btn_ok");
        Assert.Equal("5,2", Records.PlayerCatData4!.zodiziBarCats);
        Assert.Equal("5,2", Records.GameCache!.DayVisit!.barCats);
        Assert.Contains("-5", Words(popup.Object));
        // The choice is already made and its price is still rising from the button. The back key
        // must neither cancel it nor confirm it twice.
        PressBack();
        World.Advance(2);
        Assert.True(Assert.Single(confirmed));
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    [Fact]
    public void A_cat_that_goes_to_work_is_no_news_the_next_morning()
    {
        Records.PlayerCatData4!.zodiziBarCats = "5,2";
        var popup = Open(NormalLevel, 3);
        Assert.True(popup.Object.Need("Mask/UI/Cat/c2/icon_new").ActiveSelf);
        Tap(popup, "btn_ok");
        World.Advance(2);
        // Confirming took the mark off the seated cat, so a second opening no longer shows it as
        // new.
        Assert.False(Open(NormalLevel, 4).Object.Need("Mask/UI/Cat/c2/icon_new").ActiveSelf);
    }

    [Fact]
    public void While_power_is_endless_no_price_rises_from_the_button()
    {
        GameRule.Common.AddInifinatePowerTime(600);
        var popup = Open(NormalLevel, 40);
        Assert.DoesNotContain("点体力", Words(popup.Object));
        TapCat(popup, "奶盖");
        Tap(popup, "btn_ok");
        // No time is advanced before this check: without a price to show, the dialog confirms and
        // closes at once.
        Assert.Single(confirmed);
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    [Fact]
    public void A_seated_cat_tells_its_skill_while_it_is_held()
    {
        var popup = Open(NormalLevel, 40);
        TapCat(popup, "奶盖");
        Tap(popup, "c2");
        var at = World.DrawOrder.CenterOnScreen(popup.Object.FindDeep("c1")!)!.Value;
        // Presses without releasing, because the skill card lives only as long as the finger is
        // down. A Tap would let go too early.
        World.Input.Press(at.X, at.Y);
        World.Advance(1);
        Assert.Contains("奶盖", Words(Assert.Single(World.FindAll<CatSkillDetailDialog>()).Object));
        World.Input.Release(at.X, at.Y);
        World.Advance(1);
        Assert.Empty(World.FindAll<CatSkillDetailDialog>());
    }

    [Fact]
    public void A_challenge_insists_on_its_cats_but_tells_the_skill_of_any()
    {
        var popup = Open(ChallengeLevel, 4);
        Assert.Contains("点名要橘子", Words(popup.Object));
        // The challenge demands another cat, so this tap must not change the seats, as the saved
        // "1," shows at the end. Holding the same cell still opens its skill card.
        TapCat(popup, "琉璃");
        var at = World.DrawOrder.CenterOnScreen(Cell(popup, "琉璃"))!.Value;
        World.Input.Press(at.X, at.Y);
        World.Advance(1);
        var card = Assert.Single(World.FindAll<CatSkillDetailDialog>());
        Assert.Contains("时间停停", Words(card.Object));
        // The card belongs to the cell that is held: its panel is centred 230 units further along
        // Y, give or take 1.
        Assert.Equal(at.Y + 230, World.DrawOrder.CenterOnScreen(card.Object.Need("Panel"))!.Value.Y, 1f);
        World.Input.Release(at.X, at.Y);
        Tap(popup, "c2");
        Assert.Contains("不带被动技猫咪", Words(popup.Object));
        Tap(popup, "btn_ok");
        // The comma is written even when the second seat is empty, so "1," means cat 1 and nobody
        // beside it.
        Assert.Equal("1,", Records.GameCache!.DayVisit_Master!.barCats);
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    [Fact]
    public void Who_has_none_of_the_cats_for_a_drink_learns_it_with_any_other()
    {
        MatchSamples.Adopt("5", "6");
        var popup = Open(UnlockZodiziLevel, 25);
        TapCat(popup, "奶盖");
        Tap(popup, "btn_ok");
        Assert.Single(confirmed);
        Assert.Equal("5,", Records.GameCache!.DayVisit_Zodizi!.barCats);
    }

    [Fact]
    public void A_match_needs_both_cats_and_offers_an_advert_once_an_hour()
    {
        var popup = Open(GameMatchLevel, 3);
        TapCat(popup, "橘子");
        Tap(popup, "btn_ok");
        // With one seat empty the button does nothing and the selection stays open. A drink or a
        // normal day is content with one cat.
        Assert.Equal(1, BaseDialog.DialogCount);
        Tap(popup, "c2");
        TapCat(popup, "Kitty");
        Tap(popup, "btn_ok");
        // Turning the advert down still confirms the choice, with true.
        Tap(Assert.Single(World.FindAll<AdMessagePopupDialog>()), "btn_close");
        World.Advance(2);

        GameRule.Business.CalculateMatch("5");
        // Only seconds have passed, so no advert is offered and the button confirms directly. No
        // cat is tapped, since the seats come from the first match.
        Tap(Open(GameMatchLevel, 5), "btn_ok");
        Assert.Equal([true, true], confirmed);
        Assert.Equal(5, Records.GameCache!.DayVisit_Match!.gameDay);
        Assert.Equal("1,2", Records.GameCache.DayVisit_Match.barCats);
    }

    [Fact]
    public void Only_a_whole_advert_pays_for_a_level_of_the_match()
    {
        Records.GameCache!.DayVisit_Match!.barCats = "1,2";
        Tap(Open(GameMatchLevel, 3), "btn_ok");
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        // An advert broken off pays nothing. A prompt appears, and once it is closed the offer
        // stands again for a second try.
        WatchAdvert(toItsEnd: false);
        Assert.Empty(confirmed);
        Tap(Shown<PromptDialog>(), "btn_close");
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        WatchAdvert();
        Assert.False(Assert.Single(confirmed));
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    [Fact]
    public void The_back_key_cancels_and_keeps_nothing()
    {
        var popup = Open(NormalLevel, 40);
        int cancelled = 0;
        popup.OnCancelSelect(() => cancelled++);
        TapCat(popup, "橘子");
        PressBack();
        Assert.Equal(1, cancelled);
        // The tapped cat was seated in the dialog only; the record is written on confirming.
        Assert.Equal("", Records.PlayerCatData4!.zodiziBarCats);
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    /// <summary>
    /// Friends are offered only on a normal level, after a loss (a streak below zero), and if help
    /// was not already taken: a helpDay of 39 rules it out for day 40.
    /// </summary>
    [Theory]
    [InlineData(NormalLevel, -1, 0, true)]
    [InlineData(NormalLevel, 2, 0, false)]
    [InlineData(NormalLevel, -1, 39, false)]
    [InlineData(HelpLevel, -1, 0, false)]
    public void Friends_can_be_asked_after_a_lost_day(GameTypeEnum kind, int streak, int helpDay, bool isOffered)
    {
        Records.ChapterData!.failureCount = streak;
        Records.PlayerData!.helpDay = helpDay;
        Assert.Equal(isOffered, Words(Open(kind, 40).Object).Contains("好友求助", StringComparison.Ordinal));
    }

    [Fact]
    public void The_menu_lists_recipes_by_the_level_that_allows_them()
    {
        Records.PlayerData!.shopLevel = 1;
        Records.ZodiziEditData!.datas.RemoveAll(drink => drink.name is not ("热牛奶" or "温柠檬水"));
        // Turns the table round, so the order expected below cannot simply be the order of the
        // rows.
        Records.ZodiziEditData.datas.Reverse();
        var menu = Popups.ShowZodiziMenuDialog();
        World.Advance(0.5);
        // At shop level 1 the first recipe can be made, while the second names level 2 as its
        // condition.
        Assert.Matches("温柠檬水 基础售价：10 .*水\\+水\\+水 可制作 .*热牛奶 基础售价：14 .*奶\\+奶\\+奶 餐厅等级达到2", Words(menu.Object));
    }

    [Fact]
    public void Every_drink_of_the_menu_has_its_picture() =>
        Assert.All(Records.ZodiziEditData!.datas, drink => Assert.NotNull(KVX.ResourceManager.GameStore.LoadZodiziPicture(drink.material)));

    /// <summary>
    /// Single fails when no visible row or more than one contains the name, so a name that is part
    /// of another would have to be given in full.
    /// </summary>
    private static SceneObject Cell(BaseDialog popup, string name) =>
        popup.Object.GetAllBelow<ListRow>(hidden: false).Single(row => Words(row.Object).Contains(name, StringComparison.Ordinal)).Object;

    private void TapCat(BaseDialog popup, string name) => TapOn(Cell(popup, name));

    private CatSelectionDialog3 Open(GameTypeEnum kind, int day)
    {
        var popup = MatchSamples.OpenSelection(kind, day);
        popup.OnConfirmSelect(confirmed.Add);
        // Gives the dialog half a second to open before a test taps into it.
        World.Advance(0.5);
        return popup;
    }
}
