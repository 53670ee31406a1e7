/*
 * Checks the rules of the ball duel on a DuelTable, without the hub around it. A test begins a
 * map, gives balls a velocity or pulls one through DuelPlayer, lets the table's world advance and
 * then reads the outcome from the shared GameMgr.Instance. Tests of a single rule build a small
 * map of their own through Begin, which overwrites map 0 before starting it. The first two tests
 * need only the pure choices of ShotChoice and MapMgr.
 */
using System.Numerics;
using MiniGames.Tools.PinBall;
using PinBallScene;

namespace Game.MiniGames.Tests.PinBall;

public sealed class DuelRuleTests : IDisposable
{
    /// <summary>
    /// The test framework creates the class anew for each test case, so each one gets its own table
    /// and Dispose ends it.
    /// </summary>
    private readonly DuelTable table = new(GameContent.Index);

    private static GameMgr Duel => GameMgr.Instance;

    public void Dispose() => table.Dispose();

    /// <summary>
    /// Few matches outweigh a good record: after 2 matches, a rate of 100 and a streak of 9 still
    /// give the weakest rival and the first ten maps. After 30 matches, a rate of 75 ends the range
    /// at map 30, while 76 moves it to start at 20 with int.MaxValue as an open end.
    /// </summary>
    [Theory]
    [InlineData(2, 100, 9, AILevel.Min, 0, 10)]
    [InlineData(10, 69, 9, AILevel.Min, 0, 20)]
    [InlineData(29, 70, 3, AILevel.Mid, 0, 30)]
    [InlineData(30, 40, 0, AILevel.Min, 0, 10)]
    [InlineData(30, 60, 0, AILevel.Min, 0, 20)]
    [InlineData(30, 75, 4, AILevel.Max, 0, 30)]
    [InlineData(30, 76, 0, AILevel.Max, 20, int.MaxValue)]
    public void TheRecordChoosesRivalAndMaps(int matches, int rate, int streak, AILevel level, int firstMap, int endOfMaps)
    {
        Assert.Equal(level, ShotChoice.LevelFor(matches, rate, streak));
        var (first, end) = MapMgr.RangeFor(matches, rate);
        Assert.Equal(firstMap, first);
        Assert.Equal(endOfMaps, end);
    }

    [Fact]
    public void WithOnlyBadShotsTheStrongRivalTakesTheSmallestDeficit()
    {
        // The last two numbers of the shots lie 3, 1 and 2 apart, so the second shot has the
        // smallest deficit.
        PreviewData[] shots = [new(default, 1, 4), new(default, 3, 4), new(default, 2, 4)];
        Assert.Equal(shots[1], ShotChoice.Choose(shots, AILevel.Max, new Random(1)));
    }

    [Fact]
    public void TheStrongRivalWinsMoreThanTheWeakOne()
    {
        // Counts the scripted player's wins over 30 seeds, three on each of the maps 0 to 9. A
        // match without a result is null and does not count as a win.
        int Wins(AILevel level) => Enumerable.Range(0, 30).Count(seed => table.Play(map: seed / 3, level, seed, shake: 4) == true);

        // The player must win at least five matches more against the weak rival than against the
        // strong one; 30 is the largest difference possible.
        Assert.InRange(Wins(AILevel.Min) - Wins(AILevel.Max), 5, 30);
    }

    [Fact]
    public void EachMapIsAtRestAndWholeUntilTheFirstShot()
    {
        Assert.True(DuelTable.Maps > 30);
        for (int map = 0; map < DuelTable.Maps; map++)
        {
            table.Begin(map, AILevel.Min, seed: 0);
            Assert.All(Duel.PlayerBallArray.Concat(Duel.AiBallArray), ball => Assert.True(Player.CheckIsBallValid(ball), $"map {map}"));
            Assert.Equal(Duel.PlayerLeftCount, Duel.AIleftCount);
        }
    }

    [Theory]
    [InlineData(5)]
    [InlineData(25)]
    public void AShotEndsOnTheTableAsItDidOnTheCopy(int map)
    {
        for (int shot = 0; shot < 8; shot++)
        {
            // Each shot starts from a fresh map with the same seed, so no earlier shot changes
            // what the next one meets. Eight shots use the first four balls twice, turned by -0.8
            // up to 0.6.
            table.Begin(map, AILevel.Min, seed: 0);
            var ball = Duel.PlayerBallArray[shot % 4];
            var velocity = GameMgr.RoateVector(new Vector2(0, 24), (shot - 4) * 0.2f);
            // Tried before the real ball moves, because the forecast has to start from the same
            // position as the shot.
            var foreseen = Duel.preview!.Try(ball, velocity);
            ball.Velocity = velocity;
            table.World.Advance(5);
            Assert.Equal(foreseen.aileftCount, Duel.AIleftCount);
            Assert.Equal(foreseen.tarleftCount, Duel.PlayerLeftCount);
        }
    }

    [Theory]
    [InlineData(0, 30, 0)]
    [InlineData(0, -30, 0)]
    [InlineData(0, 0, -12)]
    [InlineData(14, 0, -12)]
    public void ABallThatCrossesAnEdgeIsLostAtOnce(int map, float x, float y)
    {
        table.Begin(map, AILevel.Min, seed: 0);
        var ball = Duel.PlayerBallArray[0];
        ball.Object.Position = new Vector3(0, -6, 0);
        ball.Velocity = new Vector2(x, y);
        table.World.Advance(0.5);
        // Half a second after the push the ball already counts as dead, but its object stays
        // active while it falls and is switched off only later.
        Assert.True(ball is { isDead: true, Object.Active: true });
        table.World.Advance(1);
        Assert.False(ball.Object.Active);
        Assert.Equal(Duel.PlayerBallArray.Length - 1, Duel.PlayerLeftCount);
    }

    [Fact]
    public void ABallBetweenTwoSpringsComesToRest()
    {
        // The springs stand on both sides of the ball and drive it from speed 5 to over 20. The
        // later check makes sure that this does not go on for ever, since the turn could not end
        // while balls run.
        Begin("""<Table child="spring_1" p="2,0,0" s="1,1,1" r="0,0,90"/><Table child="spring_2" p="-2,0,0" s="1,1,1" r="0,0,90"/>""");
        Duel.PlayerBallArray[0].Velocity = new Vector2(5, 0);
        table.World.Advance(0.7);
        Assert.True(Duel.PlayerBallArray[0].Velocity.Length() > 20);
        table.World.Advance(5);
        Assert.False(Duel.CheckIsRun());
    }

    [Fact]
    public void WhenTheLastBallsOfBothSidesGoThePlayerLoses()
    {
        // The player's ball rolls into the hole and the rival's flies off the upper edge. With no
        // ball left on either side, the match goes to the rival.
        Begin("""<Table child="hole_1" p="2,0,0" s="1,1,1" r="0,0,0"/>""");
        Duel.PlayerBallArray[0].Velocity = new Vector2(4, 0);
        Duel.AiBallArray[0].Velocity = new Vector2(0, 30);
        table.World.Advance(3);
        Assert.Equal(0, Duel.PlayerLeftCount);
        Assert.Equal(0, Duel.AIleftCount);
        Assert.False(Duel.isIWinner);
    }

    [Fact]
    public void APullShootsTheOtherWayUnlessItEndsOnTheCancelTarget()
    {
        Begin("");
        var input = table.World.Input;
        var ball = Duel.PlayerBallArray[0];
        input.Press(540, 960);

        // Each move gets its own tick, so that the game sees the pull grow, shrink and pass to the
        // cancel target instead of only its last point.
        foreach (int y in (int[])[960, 660, 820, 1360])
        {
            input.Move(540, y);
            table.World.Tick();
        }

        Assert.True(Main.Instance.cancer.Active);
        input.Release(540, 1360);
        table.World.Tick();
        Assert.True(ball.IsStill && Duel.player1!.IsAiming);

        // The same ball is then pulled to the right without a cancel, and its velocity must point
        // to the left.
        new DuelPlayer(table.World, shake: 0).Pull(new Vector2(2.7f, 0));
        Assert.InRange(ball.Velocity.X, -35.2f, -33);
    }

    [Fact]
    public void AClickWithAShakyHandIsNoShotAndKeepsTheTurn()
    {
        Begin("");
        new DuelPlayer(table.World, shake: 0).Pull(new Vector2(0.1f, 0));
        table.World.Advance(0.2);
        Assert.True(Duel.player1!.IsAiming);
    }

    [Theory]
    [InlineData(0.6)]
    [InlineData(2)]
    public void AShotCanBeTakenBackWhileItsBallFallsAndAfterwards(double seconds)
    {
        Begin("");
        var ball = Duel.PlayerBallArray[0];
        Main.Instance.Pause = true;
        // The positions must be recorded before the ball moves, as ResetPreStep brings back what
        // was recorded here. Pause does not stop the ball: it still crosses the edge and dies.
        Duel.player2!.SetAllBallPosition();
        ball.Velocity = new Vector2(30, 0);
        table.World.Advance(seconds);
        Assert.True(ball.isDead);
        Duel.player2.ResetPreStep();
        table.World.Advance(2);
        Assert.True(ball.IsLive);
        Assert.Equal(Vector2.Zero, ball.Place);
        Assert.Equal(1, Duel.PlayerLeftCount);
        // The scale is checked too, so that a ball taken back in the middle of its fall does not
        // stay changed by it.
        Assert.Equal(Vector3.One, ball.Object.Children[0].LocalScale);
    }

    [Fact]
    public void AMapCanBeBuiltApartFromTheTable()
    {
        var entries = MapMgr.Instance.mapDict[2];
        var map = MapMgr.CreateMapWithData(entries, "draft")!;
        Assert.All(entries, entry => Assert.Equal(entry.position, map.Need($"{entry.Node}/{entry.child}").Position));
    }

    [Fact]
    public void TheArrowLeavesADotEveryHalfSecond()
    {
        Begin("");
        // No tick runs in this loop, so the time between dots has to add up from the calls
        // themselves: 70 of them are enough for two dots but not for a third.
        for (int step = 0; step < 70; step++)
            Duel.player1!.SetArrow();

        Assert.Equal(2, Main.Instance.Object.Children.Count(child => child.Name.StartsWith("point", StringComparison.Ordinal)));
    }

    /// <summary>A map of these pieces, with the player's one ball in the middle and the rival's above it.</summary>
    private void Begin(string pieces)
    {
        // Must come before table.Begin, which builds the map from what is stored under this name.
        MapMgr.Instance.LoadSceneXml("Map0", $"""
            <Level>{pieces}
              <mineSite child="ball0_1" p="0,0,0" s=".56,.56,1" r="0,0,0"/><opSite child="ball1_1" p="0,5,0" s=".56,.56,1" r="0,0,0"/>
            </Level>
            """);
        table.Begin(0, AILevel.Min, seed: 0);
        table.World.Tick();
    }
}
