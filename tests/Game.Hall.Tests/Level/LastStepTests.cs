/*
 * Drives a day to the point where the board can bring nothing more, then checks what the player is
 * offered, told and left with. Most tests call Open, which loads the level scene and chooses cats,
 * then write materials straight into Grid.cells, spend the steps with HallLevelSamples.RunOut and
 * move the clock on with World.Advance so that a dialog can come. An offer of more steps comes
 * first; refusing it leads to the report of failure. Tests that lay no order by hand run the check
 * for a lost day themselves through Grid.Run.
 */
using Engine;
using Gallery;
using Game.Tests.Hall.Board;
using GameScene;
using Review;

namespace Game.Tests.Hall.Levels;

/// <summary>What happens at the board when nothing more can be done there.</summary>
public sealed class LastStepTests : PopupStage
{
    /// <summary>
    /// Looked up at each use and not kept, so a test that loads the scene twice reads whatever
    /// Instance holds by then.
    /// </summary>
    private static HexGrid Grid => HexGrid.Instance;

    private static GameController Session => GameController.Instance;

    private static VisitorsController Day => VisitorsController.Instance;

    private static GameCanvasController Hud => GameCanvasController.Instance;

    [Fact]
    public void More_steps_are_offered_once_and_stay_bought_when_the_game_is_closed()
    {
        Open();
        // With the board emptied first, the only coffee is the portion laid next, which makes the
        // count of one ready and two missing exact.
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        Grid.cells[8].InitCell((int)MaterialEnum.Zodizi, 3, 0, 0);
        LayMilkForLater();
        // 600 before and 100 after the purchase mean that the steps cost 500.
        Player.allIncome = 600;
        HallLevelSamples.RunOut();
        World.Advance(2);

        // The visitor wants three portions of coffee, of which one lies there.
        var offer = Shown<AdAddStepDialog>();
        // The bar has one slot for each portion wanted, and the mark "over" is on only in the
        // first, because one of three is ready.
        Assert.Equal([true, false, false], offer.Object.Need("CenterBar/bg").Children.Select(slot => slot.Need("over").ActiveSelf));
        Assert.Contains("已备好 1 样，还差 2 样", Words(offer.Object));
        Tap(offer, "btn_right");
        World.Advance(1);
        Assert.Equal(100, Player.allIncome);
        Assert.Equal(5, Day.GetGameVisitorStep());
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());
        Assert.False(Grid.IsMapLocked());
        // Starting the same day again stands for closing the game. The saved state must still hold
        // the five bought steps and the one offer that was shown, or the player would pay for
        // nothing or be asked twice.
        Session.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        Assert.Equal(1, Session.g_archiving!.shownedAD);
        Assert.Equal(5, Session.g_archiving.gameVisitors[0].currentStep);

        // The one offer is already counted, so running out again leads straight to Failed with
        // NoSteps as the cause, without a dialog between.
        Session.SetGameState(GameStateEnum.Playing);
        HallLevelSamples.RunOut();
        World.Advance(2);
        Assert.Equal(GameStateEnum.Failed, Session.GetGameState());
        Assert.Equal(GameController.NoSteps, Session.failedCause);
    }

    /// <summary>Who is still being taught has no money for steps, and is shown how the missing material is made.</summary>
    [Theory]
    [InlineData(1, "三份1级咖啡连在一起，就是2级咖啡")]
    [InlineData(110, "窍门：抹茶粉只怕炸弹")] // an idea without advice
    [InlineData(14, "下次试试：要2级的三份就够")]
    public void The_report_of_a_lost_day_says_what_would_have_served_the_guest(int day, string hint)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, day);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        // Not every day tested here asks for cats, so the dialog is looked for before anything is
        // chosen. That is why Open, which chooses in any case, isn't used.
        if (World.FindAll<CatSelectionDialog3>().Count > 0)
            ChooseCats(3);

        World.Advance(6);
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        Grid.cells[8].InitCell((int)MaterialEnum.Water, 1, 0, 0);
        HallLevelSamples.RunOut();
        World.Advance(2);
        // On day 1 no offer comes and the report follows by itself. On the other days the offer
        // has to be closed first.
        if (day > 1)
            Tap(Shown<AdAddStepDialog>(), "CloseButton");

        World.Advance(4);
        string report = Words(Assert.Single(World.FindAll<FailedGameDialogController>()).Object);
        Assert.Contains("客人还差", report);
        Assert.Contains(hint, report);
    }

    /// <summary>Who reads the offer learns whether the steps can help at all.</summary>
    [Theory]
    [InlineData(8, "3 样料都还没备好")]
    [InlineData(0, "剩下的咖啡不够了，光加步数做不完")]
    public void Who_refuses_more_steps_has_lost(int coming, string offered)
    {
        Open();
        // With 8 the offer only says that three materials aren't ready. With 0 nothing more would
        // come, so it warns that steps alone can't finish the coffee.
        Grid.NextStepAddCellCount = coming;
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        LayMilkForLater();
        Grid.cells[8].InitCell((int)MaterialEnum.Water, 1, 0, 0);
        HallLevelSamples.RunOut();
        World.Advance(2);
        Assert.Contains(offered, Words(Shown<AdAddStepDialog>().Object));
        Tap(Shown<AdAddStepDialog>(), "CloseButton");
        World.Advance(3);
        Assert.Equal(GameController.NoSteps, Session.failedCause);
        Assert.Contains("步数耗尽", Words(Assert.Single(World.FindAll<FailedGameDialogController>()).Object));
    }

    /// <summary>No milk comes on this day, and the last visitor wants some.</summary>
    [Fact]
    public void Who_can_not_win_the_day_any_more_hears_it_at_once_and_again_wherever_advice_is_given()
    {
        const string Told = "剩下的牛奶不够客人要的";
        Open();
        LayMilkForLater();
        // This first check runs while the milk still lies there, and its words have gone by after
        // 12 seconds. What the sign says later must therefore come from the loss of the milk.
        Grid.Run(Grid.SetGameFailedIfNeededAsync(0));
        World.Advance(12);
        var sign = Hud.Idea!;
        Assert.False(sign.IsRead);

        // Only the milk changes between the two checks, so the warning that follows is caused by
        // it alone.
        Grid.cells.FindAll(cell => HexCellCommonMethod.TypeOf(cell) == MaterialEnum.Milk).ForEach(cell => cell.RemoveMaterial());
        Grid.Run(Grid.SetGameFailedIfNeededAsync(0));
        World.Advance(1);
        Assert.StartsWith(Told, sign.text.Text, StringComparison.Ordinal);
        World.Advance(12);
        Assert.False(sign.IsRead);
        // The board hasn't changed since the last check, so the sign must not come forward again
        // by itself. A tap on the lamp still brings the same warning back.
        Grid.Run(Grid.SetGameFailedIfNeededAsync(0));
        World.Advance(1);
        Assert.False(sign.IsRead);
        TapOn(sign.lamp.Object, 1);
        Assert.StartsWith(Told, sign.text.Text, StringComparison.Ordinal);

        // The first two visitors want none.
        HallLevelSamples.Serve();
        World.Advance(5);
        HallLevelSamples.Serve();
        World.Advance(5);
        // By now the third visitor waits, who wants three portions of milk of level 3. Both the
        // offer and the report have to name that shortage and not just the missing steps.
        HallLevelSamples.RunOut();
        World.Advance(2);
        Assert.Contains("光加步数做不完", Words(Shown<AdAddStepDialog>().Object));
        Tap(Shown<AdAddStepDialog>(), "CloseButton");
        World.Advance(4);
        Assert.Contains("客人还差3份3级牛奶，剩下的不够合了", Words(Assert.Single(World.FindAll<FailedGameDialogController>()).Object));
    }

    [Fact]
    public void The_sign_says_what_the_next_of_the_last_steps_costs_and_it_costs_that()
    {
        Open();
        var sign = Assert.Single(World.FindAll<StepBrandController>());
        var visitor = Day.gameCustomerList[0];
        visitor.visitorInfo.tipStep = 2; // so that one costs something before the last
        // Taking all but tipStep + 1 steps leaves 3, one above the mark of 2, so the sign must
        // still be hidden. The next single step leaves 2 and brings it out.
        HallLevelSamples.TakeSteps(Day.GetGameVisitorStep() - visitor.visitorInfo.tipStep - 1);
        Assert.False(sign.lateSteps.ActiveSelf);

        HallLevelSamples.TakeSteps(1);
        World.Advance(2);
        // Cost and announcement are both read before the step is taken. If the cost then goes from
        // 10 to 13, the words read earlier must have been "+3".
        int before = int.Parse(sign.costtext1.Text);
        string said = sign.lateSteps.Need<WorldText>("words").Text;
        HallLevelSamples.TakeSteps(1);
        World.Advance(3);
        Assert.Equal($"下一步成本+{int.Parse(sign.costtext1.Text) - before}", said);
        Assert.True(sign.lateSteps.ActiveSelf);
    }

    [Fact]
    public void A_drink_that_the_last_step_completes_waits_for_the_player_to_serve_it()
    {
        Open();
        var wish = Day.gameCustomerList[0].visitorInfo;

        // The day's board may hold some of the drink already.
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        var free = Grid.cells.FindAll(cell => HexCellCommonMethod.IsCellActive(cell) && cell.GetCellType(0) == 0);
        // The first, the middle and the last free place are used, so the three portions are spread
        // over the board.
        HexCell[] places = [free[0], free[free.Count / 2], free[^1]];
        // The kinds in the wish are paired with the places one by one. Zip ends with the shorter
        // side, so a wish of three kinds fills all three places.
        foreach (var (place, kind) in places.Zip(Common.GetIntegerArray($"{wish.zodiziKind}")))
            place.InitCell(kind, wish.zodiziLevel, 0, 0);

        // Onto a board without a move new materials would fall, perhaps to these places.
        free[1].InitCell((int)MaterialEnum.Milk, 1, 0, 0);
        HallLevelSamples.RunOut();
        World.Advance(6);
        // No step is left, yet the drink is complete, so the day isn't lost and the visitor isn't
        // served by himself either. Both states have to stay as they were.
        Assert.Equal(VisitorGameStateEnum.Doing, Day.gameCustomerList[0].gameState);
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());

        // Whoever goes on tapping the board is told again what is left to do.
        Assert.Empty(World.FindAll<BubbleTip>());
        World.TapPlace(places[0].Object.Position, 0.6);
        Assert.Contains("点一下咖啡机", Words(Assert.Single(World.FindAll<BubbleTip>()).Object));

        // It still waits when the player comes back.
        Session.SaveArchiving(ArchivingEnum.All);
        Session.SaveArchiving2Config(false);
        Session.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        // Loading the scene after the two saves makes the following checks read what was restored
        // and not what was still in memory on the old board.
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(6);
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());

        // Once the player has done so, the words don't stay before the next visitor's order.
        World.TapPlace(Grid.cells[places[0].Index].Object.Position, 0.6);
        Assert.Single(World.FindAll<BubbleTip>());
        World.TapPlace(MakeZodiziController.Instance.Object.Position, 0.5);
        Assert.Empty(World.FindAll<BubbleTip>());
        World.Advance(5.5);
        Assert.Equal(VisitorGameStateEnum.Finish, Day.gameCustomerList[0].gameState);
        Assert.Equal(VisitorGameStateEnum.Doing, Day.gameCustomerList[1].gameState);
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());
        Assert.False(Grid.IsMapLocked());
        // Serving uses up the portions, which leaves the three places empty.
        Assert.All(places, place => Assert.Equal(0, Grid.cells[place.Index].GetCellType(0)));
    }

    /// <summary>The first guest of day 10 wants small cups, and the last one a large cup of each.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_later_visitor_needs_is_served_at_the_second_tap_unless_no_step_is_left(bool isLastStep)
    {
        Open(10);
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        // The queue gives out each place once. The eighteen portions below need at least eighteen
        // places on the map, or Dequeue throws.
        var free = new Queue<HexCell>(Grid.cells.FindAll(cell => cell.IsOnMap));
        foreach (string portion in "c2 c2 c2 c4 m2 m2 m2 m4 w4 w1 w1 w1 w1 w1 w1 w1 w1 w1".Split(' '))
            Grid.Put(free.Dequeue().Index, portion);

        if (isLastStep)
            HallLevelSamples.RunOut();

        World.Advance(4);
        // The second tap comes only 0.3 seconds after the first and doesn't count as consent.
        // After both, the drink is served only if no step is left, since then nothing has to be
        // kept for later visitors.
        TapMachine(0.3);
        TapMachine(2);
        Assert.Equal(isLastStep, IsServed());
        if (isLastStep)
            return;

        Assert.Contains("剩下的水就不够后面用了", Words(Assert.Single(World.FindAll<BubbleTip>()).Object));
        // The warning has been on show for two seconds by now, so this tap is taken as an answer
        // and the drink is served.
        TapMachine(2);
        Assert.True(IsServed());

        void TapMachine(double wait) => World.TapPlace(MakeZodiziController.Instance.Object.Position, wait);
        static bool IsServed() => Day.gameCustomerList[0].gameState == VisitorGameStateEnum.Finish;
    }

    [Fact]
    public void A_board_without_room_is_noticed()
    {
        Open();
        // Filling each cell leaves no empty place. Kinds alternate with x, and levels go from 1 to
        // 4 with y: y = 6 gives 1 + 6 % 4 = 3.
        foreach (var cell in Grid.cells)
            cell.InitCell((int)MaterialEnum.Water + (cell.coordinates.x % 2), 1 + (cell.coordinates.y % 4), 0, 0);

        // Writing into the cells is no move, so the check that a move would bring has to be
        // started by hand.
        Grid.Run(Grid.SetGameFailedIfNeededAsync(0));
        World.Advance(4);
        Assert.Equal(GameController.NoSpace, Session.failedCause);
        Assert.Contains("空间不足", Words(Assert.Single(World.FindAll<FailedGameDialogController>()).Object));
    }

    /// <summary>
    /// Lays three portions of milk of level 3, which is what the last visitor of day 12 wants, on
    /// the last free places. Call it after clearing the board, because it only takes active cells
    /// that are empty.
    /// </summary>
    private static void LayMilkForLater()
    {
        foreach (var place in Grid.cells.FindAll(cell => HexCellCommonMethod.IsCellActive(cell) && cell.GetCellType(0) == 0).TakeLast(3))
            place.InitCell((int)MaterialEnum.Milk, 3, 0, 0);
    }

    /// <summary>
    /// The two seconds let the dialog for the cats appear, which ChooseCats then needs. The default
    /// is day 12, whose visitors most of the tests are written for.
    /// </summary>
    private void Open(int day = 12)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, day);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(5);
    }
}
