/*
 * Checks the rules of the ball game's blocks on small boards, without the dialogs around the game.
 * A test lays out its board with Start, hits a block directly or fires straight up, lets time pass
 * and reads what is left from MapMgr. Start must come first, as Blocks and At look at the level it
 * has loaded. Hits of int.MaxValue break a block at once, so its prop goes off without a round
 * being played.
 */
using BounceBallScene;
using Gallery;
using MiniGames.Tools.BounceBall;
using static BounceBallScene.KuaiType;
using GameState = BounceBallScene.GameState;

namespace Game.MiniGames.Tests.BounceBall;

public sealed class BounceRulesTests : IDisposable
{
    /// <summary>Out of the way of a shot straight up, so that the level goes on.</summary>
    private static readonly MapBlock keeper = new(0, 6, FANGKUAI, 0, 9999);

    /// <summary>
    /// The test runner makes a new object of this class for each test case, so no board carries
    /// over to the next.
    /// </summary>
    private readonly BareGame game = new(GameContent.Index, "BounceBallScene");

    private static IReadOnlyList<Kuai> Blocks => MapMgr.Instance.MapKuais;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The block at 5_2 carries the prop. Code 1 clears its row, 11 its column, 21 both, 31 the
    /// cells next to it, corners included, and 41 nothing but itself. Code 4 takes the whole list
    /// but 5_7, which survives in all the cases.
    /// </summary>
    [Theory]
    [InlineData(1, "5_3 6_3 5_5")]
    [InlineData(11, "2_2 4_2 6_3")]
    [InlineData(21, "6_3")]
    [InlineData(31, "2_2 5_5")]
    [InlineData(41, "2_2 4_2 5_3 6_3 5_5")]
    [InlineData(4, "")]
    public void A_prop_destroys_what_it_reaches(int code, string left)
    {
        Start(Square(2, 2), Square(4, 2), Square(5, 2, code), Square(5, 3), Square(6, 3), Square(5, 5), Square(5, 7));
        At("5_2").beHit(int.MaxValue);
        game.World.Advance(1);
        Assert.Equal($"{left} 5_7".Trim(), string.Join(' ', Blocks.Select(block => block.Name)));
    }

    [Fact]
    public void Bombs_set_each_other_off_once()
    {
        // The first bomb clears row 2 and so sets off the second, which takes 8_5 and reaches back
        // along the same row. Without a guard against going off twice, the two would call each
        // other without end.
        Start(Square(1, 2, 1), Square(8, 2, 21), Square(8, 5), keeper);
        At("1_2").beHit(int.MaxValue);
        Assert.Equal("0_6", Assert.Single(Blocks).Name);
    }

    [Fact]
    public void A_rocket_that_breaks_the_last_biscuit_after_the_loss_wins_nothing()
    {
        Start(Square(0, 6, 4), Square(10, 0));
        // No time passes between this hit and the loss below, so the rocket is still on its way
        // when the level ends. It may still break the block but must not turn the loss into a win.
        At("0_6").beHit(int.MaxValue);
        var last = At("10_0");
        while (last.Row > Field.LosingRow)
            last.MoveDown();

        Assert.Equal(GameState.None, Main.Instance.GetCurGameState);
        game.World.Advance(2);
        Assert.Empty(Blocks);
        Assert.False(BounceBallDataProxy.Current.isSucess);
    }

    [Fact]
    public void A_round_waits_for_the_rocket_that_saves_it()
    {
        Start(Square(0, 6, 4), Square(10, 0));
        var last = At("10_0");
        // Stops one row above the losing one, so that the step down at the end of the round would
        // lose the level if it didn't wait for the rocket.
        while (last.Row > Field.LosingRow + 1)
            last.MoveDown();

        Main.Instance.FireBall();
        game.World.Advance(0.5);
        At("0_6").beHit(int.MaxValue);
        Main.Instance.BackAllBall();
        game.World.Advance(3);
        Assert.Empty(Blocks);
        Assert.True(BounceBallDataProxy.Current.isSucess);
    }

    [Fact]
    public void Lightning_strikes_the_same_five_all_round()
    {
        Start([Square(5, 0, 5), .. Enumerable.Range(0, 9).Select(column => Square(column, 3))]);
        for (int hit = 0; hit < 3; hit++)
            At("5_0").beHit(1);

        // Three hits take 1 each from the same five blocks, 100 to 97. Five chosen afresh at each
        // hit would spread the damage. Sorting makes it unimportant which five they are, and Skip
        // leaves out the block that was hit.
        Assert.Equal([97, 97, 97, 97, 97, 100, 100, 100, 100], Blocks.Skip(1).Select(block => block.kuaiNum).Order());
    }

    [Fact]
    public void Fixed_things_hold_their_column_and_frost_lasts_two_rounds()
    {
        Start(new(0, 0, TIEKUAI), Square(1, 0, 2), Square(2, 0, 13), Square(9, 0, 6), Square(0, 1, 12), Square(1, 1, 12), Square(10, 1));
        // Breaking 9_0 freezes 10_1 beside it, whose row, the last in each line below, reads 1, 1
        // and then 0.
        At("9_0").beHit(int.MaxValue);
        var rows = new List<string>();
        for (int round = 0; round < 3; round++)
        {
            Shoot();
            rows.Add(string.Join(' ', Blocks.Select(block => block.Row)) + (At("2_0").CanHit ? " open" : " locked"));
        }

        // The first two stay in row 0 and hold up the two above them in row 1. The third comes
        // down a row each round, and its lock changes each time: locked, open, locked.
        Assert.Equal(["0 0 -1 1 1 1 locked", "0 0 -2 1 1 1 open", "0 0 -3 1 1 0 locked"], rows);
    }

    [Fact]
    public void A_laser_fires_for_each_pass_and_a_pickup_adds_one_ball()
    {
        Start(new(5, 0, YUAN), new(5, 2, LIGHT), new(1, 2, FANGKUAI, 0, 500));
        Shoot();
        game.World.Advance(1);
        // The block stands in the laser's row, off the balls' way. It loses 100, which is two hits
        // for each of the 50 balls the round began with.
        Assert.Equal(400, Assert.Single(Blocks).kuaiNum);
        Assert.Equal(51, Main.Instance.qiuCount);
    }

    [Fact]
    public void A_black_hole_moves_the_balls_and_closes()
    {
        Start(new(5, 0, BLACKHOLE), new(9, 3, BLACKHOLE, 1), keeper);
        Shoot();
        Assert.Single(Blocks);
        // A shot straight up would come back to where it started, so the new start shows that the
        // balls left through the other hole.
        Assert.Equal(3.91, Main.Instance.GetBallStartPosition.X, 0.1);
    }

    [Fact]
    public void Balls_that_are_shut_in_fly_until_they_are_called_home()
    {
        // The eight iron cells around the exit at column 9, row 3. The middle one is left out
        // below because the hole itself stands there.
        var cage = from row in new[] { 2, 3, 4 } from column in new[] { 8, 9, 10 } select new MapBlock(column, row, TIEKUAI);
        Start([new(5, 0, BLACKHOLE), new(9, 3, BLACKHOLE, 1), .. cage.Where(cell => cell is not { Column: 9, Row: 3 }), keeper]);
        Main.Instance.FireBall();
        game.World.Advance(40);
        Assert.True(Main.Instance.IsFlying);
        Main.Instance.BackAllBall();
        game.World.Advance(3);
        Assert.Equal(GameState.Ready, Main.Instance.GetCurGameState);
    }

    /// <summary>
    /// The pickup comes down one row when the round ends. From LosingRow + 2 it stops just short
    /// and the cleared board wins; from LosingRow + 1 it arrives on LosingRow, and that loss goes
    /// before the win.
    /// </summary>
    [Theory]
    [InlineData(Field.LosingRow + 2, true)]
    [InlineData(Field.LosingRow + 1, false)]
    public void A_cleared_board_is_won_at_the_rounds_end_unless_something_comes_down_first(int pickupRow, bool isWon)
    {
        Start(Square(5, 2), new(3, 0, YUAN));
        while (Blocks[1].Row > pickupRow)
            Blocks[1].MoveDown();

        Main.Instance.FireBall();
        At("5_2").beHit(int.MaxValue);
        game.World.Advance(1);
        Assert.True(Main.Instance.IsFlying);
        game.World.Advance(10);
        Assert.Equal(GameState.None, Main.Instance.GetCurGameState);
        Assert.Equal(isWon, BounceBallDataProxy.Current.isSucess);
    }

    private static MapBlock Square(int column, int row, int prop = 0) => new(column, row, FANGKUAI, 0, 100, prop);

    /// <summary>
    /// A name is the column and row a block started in and doesn't change as it moves down, so
    /// "2_0" still finds its block in row -3. Throws if the block is gone.
    /// </summary>
    private static FangKuai At(string name) => (FangKuai)Blocks.First(block => block.Name == name);

    /// <summary>
    /// The blocks are written out as map text and read back by the game, so they take the same way
    /// in as a real level.
    /// </summary>
    private void Start(params MapBlock[] blocks)
    {
        Main.Instance.isDebug = true;
        Main.Instance.mapDataStr = new BlockMap(1, 11, blocks).ToString();
        Main.Instance.StartGameLevel();
        game.World.Advance(0.2);
    }

    private void Shoot() => new BouncePlayer(game.World).Shoot(90);
}
