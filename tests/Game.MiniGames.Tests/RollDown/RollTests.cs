/*
 * Checks the falling ball game, from the packing of its slabs to what a finished level stores.
 * Apart from the packing test, each test opens a GameStage and mostly waits until RollDownMgr no
 * longer pauses, since only then is the tower ready to play. Physics stands still until Automatic
 * is set, so tests that need a moving ball switch it on themselves. A stage begins with ten
 * tickets and the first try costs one.
 */
using System.Numerics;
using Engine;
using MiniGames;
using MiniGames.Tools.RollDown;
using RollDownScene;

namespace Game.MiniGames.Tests.RollDown;

public sealed class RollTests
{
    private const string Scene = "RollDownScene";

    [Fact]
    public void Slabs_are_tiled_without_gaps_or_overlaps()
    {
        var random = new Random(1);
        for (int slab = 0; slab < 300; slab++)
        {
            int rows = (slab % 6) + 1;
            // Moves the cells of each shape to its place in the slab, as pairs of row and column.
            var cells = SlabPacking.GetCell(rows, random).SelectMany(
                place => SlabPacking.GetBlockLocalPosion(place.Shape).Select(cell => (place.Row + cell.Y, place.Column + cell.X)));
            // The sorted cells must be exactly (0,0) to (0,4), then (1,0) and so on, five to a
            // row. A gap would leave a pair out and an overlap would repeat one.
            Assert.Equal(Enumerable.Range(0, rows * 5).Select(cell => (cell / 5, cell % 5)), cells.Order());
        }
    }

    [Theory]
    [InlineData(1, 101)]
    [InlineData(20, 2001)]
    public void The_scripted_player_wins_and_goes_on_to_the_next_level(int level, int seed)
    {
        using var stage = new GameStage(Scene, level);
        // Replaced before the play begins, so that the scripted player's run can be repeated.
        Main.Instance.Dice = new Random(seed);
        Assert.True(new RollPlayer(Main.Instance).Play());
        stage.Confirm();
        stage.WaitFor(() => !RollDownMgr.Instance.bPause);
        Assert.Contains($"第{level + 1}关", stage.Hub.Words);
        Assert.Equal(level + 1, MiniGame.WithScene(Scene)!.Progress.Level);
        Assert.Equal(9, Tickets.Owned);
        // The next level has to start with the camera back at the top, although it followed the
        // ball down before.
        Assert.Equal(0, Main.Instance._2dCamera.Object.Position.Y);
    }

    [Fact]
    public void A_ball_in_the_cactus_loses_and_each_new_try_begins_with_the_draws_of_the_first_tower()
    {
        using var stage = new GameStage(Scene, 30);
        stage.WaitFor(() => !RollDownMgr.Instance.bPause);
        var tower = Tower();
        Lose();
        Assert.Equal(30, MiniGame.WithScene(Scene)!.Progress.Level);
        Assert.Equal(8, Tickets.Owned);
        // A new try starts the draws over and so rebuilds the same tower.
        Assert.Equal(tower, Tower());

        Main.Instance.GameVictroy();
        GoOn();
        var next = Tower();
        Lose();
        Assert.Equal(31, MiniGame.WithScene(Scene)!.Progress.Level);
        var again = Tower();
        // After a win the draws go on from where they were, so the first tower of level 31 differs
        // from the one a retry builds. Further retries then repeat that second tower.
        Assert.NotEqual(next, again);
        Lose();
        Assert.Equal(again, Tower());

        void Lose()
        {
            // Without this the ball would keep its place, as no block has been taken away yet; the
            // push then carries it sideways into the cactus.
            Main.Instance.Physics.Automatic = true;
            Main.Instance.charactorPar.GetBelow<Body2D>()!.Velocity = new Vector2(-12, 2);
            GoOn();
        }

        void GoOn()
        {
            stage.Confirm();
            stage.WaitFor(() => !RollDownMgr.Instance.bPause);
        }
    }

    [Fact]
    public void A_paid_new_try_begins_also_after_the_result_has_closed_the_help()
    {
        using var stage = new GameStage(Scene, 30);
        stage.WaitFor(() => !RollDownMgr.Instance.bPause);
        Main.Instance.Gameover();
        // Opens the help before the result appears, so that the result has to close it.
        stage.Hub.TapSeen("BtnHelp", 0.1);
        stage.Confirm();
        // This wait is the check itself: it ends only if the new try really starts.
        stage.WaitFor(() => !RollDownMgr.Instance.bPause);
    }

    [Fact]
    public void Staying_by_a_double_tap_takes_no_block_away()
    {
        using var stage = new GameStage(Scene);
        stage.WaitFor(() => !RollDownMgr.Instance.bPause);
        // The argument is a mask with the one bit of the body layer set. Physics still off
        // afterwards shows that neither tap took a block.
        stage.StayByADoubleTap(1u << Main.BodyLayer);
        Assert.False(Main.Instance.Physics.Automatic);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_ball_that_rests_in_the_basket_wins_also_for_who_leaves_or_closes_the_game_during_the_confetti(bool closes)
    {
        using var stage = new GameStage(Scene);
        stage.WaitFor(() => !RollDownMgr.Instance.bPause);
        var floor = Main.Instance.floor.Object;
        var basket = floor.GetBelow<Ground>()!.Object;
        // Clears the way below the ball, so that it drops from one unit above straight into the
        // basket.
        foreach (var slab in floor.Children.Where(piece => piece != basket))
            slab.Destroy();

        Main.Instance.charactorPar.Children[0].Position = basket.Position + Vector3.UnitY;
        Main.Instance.Physics.Automatic = true;
        stage.WaitFor(() => basket.Need("confetti").ActiveSelf);
        // The confetti runs before the game counts as over, and this is the gap in which the
        // player leaves or closes.
        Assert.False(RollDownMgr.Instance.isGameOver);

        if (closes)
            stage.World.SetFocus(false);
        else
            GameForm.Leave();

        Assert.Equal(closes, stage.IsOpen);
        Assert.Equal(2, MiniGame.WithScene(Scene)!.Progress.Level);
        Assert.Equal(9, Tickets.Owned);
    }

    [Fact]
    public void The_clock_waits_for_the_help_of_the_first_visit()
    {
        using var stage = new GameStage(Scene, firstVisit: true);
        stage.World.Advance(4);
        // Four seconds pass behind the open help without counting; going back closes it and starts
        // the clock.
        Assert.Equal(0, RollDownMgr.Instance.playTime);
        stage.Hub.PressBack();
        stage.World.Advance(2);
        Assert.True(RollDownMgr.Instance.playTime > 0);
    }

    [Fact]
    public void All_levels_can_be_read_and_a_broken_one_is_said_and_costs_nothing()
    {
        using var stage = new GameStage(Scene, 2, before: () =>
        {
            // Init has to come first, as it fills the levels, one of which is then replaced. Level
            // takes an index from zero but levelDict a number from one, so key 2 is the level this
            // stage opens.
            BuidingBlockMgr.Instance.Init();
            Assert.All(Enumerable.Range(1, 100), level => Assert.Equal($"level{level}", RollDownMgr.Level(level - 1)?.name));
            BuidingBlockMgr.Instance.levelDict[2] = LevelConfig.Read("level2", """{"cteateRule": "3,0"}""");
        });
        stage.Hub.TapSeen("btn_center");
        Assert.False(stage.IsOpen);
        Assert.Equal(10, Tickets.Owned);
    }

    /// <summary>
    /// The block ids in the order of the object tree, enough to tell whether two towers are alike.
    /// </summary>
    private static List<int> Tower() => Main.Instance.floor.Object.GetAllBelow<Kuai>().ConvertAll(block => block.id);
}
