/*
 * Checks in each game that double taps and absence cost the player nothing. The beginnings bring a
 * game to a point where something moves, and the table of games says whether it would go on alone
 * and so has to be halted with a prompt. The long test then takes the player away by clearing
 * IsAttended and brings them back. The other tests aim two taps at nearly the same place and
 * compare what they took.
 */
using System.Numerics;
using DigMergeScene;
using Engine;
using MiniGames;

namespace Game.MiniGames.Tests;

/// <summary>Somebody plays who taps twice and has other things to do. It must cost nothing, in any game.</summary>
public sealed class DistractionTests
{
    private const string Back = "接着玩";

    private const string Tower = "RollDownScene", Numbers = "DigitalMergeScene";

    /// <summary>Longer than any game's clock.</summary>
    private const double LongCall = 200;

    /// <summary>How each game is begun, so that something in it moves.</summary>
    private static readonly Dictionary<string, Action<GameStage>> beginnings = new()
    {
        ["RedidAdidovOzara"] = stage => stage.Hub.Tap("BtnStart", 1.5),
        ["CatGameScene"] = stage => stage.Hub.TapSeen("BtnStart", 0.3),
        ["HrdCatScene"] = stage => stage.World.Advance(2),
        ["BounceBallScene"] = Shoot,
        [Tower] = TapFirstBlock,
        ["PinBallScene"] = LetRivalThink,
        [Numbers] = stage => stage.WaitFor(() => !DigitalMergeMain.Instance.isplay, 60),
        ["DigitalMergeTntScene"] = stage => stage.World.Advance(1),
        ["CatchDollScene"] = stage => stage.World.Advance(5),
    };

    public static TheoryData<string, bool> Games => new()
    {
        { "RedidAdidovOzara", false },
        { "CatGameScene", true },
        { "HrdCatScene", true },
        { "BounceBallScene", true },
        { Tower, true },
        { "PinBallScene", true },
        { Numbers, false },
        { "DigitalMergeTntScene", false },
        { "CatchDollScene", false },
    };

    private static void LetRivalThink(GameStage stage)
    {
        const int Rival = 1;
        var duel = PinBallScene.GameMgr.Instance;
        stage.WaitFor(() => duel.curState == PinBallScene.GameState.Game);
        // Hands the turn to the rival and starts its count anew, so that the player is called away
        // while the rival is about to move.
        duel.turn = Rival;
        duel.tick = 0;
        stage.World.Advance(1);
    }

    /// <param name="waits">Whether the game would go on by itself, so that it has to be halted.</param>
    [Theory]
    [MemberData(nameof(Games))]
    public void Nothing_is_lost_while_the_player_is_at_another_window(string scene, bool waits)
    {
        using var stage = new GameStage(scene, level: scene == "CatGameScene" ? 4 : 1);
        Assert.Equal(beginnings.Keys.Order(), MiniGame.All.Select(game => game.SceneName).Order());
        beginnings[scene](stage);

        // Done twice, because a game that was halted and resumed must be halted again the next
        // time.
        for (int call = 0; call < 2; call++)
        {
            stage.World.Input.IsAttended = false;
            stage.World.Advance(1);
            // Taken when the prompt has had a second to appear. In a halted game not a word may
            // change during the 200 seconds after it, so no clock or score has gone on.
            string before = stage.Hub.Words;
            stage.World.Advance(LongCall);
            Assert.False(stage.ShowsResult);
            Assert.Equal(waits, stage.Hub.Words.Contains(Back));
            if (waits)
                Assert.Equal(before, stage.Hub.Words);

            stage.World.Input.IsAttended = true;
            stage.World.Advance(0.1);
            if (waits)
                stage.Hub.TapSeen("btn_center", 0.5);

            Assert.DoesNotContain(Back, stage.Hub.Words);
            Assert.False(stage.ShowsResult);
        }

        // Closing the window still asks, and a run that was halted goes on for who stays.
        stage.World.Input.IsAttended = false;
        stage.World.Advance(1);
        // The claw machine is left out of the closing check that follows.
        if (scene == "CatchDollScene")
            return;

        Assert.True(QVFW.ClosingWindow.HasToWait());
        stage.World.Input.IsAttended = true;
        stage.World.Advance(0.7);
        Assert.Contains("这一局就到此为止", stage.Hub.Words);
        // Staying must not switch off the halting, so the player goes away once more.
        stage.Hub.TapSeen("btn_right", 2);
        stage.World.Input.IsAttended = false;
        stage.World.Advance(0.5);
        Assert.Equal(waits, stage.Hub.Words.Contains(Back));
    }

    [Fact]
    public void A_window_that_was_put_away_comes_back_with_the_game_at_rest()
    {
        using var stage = new GameStage("HrdCatScene");
        stage.World.Advance(2);
        // Focus is lost and regained without a tick between. The game must still be found at rest,
        // so it cannot rely on seeing a frame without focus.
        stage.World.SetFocus(false);
        stage.World.SetFocus(true);
        stage.World.Advance(0.7);
        Assert.Contains(Back, stage.Hub.Words);
    }

    [Fact]
    public void A_double_tap_takes_one_cushion_of_the_tower()
    {
        using var stage = new GameStage(Tower);
        stage.WaitFor(() => !RollDownScene.RollDownMgr.Instance.bPause);
        var root = RollDownScene.Main.Instance;
        int before = Count();

        // The finger comes down a little beside, where the next cushion lies.
        var aside = new Vector2(30, 0);
        // A grid of 100 by 100 points over the screen. Place 250, for example, lies at half the
        // width and 2 percent of the height. The first point is taken that has one cushion under
        // it and another 30 pixels beside it.
        var screen = Enumerable.Range(0, 10000).Select(place => new Vector2(place % 100, place / 100) * World.Screen / 100);
        var at = screen.First(point => At(point) is { } one && At(point + aside) is { } other && one != other);
        stage.World.Tap(at, 0.1);
        // Comes 0.1 seconds after the first tap and must be ignored, although it hits another
        // cushion. The same tap half a second later counts.
        stage.World.Tap(at + aside, 0.5);
        Assert.Equal(before - 1, Count());
        stage.World.Tap(at + aside, 0.1);
        Assert.Equal(before - 2, Count());

        // Cushions that were taken are inactive, so they drop out of the count.
        int Count() => root.floor.Object.GetAllBelow<RollDownScene.Kuai>().Count(piece => piece.Object.ActiveSelf);

        // Finds the cushion under a point of the screen, or null where there is none. Only the
        // layer of the bodies is searched.
        SceneObject? At(Vector2 point)
        {
            var place = SmallGameMgr.Instance.GameCamera.ScreenToWorld(point).AsVector2();
            return stage.World.Physics.FirstAt(place, 1u << RollDownScene.Main.BodyLayer)?.Get<RollDownScene.Kuai>()?.Object;
        }
    }

    [Fact]
    public void A_double_tap_on_a_number_costs_one_heart()
    {
        using var stage = new GameStage(Numbers);
        var board = DigitalMergeMain.Instance;
        stage.WaitFor(() => !board.isplay, 60);
        int hearts = board.Rules.Hp;

        // The highest number has no equal neighbours when it is raised, so the tap is played out at once.
        int highest = global::MiniGames.Merge.HexGrid.Cells.ToArray().MaxBy(cell => board.Rules.knumber[cell]);
        var at = stage.OnScreen(board.Blocks.hex_px[highest].Position.AsVector2());
        stage.World.Tap(at, 0.2);
        // Follows after 0.2 seconds and must cost nothing, while the tap a second later takes a
        // heart again.
        stage.World.Tap(at, 1);
        Assert.Equal(hearts - 1, board.Rules.Hp);
        stage.World.Tap(at, 1);
        Assert.Equal(hearts - 2, board.Rules.Hp);
    }

    private static SceneObject TopBlock() =>
        RollDownScene.Main.Instance.floor.Object.GetAllBelow<RollDownScene.Kuai>().MaxBy(block => block.Object.Position.Y)!.Object;

    private static void TapFirstBlock(GameStage stage)
    {
        stage.WaitFor(() => !RollDownScene.RollDownMgr.Instance.bPause);
        stage.World.Tap(stage.OnScreen(TopBlock().Children[0].Position.AsVector2()), 0.1);
        // The tower has to be moving from here on, or the test of the halt would prove nothing.
        Assert.True(RollDownScene.Main.Instance.Physics.Automatic);
    }

    /// <summary>
    /// Holds the finger for half a second and lets go, then makes sure that the ball is in the air
    /// when the player is called away.
    /// </summary>
    private static void Shoot(GameStage stage)
    {
        stage.World.Advance(1);
        var at = stage.OnScreen(new Vector2(1, 1));
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Advance(0.5);
        stage.World.Input.Release(at.X, at.Y);
        stage.World.Advance(0.5);
        Assert.True(BounceBallScene.Main.Instance.IsFlying);
    }
}
