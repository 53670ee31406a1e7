/*
 * Plays the ball game's scene through its real interface, with taps, held presses and elapsed
 * time, and checks the state, the words on show and the tickets. Main.Instance is the running game
 * that the stage has opened, so State is read only after a stage exists. Tests that need a certain
 * board set isDebug and mapDataStr before the level is started or confirmed. The ticket counts
 * start from 10: the first level takes one and a new try after a loss another, while going on
 * after a win is free.
 */
using System.Numerics;
using BounceBallScene;
using Engine;
using MiniGames;
using MiniGames.Tools;
using MiniGames.Tools.BounceBall;
using GameState = BounceBallScene.GameState;

namespace Game.MiniGames.Tests.BounceBall;

public sealed class BounceBallTests
{
    private const string Scene = "BounceBallScene";

    private static GameState State => Main.Instance.GetCurGameState;

    [Fact]
    public void Every_level_has_a_map_and_a_few_are_played_to_a_win()
    {
        var levels = Enumerable.Range(1, Gloabal.ProConst.SmallGameTopLevel.BounceBall);
        string[] maps = [.. levels.Select(level => GameContent.Index.ReadText(Main.MapFolder + level) ?? "")];
        // A map that is missing or can't be parsed counts as level 0, which never equals its
        // number in the range from 1.
        Assert.Equal(levels, maps.Select(map => BlockMap.Parse(map)?.Level ?? 0));
        Assert.All([12, 48, 130], level => Assert.True(BouncePlayer.Try(GameContent.Index, maps[level - 1]).IsWon));
    }

    [Fact]
    public void A_win_leads_on_and_a_loss_costs_a_ticket_to_try_again()
    {
        using var stage = new GameStage(Scene);
        Assert.True(new BouncePlayer(stage.World).PlayLevel().IsWon);
        Main.Instance.isDebug = true;
        // Set before the confirmation, so that the level it leads to is built from this text. Its
        // one block of 9999 is far too strong for the balls, which makes the loss certain.
        Main.Instance.mapDataStr = "2;1;0,1_0_9999,0;";
        stage.Confirm();
        Assert.Contains("第2关", stage.Hub.Words);
        Assert.Empty(CutTexts.In(stage.World));
        Assert.Equal(2, MiniGame.WithScene(Scene)!.Progress.Level);
        Assert.Equal(9, Tickets.Owned);

        var outcome = new BouncePlayer(stage.World).PlayLevel();
        Assert.False(outcome.IsWon);
        Assert.Equal(6, outcome.Rounds);
        stage.Confirm();
        Assert.Equal(GameState.Ready, State);
        Assert.Equal(2, Main.Instance.CurLevel);
        Assert.Equal(50, Main.Instance.qiuCount);
        Assert.Equal(8, Tickets.Owned);
    }

    /// <summary>
    /// Both cases hold the same two things in opposite order, and the message follows the first:
    /// the biscuit in one, the pickup in the other.
    /// </summary>
    [Theory]
    [InlineData("0,1_0_99,0;10,3_0_1,0;", "饼干碰到底线啦")]
    [InlineData("10,3_0_1,0;0,1_0_99,0;", "有道具碰到底线啦")]
    public void A_loss_names_what_has_reached_the_bottom_line(string blocks, string mishap)
    {
        using var stage = new GameStage(Scene);
        Main.Instance.isDebug = true;
        Main.Instance.mapDataStr = "1;1;" + blocks;
        Main.Instance.StartGameLevel();
        stage.World.Advance(0.5);
        // Moves the blocks by hand instead of shooting, so no ball can break one before the level
        // ends with the state None.
        while (State != GameState.None)
            MapMgr.Instance.KuaisMoveDown();

        stage.WaitFor(() => stage.ShowsResult);
        stage.World.Tick();
        Assert.Contains(mishap, stage.Hub.Words);
    }

    [Fact]
    public void Only_a_held_press_on_the_board_fires_and_the_question_stops_the_balls()
    {
        using var stage = new GameStage(Scene, level: 40, firstVisit: true);
        var finger = new Finger(stage.World);

        void Press(Vector2 at, double seconds)
        {
            finger.Press(at);
            stage.World.Advance(seconds);
            finger.Release(at);
            stage.World.Advance(0.5);
        }

        // The dialog of the first visit is still open, so even a press that is long enough changes
        // nothing.
        Press(new Vector2(0, 1), 0.5);
        Assert.Equal(GameState.Ready, State);
        stage.Hub.TapSeen("btn_close");
        // The first press is too short and the second lies below the board. Together they get no
        // further than aiming, where a shot would have given Hit.
        Press(new Vector2(1, 1), 0.1);
        Press(new Vector2(0, -8.4f), 0.5);
        Assert.Equal(GameState.Aim, State);
        finger.Press(new Vector2(1, 1));
        stage.World.Advance(0.5);
        // Added to the input directly, because the finger's own release would count as one on the
        // board. The hold was long enough, so only IsElsewhere keeps the shot back.
        stage.World.Input.Add(new InputEvent.Release(stage.World.Input.Position) { IsElsewhere = true });
        stage.World.Advance(0.5);
        Assert.Equal(GameState.Aim, State);
        Press(new Vector2(1, 1), 0.5);
        Assert.Equal(GameState.Hit, State);

        stage.Hub.TapSeen("BtnClose");
        // The positions are copied into a list of their own, so that the balls can be compared
        // with where they were two seconds earlier.
        var before = stage.World.FindAll<ball>().ConvertAll(one => one.Object.Position);
        stage.World.Advance(2);
        Assert.Equal(before, stage.World.FindAll<ball>().ConvertAll(one => one.Object.Position));
        stage.Hub.TapAt(stage.World.FindAll<Text>().First(text => text.Text == "返回游戏").Object, 0.4);
        stage.Hub.TapSeen("BtnBackBall");
        stage.WaitFor(() => State == GameState.Ready, 2);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_first_level_shows_how_to_shoot_until_the_player_aims(int level, bool isShown)
    {
        using var stage = new GameStage(Scene, level);
        var hint = BounceBallScene.Main.Instance.Object.Need("Hint");
        Assert.Equal(isShown, hint.ActiveSelf);
        new Finger(stage.World).Press(new Vector2(1, 1));
        // The finger is still down here: aiming alone hides the hint, without a shot.
        stage.World.Advance(0.5);
        Assert.False(hint.ActiveSelf);
    }

    /// <summary>
    /// The cases are no text at all, a count that is no number, and an entry without its closing
    /// semicolon.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1;11;3,1_0_x,0;")]
    [InlineData("1;11;3,1_0_5,0")]
    public void A_broken_map_is_said_and_costs_nothing(string map)
    {
        using var stage = new GameStage(Scene);
        Main.Instance.isDebug = true;
        Main.Instance.mapDataStr = map;
        Main.Instance.StartGameLevel();
        stage.World.Advance(1);
        Assert.Contains("没能打开", stage.Hub.Words);
        GameForm.Leave();
        Assert.False(stage.IsOpen);
        Assert.Equal(10, Tickets.Owned);
    }
}
