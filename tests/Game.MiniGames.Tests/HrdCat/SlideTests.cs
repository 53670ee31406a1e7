/*
 * Tests the sliding block puzzle, from its maps and their solver to whole levels played by
 * dragging. SlideCheckCommand.Solve supplies the moves, Blocks finds the pieces of the open form,
 * and Drag carries a piece along by pressing, moving and releasing over several ticks. The clock
 * runs from the opening, without a start button, so time that a test lets pass counts against the
 * level unless a dialog holds it.
 */
using System.Numerics;
using HrdCatScene;
using MiniGames;
using MiniGames.Tools.HrdCat;

namespace Game.MiniGames.Tests.HrdCat;

public sealed class SlideTests
{
    private const string Scene = "HrdCatScene";

    [Fact]
    public void Each_level_can_be_solved_and_later_ones_take_more_moves()
    {
        var solutions = Enumerable.Range(1, SlideMapsCommand.Levels).Select(SlideCheckCommand.Solve).ToList();
        // The solver answers null for a level without a solution.
        Assert.DoesNotContain(null, solutions);
        // Levels are averaged in groups of 30, so a single one may be easier than its predecessor
        // as long as no group's mean falls below that of the group before.
        var means = solutions.Chunk(30).Select(run => run.Average(moves => moves!.Count)).ToList();
        Assert.Equal(means.Order(), means);
    }

    [Theory]
    [InlineData(1, 6)]
    [InlineData(210, 1)]
    public void A_solution_wins_by_slow_drags_and_by_flicks(int level, int ticks)
    {
        using var stage = new GameStage(Scene, level);
        foreach (var move in SlideCheckCommand.Solve(level)!)
        {
            var block = Blocks(stage).Single(block => block.ID == move.Id);
            // The way is the target cell's position less the block's present one, so it is worked
            // out anew for each move.
            Drag(stage, block, Utils.MeshPos2LocalPos(move.X, move.Y) - block.CellPosition, ticks);
            Assert.Equal(move, block.Place);
            stage.World.Advance(0.15);
            // The picture is allowed 0.15 s to catch up with its block.
            Assert.True(block.Picture.Object.Rect!.Offset.Length() < 1, "The picture has left its block");
        }

        stage.Confirm();
        Assert.Equal(level + 1, MiniGame.WithScene(Scene)!.Progress.Level);
        Assert.Equal(9, Tickets.Owned);
        // Level 210 is the last, so confirming it closes the game, while after level 1 the next
        // one follows.
        Assert.Equal(level < 210, stage.IsOpen);
    }

    [Fact]
    public void Blocks_stop_at_walls_and_at_each_other()
    {
        using var stage = new GameStage(Scene, 40);
        var blocks = Blocks(stage);
        for (int drag = 0; drag < 60; drag++)
        {
            // Block and direction follow from the counter alone, so a failure can be repeated:
            // drag 0 goes by (-500, 450), drag 1 by (333, -277).
            Drag(stage, blocks[drag * 5 % blocks.Count], new Vector2(drag % 3 == 0 ? -500 : 333, drag % 2 == 0 ? 450 : -277), 3);
            // The grid and the blocks on the screen keep their places separately and must agree
            // after each drag.
            Assert.Equal(blocks.Select(block => block.Place), Utils.Instance.sj.FindBlocks());
            Assert.True(Utils.Instance.sj.IsPlayable());
        }
    }

    [Fact]
    public void The_countdown_waits_for_the_leave_prompt_and_then_loses_the_level()
    {
        using var stage = new GameStage(Scene);
        stage.Hub.PressBack();
        stage.World.Advance(20);
        stage.Hub.TapSeen("btn_right");
        stage.Hub.TapSeen("BtnHelp");
        stage.World.Advance(20);
        stage.Hub.TapSeen("btn_close");
        // Had the 20 s under the prompt and the 20 s under the help counted, 215 s would have
        // passed by now and the level would be lost. The wait that follows allows 10 s more.
        stage.World.Advance(175);
        Assert.False(stage.ShowsResult);
        stage.WaitFor(() => stage.ShowsResult);
        stage.World.Advance(0.7);
        Assert.Contains("游戏失败", stage.Hub.Words);
        stage.Confirm();
        // The lost run and the replay cost one ticket each, and the level stays the same.
        Assert.Equal(8, Tickets.Owned);
        Assert.Equal(1, HrdCatDataProxy.Current.currentLevelIdx);
        Assert.False(stage.ShowsResult);
    }

    [Fact]
    public void The_cat_that_is_held_at_the_door_when_the_time_is_up_has_reached_it()
    {
        using var stage = new GameStage(Scene);
        var solution = SlideCheckCommand.Solve(1)!;
        foreach (var move in solution)
        {
            var block = Blocks(stage).Single(block => block.ID == move.Id);
            // The last block is brought to its goal but not let go, so the win isn't settled yet
            // when the time runs out.
            bool isLast = move == solution[^1];
            Drag(stage, block, Utils.MeshPos2LocalPos(move.X, move.Y) - block.CellPosition, ticks: 6, letsGo: !isLast);
        }

        stage.World.Advance(170);
        Assert.False(HrdCatDataProxy.Current.switchOpen);
        stage.WaitFor(() => stage.ShowsResult, 15);
        // The time running out has to count as a win here, so the next level is open.
        Assert.Equal(2, MiniGame.WithScene(Scene)!.Progress.Level);
    }

    [Fact]
    public void A_missing_level_is_said_and_costs_nothing()
    {
        using var stage = new GameStage(Scene);
        // Asks for a level number that has no map, after the game itself has opened normally.
        Facade.GetInstance().SendNotification(HrdCatScene.ProConst.Notify.COMMAND_ShowMain, 999);
        stage.World.Advance(1);
        stage.Hub.TapSeen("btn_center");
        Assert.False(stage.IsOpen);
        Assert.Equal(10, Tickets.Owned);
    }

    /// <summary>
    /// One text breaks off before its closing tags, the other is well formed but holds the same
    /// entry twice. Both have to give null rather than an exception.
    /// </summary>
    [Theory]
    [InlineData("<plist><array>")]
    [InlineData("<plist><array><string>x@x</string><string>x@x</string></array></plist>")]
    public void A_broken_file_is_no_level(string text) => Assert.Null(SlideGrid.Read(text));

    private static List<Kuai> Blocks(GameStage stage) => stage.World.FindAny<HrdCatGameUIForm>()!.kuaiList;

    private static void Drag(GameStage stage, Kuai block, Vector2 way, int ticks, bool letsGo = true)
    {
        var input = stage.World.Input;
        // A block's position counts from the middle of the screen. The finger is set down a little
        // beside that point and keeps this distance throughout, so the block moves by exactly the
        // way given.
        var from = (Engine.World.Screen / 2) + block.CellPosition + new Vector2(80, -80);
        input.Press(from.X, from.Y);
        stage.World.Tick();

        for (int tick = 1; tick <= ticks; tick++)
        {
            // Spreads the way evenly: 300 in 6 ticks makes steps of 50, while a single tick covers
            // it in one jump, as a flick does.
            input.Move(from.X + (way.X * tick / ticks), from.Y + (way.Y * tick / ticks));
            stage.World.Tick();
        }

        // Without the release the finger stays down after the method returns.
        if (letsGo)
            input.Release(from.X + way.X, from.Y + way.Y);

        stage.World.Advance(0.05);
    }
}
