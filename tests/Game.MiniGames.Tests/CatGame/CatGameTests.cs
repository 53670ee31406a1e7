/*
 * Plays the falling-cats game, partly through its dialogs on a GameStage and partly on the bare
 * scene that CatPlayer.Start sets up. CatPlayer catches the cats with the tank, or leaves it alone
 * when idle, which is how the tests bring about a loss. Many tests compare a cat's position before
 * and after some time to tell a paused game from a running one. Fixed seeds make the runs on the
 * bare scene repeatable. Tickets start at 10; starting a level takes one and a new try another.
 */
using System.Numerics;
using CatGameScene;
using Engine;
using MiniGames;
using MiniGames.Tools;
using MiniGames.Tools.CatGame;

namespace Game.MiniGames.Tests.CatGame;

public sealed class CatGameTests
{
    private const string Scene = "CatGameScene";

    [Fact]
    public void Every_level_starts_with_enough_cats()
    {
        using var game = CatPlayer.Start(GameContent.Index, 1, seed: 1);
        for (int level = 1; level <= Main.levelCount; level++)
        {
            Main.Instance.ChangeLevel(level);
            // One game goes through the levels in turn, and the tick lets the change take effect
            // before the cats are counted.
            game.World.Tick();
            Assert.InRange(Main.Instance.Object.GetAllBelow<Cat>().Count, Main.Instance.CurrentLevel!.TargetCatCount, 3);
        }
    }

    [Fact]
    public void The_levels_with_rules_of_their_own_can_be_won() => Assert.All(
        [3, 5, 8, 9, 13, 16, 17, 18, 19, 25, 45], level => Assert.True(CatPlayer.Try(GameContent.Index, level, seed: 1).IsWon));

    [Fact]
    public void A_fall_costs_a_ticket_to_try_again_and_a_catch_leads_on()
    {
        using var stage = new GameStage(Scene, level: 24);
        Assert.Contains("第24关", stage.Hub.Words);
        stage.Hub.TapSeen("BtnStart", 0.1);
        Assert.False(new CatPlayer(stage.World).PlayLevel(idle: true).IsWon);
        stage.Confirm();
        // There is no current level between the confirmation and the start of the new attempt, and
        // the player needs one to play.
        stage.WaitFor(() => Main.Instance.CurrentLevel != null, 1);
        Assert.True(new CatPlayer(stage.World).PlayLevel().IsWon);
        stage.Confirm();
        Assert.Equal(25, MiniGame.WithScene(Scene)!.Progress.Level);
        // One ticket for the start and one for the new try leave 8 of 10. The win that led on to
        // level 25 took none.
        Assert.Equal(8, Tickets.Owned);
        Assert.Contains("0/2", stage.Hub.Words);
        Assert.Empty(CutTexts.In(stage.World));

        stage.Hub.TapSeen("BtnBack");
        var cat = stage.World.FindAny<Cat>()!.Middle.Object;
        var before = cat.Position;
        stage.World.Advance(1);
        Assert.Equal(before, cat.Position);

        stage.Hub.TapAt(stage.World.FindAll<Text>().First(text => text.Text == "返回游戏").Object, 0.4);
        stage.Hub.TapSeen("BtnHelp", 0.5);
        // Read again, because the cat may have fallen a little between closing one dialog and
        // opening the other.
        before = cat.Position;
        stage.World.Advance(10);
        Assert.Equal(before, cat.Position);
    }

    [Fact]
    public void Cats_wait_while_the_window_is_put_away()
    {
        // Past the first levels the cats fall without waiting for the tank to be dragged, so
        // standing still can only come from the pause.
        using var stage = new GameStage(Scene, level: Main.FirstLevels + 1);
        stage.Hub.TapSeen("BtnStart", 0.5);
        var cat = stage.World.FindAny<Cat>()!.Middle.Object;
        var before = cat.Position;
        stage.World.SetFocus(false);
        stage.World.Advance(5);

        // Looked in for a moment only.
        stage.World.SetFocus(true);
        // The game has paused itself and has to be told to go on. The half second after the tap is
        // too short for the cat to start falling, so a glance at the window costs the player
        // nothing.
        stage.Hub.TapSeen("btn_center", 0.5);
        stage.World.SetFocus(false);
        stage.World.Advance(5);
        Assert.Equal(before, cat.Position);
        stage.World.SetFocus(true);
        // Two seconds are enough for the wait to run out and the cat to move.
        stage.Hub.TapSeen("btn_center", 2);
        Assert.True(cat.Position.Y < before.Y);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_pause_the_cats_fall_on_when_the_player_has_the_tank_in_hand_or_had_time_to_take_it(bool takesHold)
    {
        using var stage = new GameStage(Scene, level: Main.FirstLevels + 1);
        stage.Hub.TapSeen("BtnStart", 0.5);
        var cat = stage.World.FindAny<Cat>()!.Middle.Object;
        stage.Hub.PressBack();
        stage.World.Advance(0.7);
        var before = cat.Position;
        stage.Hub.TapSeen("btn_right", 1);
        // One second after going on, the cat still hangs where it was, which gives the player time
        // to reach for the tank.
        Assert.Equal(before, cat.Position);

        // Holding the tank ends the wait at once. Otherwise it runs out by itself: 1 second above,
        // 0.5 here and 0.1 below bring the cat into motion after at most 1.6.
        if (takesHold)
            new Finger(stage.World).Press(Main.Instance.Tank.Position.AsVector2());
        else
            stage.World.Advance(0.5);

        stage.World.Advance(0.1);
        Assert.True(cat.Position.Y < before.Y);
    }

    [Fact]
    public void A_paid_new_try_begins_also_after_the_result_has_closed_the_help()
    {
        using var stage = new GameStage(Scene, level: 24);
        stage.Hub.TapSeen("BtnStart", 0.1);
        new CatPlayer(stage.World).PlayLevel(idle: true);
        // The help is opened after the attempt is lost but before the result is confirmed. Its
        // pause must not outlast the result, or the new level would not appear within the second
        // allowed below.
        stage.Hub.TapSeen("BtnHelp", 0.1);
        stage.Confirm();
        stage.WaitFor(() => Main.Instance.CurrentLevel != null, 1);
    }

    [Fact]
    public void The_first_cat_waits_until_the_tank_is_dragged()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.TapSeen("BtnStart", 0.2);
        var cat = stage.World.FindAny<Cat>()!.Middle.Object;
        var start = cat.Position;
        var finger = new Finger(stage.World);
        var tank = Main.Instance.Tank.Position.AsVector2();

        // The second half of a double tap meets the tank, which now stands where the button was.
        finger.Press(tank);
        stage.World.Advance(0.1);
        finger.Release(tank);
        stage.World.Advance(30);
        Assert.Equal(start, cat.Position);

        finger.Press(tank);
        // The press has to be taken in before the finger moves, so that the move counts as a drag
        // of the tank.
        stage.World.Tick();
        finger.Move(tank + Vector2.UnitX);
        stage.World.Advance(0.5);
        Assert.True(cat.Position.Y < start.Y);
    }

    [Fact]
    public void Leaving_before_the_start_is_free_and_the_last_level_ends_the_game()
    {
        using var stage = new GameStage(Scene, level: 101);
        stage.Hub.TapSeen("BtnBack");
        Assert.False(stage.IsOpen);
        Assert.Equal(10, Tickets.Owned);
        // Opened again at the same level, since leaving before the start has not moved the
        // progress on.
        stage.Open(Scene);
        stage.Hub.TapSeen("BtnStart", 0.1);
        Assert.True(new CatPlayer(stage.World).PlayLevel().IsWon);
        stage.Confirm();
        Assert.False(stage.IsOpen);
    }

    [Fact]
    public void The_tank_keeps_the_grip_and_stays_in_its_box()
    {
        using var game = CatPlayer.Start(GameContent.Index, 9, seed: 1);
        var finger = new Finger(game.World);

        // Expects the tank's middle within 0.05 of the given place after the finger has been held
        // for 0.7 seconds.
        void Drag(Vector2 from, Vector2 to, Vector2 expected)
        {
            finger.Press(from);
            game.World.Tick();
            finger.Move(to);
            game.World.Advance(0.7);
            finger.Release(to);
            game.World.Tick();
            Assert.InRange(Vector2.Distance(expected, Main.Instance.Tank.Position.AsVector2()), 0, 0.05);
        }

        // The first drag begins away from the tank, which ends at (0, -6). The second grips it 1
        // to the right of its middle and 0.5 above, and keeps that distance: the finger at x = 3
        // puts the tank at x = 2. The third goes far past the box, and the tank stops at its edge,
        // (-4.9, -5.1).
        Drag(new(4, 2), new(0, 0), new(0, -6));
        Drag(new(1, -5.5f), new(3, -5.5f), new(2, -6));
        Drag(new(2, -6), new(-5.3f, 4), new(-4.9f, -5.1f));
    }

    /// <summary>It counts as held only while an end of it lies near the tank's middle.</summary>
    [Fact]
    public void A_cat_that_has_dropped_into_the_tank_comes_to_lie_near_its_middle()
    {
        for (int seed = 1; seed <= 8; seed++)
        {
            using var game = CatPlayer.Start(GameContent.Index, 1, seed);
            var cat = Main.Instance.CurrentLevel!.Cats[0];
            // Places the middle between 0.525 left and 0.525 right of the centre as the seed goes
            // from 1 to 8, at a height of -2.6. The whole cat is moved by one vector, so it keeps
            // its shape.
            var way = new Vector3((seed - 4.5f) * 0.15f, -2.6f, 0) - cat.Middle.Object.Position;
            foreach (var segment in cat.Object.Children)
                segment.Position += way;

            var outcome = new CatPlayer(game.World).PlayLevel(idle: true);
            // The tank stands still, so the cat has to settle by itself. A wriggle, or 6 seconds
            // and more, would mean that it got stuck on the way.
            Assert.True(outcome is { IsWon: true, Wriggles: 0, Seconds: < 6 }, $"{seed}: {outcome}");
        }
    }

    [Theory]
    [InlineData(1, "Cat")]
    [InlineData(9, "Balloon2")]
    [InlineData(13, "Roll")]
    public void A_broken_level_is_said_and_costs_nothing(int level, string lacking)
    {
        using var stage = new GameStage(Scene, level);
        // Renaming a part in the template makes the level's search for it by name fail, as if it
        // were missing. The three levels each need a different part.
        stage.World.Templates.Get(LevelBase.PathOf(level))!.Need(lacking).Name = "other";
        stage.Hub.TapSeen("BtnStart", 1);
        Assert.Contains("没能打开", stage.Hub.Words);
        stage.Hub.TapSeen("btn_center");
        Assert.False(stage.IsOpen);
        Assert.Equal(10, Tickets.Owned);
    }

    [Fact]
    public void Balloons_fly_on_with_their_cats_after_a_lost_attempt_and_burst_at_the_end_of_their_way()
    {
        using var game = CatPlayer.Start(GameContent.Index, 25, seed: 1);
        game.World.Advance(1);
        var balloon = game.World.FindAny<Balloon>()!.Object;
        var cat = Main.Instance.CurrentLevel!.Cats.Single(cat => cat.IsHanging).Middle.Object;
        // Announces a fallen cat by hand, which loses the attempt while the balloon is still on
        // its way.
        EventCenter.Instance.EventTrigger(EventName.CAT_FALL);
        var start = balloon.Position;
        // The way from balloon to cat. It must stay the same to within 0.01 while the balloon
        // moves by more than 1, so the cat is carried along and not left behind.
        var thread = cat.Position - start;
        game.World.Advance(1);
        Assert.True(Vector3.Distance(start, balloon.Position) > 1);
        Assert.InRange(Vector3.Distance(thread, cat.Position - balloon.Position), 0, 0.01);
        game.World.Advance(15);
        Assert.False(balloon.ActiveSelf);
    }

    [Fact]
    public void A_cat_that_is_stuck_comes_down_all_the_same()
    {
        using var game = CatPlayer.Start(GameContent.Index, 1, seed: 1);
        // A floor 12 wide, at a height of -2, keeps the cat from reaching the tank, so only the
        // wriggling can bring the level to a decision.
        var floor = new SceneObject("floor", Main.Instance.Object) { Position = new Vector3(0, -2, 0) };
        floor.Add<BoxCollider2D>().Size = new Vector2(12, 1);
        var outcome = new CatPlayer(game.World).PlayLevel(idle: true);
        Assert.True(Main.Instance.CurrentLevel!.IsDecided && outcome.Wriggles > 0, $"{outcome}");
    }
}
