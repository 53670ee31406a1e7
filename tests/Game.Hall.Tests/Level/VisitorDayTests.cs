/*
 * Follows guests through whole days in the loaded level scene: from the queue at the board to the
 * counter, through ordering, serving and storytelling, and back in after a day was broken off.
 * Tests open a level with Open or BeginWithStories, choose cats where the level asks for them, and
 * let game time pass between steps, since guests walk, speak and leave over time. Day and Visitor
 * read the scene's singleton at each use, so after a reload they give the new scene's objects,
 * while references taken before still point to the old ones. Calling StartPlayGame and loading the
 * scene again plays the part of closing and reopening the game.
 */
using Engine;
using Gallery;
using GameScene;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>The visitors of whole days, in the scene of the levels.</summary>
public sealed class VisitorDayTests : PopupStage
{
    private static VisitorsController Day => VisitorsController.Instance;

    private static VisitorController Visitor => Day.cookVisitor!;

    [Fact]
    public void A_takeout_customer_is_made_their_drink_at_once_and_the_next_one_follows_by_themselves()
    {
        Open(CookingLevel, 1);
        World.Advance(6);
        var first = Day.cookCustomerList[0];
        // The number of cups wanted is read from the guest before serving and compared with what
        // they hold afterwards.
        int want = Visitor.customerInfo.visitorInfo.foodCount;
        Assert.Equal((int)VisitorStateEnum.MakingZodizi, Day.GetVisitorState());
        Assert.Equal(GameStateEnum.Cooking, GameController.Instance.GetGameState());
        Assert.Single(World.FindAllByTag("Bubble"));
        VisitorSamples.Serve();
        Assert.False(Visitor.IsCanReceiveCup());
        Assert.Equal(want, first.receiveFoodInfo!.cupInfos.Count);
        // Once served, the guest turns down a further cup, so nobody ends up with more than they
        // ordered.
        Assert.False(Visitor.ReceiveCup(new SceneObject("cup"), new CookingCupInfo()));
        Assert.Equal(VisitorStateEnum.Finish, first.gameState);
        World.Advance(12);
        // Nobody takes any money here; the next customer comes after the wait alone. On a normal
        // day the guest stays until GetMoney is called.
        Assert.Same(Day.cookCustomerList[1], Visitor.customerInfo);
    }

    [Fact]
    public void A_takeout_is_won_when_whoever_is_served_after_the_last_minute_turns_to_leave()
    {
        Open(CookingLevel, 1);
        // Long enough for the time of the level to run out while the first customer is still
        // waiting for their drink.
        World.Advance(250);
        VisitorSamples.Serve();
        // The next customer is in the list but unserved, and the level is decided nevertheless:
        // the one who turns to leave is enough.
        Assert.Equal(VisitorStateEnum.Ordering, Day.cookCustomerList[1].gameState);
        Assert.True(GameController.Instance.Phase.IsDecided);
    }

    [Fact]
    public void New_materials_come_from_the_row_that_has_shown_them_and_are_seen_landing()
    {
        Open(NormalLevel, 12);
        ChooseCats();
        var laid = HexGrid.Instance.Refill.LayNext();
        Assert.NotEmpty(laid);
        // Checked before any time passes: the materials already belong to their cells, but are
        // still seen above the last one.
        Assert.All(laid, cell => Assert.True(((Component)cell.kuaiChild!).Object.Position.Y > HexGrid.Instance.cells[^1].Place.Y));

        World.Advance(1);
        Assert.All(laid, cell => Assert.Equal(cell.Place, ((Component)cell.kuaiChild!).Object.Position));
        Assert.All(laid, cell => Assert.NotNull(cell.Object.Find("landed")));
        World.Advance(3);
        // The sign of landing is a child object that must be gone again after three more seconds,
        // or such objects would pile up in the cells.
        Assert.All(laid, cell => Assert.Null(cell.Object.Find("landed")));
    }

    [Fact]
    public void Who_was_served_at_the_board_makes_room_and_the_last_one_leads_to_the_counter()
    {
        Open(NormalLevel, 12);
        ChooseCats();
        var queue = Day.gameCustomerList;
        int steps = queue.Sum(visitor => visitor.visitorInfo.waitingTime);
        Assert.Equal(queue[0].currentStep, Day.GetGameVisitorStep());
        // Steps left over are added to what the queue brings, so the total is the sum of all
        // waiting times plus the first guest's current steps.
        Assert.Equal(steps + queue[0].currentStep, Day.GetGameVisitorAllStepCount());
        // The total starts at 100 before anybody at the board has been served.
        Assert.Equal(100, Day.GetTotalGameVisitorQuality());
        // The result is false here, where others are still waiting at the board, although the
        // queue does move on by one.
        Assert.False(Day.UpdateGameVisitor());
        Assert.Equal(VisitorGameStateEnum.Finish, queue[0].gameState);
        Assert.Equal(VisitorGameStateEnum.Doing, queue[1].gameState);
        // The cost so far is handed from guest to guest, so the last one holds that of the whole
        // board. From there it becomes the opening cost at the counter.
        Assert.Equal(queue[0].tipStepCost, queue[1].tipStepCost);
        VisitorSamples.ToCounter();
        Assert.Equal(queue[^1].tipStepCost, Day.cookCustomerList[0].cookingData.totalCost);
        World.Advance(3.5);
        Assert.Same(Day.cookCustomerList[0], Visitor.customerInfo);

        World.Advance(10);
        Assert.Equal((int)VisitorStateEnum.Ordering, Day.GetVisitorState());
        TapOn(World.Find("GameCanvas2")!.FindDeep("OK")!);
        Assert.Equal((int)VisitorStateEnum.MakingZodizi, Day.GetVisitorState());
        // Accepting the order is written to the archive at once, so a game closed at this point
        // goes on with making the drink.
        Assert.Equal(VisitorStateEnum.MakingZodizi, GameController.Instance.g_archiving!.cookVisitors[0].gameState);
        VisitorSamples.Serve();
        World.Advance(10);
        // Ten seconds would be enough for a change of guests, so it is the money not yet taken
        // that holds this one back.
        Assert.Same(Day.cookCustomerList[0], Visitor.customerInfo); // until the money is taken
        CookingController.Instance.GetMoney(true);
        World.Advance(4);
        Assert.Same(Day.cookCustomerList[1], Visitor.customerInfo);
    }

    [Fact]
    public void A_day_that_was_left_at_the_counter_goes_on_with_the_same_visitor()
    {
        TakeFirstOrder();
        string name = Visitor.customerInfo.visitorInfo.customerId;
        float cost = CookingController.Instance.GetTotalCost();
        // Name and cost were read above, because both have to be compared with what the reloaded
        // scene makes of the saved day.
        GameController.Instance.SaveArchiving(ArchivingEnum.All);
        GameController.Instance.SaveArchiving2Config(true);

        GameController.Instance.StartPlayGame(NormalLevel, 12, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
        Assert.Equal(name, Visitor.customerInfo.visitorInfo.customerId);
        Assert.Equal(VisitorStateEnum.MakingZodizi, Visitor.customerInfo.gameState);
        Assert.Equal(cost, CookingController.Instance.GetTotalCost());
        // The view must be back at the same place as well, not just the data.
        Assert.Equal(-14.4f, World.Find("Layer1Camera")!.Position.X, 0.01);
    }

    [Fact]
    public void Somebody_without_a_word_gets_their_drink_and_somebody_with_a_story_tells_it_once()
    {
        Open(CookingLevel, 1);
        World.Advance(6);
        var info = new CookVisitorInfo { gameState = VisitorStateEnum.Ordering, visitorInfo = new() { customerId = "A01", food = "1" } };
        // Changes the kind of level without loading a scene, so the visitor already at the counter
        // now acts by the rules of a normal day.
        GameController.Instance.StartPlayGame(NormalLevel, 12, -1);
        Visitor.SetInfo(info, false);
        World.Advance(1.5);
        // With no words to say there is nothing to confirm: the guest goes on to the making of the
        // drink without a tap on OK.
        Assert.Equal(VisitorStateEnum.MakingZodizi, info.gameState);

        // The story names the guest among its customers, which lets HasStory find it theirs.
        info.visitorInfo.story = new() { storyId = "A0101", containCustomers = [new() { customerId = "A01" }] };
        Assert.True(Visitor.HasStory());
        Visitor.Run(Visitor.ShowStoryBubbleAsync(0));
        World.Advance(0.5);
        // While the story bubble is up an ordinary bubble must not appear, or the guest would say
        // two things at once.
        Visitor.ShowBubbleText("下一杯 还没好吗？", 2, false, false, null, null);
        Assert.Empty(World.FindAllByTag("Bubble"));
        Assert.Single(World.FindAllByTag("StoryBubble"));
        Visitor.OnClickStoryBubble();
        // A second, impatient tap must not open the story twice.
        Visitor.OnClickStoryBubble();
        World.Advance(4);
        Assert.Single(World.FindAll<Review.ZodiziStoryDialog>());
    }

    [Fact]
    public void Somebody_comes_only_to_tell_their_story_and_whoever_comes_twice_is_remembered()
    {
        HallLevelSamples.Level(NormalLevel, 12);
        GameRule.Common.CountStoryLine(sex: 0);
        // A day that can't be the current one makes CheckDayBegin plan anew. The story line was
        // counted before, so the new plan can include somebody who only tells a story.
        Records.GameCache!.DayVisit!.gameDay = -1;
        GameRule.Business.CheckDayBegin(1);
        var plan = Records.GameCache.DayVisit;
        // The last guest of this plan orders nothing, hence the null in the place of their order.
        Assert.Null(plan.orders[^1]);
        // The same customer now comes first and second, which is needed to see likes passing from
        // one visit to the next.
        plan.customers[1] = plan.customers[0];
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        ChooseCats();
        var first = Day.cookCustomerList[0];
        var again = Day.cookCustomerList[1];
        var teller = Day.cookCustomerList[^1];
        Assert.Equal(plan.customers.Count, teller.visitorInfo.visitOrder);
        Assert.Equal(1, teller.visitorInfo.isOnlyStory);

        first.gameState = VisitorStateEnum.Leaving;
        first.like = 7;
        // Besides handing 7 likes to the second visit, this keeps the state of the day: after the
        // reload below, the guest who was leaving counts as finished.
        Day.UpdateCookVisitor();
        Assert.Equal(7, again.visitorInfo.likeValue);
        GameController.Instance.StartPlayGame(NormalLevel, 12, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(0.1);
        Assert.Equal([VisitorStateEnum.Finish, VisitorStateEnum.Ordering],
            Day.cookCustomerList.Take(2).Select(visitor => visitor.gameState));

        // Everybody but the storyteller is marked as done, so the counter goes straight to the
        // last guest.
        foreach (var served in Day.cookCustomerList.SkipLast(1))
            served.gameState = VisitorStateEnum.Finish;

        World.Advance(2);
        VisitorSamples.ToCounter();
        World.Advance(6);
        TapOn(World.FindByTag("StoryBubble")!, 4);
        Assert.Single(World.FindAll<Review.ZodiziStoryDialog>());
    }

    [Fact]
    public void The_recipe_leads_to_the_menu_of_all_drinks_and_stays_below_it()
    {
        Open(CookingLevel, 1);
        World.Advance(6);
        Visitor.ShowCookingFormulaDialog();
        TapOn(World.FindAll<CookingFormulaDialogController>().Single().Object.FindDeep("MenuButton")!);
        // The menu opens on top of the recipe, which must still be there after the menu is closed,
        // whether by its button or by the back key.
        var menu = Shown<Review.ZodiziMenuDialog>();
        Assert.Contains("配方：咖啡+咖啡+水 可制作", Words(menu.Object));
        Tap(menu, "btn_close");
        Assert.True(menu.IsDestroyed);
        Assert.Single(World.FindAll<CookingFormulaDialogController>());

        Popups.ShowZodiziMenuDialog();
        World.Advance(1);
        PressBack();
        World.Advance(1);
        Assert.False(IsShown<Review.ZodiziMenuDialog>());
        Assert.Single(World.FindAll<CookingFormulaDialogController>());
    }

    [Fact]
    public void The_first_guest_with_a_wish_drinks_and_then_tells_her_story()
    {
        // Day 7 with the story line counted brings A05 as the first guest. Her lines are left in
        // place, unlike in levels started with Open, because they are what is checked.
        BeginWithStories(day: 7);
        VisitorSamples.ToCounter();
        World.Advance(6);
        Assert.Equal("A05", Visitor.customerInfo.visitorInfo.customerId);
        Assert.Contains("镜头关了", World.FindByTag("Bubble")!.Get<BubbleText>()!.showString, StringComparison.Ordinal);
        Assert.Contains("多糖", Visitor.customerInfo.visitorInfo.cookingZodiziLines, StringComparison.Ordinal);
        VisitorSamples.Serve();
        World.Advance(2);
        TapOn(World.FindByTag("StoryBubble")!, 4);
        Shown<Review.ZodiziStoryDialog>();
    }

    [Fact]
    public void A_story_that_waits_for_a_tap_still_waits_after_the_game_was_closed()
    {
        var info = ServeTeller();
        Assert.Equal(VisitorStateEnum.WillStory, Visitor.customerInfo.gameState);

        // Nothing is saved by hand: serving alone must have put the waiting story into the
        // archive, and the sale exactly once, so that neither is lost or paid again.
        GameController.Instance.StartPlayGame(NormalLevel, 12, -1);
        var left = GameController.Instance.g_archiving!;
        Assert.Equal(VisitorStateEnum.WillStory, left.cookVisitors[0].gameState);
        Assert.Equal(info.customerId, Assert.Single(left.winResults.customerList).roleId);
    }

    [Fact]
    public void A_story_that_was_cut_off_by_closing_the_game_is_told_again()
    {
        ServeTeller();
        World.Advance(2);
        Visitor.OnClickStoryBubble();
        World.Advance(4);
        // An open story still counts as untold in the archive. It becomes finished when the dialog
        // is dismissed, so closing the game in between loses nothing.
        Assert.Equal(VisitorStateEnum.WillStory, StateInArchive());

        Shown<Review.ZodiziStoryDialog>().Dismiss();
        Assert.Equal(VisitorStateEnum.Finish, StateInArchive());

        // Reads the file rather than the running game, since the file is what a restarted game
        // would find.
        static VisitorStateEnum StateInArchive() =>
            LevelFiles.ReadOrDelete<GameArchiving>(LevelFiles.ArchiveOf(NormalLevel))!.cookVisitors[0].gameState;
    }

    [Fact]
    public void The_story_is_told_from_its_beginning_when_the_level_goes_on()
    {
        ServeTeller();
        World.Advance(2);
        Visitor.OnClickStoryBubble();
        World.Advance(4);
        GameController.Instance.StartPlayGame(NormalLevel, 12, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(6);
        // The reloaded level doesn't open the story by itself; the guest waits for the tap again.
        Assert.Empty(World.FindAll<Review.ZodiziStoryDialog>());
        Visitor.OnClickStoryBubble();
        World.Advance(4);
        Shown<Review.ZodiziStoryDialog>();
    }

    [Fact]
    public void A_day_that_was_left_goes_on_with_the_story_of_the_keeper_who_was_chosen_meanwhile()
    {
        BeginWithStories(day: 12);
        // Kept before the keeper changes, because the reloaded day must show the same story in its
        // other version, with B behind the id.
        string story = Day.cookCustomerList[^1].visitorInfo.story!.storyId;

        Records.UserData!.sex = 1;
        GameRule.Common.CountStoryLine(sex: 1);
        GameRule.Common.ModifyTriggerStorySex();
        GameController.Instance.StartPlayGame(NormalLevel, 12, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(0.1);
        // Makes sure that the day came from the archive; a newly planned one would say nothing
        // about stories changed in a saved day.
        Assert.True(GameController.Instance.IsPlayByArchiving);
        Assert.Equal(story + "B", Day.cookCustomerList[^1].visitorInfo.story!.storyId);
    }

    [Fact]
    public void Nobody_leaves_while_a_story_begins()
    {
        ServeTeller();
        World.Advance(2);
        Visitor.OnClickStoryBubble();
        GameCanvasController.Instance.OnReturnButtonClicked();
        GameController.Instance.OnClickFailedDialogReplayButton();
        // Goes on tick by tick, since the way out has to be tried as soon as the dialog appears,
        // and a longer step would pass that moment.
        while (!IsShown<Review.ZodiziStoryDialog>())
            World.Tick();

        World.Tick();
        TapNow(Shown<Review.ZodiziStoryDialog>().btnReturn.Object);
        World.Advance(2);
        // Neither the request made before the dialog opened nor the tap on its return button may
        // have left the level.
        Assert.Equal(GameManager.LevelSceneName, World.Scenes.Active.Name);
        Shown<Review.ZodiziStoryDialog>().Dismiss();
        World.Advance(3);
        // With the story over, the same button works again, so the block lasts no longer than the
        // story.
        GameCanvasController.Instance.OnReturnButtonClicked();
        Assert.True(GameController.Instance.Phase.HasLeft);
    }

    /// <summary>
    /// Starts a day whose guests may have stories. The story line is counted before CheckDayBegin
    /// plans the day, and the scene is loaded last, as it takes its guests from that plan.
    /// </summary>
    private void BeginWithStories(int day)
    {
        HallLevelSamples.Level(NormalLevel, day);
        GameRule.Common.CountStoryLine(sex: 0);
        GameRule.Business.CheckDayBegin(1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        ChooseCats();
    }

    /// <summary>Serves a guest who has a story to tell.</summary>
    private CustomerInfo ServeTeller()
    {
        TakeFirstOrder();
        var info = Visitor.customerInfo.visitorInfo;
        // The story is put on the guest who is already at the counter, and before the cups are
        // served, because serving is what leads to the waiting story.
        info.customerType = 0;
        info.story = new() { storyId = "A0101", containCustomers = [new() { customerId = info.customerId }] };
        VisitorSamples.Serve();
        return info;
    }

    /// <summary>
    /// Leads a normal day to the point where the first guest at the counter has had their order
    /// accepted and waits for the drink. The 14 seconds cover the walk and the words, after which
    /// OK can be tapped.
    /// </summary>
    private void TakeFirstOrder()
    {
        Open(NormalLevel, 12);
        ChooseCats();
        VisitorSamples.ToCounter();
        World.Advance(14);
        TapOn(World.Find("GameCanvas2")!.FindDeep("OK")!);
    }

    /// <summary>
    /// Gives the dialog two seconds to come up before two cats are chosen.
    /// </summary>
    private void ChooseCats()
    {
        World.Advance(2);
        ChooseCats(2);
    }

    /// <summary>
    /// Loads a level and stops almost at once, while the guests exist but haven't spoken, so that
    /// clearing their lines still takes effect.
    /// </summary>
    private void Open(GameTypeEnum type, int level)
    {
        HallLevelSamples.Level(type, level);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(0.1);

        // Some have more to say before they can be served.
        foreach (var visitor in Day.cookCustomerList)
            visitor.visitorInfo.cookingZodiziLines = "";
    }
}
