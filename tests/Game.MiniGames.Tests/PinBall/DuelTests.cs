/*
 * Plays the ball duel inside the hub and checks what a match leaves behind: archive, tickets, task
 * counts and the next map. Most tests let End wait for the match and remove one side's balls, then
 * confirm the result and read the stored values. The pull tests use BeginPull, which leaves the
 * finger down so that the test can decide how the pull ends. The stage starts with five tickets,
 * so four remain once a match has been paid.
 */
using Engine;
using Gallery;
using Gloabal;
using MiniGames;
using MiniGames.Tools.PinBall;
using PinBallScene;

namespace Game.MiniGames.Tests.PinBall;

public sealed class DuelTests : IDisposable
{
    private readonly GameStage stage = new("PinBallScene", tickets: 5);

    private static GameMgr Duel => GameMgr.Instance;

    /// <summary>
    /// Builds a new proxy at each reading, so a check does not rest on an archive object fetched
    /// before the match ended.
    /// </summary>
    private static PinBallArchive Saved => new PinBallArchiveProxy().Archive;

    public void Dispose() => stage.Dispose();

    /// <summary>What the tasks count.</summary>
    private static long Counted(TaskType type) => ProxyCollection.taskProxy.GetStatisticsData(type).GetHistoryCount("");

    [Fact]
    public void AWinScoresAndLeadsToAnotherMapForFree()
    {
        End(duel => duel.AiBallArray);
        // Map and score are read before the result is confirmed, because confirming starts the
        // next match and replaces both.
        int map = Duel.nMapIndex;
        int score = GameMgr.ScoreFor(Duel.PlayerBallArray.Length);
        stage.Confirm();
        Assert.Equal(1, Saved.gameCountHistory);
        Assert.Equal(1, Saved.victoryCount);
        Assert.Equal((ulong)score, Saved.nTotalScore);
        Assert.Equal(score, Saved.dictPlayResult[$"Map{map}"].nScore);
        Assert.NotEqual(map, Duel.nMapIndex);
        Assert.Equal(4, Tickets.Owned);
        Assert.Equal(1, Duel.LianshengRecord);
        // A won duel adds its score to the tasks but does not count as a passed game.
        Assert.Equal(0, Counted(TaskType.History_SmallGame_Passed));
        Assert.Equal(score, Counted(TaskType.History_SmallGame_TotalScore));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWonMatchCountsForWhoLeavesOrClosesTheGameBeforeItsResult(bool closes)
    {
        End(duel => duel.AiBallArray);
        // Too short for the result to appear, so the win must be stored by leaving or closing and
        // not by the result window.
        stage.World.Advance(0.05);

        if (closes)
            stage.World.SetFocus(false);
        else
            global::MiniGames.GameForm.Leave();

        Assert.Equal(closes, stage.IsOpen);
        Assert.Equal(1, Saved.victoryCount);
        Assert.True(Saved.nTotalScore > 0);
        Assert.Equal(4, Tickets.Owned);
    }

    [Fact]
    public void ALossEarnsNothingAndItsReplayCostsATicket()
    {
        // An unreadable record must not stop the match from ending; the last check expects a fresh
        // one in its place.
        stage.World.Platform.Preferences.SetString("0_battle", "garbled");
        End(duel => duel.PlayerBallArray);
        int map = Duel.nMapIndex;
        stage.Confirm();
        Assert.Equal(1, Saved.gameCountHistory);
        Assert.Equal(0ul, Saved.nTotalScore);
        Assert.Equal(map, Duel.nMapIndex);
        // Five tickets less one for the match and one for the replay, which stays on the same map.
        Assert.Equal(3, Tickets.Owned);
        Assert.Equal(0, Counted(TaskType.History_SmallGame_TotalScore));
        Assert.Equal("0_1", stage.World.Platform.Preferences.GetString("0_battle"));
    }

    [Fact]
    public void WithoutTicketsAnAdvertPaysForTheReplay()
    {
        // Set before End waits for the match, which uses up this one ticket and leaves none for
        // the replay.
        ArcadeSamples.SetTickets(1);
        End(duel => duel.PlayerBallArray);
        stage.Confirm();
        stage.WatchAdvert();
        stage.WaitFor(() => Duel.curState == GameState.Game);
        Assert.True(Duel.PlayerLeftCount > 0);
    }

    [Fact]
    public void AMatchIsPlayedToItsResultAndTheNextIsLeftWhileTheRivalThinks()
    {
        stage.WaitFor(() => Duel.curState == GameState.Game);
        Assert.NotNull(new DuelPlayer(stage.World, shake: 2).Play());
        stage.Confirm();
        stage.WaitFor(() => Duel.curState == GameState.Game);
        // The player may have the first turn. A short pull then makes a weak shot, just to hand
        // the turn to the rival, whose number is 1.
        if (Duel.turn == 0)
            new DuelPlayer(stage.World, shake: 0).Pull(new(0, -0.4f));

        stage.WaitFor(() => Duel.turn == 1);
        stage.Hub.TapSeen("ButtonBack");
        stage.Hub.TapSeen("btn_left", wait: 6);
        Assert.False(stage.IsOpen);
    }

    [Fact]
    public void OnlyTheFirstMatchShowsHowABallIsPulled()
    {
        var hint = PinBallScene.Main.Instance.hint;
        stage.WaitFor(() => Duel.player1 is { IsAiming: true }, 60);
        Assert.True(hint.ActiveSelf);
        Assert.NotNull(new DuelPlayer(stage.World, shake: 2).Play());
        stage.Confirm();
        stage.WaitFor(() => Duel.player1 is { IsAiming: true }, 60);
        Assert.False(hint.ActiveSelf);
    }

    [Fact]
    public void APullThatAnotherWindowEndsIsNoShot()
    {
        BeginPull();
        // The pointer is let go at the point where the pull stands, so only the flag keeps this
        // from being a shot.
        stage.World.Input.Add(new InputEvent.Release(new(540, 760)) { IsElsewhere = true });
        stage.World.Advance(0.2);
        Assert.True(Duel.player1!.IsAiming);
    }

    [Fact]
    public void AskingToLeaveLetsGoOfAPullWithoutAShot()
    {
        BeginPull();
        stage.Hub.PressBack();
        // The release comes after the question has opened and must find no pull left to shoot.
        stage.World.Input.Release(540, 760);
        stage.World.Advance(0.2);
        Assert.Contains("继续退出", stage.Hub.Words);
        Assert.True(Duel.player1!.IsAiming);
    }

    /// <summary>
    /// The first text is no whole XML. The second has a position of two numbers instead of three,
    /// and the third gives the player's side a cup but no ball.
    /// </summary>
    [Theory]
    [InlineData("<Level")]
    [InlineData("""<Level><opSite child="ball1_1" p="0,5" s="1,1,1" r="0,0,0"/></Level>""")]
    [InlineData("""
        <Level><opSite child="ball1_1" p="0,5,0" s="1,1,1" r="0,0,0"/><mineSite child="cup_1" p="0,0,0" s="1,1,1" r="0,0,0"/></Level>
        """)]
    public void ABrokenMapIsSaidAndCostsNothing(string text)
    {
        // A player without a record gets one of the first ten maps, so all ten are broken and the
        // draw does not matter.
        for (int map = 0; map < 10; map++)
            MapMgr.Instance.LoadSceneXml($"Map{map}", text);

        stage.World.Advance(1.5);
        stage.Hub.TapSeen("btn_center");
        Assert.False(stage.IsOpen);
        Assert.Equal(5, Tickets.Owned);
    }

    [Fact]
    public void TheStandAloneDisplayPausesChangesTheMapAndShowsItsOwnResult()
    {
        PinBallSamples.Standalone();
        stage.World.Advance(0.1);
        stage.Hub.TapSeen("Change", wait: 1.2);
        stage.Hub.TapSeen("BtnPause");
        Assert.Equal(1, Duel.nMapIndex);
        // Pausing works by stopping the world's time, so the match can only go on after the button
        // in the pause window is tapped.
        Assert.Equal(0, stage.World.Time.Scale);
        stage.Hub.TapSeen("Pause/Button");
        End(duel => duel.AiBallArray);
        stage.World.Advance(3);
        Assert.Contains("得分：1200", stage.Hub.Words);
        Assert.False(stage.ShowsResult);

        stage.Hub.TapSeen("Finish/BtnRestart/Button");
        End(duel => duel.AiBallArray);
        stage.World.Advance(1);
        // The rival's balls went a second ago, but the result is not settled yet. Losing the
        // player's balls within that time turns the win into a defeat.
        Array.ForEach(Duel.PlayerBallArray, ball => ball.Vanish());
        stage.World.Advance(2);
        Assert.Contains("You Fail!", stage.Hub.Words);
    }

    /// <summary>
    /// The ticks let the game take the press and the move as two steps. The release is left to the
    /// caller.
    /// </summary>
    private void BeginPull()
    {
        stage.WaitFor(() => Duel.player1 is { IsAiming: true }, seconds: 40);
        stage.World.Input.Press(540, 960);
        stage.World.Tick();
        stage.World.Input.Move(540, 760);
        stage.World.Tick();
    }

    /// <summary>
    /// Takes a function instead of an array, because the balls are looked up only after the wait,
    /// when the match has its own.
    /// </summary>
    private void End(Func<GameMgr, Balls[]> loser)
    {
        stage.WaitFor(() => Duel.curState == GameState.Game);
        Array.ForEach(loser(Duel), ball => ball.Vanish());
    }
}
