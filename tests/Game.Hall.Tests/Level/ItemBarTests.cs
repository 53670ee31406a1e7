/*
 * Checks the item bar of a level from picking an item to its use, refusal or return. Enter starts
 * a day with a known stock, Pick takes an item in hand and Bottom finds the buttons of the bar
 * that opens for it. While an item is in hand, CurrentProperty names it and the board is usually
 * locked; afterwards it is None and the board is free. The stock is compared in the bag, in the
 * saved records and in the words of the bar. Limited items are used up before bought ones.
 */
using Engine;
using Game.Tests.Hall.Board;
using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

/// <summary>The player's items in a level: what the bar shows, and what is left of them after their use.</summary>
public sealed class ItemBarTests : PopupStage
{
    private static PropertyController Bar => PropertyController.Instance;

    private static GameArchiving Left => GameController.Instance.g_archiving!;

    /// <summary>
    /// Joins the visible texts of the five rows. Texts with a colon are the countdown of limited
    /// items and are left out. A row without a number gives an empty text, hence the two spaces in
    /// "3 2 99+  2".
    /// </summary>
    private static string Counts => string.Join(' ', Enumerable.Range(0, 5).Select(index =>
        string.Concat(
            Row(index).Object.GetAllBelow<Text>(hidden: false).Where(text => !text.Text.Contains(':')).Select(text => text.Text))));

    [Fact]
    public void The_bar_counts_limited_items_first_and_no_further_than_99()
    {
        Enter();
        // The second row counts the 2 limited bottles and not the 4 bought ones. The third stops
        // at 99 although 150 are owned.
        Assert.Equal("3 2 99+  2", Counts);
        Assert.Matches("^\\d\\d:\\d\\d:\\d\\d$", Row(1).limiteTime.Text);
        // The list and its time stamp are cleared together, as if the time were over. The bar then
        // falls back to the 4 bought bottles.
        Player.bag.ownedTemporaryGoods.Clear();
        Player.temporaryGoodsTimestamp = "";
        World.Advance(2);
        Assert.Equal("3 4 99+  2", Counts);
    }

    [Fact]
    public void A_used_item_is_spent_and_noted()
    {
        Enter();
        int steps = VisitorsController.Instance.GetGameVisitorStep();

        for (int use = 0; use < 2; use++)
        {
            Pick(0);
            Assert.Equal(PropertyEnum.AddStep, PropertyController.CurrentProperty);
            Assert.True(HexGrid.Instance.IsMapLocked());
            TapOn(Bottom("OKButton"), 2);
        }

        Pick(2);
        HexGrid.Instance.Tap(0);
        World.Advance(4);
        // Two hourglasses bring 5 steps each, and the sweetener costs none.
        Assert.Equal(steps + 10, VisitorsController.Instance.GetGameVisitorStep());
        Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
        Assert.False(HexGrid.Instance.IsMapLocked());
        // The level notes uses as item and count: the first item twice, the third once.
        Assert.Equal(["1-2", "3-1"], Left.propertyUseInfo.Select(use => $"{use.id}-{use.count}"));
        Assert.Equal(1, Owned(Saved.bag.ownedGoods, "1"));
        Assert.Equal(149, Owned(Saved.bag.ownedGoods, "3"));
        Assert.Equal("1 2 99+  2", Counts);
    }

    [Theory]
    [InlineData(2, "甜味剂只能提升材料的等级")]
    [InlineData(4, "勺子只能用来交换材料")]
    public void An_item_that_cannot_reach_a_covered_material_says_what_it_is_for(int place, string purpose)
    {
        Enter();
        // Puts a covered material in cell 0, which the item can't reach. The tap then explains the
        // purpose and leaves the item in hand.
        HexGrid.Instance.cells[0].InitCell((int)MaterialEnum.Water, 1, (int)NegativeEffectEnum.IceCubeAround, 1);
        Pick(place);
        var picked = PropertyController.CurrentProperty;
        HexGrid.Instance.Tap(0);
        World.Advance(0.5);
        Assert.Single(World.FindAll<Text>(), text => text.Object.Active && text.Text == purpose);
        Assert.Equal(picked, PropertyController.CurrentProperty);
    }

    /// <summary>The statistics number the items in another order than the bag.</summary>
    [Fact]
    public void Each_use_counts_for_the_achievement_that_names_the_item()
    {
        Enter();
        foreach (var item in Bar.datas)
        {
            Bar.UpdateProperty((PropertyEnum)item.mId);
            string name = Review.Ware.Goods.NameOf($"{item.mId}");
            // Looks up the achievement by the item's name in its description and not by the
            // number, because the two numberings differ. A use counted for another item would
            // leave this counter out or at a wrong count.
            var achievement = Records.AchievementData!.datas.Find(row => row.description.Contains(name))!;
            Assert.Equal(1, Records.Task!.achievementList.Find(counter => counter.id == $"{(int)achievement.type}")!.count);
        }
    }

    [Fact]
    public void An_item_at_work_cannot_be_put_back()
    {
        Enter();
        Pick(2);
        HexGrid.Instance.Tap(0);
        // The sweetener is already at work after 0.3 seconds. The back key must neither cancel it
        // nor leave the level, and the item is spent once, from 150 to 149.
        World.Advance(0.3);
        PressBack();
        Assert.Equal(PropertyEnum.Upgrade1Level, PropertyController.CurrentProperty);
        Assert.True(HexGrid.Instance.IsMapLocked());
        World.Advance(4);
        Assert.Equal("GameScene", World.Scenes.Active.Name);
        Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
        Assert.Equal(149, Owned(Saved.bag.ownedGoods, "3"));
    }

    [Fact]
    public void A_bottle_at_work_cannot_be_put_back()
    {
        Enter();
        Pick(1);
        // Only a tenth of a second passes, so the back key comes in the middle of the effect.
        TapOn(Bottom("OKButton"), 0.1);
        PressBack();
        Assert.Equal(PropertyEnum.FullPower, PropertyController.CurrentProperty);
        Assert.True(HexGrid.Instance.isMapLocked);
        World.Advance(4);
        Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
        Assert.False(HexGrid.Instance.IsMapLocked());
        Assert.Equal(1, Owned(Player.bag.ownedTemporaryGoods, "2"));
    }

    [Fact]
    public void Hints_go_on_after_a_visit_to_the_shop()
    {
        Enter();
        HexGrid.Instance.StartHelpTimer();
        // None of the fourth item is owned, so picking it opens the shop. The timer for hints is
        // stopped meanwhile, which its id 0 shows.
        Pick(3);
        Assert.Equal(0u, HexGrid.Instance.HelpTimerId);
        Shown<Review.PropShopDialog>().Dismiss();
        World.Advance(1);
        Assert.NotEqual(0u, HexGrid.Instance.HelpTimerId);
    }

    /// <summary>The report of a lost day takes two seconds to appear. A hasty player reaches for an item meanwhile.</summary>
    [Fact]
    public void No_item_is_spent_on_a_lost_day()
    {
        Enter();
        GameController.Instance.FailedGame(GameController.NoSteps);
        Pick(0);
        Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
    }

    /// <summary>An item that nobody can use now stays in hand, and the player may go on with it until the day is lost.</summary>
    [Fact]
    public void A_lost_day_takes_the_item_out_of_the_hand()
    {
        Enter();
        // So many steps make the hourglass refused, and it stays in hand while the board is free
        // again.
        HallLevelSamples.AddSteps(99);
        Pick(0);
        TapOn(Bottom("OKButton"), 4);
        Assert.Equal(PropertyEnum.AddStep, PropertyController.CurrentProperty);
        Assert.False(HexGrid.Instance.IsMapLocked());
        // Steps are taken away before the loss, so that a full count is no longer the reason why
        // the item isn't used.
        HallLevelSamples.TakeSteps(9);
        GameController.Instance.FailedGame(GameController.NoSteps);
        TapOn(Bottom("OKButton"), 1.5);
        Assert.Empty(World.FindAll<BottomCancelBar>());
        Assert.Equal(3, Owned(Player.bag.ownedGoods, "1"));
    }

    /// <summary>A refused item leaves the board free, so it can be put back while a material is on its way.</summary>
    [Fact]
    public void Putting_an_item_back_keeps_no_material_from_arriving()
    {
        Enter();
        HallLevelSamples.AddSteps(99);
        Pick(0);
        TapOn(Bottom("OKButton"), 4);
        var board = HexGrid.Instance;
        // Any material will do that can be moved and has a free place beside it.
        var from = board.cells.Find(cell => HexCellCommonMethod.IsCellCanMove(cell) && FreeBeside(cell).Count > 0)!;
        var to = FreeBeside(from)[0];
        // Has to be kept before the taps, as the material leaves this cell with the move.
        var moved = from.kuaiChild;
        board.Tap(from.Index);
        board.Tap(to.Index);
        // No time passes here, so the item is put back while the material is still on its way.
        TapNow(Bottom("CloseButton"));
        World.Advance(3);
        Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
        Assert.Same(to, moved!.Cell);
        Assert.False(board.IsMapLocked());

        List<HexCell> FreeBeside(HexCell cell) =>
            HexGridCommonMethod.GetAroundCells(board.cells, cell.coordinates.x, cell.coordinates.y, isAll: false, isBlock: true);
    }

    [Fact]
    public void The_sign_counts_steps_that_come_one_upon_the_other()
    {
        Enter();
        HallLevelSamples.AddSteps(5);
        // The second gain comes less than a second after the first, while the sign may still be
        // counting. It must end at the sum of both and not at one of them.
        World.Advance(0.9);
        HallLevelSamples.AddSteps(3);
        World.Advance(3);
        Assert.Equal(VisitorsController.Instance.GetGameVisitorStep(), Assert.Single(World.FindAll<StepBrandController>()).Steps);
    }

    [Fact]
    public void The_cat_drinks_the_limited_bottle_and_uses_its_skill()
    {
        Enter();
        Pick(1);
        TapOn(Bottom("OKButton"), 4);
        // One limited bottle is gone and the 4 bought ones are untouched. The single colour ball
        // on the board is what the skill has made.
        Assert.Equal(1, Owned(Player.bag.ownedTemporaryGoods, "2"));
        Assert.Equal(4, Owned(Player.bag.ownedGoods, "2"));
        Assert.Equal(1, HexGrid.Instance.cells.Count(cell => cell.GetCellType(0) == (int)MaterialEnum.ColorBall));
    }

    [Fact]
    public void An_item_that_nobody_can_use_is_kept_and_says_why()
    {
        HallLevelSamples.Level(GameTypeEnum.UnlockZodiziLevel, 1);
        // One of each is enough to show that a refusal spends nothing, since both counts must
        // still be 1 at the end.
        Player.bag.ownedGoods = [new() { id = "1", count = 1 }, new() { id = "2", count = 1 }];
        World.Scenes.LoadNow("GameScene");
        World.Advance(5);
        Pick(1);
        TapOn(Bottom("OKButton"), 1);
        Assert.Contains("没有猫咪想喝", World.ReadScreen());
        TapOn(Bottom("CloseButton"), 2);

        // Now the steps are so many that the hourglass is refused as well, with a reason of its
        // own.
        HallLevelSamples.AddSteps(99);
        Pick(0);
        TapOn(Bottom("OKButton"), 1);
        Assert.Contains("已经很有耐心", World.ReadScreen());
        Assert.Equal([1, 1], Player.bag.ownedGoods.Select(item => item.count));
    }

    [Fact]
    public void The_hint_for_an_exchange_is_whole_again_when_the_first_choice_is_dropped()
    {
        Enter();
        Pick(4);
        // The hint has two texts before a choice and one after it. A second tap on the same cell
        // drops the choice, and both must come back in the same order.
        string[] hint = Hint();
        Assert.Equal(2, hint.Length);
        HexGrid.Instance.Tap(0);
        Assert.Single(Hint());
        HexGrid.Instance.Tap(0);
        Assert.Equal(hint, Hint());

        string[] Hint() => [.. Bottom("Text").GetAllBelow<Text>(hidden: false).Select(text => text.Text)];
    }

    [Fact]
    public void What_is_put_back_is_not_spent()
    {
        Enter();
        Pick(4);
        // With an item in hand the back button of the level must not leave it. The item is still
        // held afterwards, as the next tap on the board chooses a cell for the exchange.
        TapOn(World.Find("BackButton")!, 3);
        Assert.Equal("GameScene", World.Scenes.Active.Name);
        HexGrid.Instance.Tap(0);
        Assert.Equal(0, Bar.SwapCellIndex);
        TapOn(Bottom("CloseButton"), 2);
        Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
        // Here -1 means that no cell is chosen. An index that stayed would take part in the next
        // exchange.
        Assert.Equal(-1, Bar.SwapCellIndex);
        Assert.False(HexGrid.Instance.IsMapLocked());
        Assert.Equal("3 2 99+  2", Counts);
        Assert.True(Bar.mLoopListView!.Object.Active);
    }

    [Fact]
    public void An_item_is_put_back_by_the_back_key_by_a_served_drink_and_when_its_time_is_over()
    {
        Enter();
        Pick(2);
        PressBack();
        World.Advance(4);
        AssertPutBack();

        Pick(4);
        // A tap on the place where drinks are made serves the first visitor, and this puts the
        // item back too.
        World.TapPlace(MakeZodiziController.Instance.Object.Position, 4);
        AssertPutBack();
        Assert.Equal(VisitorGameStateEnum.Finish, VisitorsController.Instance.gameCustomerList[0].gameState);

        // Without bought bottles the one in hand can only be a limited one. When those run out,
        // nothing is left to hold and the bar must take it back.
        Player.bag.ownedGoods[1].count = 0;
        Pick(1);
        Assert.Equal(PropertyEnum.FullPower, PropertyController.CurrentProperty);
        Player.bag.ownedTemporaryGoods.Clear();
        Player.temporaryGoodsTimestamp = "";
        World.Advance(3);
        AssertPutBack();

        void AssertPutBack()
        {
            Assert.Equal("GameScene", World.Scenes.Active.Name);
            Assert.Equal(PropertyEnum.None, PropertyController.CurrentProperty);
            Assert.True(Bar.mLoopListView!.Object.Active);
            // The top bar must be fully visible again after the item is put back.
            Assert.Equal(1, World.Find("Topbar")!.Get<Group>()!.Alpha);
        }
    }

    [Fact]
    public void The_back_key_closes_the_tips_book_and_stays_in_the_level()
    {
        Enter();
        TapOn(World.Find("Topbar/Infomation/Tip")!, 1);
        Shown<Review.ComposeTips>();
        PressBack();
        World.Advance(4);
        // The first press of the key belongs to the book alone, so the level must go on.
        Assert.False(IsShown<Review.ComposeTips>());
        Assert.False(GameController.Instance.Phase.HasLeft);
    }

    [Theory]
    [InlineData(GameTypeEnum.UnlockZodiziLevel, true)]
    [InlineData(GameTypeEnum.ChallengeLevel, false)]
    [InlineData(GameTypeEnum.NormalLevel, false)]
    public void The_top_bar_has_a_button_for_a_restart_only_where_it_works(GameTypeEnum type, bool isShown)
    {
        HallLevelSamples.Level(type, 1);
        World.Scenes.LoadNow("GameScene");
        World.Advance(1);
        Assert.Equal(isShown, World.FindAll<GameCanvasController>().Single().Object.Need("Topbar/Infomation/ReplayButton").Active);
    }

    [Fact]
    public void A_missing_item_leads_to_the_shop()
    {
        Enter();
        Pick(3);
        var shop = Shown<Review.PropShopDialog>();
        // Stands for a purchase: the count changes while the shop is open, and the bar must read
        // it again once the shop is closed.
        Player.bag.ownedGoods[3].count = 8;
        shop.Dismiss();
        World.Advance(1);
        Assert.Equal("3 2 99+ 8 2", Counts);
    }

    [Fact]
    public void New_items_are_explained_one_after_another()
    {
        Enter();
        Player.bag.ownedGoods[0].isNew = Player.bag.ownedGoods[1].isNew = Player.bag.ownedGoods[3].isNew = Player.bag.ownedGoods[4].isNew =
            true;
        Bar.ShowIntroductionDialogIfNeeded();
        List<string> seen = [];
        // Takes the last card found and stops when none is open. The limit is one more than the
        // two expected, so a card too many would appear in the list.
        for (int i = 0; i < 3 && World.FindAll<IntroductionDialogController>() is [.., var popup]; i++)
        {
            World.Advance(1.5);
            seen.Add(popup.Object.FindDeep("NameText")!.Get<Text>()!.Text);
            TapOn(popup.Object.FindDeep("CloseButton")!, 1.5);
        }

        Assert.Equal(["加步沙漏", "交换勺"], seen);

        // One of the second kind is known, and there is none of the fourth.
        Assert.Equal("2,4", string.Join(',', Saved.bag.ownedGoods.Where(goods => goods.isNew).Select(goods => goods.id)));
    }

    /// <summary>
    /// The first day is a lesson and has no items, while day 12 and the level that unlocks a cat
    /// have them. A match never shows any.
    /// </summary>
    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, 12, true)]
    [InlineData(GameTypeEnum.NormalLevel, 1, false)]
    [InlineData(GameTypeEnum.UnlockZodiziLevel, 1, true)]
    [InlineData(GameTypeEnum.GameMatchLevel, 1, false)]
    public void Lessons_and_matches_are_played_without_items(GameTypeEnum type, int number, bool hasItems)
    {
        HallLevelSamples.Level(type, number);
        World.Scenes.LoadNow("GameScene");
        World.Advance(0.5);
        Assert.Equal(hasItems, World.FindAll<PropertyItem>().Exists(item => item.Object.Active));
    }

    private static PropertyItem Row(int index) => Bar.mLoopListView!.RowAt(index)!.Object.Get<PropertyItem>()!;

    /// <summary>
    /// Fails when no item is in hand, as there is no bar to take the button from.
    /// </summary>
    private SceneObject Bottom(string button) => World.FindAll<BottomCancelBar>()[^1].Object.Need(button);

    private void Pick(int index) => TapOn(Row(index).button.Object, 1.5);

    /// <summary>Goes on with a day that has begun.</summary>
    private void Enter()
    {
        // The tests count on this stock: 3 hourglasses, 4 bought and 2 limited bottles, 150
        // sweeteners, none of the fourth item and 2 spoons. A change to it changes the expected
        // counts.
        SkillSamples.Bring("1", "19", 0);
        World.Scenes.LoadNow("GameScene");
        World.Advance(5);
    }
}
