/*
 * Plays the tile match through the frame that surrounds a mini-game and checks opening, starting,
 * winning, losing, leaving and closing the window. A test builds a GameStage, which opens the game
 * over the hub with 10 tickets unless told otherwise, and then drives it by taps and by advancing
 * the world's time. Win and Lose play a run to its end through the board, while some tests call
 * Main.GameOver or GameForm.Leave to get there directly. Outcomes are read from shared static
 * state such as Tickets.Owned, GameMgr and the saved archive, so what is asserted depends on the
 * taps and waits before it.
 */
using MiniGames;
using QVFW;
using RedidAdidovOzara;

namespace Game.MiniGames.Tests;

/// <summary>The frame around all games, tried on the tile match.</summary>
public sealed class HostTests
{
    private const string Scene = "RedidAdidovOzara";

    /// <summary>
    /// Makes a new proxy at each read, so an assertion doesn't look at an archive object that was
    /// fetched before the game wrote to it.
    /// </summary>
    private static MatchMasterArchive Saved => new MatchMasterArchiveProxy().Archive;

    [Fact]
    public void A_game_sees_nothing_of_the_hub_and_gives_it_back_as_it_was()
    {
        // With firstVisit the help is not marked as shown, so it lies over the game. The first
        // press of back only closes it and ends the pause, and the second leaves the game.
        using var stage = new GameStage(Scene, firstVisit: true);
        var cafe = Davo3VScene.MainView.sceneViewHolder.cafe!;
        Assert.False(stage.Hub.Camera.Active);
        Assert.True(cafe.OpenUI);
        Assert.Equal(0, stage.World.ModelsFor(SmallGameMgr.Instance.GameCamera).Length);
        Assert.Contains("木托盘", stage.Hub.Words);
        stage.Hub.PressBack();
        Assert.False(GameMgr.Instance.bPause);
        stage.Hub.PressBack();

        // The game's own command has to be gone from the shared facade along with the game, and
        // the cafe must no longer count as covered.
        Assert.False(stage.IsOpen || cafe.OpenUI || Facade.GetInstance().HasCommand("ShowFinish"));
        Assert.Equal(["GameUIForm"], stage.Hub.Dialogs);
        Assert.Contains("第1关", stage.Hub.Words);
        // No run was begun, so the visit was free.
        Assert.Equal(10, Tickets.Owned);

        // To the list of games, and out of it.
        stage.Hub.PressBack();
        stage.Hub.PressBack();
        float x = stage.Hub.X;
        stage.Hub.Drag(new(540, 520), 300);
        // The hub moves under a drag only if its input was handed back.
        Assert.NotEqual(x, stage.Hub.X);
        Assert.True(stage.Hub.Find("btn_Cat").Active);

        // The first visit has recorded that the help was shown, so it doesn't come by itself
        // again.
        stage.Open(Scene);
        Assert.DoesNotContain("木托盘", stage.Hub.Words);
    }

    [Theory]
    [InlineData("BounceBallScene", "BtnClose")]
    [InlineData("PinBallScene", "ButtonBack")]
    public void The_way_out_stands_below_the_notch_of_a_tall_screen(string game, string button)
    {
        using var stage = new GameStage(game);
        // Measured on the usual screen first. The game is then left and opened again, so that its
        // form is laid out for the tall screen.
        float usual = Height();
        GameForm.Leave();
        ResolutionManager.Screen = new(1080, 2340);
        stage.Open(game);
        Assert.Equal(ResolutionManager.NotchHeight, usual - Height(), 1f);

        // The button's place is taken in the form's own coordinates, which makes the two layouts
        // comparable although the screen has changed in between.
        float Height() => stage.World.FindAny<GameForm>()!.Object.ToLocal(stage.Hub.Find(button).Position).Y;
    }

    [Fact]
    public void Wins_are_saved_and_cost_one_ticket_for_the_whole_visit()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.Tap("BtnStart", 1.5);
        Win(stage);
        Assert.Contains("游戏胜利", stage.Hub.Words);
        stage.Confirm();
        Assert.Contains("第2关", stage.Hub.Words);
        Win(stage);
        stage.CloseResult();
        // Two runs were played, but going on after a win is free: 10 - 1 = 9, while the saved
        // level went from 1 over 2 to 3.
        Assert.Equal(9, Tickets.Owned);
        Assert.Equal(3, Saved.mapIndex);
        Assert.True(Saved.duration > 5);
    }

    [Fact]
    public void A_reward_that_was_reached_lights_the_machine_in_the_cafe()
    {
        using var stage = new GameStage(Scene);
        var dot = Davo3VScene.YardGroundTool.Current!.GameBox.reddotTrans!;
        Assert.False(dot.ActiveSelf);
        ((ILevelArchive)MiniGame.WithScene(Scene)!.Archive!).SaveMapIndex(200);
        // Nothing happens between the save and the check but this exit, so the exit itself has to
        // bring the dot up to date.
        SmallGameMgr.Instance.ExitGame();
        Assert.True(dot.ActiveSelf);
    }

    [Fact]
    public void After_the_top_level_the_game_ends_and_the_machine_congratulates()
    {
        using var stage = new GameStage(Scene, level: 200);
        stage.Hub.Tap("BtnStart", 1.5);
        // Allows at most 3 wasteful ticks out of 50 while the top level's board just stands there.
        Assert.InRange(stage.Hub.World.CountWastefulTicks(50), 0, 3);
        Win(stage);
        stage.Confirm();
        Assert.Contains("第200关", stage.Hub.Words);
        Assert.Contains("恭喜您通关", stage.Hub.Words);
        stage.Hub.TapSeen("btn_center");
        Assert.DoesNotContain("恭喜您通关", stage.Hub.Words);
        // With nothing left to play, the start button brings the congratulation again instead of
        // opening the game.
        stage.Hub.TapSeen("btn_start", 1.5);
        Assert.Contains("恭喜您通关", stage.Hub.Words);
        Assert.False(stage.IsOpen);
    }

    [Fact]
    public void A_loss_is_replayed_for_a_ticket_then_for_an_advert_and_then_not_for_an_hour()
    {
        using var stage = new GameStage(Scene, level: 90, tickets: 2);
        stage.Hub.Tap("BtnStart", 1.5);
        Lose(stage);
        // One ticket went for the first run and one for the replay that Lose confirms: 2 - 1 - 1 =
        // 0.
        Assert.Equal(0, Tickets.Owned);
        Lose(stage);
        // Confirming without a ticket leads to the advert instead of a new run. It brings five
        // tickets and the replay takes one of them, which leaves 4.
        stage.WatchAdvert();
        Assert.Equal(4, Tickets.Owned);
        Gallery.ArcadeSamples.SetTickets(0);
        Lose(stage);
        Assert.Contains("后可观看", stage.Hub.Words);
        // The advert can't be watched yet, so this tap must start nothing, and back then leads out
        // of the game.
        stage.Hub.TapSeen("btn_play");
        stage.Hub.PressBack();
        Assert.False(stage.IsOpen);
        Assert.Equal(90, Saved.mapIndex);
    }

    [Fact]
    public void Only_the_run_that_brings_a_prize_names_it()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.Tap("BtnStart", 1.5);
        Win(stage);
        Assert.Contains("新奖励 喵星石 x10", stage.Hub.Words);
        stage.Confirm();
        // The second win brings no prize of its own, so its popup only reminds of the one that
        // still waits in the machine.
        Win(stage);
        Assert.DoesNotContain("喵星石", stage.Hub.Words);
        Assert.Contains("游戏机里有1份奖励等你领", stage.Hub.Words);
    }

    [Fact]
    public void The_result_takes_no_second_answer_while_the_ticket_flies()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.Tap("BtnStart", 1);
        Main.GameOver();
        stage.World.Advance(2);
        // Waits only 0.2 s, so that the tap on the cross falls into the time in which the replay
        // is already being paid for.
        stage.Hub.TapSeen("ConfirmButton", 0.2);
        stage.Hub.TapSeen("CloseButton", 2);
        Assert.True(stage.IsOpen);
        Assert.False(stage.ShowsResult);
        // The start and one replay were charged: 10 - 1 - 1 = 8. A cross that still answered would
        // have closed the game.
        Assert.Equal(8, Tickets.Owned);
    }

    [Fact]
    public void The_back_key_leaves_a_lost_game_without_paying_for_another()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.Tap("BtnStart", 1);
        Main.GameOver();
        stage.WaitFor(() => stage.ShowsResult);
        stage.World.Advance(0.7);
        // The popup names the price of another try, which back must not take.
        Assert.Equal("1", stage.Hub.Seen("ConfirmButton/cost/number").Get<Engine.Text>()!.Text);
        stage.Hub.PressBack();
        Assert.False(stage.IsOpen);
        Assert.Equal(9, Tickets.Owned);
    }

    [Fact]
    public void A_win_counts_for_who_leaves_before_its_result()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.Tap("BtnStart", 1.5);
        // Clears the board without the wait that Win adds, so the result popup isn't up yet. The
        // next level has to be saved by then already.
        PlayMiniGameStep.ClearBoard(new JourneyPlayer(stage.World));
        Assert.Equal(2, Saved.mapIndex);
        stage.Hub.PressBack();
        // Nothing can be lost any more, so back must not ask.
        Assert.DoesNotContain("继续退出", stage.Hub.Words);
        GameForm.Leave();
        // Gives a result that was still due the time to appear, to show that none opens over the
        // hub.
        stage.World.Advance(3);
        Assert.False(stage.IsOpen || stage.ShowsResult);
        Assert.Equal(9, Tickets.Owned);
    }

    [Fact]
    public void Leaving_a_run_asks_first_stops_the_clock_and_charges_the_ticket()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.Tap("BtnStart", 2.5);
        stage.Hub.Tap("BtnBack", 5);
        stage.Hub.TapSeen("btn_right", 0.2);
        // The clock ran for 2.5 s before the prompt and 0.2 s after it, which reads as 2. Had it
        // gone on for the 5 s under the prompt, it would stand at 7.
        Assert.Equal(2, GameMgr.Record.playTime);
        stage.Hub.PressBack();
        stage.Hub.TapSeen("btn_left");
        Assert.False(stage.IsOpen);
        Assert.Equal(9, Tickets.Owned);
        Assert.Equal(["GameUIForm"], stage.Hub.Dialogs);
    }

    /// <summary>Closing the game costs no ticket, but the run is gone.</summary>
    [Fact]
    public void Closing_the_window_asks_once_while_a_run_would_be_lost()
    {
        using var stage = new GameStage(Scene);
        // No run is under way yet, so the window may close at once.
        Assert.False(QVFW.ClosingWindow.HasToWait());
        stage.Hub.Tap("BtnStart", 1);

        Assert.True(QVFW.ClosingWindow.HasToWait());
        stage.World.Advance(0.7);
        Assert.Contains("这一局就到此为止", stage.Hub.Words);
        // The second request is let through, since the prompt is already up.
        Assert.False(QVFW.ClosingWindow.HasToWait());
        stage.Hub.TapSeen("btn_left");
        Assert.True(stage.World.QuitRequested);
        Assert.Equal(10, Tickets.Owned);
    }

    [Fact]
    public void Staying_by_a_double_tap_picks_no_tile()
    {
        using var stage = new GameStage(Scene, level: 200);
        stage.Hub.Tap("BtnStart", 2.5);
        stage.StayByADoubleTap();
        // A tile that the second tap reached behind the closing prompt would have landed in the
        // hand.
        Assert.Empty(GameMgr.Instance.hand.handList);
    }

    [Fact]
    public void A_broken_map_is_said_and_costs_nothing()
    {
        using var stage = new GameStage(Scene);
        // Replaced after the game has opened but before the start button, which is when the map is
        // read. The ticket is only taken once a map could be built.
        GameMgr.Instance.MapRes[1] = "1,6,2;1-0,";
        stage.Hub.Tap("BtnStart", 1);
        Assert.Contains("没能打开", stage.Hub.Words);
        stage.Hub.TapSeen("btn_center");
        Assert.False(stage.IsOpen);
        Assert.Equal(10, Tickets.Owned);
    }

    [Theory]
    [InlineData("{\"mapIndex\": 7, ")]
    [InlineData("{\"mapIndex\": -4}")]
    public void A_damaged_save_begins_at_the_first_level(string text)
    {
        using var log = Engine.Log.Capture();
        // GameStage runs this after it has saved that the help was shown, so the damaged text is
        // what the game finds. One text breaks off in the middle, the other is whole but holds an
        // impossible level.
        using var stage = new GameStage(Scene, before: () => ZRK_Files.Write(MatchMasterArchiveProxy.PATH, text));
        Assert.Contains("第1关", stage.Hub.Words);
    }

    [Fact]
    public void Openings_leave_no_objects_behind()
    {
        using var stage = new GameStage(Scene, level: 200, tickets: 20);
        var first = Visit();
        // Five more visits follow, so that something which only remembers the latest game no
        // longer holds the first.
        for (int i = 0; i < 5; i++)
            Visit();

        GC.Collect();
        Assert.False(first.IsAlive);

        // Returns only a weak reference. A strong one in the test's own frame could keep the
        // object alive through the collection.
        WeakReference Visit()
        {
            stage.Open(Scene);
            stage.Hub.Tap("BtnStart", 0.2);
            var root = new WeakReference(Main.Instance);
            GameForm.Leave();
            stage.World.Advance(0.5);
            return root;
        }
    }

    private static void Win(GameStage stage)
    {
        PlayMiniGameStep.ClearBoard(new JourneyPlayer(stage.World));
        // Lets the result popup come up, as several tests read its words without waiting for it.
        stage.World.Advance(2);
    }

    /// <summary>Picks what matches least until the hand is full, and takes the result's button.</summary>
    private static void Lose(GameStage stage)
    {
        LoseRun(stage);
        stage.Confirm();
        // Gives the replay time to begin before the next loss is played.
        stage.World.Advance(1.5);
    }

    /// <summary>Fills the tray with tiles that don't match.</summary>
    internal static void LoseRun(GameStage stage)
    {
        var game = GameMgr.Instance;
        while (game.Board.mapKuaiCount > 0)
        {
            var free = game.Board.Tiles.Where(tile => tile is { isEnable: true, inHand: false });
            // Takes the free tile whose kind is held least. With two of one kind in the hand and
            // none of another, the other scores 0 and is picked, which puts off a match for as
            // long as possible.
            stage.Hub.TapAt(free.MinBy(tile => game.hand.handList.Count(held => held.kuaiType == tile.kuaiType))!.obj!.Object, 0.3);
        }

        // A cleared board would end the loop as well, so this makes sure that the run was really
        // lost.
        Assert.False(GameMgr.Record.isSucess);
    }
}
