/*
 * Follows the talks that explain the house to a player, and checks when they begin, what they
 * grant and that they don't come twice. Enter prepares a player on a given day and loads the
 * house, whose own start sets off the talks that are due. Listen taps through a number of
 * sentences, and IsTalking tells whether a talk is on screen. Progress is kept in the guideState
 * fields of the player, where the finished talks seen here stand at -1 or, for the level task, at
 * 4.
 */
using Gallery;
using QVFW;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>The keepers explain what is new to somebody who comes into the house.</summary>
public sealed class GuideTests : PopupStage
{
    private bool IsTalking => ResolutionManager.GetGuideCanvas() != null;

    [Fact]
    public void From_the_second_day_on_the_keepers_speak_of_the_yard_and_its_cats_begin_to_mind_the_shop()
    {
        Enter(day: 4);
        int coins = Player.allIncome;
        Assert.True(IsTalking);
        Assert.Equal("", Player.hungupCat);
        Assert.False(World.Find("BG/Hangup")!.ActiveSelf);
        // The talk of the yard takes four sentences. The first is heard alone to show that the
        // state is saved at 1 midway and that the back key can't end the talk.
        Listen(1);
        Assert.Equal(1, Saved.guideState_yard);
        PressBack();
        Assert.True(IsTalking);
        Listen(3);
        Assert.Equal(-1, Saved.guideState_yard);
        Assert.Equal(coins + GuideManager.YardCoins, Saved.allIncome);
        Assert.Contains(Player.bag.ownedCats, cat => cat.id == Player.hungupCat);

        // The coins are seen before the keepers go on. The day brings a task as well.
        World.Advance(2);
        Assert.True(IsTalking);
        // The second talk has not been recorded as begun, though the keepers are already speaking
        // again.
        Assert.Equal(0, Player.guideState_levelTask);
        Listen(3);
        World.Advance(1);
        Assert.False(IsTalking);
        Assert.Equal(4, Saved.guideState_levelTask);
        Assert.True(World.Find("BG/Hangup/Cat") is { Active: true, Children.Count: 1 });
        Assert.False(World.Find("Canvas/_DisableClickMask")!.ActiveSelf);

        // The house is loaded once more with the saved states, and no talk may start again.
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(5);
        Assert.False(IsTalking);
    }

    /// <summary>
    /// Both ways of skipping the story must lead to the same choice of figure.
    /// </summary>
    [Theory]
    [InlineData("button")]
    [InlineData("back key")]
    public void A_newcomer_skips_the_story_and_chooses_who_they_are_before_anybody_explains_the_house(string way)
    {
        HouseSamples.GuidedHouse(1);
        Records.UserData!.showKcAnimator = true;
        // -1 stands for a player who has not chosen yet. The right-hand figure sets it to 0
        // further down.
        Records.UserData.sex = -1;
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(4);

        if (way == "button")
            TapOn(World.Find("btn_skip")!, 1);
        else
            PressBack();

        World.Advance(1);
        Assert.Null(World.Find("btn_skip"));
        Assert.Empty(World.FindAll<Review.MessagePopupDialog>());
        var choice = Shown<Review.SelectMasterDialog>();
        // Three more seconds go by without a choice, to show that the guide waits for it however
        // long it takes.
        World.Advance(3);
        Assert.False(IsTalking);
        Tap(choice, "rightBtn");
        Tap(choice, "btn_ok");
        World.Advance(2);
        Assert.True(IsTalking);
        Assert.Equal(0, Records.UserData.sex);
        Listen(4);
        Assert.False(IsTalking);
        Assert.Equal(-1, Player.guideState_beginner);
        Assert.Equal(0, Player.guideState_yard);
    }

    [Fact]
    public void Who_waits_for_a_guide_is_called_once_whether_or_not_there_is_something_to_tell()
    {
        Enter(day: 12);
        Listen(4);
        // The callback must run once the talk is over, not when it begins. With no talk to give,
        // as after a success, it runs at once.
        int calls = 0;
        var mediator = new MainViewMediator();
        mediator.CheckFirstSpecialLevelGuide(pIsGameSuccess: false, () => calls++);
        Assert.True(IsTalking);
        Assert.Equal(0, calls);
        Listen(3);
        Assert.False(IsTalking);
        Assert.Equal(1, calls);
        mediator.CheckFirstSpecialLevelGuide(pIsGameSuccess: true, () => calls++);
        Assert.False(IsTalking);
        Assert.Equal(2, calls);
        // The three attempts below all return false, yet the count only rises from 2 to 3, so that
        // result alone does not tell whether the callback has run.
        Assert.False(GuideManager.ShowLevelTaskGuide(12, () => calls++));
        SysConfig.GuideOn = false;
        Assert.False(GuideManager.ShowLevelTaskGuide(13, () => calls++));
        Assert.False(GuideManager.ShowTakeoutGuide(() => calls++));
        Assert.Equal(3, calls);
        Assert.Equal(0, Player.guideState_takeout);
    }

    [Fact]
    public void The_judges_are_announced_when_the_first_challenge_is_open()
    {
        Enter(day: 9);
        Listen(4);
        var mediator = new MainViewMediator();
        mediator._PopupMasterChallenge();
        Assert.False(IsTalking);
        // Day 9 is too early for the judges. Day 10 opens the first challenge, and the same call
        // now starts the talk.
        Player.day_progress = 10;
        mediator._PopupMasterChallenge();
        Assert.True(IsTalking);
        Listen(4);
        Assert.Equal(-1, Saved.guideState_master);
    }

    private void Enter(int day)
    {
        HouseSamples.GuidedHouse(day);
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(5);
    }

    // The first tap shows the whole sentence, the second one goes on.
    private void Listen(int sentences)
    {
        for (int i = 0; i < sentences; i++)
        {
            // The wait lets the sentence appear in full, so that a single tap goes on to the next
            // one.
            World.Advance(2.5);
            // The area to tap is found under GuideUI in some talks and under the first child of
            // the guide's canvas in others.
            TapOn(World.Find("GuideUI/screen") ?? World.Find("Guide_Canvas")!.Children[0].Find("screen")!, 0.2);
        }
    }
}
