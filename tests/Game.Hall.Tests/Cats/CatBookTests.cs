/*
 * Walks through the cat book, the details of a cat and the popups for a new name or a new level,
 * as a player would by tapping, dragging and typing. Dialogs lie on top of each other, so a test
 * has to close the upper one before it can use the one below. Positions are checked after
 * World.Advance has let a movement finish, or shortly after its start where the movement itself
 * matters. The last tests do the same for the earlier designs of book and details.
 */
using System.Numerics;
using ClientDefine;
using Engine;
using Review;
using Layer = KVX.DialogVantor.Layer;

namespace Game.Tests.Hall;

public sealed class CatBookTests : CatStage
{
    /// <summary>
    /// A page holds nine cats: 27 fill three pages exactly, and 30 need a fourth for the last
    /// three.
    /// </summary>
    [Theory]
    [InlineData(30, 4)]
    [InlineData(27, 3)]
    public void The_book_is_turned_by_button_and_by_swipe_up_to_the_last_cat(int cats, int pages)
    {
        // Cuts the table of 30 down from its end. For 30 cats nothing is removed.
        Records.CatEditData!.datas.RemoveRange(cats, 30 - cats);
        var book = Popups.ShowCatMenuDialog2();
        Tap(book, "btn_next");
        World.Advance(1);
        var view = book.Object.GetBelow<KVX.PageView>()!;
        Drag(view.Object, new Vector2(-300, 0), 10);
        World.Advance(1);
        // The button led to page 1 and the swipe to page 2, counted from 0. mAllPageNum is the
        // index of the last page too, hence pages - 1.
        Assert.Equal(2, view.mCurIndex);
        Assert.Equal(pages - 1, view.mAllPageNum);
        var page = view.Object.Need("Viewport/Content").Children[2];
        Assert.Equal(540, World.DrawOrder.CenterOnScreen(page)!.Value.X, 1f);
        // Six of the cats are owned, and the total follows the shortened table.
        Assert.Equal($"6/{cats}", Words(page));
    }

    /// <summary>
    /// The rows fit a limit of six in which a Chinese character counts as two: three of them or six
    /// Latin ones pass, four or seven do not. An empty name is refused as well.
    /// </summary>
    [Theory]
    [InlineData("小花猫", "小花猫")]
    [InlineData("abc123", "abc123")]
    [InlineData("小花猫咪", null)]
    [InlineData("abcdefg", null)]
    [InlineData("", null)]
    public void A_cat_takes_a_short_name_and_the_book_shows_it(string typed, string? taken)
    {
        var book = Popups.ShowCatMenuDialog2();
        TapOn(book, "橘子");
        var details = Shown<CatInformationDialog4>();
        TapOn(details, "橘子");
        var asking = Shown<ChangeCatNameDialog>();
        asking.mInput.Text = typed;
        TapOn(asking, "确定");
        Assert.Equal(taken != null, asking.IsDestroyed);
        Assert.Equal(taken ?? "橘子", Saved.bag.ownedCats.Find(cat => cat.id == "1")!.nickname);
        // A refused name leaves its popup open above the details, and it must go before they can
        // be closed.
        if (taken == null)
            TapOn(asking, "取消");

        // The details and the book were open all the while, so both have to take up the new name
        // without being opened again.
        Assert.StartsWith(taken ?? "橘子", Words(details.Object));
        Tap(details, "btn_close");
        Assert.StartsWith(taken ?? "橘子", Words(book.Object));
    }

    [Fact]
    public void The_enter_key_takes_a_name_like_the_button()
    {
        Popups.ShowCatInfoDialog().InitData("1");
        World.Advance(0.5);
        TapOn(Shown<CatInformationDialog4>(), "橘子");
        // Typed as input events with no tap on the field before, so the field must have the focus
        // as soon as the popup is open.
        World.Input.Add(new InputEvent.Text("小花"));
        World.Input.Add(new InputEvent.KeyDown(Key.Enter));
        World.Advance(0.5);
        Assert.Equal("小花", Saved.bag.ownedCats.Find(cat => cat.id == "1")!.nickname);
        Assert.Empty(World.FindAll<ChangeCatNameDialog>());
    }

    /// <summary>
    /// Cells are 164 wide. The first cat is at level 6, index 5, and the strip starts at index 4,
    /// which keeps one earlier level in view. A cat at the maximum stops at 14, where the strip
    /// ends.
    /// </summary>
    [Theory]
    [InlineData("1", "20/75 睡在脚边", "30", 4)]
    [InlineData("5", "0/10 初次见面", "主动技 百搭糖", 0)]
    [InlineData("3", "MAX 一辈子", "经营技能 招财", 14)]
    public void Details_begin_at_the_cats_level(string id, string level, string fact, int firstCell)
    {
        var details = Popups.ShowCatInfoDialog();
        details.InitData(id);
        World.Advance(0.5);
        Assert.Contains(level, Words(details.Object));
        Assert.Contains(fact, Words(details.Object));
        Assert.Equal(firstCell * 164, details.Object.GetBelow<GridView>()!.Scrolled.X, 1f);
    }

    /// <summary>
    /// The strip starts at cell 4, offset 656. A one-to-one drag of 200 would reach 856, about 5.2
    /// cells, yet it rests at 6, so the resting place is not just the cell nearest to the release.
    /// </summary>
    [Theory]
    [InlineData(-40, 4)]
    [InlineData(-200, 6)]
    [InlineData(500, 0)]
    public void The_levels_come_to_rest_at_a_whole_cell(int way, int firstCell)
    {
        var details = Popups.ShowCatInfoDialog();
        details.InitData("1");
        World.Advance(0.5);
        var strip = details.Object.GetBelow<GridView>()!;
        Drag(strip.Object, new Vector2(way, 0), 20);
        World.Advance(0.5);
        Assert.Equal(firstCell * 164, strip.Scrolled.X, 1f);
    }

    /// <summary>
    /// Cat 3 begins at the far end of the strip and cat 5 at its start, and each is pulled further
    /// outwards.
    /// </summary>
    [Theory]
    [InlineData("3", -500)]
    [InlineData("5", 500)]
    public void Levels_pulled_beyond_an_end_spring_back_without_a_jump(string id, int way)
    {
        var details = Popups.ShowCatInfoDialog();
        details.InitData(id);
        World.Advance(0.5);
        var strip = details.Object.GetBelow<GridView>()!;
        float end = strip.Scrolled.X;
        Drag(strip.Object, new Vector2(way, 0), 20);
        float pulled = Math.Abs(strip.Scrolled.X - end);
        World.Advance(0.05);
        // After 0.05 seconds at least a quarter of the pull must remain. A strip that jumped home
        // would be at 0 already.
        Assert.InRange(Math.Abs(strip.Scrolled.X - end), pulled / 4, pulled);
        World.Advance(1);
        Assert.Equal(end, strip.Scrolled.X, 1f);
    }

    [Fact]
    public void Details_grow_in_and_rise_above_another_popup()
    {
        CatInformationDialog4[] both = [Popups.ShowCatInfoDialog(), Popups.ShowCatInfoDialog()];
        Array.ForEach(both, details => details.InitData("1"));
        // A single tick is enough to assign the layers and too short for the popup to reach full
        // size.
        World.Tick();
        Assert.Equal([Layer.L_1, Layer.L_2], both.Select(details => details.DialogLayer));
        Assert.True(both[0].Object.LocalScale.X < 1);
    }

    /// <summary>
    /// Stars come before popularity, and popularity before energy. Energy is 1 in each row, so it
    /// is told only when the other two are 0.
    /// </summary>
    [Theory]
    [InlineData(3, 2, "星星+3")]
    [InlineData(0, 2, "魅力+2")]
    [InlineData(0, 0, "初始能量点+1")]
    public void A_new_level_tells_its_first_gift(int stars, int popularity, string gift)
    {
        var popup = Popups.ShowCatUpGradeDialog();
        popup.InitData(new Store.CatUpgradeHistoryRecord
        {
            id = "2",
            level = 7,
            rewardStar = stars,
            popularAddedValue = popularity,
            baseSkillPower = 1
        });
        Assert.Contains($"Kitty升级到了 7 级 {gift}", Words(popup.Object));
        TapOn(popup, "太好了");
        Assert.True(popup.IsDestroyed);
    }

    [Theory]
    [InlineData(1, "好感 64 .* 橘子$")]
    [InlineData(2, "主动技 三色球.* 64")]
    [InlineData(3, "20/75 等级 6.*毛线团 南瓜屋 散装猫粮")]
    public void Earlier_details_tell_what_a_cat_likes(int generation, string told)
    {
        Gallery.CatSamples.EarlierInfo(generation, "1");
        var details = Shown<CatLikesDialog>();
        Assert.Matches(told, Words(details.Object));
        Assert.Equal(3, details.Object.GetAllBelow<ScrollView>(hidden: false).Single().Content.Children.Count);
        // The first generation needs the longer path to name its close button.
        Tap(details, generation == 1 ? "Frame_Head/btn_close" : "btn_close");
        World.Advance(1);
        Assert.True(details.IsDestroyed);
    }

    [Fact]
    public void Earlier_books_know_whoever_came_to_the_yard()
    {
        Records.PlayerCatData!.appearCats = [new() { id = "7" }, new() { id = "1" }];
        var list = Popups.ShowCatMenuDialog();
        World.Advance(0.5);
        // Cats that have appeared come first, in the order of the record, and the others are shown
        // as question marks. The 2 in 2/30 counts appearances, not the six owned cats.
        Assert.StartsWith("芝麻糊 橘子 ？？？", Words(list.Object));
        Assert.Contains("2/30", Words(list.Object));
        Tap(list, "Frame_top/head/btn_back");

        var book = Popups.ShowCatMenuDialog1();
        World.Advance(0.5);
        Assert.Contains("2/30", Words(book.Object));
        TapOn(book, "芝麻糊");
        Assert.Contains("芝麻糊", Words(Shown<CatInformationDialog4>().Object));
    }
}
