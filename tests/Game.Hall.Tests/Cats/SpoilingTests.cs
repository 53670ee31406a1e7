/*
 * Feeds, cleans and strokes cat 5 in the snack popup and checks its liking, the stock, the stars
 * and the figure. The constructor runs before each test case: it stocks tools and snacks first,
 * then opens the popup and lets half a second pass. Tests give the cat a wish with Say where it
 * matters, act through TapOn or Rub, and read either the live cat or SavedCat, which looks at the
 * save.
 */
using System.Numerics;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using Review;

namespace Game.Tests.Hall;

public sealed class SpoilingTests : CatStage
{
    private readonly FeedSnackDialog popup;

    public SpoilingTests()
    {
        // Later checks go by position: one lotion at 0 and two combs at 1; among the snacks, one
        // of id 2 at 0 and four of id 3 at 1.
        Player.bag.ownedCatCleans = [new BaseOwnedProperty { id = "1", count = 1 }, new BaseOwnedProperty { id = "2", count = 2 }];
        Player.bag.ownedSnacks =
            [new Store.CatSnacksOwnedInfo { id = "2", count = 1 }, new Store.CatSnacksOwnedInfo { id = "3", count = 4 }];
        popup = Popups.ShowFeedSnackDialog();
        popup.InitData("5");
        World.Advance(0.5);
    }

    private static Store.CatOwnedInfo SavedCat => Saved.bag.ownedCats.Find(cat => cat.id == "5")!;

    private catpanel Panel => popup.Object.GetBelow<catpanel>()!;

    [Theory]
    [InlineData(CatInteractType.Hello, "", 2)]
    [InlineData(CatInteractType.Snacks, "", 4)]
    [InlineData(CatInteractType.Snacks_Specified, "2", 6)]
    [InlineData(CatInteractType.Snacks_Specified, "3", 2)]
    public void A_snack_pleases_the_more_the_more_it_was_wished_for(CatInteractType wish, string wished, int liking)
    {
        Say("5", wish);
        Cat("5").interactParam = wished;
        TapOn(popup, "银鱼小酥");
        Assert.Equal(liking, SavedCat.likable);
        // Only a wish that was met is cleared: 4 and 6 are above the plain 2, while another snack
        // than the one wished for gives just 2 and the wish stays.
        Assert.Equal(liking > 2, SavedCat.interactId == "");
        Assert.Equal(0, Saved.bag.ownedSnacks[0].count);
        Assert.DoesNotContain("银鱼小酥", Words(popup.Object));
        World.Advance(2.1);
        Assert.Contains($"{liking}/10 初次见面 +{liking}", Words(popup.Object));
    }

    // The third level begins at 29 and gives a star.
    [Fact]
    public void A_new_level_brings_its_stars_with_those_still_owed_and_no_popup()
    {
        var cat = Cat("5");
        cat.likable = 28;
        cat.productStarNum = 2;
        int stars = Player.allStar;
        TapOn(popup, "银鱼小酥");
        // The snack gives at least 2, so 28 passes 29: one star for the level and the two owed
        // make 3. Rubbing afterwards must not pay them again.
        Assert.Equal(stars + 3, Saved.allStar);
        World.Advance(2.5);
        Assert.Contains("星星+3", Words(popup.Object));
        Assert.False(IsShown<CatUpGradeDialog>());
        Rub(3.2);
        Assert.Equal(stars + 3, Saved.allStar);
    }

    [Fact]
    public void A_lucky_snack_brings_a_box_that_flies_away()
    {
        Records.CatSnacksEditData!.datas.ForEach(snack => snack.boxProbability = 100);
        int things = Panel.Object.Children.Count;
        TapOn(popup, "银鱼小酥");
        Assert.Equal(1, Saved.bag.ownedBoxes.Single().count);
        World.Advance(2);
        // The box is added after the children counted above, so that count is its index, and at
        // the end the count must be back where it was.
        var box = Panel.Object.Children[things];
        AssertShows("Sprites/Yard/box1", box);
        World.Advance(2.5);
        Assert.True(box.LocalPosition.Y < -1000);
        World.Advance(1.1);
        Assert.Equal(things, Panel.Object.Children.Count);
    }

    [Theory]
    [InlineData("", CatInteractType.Hello, 1, 1, 2)]
    [InlineData("", CatInteractType.Touch, 2, 1, 2)]
    [InlineData("木梳子", CatInteractType.Bath, 3, 1, 1)]
    [InlineData("沐浴露", CatInteractType.Bath, 10, 0, 2)]
    [InlineData("木梳子 木梳子", CatInteractType.Hello, 1, 1, 2)]
    [InlineData("沐浴露 银鱼小酥", CatInteractType.Hello, 7, 0, 2)]
    public void Three_seconds_of_rubbing_use_up_the_tool_in_hand(string taps, CatInteractType wish, int liking, int lotions, int combs)
    {
        Say("5", wish);
        foreach (string cell in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            TapOn(popup, cell);

        // Seven seconds are more than two rounds of three, yet only one round counts and one tool
        // is used. A second tap on the comb puts it away, so plain stroking gives 1; the last row
        // adds 2 for the snack to 5 for the lotion.
        Rub(7);
        Assert.Equal(liking, SavedCat.likable);
        Assert.Equal(lotions, Saved.bag.ownedCatCleans[0].count);
        Assert.Equal(combs, Saved.bag.ownedCatCleans[1].count);
        Assert.False(Panel.Comb.ActiveSelf || Panel.Lotion.ActiveSelf);
    }

    [Fact]
    public void A_double_tap_on_the_last_snack_of_a_kind_leaves_the_next_kind_alone()
    {
        TapOn(popup, "银鱼小酥");
        World.Advance(0.35);
        // The only snack of its kind is used up by now, so this tap at the same place could hit
        // the next kind, whose four must stay.
        World.Tap(World.Input.Position, 0.1);
        Assert.Equal([0, 4], Saved.bag.ownedSnacks.Select(snack => snack.count));
    }

    // Another popup lies over the cat when it would show the first one, but no longer when the second one is due.
    [Fact]
    public void Keepsakes_are_shown_once_and_in_their_order_when_the_first_one_has_to_wait()
    {
        popup.ShowPickupCollectionDialog("1");
        World.Advance(1.5);
        popup.ShowPickupCollectionDialog("2");
        var other = Popups.ShowCatUpGradeDialog();
        World.Advance(1);
        other.Dismiss();
        foreach (string keepsake in (string[])["1", "2"])
        {
            World.Advance(2.5);
            Assert.Contains(Ware.Collection.NameOf(keepsake), Words(Shown<PickupCollectionDialog>().Object));
            Shown<PickupCollectionDialog>().Dismiss();
        }

        World.Advance(5);
        Assert.False(IsShown<PickupCollectionDialog>());
        Assert.Empty(popup.UnseenKeepsakes);
    }

    // The second snack arrives while the cat chews, while it rests after that, or later.
    [Theory]
    [InlineData(0.5)]
    [InlineData(3.5)]
    [InlineData(5)]
    public void A_cat_comes_to_rest_after_its_last_snack(double pause)
    {
        var figure = Panel.catobj!.Need<Skeleton>("c");
        TapOn(popup, "番茄鱼丸");
        World.Advance(pause);
        TapOn(popup, "番茄鱼丸");
        World.Advance(8);
        Assert.Equal("zz2", figure.Playing(0));
    }

    [Fact]
    public void What_was_rubbed_drains_away_and_the_guide_shows_only_the_first_time()
    {
        Assert.True(Panel.Guide.ActiveSelf);
        Rub(2);
        // Two of the three seconds needed are about 66 percent.
        Assert.Matches(@"\b6\d%", Words(popup.Object));
        World.Advance(1);
        Assert.DoesNotContain("%", Words(popup.Object));
        // Had the first two seconds been kept, these would make four and please the cat; a liking
        // of 0 shows that the count began anew.
        Rub(2);
        Records.LoadPlayerCat4Data();
        Assert.Equal(0, Cat("5").likable);
        Assert.False(Panel.Guide.ActiveSelf);
        Assert.Equal(-1, Records.PlayerCatData4!.guideState_touch);
    }

    [Fact]
    public void A_cat_wants_half_an_hour_of_peace_unless_it_asks()
    {
        Rub(3.2);
        Assert.DoesNotContain("让它再歇", Words(popup.Object));
        Rub(3.2);
        Assert.Equal(1, Cat("5").likable);
        Assert.Contains("刚摸过，让它再歇30分钟吧", Words(popup.Object));
        Say("5", CatInteractType.Touch);
        Rub(3.2);
        Rub(3.2);
        // The wish lets the first of these two rubs through for 2 points, so 1 becomes 3; the
        // second comes within the half hour and adds nothing.
        Assert.Equal(3, Cat("5").likable);
        ((ManualClock)World.Time.Host).Pass(1800);
        Rub(3.2);
        Assert.Equal(4, Cat("5").likable);
    }

    [Fact]
    public void The_cat_is_not_stroked_through_its_details()
    {
        TapOn(popup, "资料");
        World.Advance(0.5);
        Rub(3.2);
        Assert.Contains("百搭糖", Words(Shown<CatInformationDialog4>().Object));
        Assert.Equal(0, Cat("5").likable);
    }

    /// <summary>
    /// Sixty ticks make a second, so 3.2 gives 192 ticks, just over the three seconds a stroke
    /// needs.
    /// </summary>
    private void Rub(double seconds) => Drag(Panel.Object, new Vector2(300, 0), (int)(seconds * 60));
}
