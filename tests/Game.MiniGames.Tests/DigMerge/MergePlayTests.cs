/*
 * Plays both merge games on a GameStage and checks what a run leaves behind: score, tickets,
 * hearts, result and the points counted for tasks. Most tests lay a board with
 * MergeRulesTests.Lay, so that a tap on cell 24 has a known outcome, and then tap it on the
 * screen. Lose ends a run of the plain game by using up the hearts, and EndWith42Points ends one
 * of the bomb game by leaving no pair. After either, the board is paused first and the result is
 * shown later, and several tests act in between.
 */
using System.Numerics;
using DigMergeScene;
using DigMergeTntScene;
using Gloabal;
using MiniGames;
using MiniGames.Merge;
using MiniGames.Tools.DigMerge;

namespace Game.MiniGames.Tests.DigMerge;

using HexGrid = global::MiniGames.Merge.HexGrid;

public sealed class MergePlayTests
{
    private const string Plain = "DigitalMergeScene", Bombs = "DigitalMergeTntScene";

    /// <summary>What the tasks have counted of all runs.</summary>
    private static long PointsForTasks =>
        ProxyCollection.taskProxy.GetStatisticsData(TaskType.History_SmallGame_TotalScore).GetHistoryCount("");

    [Fact]
    public void A_plain_run_scores_ends_goes_on_once_after_an_advert_and_is_replayed_for_a_ticket()
    {
        using var stage = new GameStage(Plain, online: true);
        var board = DigitalMergeMain.Instance;
        var game = new DigMergeGame();

        for (int tap = 0; tap < 6; tap++)
        {
            // A tap made while a merge is still played out would not be a fair move, so each one
            // waits for the board to rest.
            stage.WaitFor(() => !board.isplay, 60);
            Tap(stage, board.Blocks, MergePlayer.Choose(board.Rules));
        }

        Lose(stage, board);
        ulong score = board.Rules.Exp;
        Assert.True(score > 0);
        Assert.Equal(score, game.Progress.BestScore);
        Assert.Equal(score, game.Progress.TotalScore);
        Assert.Equal(score, game.DayScore);
        Assert.Equal(9, Tickets.Owned);
        Assert.Equal($"{score}", stage.Hub.Read("Exp"));

        // The advert fills the hearts and keeps the score. After the second loss it must not be
        // offered again.
        GoOnAfterAdvert(stage);
        Assert.Equal(5, board.Rules.Hp);
        Assert.False(board.Pause);
        Assert.Equal(score, board.Rules.Exp);
        Lose(stage, board);
        Assert.DoesNotContain("恢复满生命", stage.Hub.Words);

        var lost = board.Rules;
        stage.Confirm();
        stage.WaitFor(() => !board.Pause);
        // A new run gets a new rules object, while going on after an advert keeps the old one.
        // That is how these tests tell the two apart.
        Assert.NotSame(lost, board.Rules);
        Assert.Equal(8, Tickets.Owned);
        Assert.Equal(board.Rules.Exp, game.Run.Record.score);
    }

    [Fact]
    public void A_run_that_is_left_tells_its_score_and_that_it_is_no_win()
    {
        using var stage = new GameStage(Plain, online: true);
        var board = DigitalMergeMain.Instance;
        Tap(stage, board.Blocks, MergePlayer.Choose(board.Rules));
        stage.WaitFor(() => !board.isplay, 60);
        ulong score = new DigMergeGame().Run.Record.score;
        Assert.True(score > 0);

        stage.Hub.PressBack();
        stage.Hub.TapSeen("btn_left", 1);

        // The text names the score of the run that is being left, which then has to be the score
        // of the day as well.
        Assert.Contains($"按{score}分结算。这里只比得分，不分输赢", stage.Hub.Words);
        Assert.Equal(score, new DigMergeGame().DayScore);
    }

    [Fact]
    public void A_run_that_begins_behind_the_leave_prompt_waits_for_the_answer()
    {
        using var stage = new GameStage(Plain, online: true);
        var board = DigitalMergeMain.Instance;
        Lose(stage, board);
        var lost = board.Rules;
        stage.World.Advance(0.7);
        stage.Hub.TapSeen("RightButton", 1.2);
        // Replay has been tapped, but the old board is still there. The leave prompt opened next
        // is thus up before the new run begins.
        Assert.Same(lost, board.Rules);
        stage.Hub.PressBack();
        stage.World.Advance(4);
        Assert.NotSame(lost, board.Rules);
        // The new run has begun behind the prompt, yet no playing time may be counted before the
        // player answers.
        Assert.Equal(0, new DigMergeGame().Companion.playTime);
        stage.Hub.TapSeen("btn_right");
        Assert.False(board.Pause);
    }

    [Fact]
    public void A_tap_without_a_heart_ends_the_run_while_its_last_merge_is_played_out()
    {
        using var stage = new GameStage(Plain, online: true);
        var board = DigitalMergeMain.Instance;
        stage.WaitFor(() => !board.isplay, 60);
        // EditHP adds to the hearts, so this difference leaves exactly one.
        board.Rules.EditHP(1 - board.Rules.Hp);
        MergeRulesTests.Lay(board.Rules, (11, [10, 17]), (10, [24]));
        // Called directly and without a tick between, so the second tap falls into the merge of
        // the first. The first raises 10 to 11, which joins the two others, and takes the last
        // heart. The second finds none and ends the run.
        board.AddNumber(24);
        board.AddNumber(24);
        Assert.Equal(0, board.Rules.Hp);
        stage.WaitFor(() => stage.ShowsResult, 2);
        Assert.Equal((long)board.Rules.Exp, PointsForTasks);
        stage.WaitFor(() => !board.isplay, 60);
        // The merge gives hearts back when it is played out, but the run is over by then.
        Assert.True(board.Rules.Hp > 0);
    }

    [Fact]
    public void Staying_by_a_double_tap_costs_no_heart()
    {
        using var stage = new GameStage(Plain, online: true);
        var board = DigitalMergeMain.Instance;
        stage.WaitFor(() => !board.isplay, 60);
        board.Rules.EditHP(5);
        stage.StayByADoubleTap();
        Assert.Equal(5, board.Rules.Hp);
    }

    [Fact]
    public void A_tap_on_a_board_that_is_lost_already_does_not_count_the_run_twice()
    {
        using var stage = new GameStage(Bombs, online: true);
        var board = DigitalMergeTntMain.Instance;
        EndWith42Points(stage, board);
        stage.WaitFor(() => board.Pause);

        // As when the player comes back from the leave prompt.
        board.Pause = false;
        stage.World.Advance(0.5);
        Tap(stage, board.Blocks, 24);
        stage.World.Advance(2);
        Assert.True(stage.ShowsResult);
        Assert.Equal(42, PointsForTasks);
    }

    [Fact]
    public void A_run_that_is_over_counts_for_the_tasks_also_when_the_player_leaves_before_its_result()
    {
        using var stage = new GameStage(Bombs, online: true);
        EndWith42Points(stage, DigitalMergeTntMain.Instance);
        stage.WaitFor(() => DigitalMergeTntMain.Instance.Pause);
        // Leaves between the pause and the result. The points must have been counted when the run
        // ended, not when its result was shown.
        GameForm.Leave();
        Assert.False(stage.ShowsResult);
        Assert.Equal(42, PointsForTasks);
    }

    [Fact]
    public void A_result_closes_the_ranking_and_the_card_that_were_opened_after_the_last_tap()
    {
        using var stage = new GameStage(Bombs, online: true);
        var board = DigitalMergeTntMain.Instance;
        MergeRulesTests.Lay(board.Rules);
        // No two cells are equal, so this tap ends the run. The ranking and the card are opened in
        // the short time before the result comes.
        Tap(stage, board.Blocks, 24);
        stage.Hub.Tap("btnrank", 0.45);
        var player = stage.World.FindAll<Engine.Button>().First(button => button.Object is { Name: "BtnMore", Active: true });
        stage.Hub.TapAt(player.Object, 0.2);
        Assert.Contains("RankPlayerDialog", stage.Hub.Dialogs);
        stage.CloseResult();
        Assert.DoesNotContain("RankPlayerDialog", stage.Hub.Dialogs);
        Assert.DoesNotContain("SmallGameRankList", stage.Hub.Dialogs);
    }

    [Fact]
    public void A_board_without_pairs_ends_the_run_and_the_advert_brings_two_bombs()
    {
        using var stage = new GameStage(Bombs, online: true);
        var board = DigitalMergeTntMain.Instance;
        MergeRulesTests.Lay(board.Rules);
        Tap(stage, board.Blocks, 24);
        stage.WaitFor(() => stage.ShowsResult);
        GoOnAfterAdvert(stage);
        // The board had no pair left, so going on is possible only through these bombs. Setting
        // one off must leave at least one group to merge.
        Assert.Equal(2, board.Rules.knumber.Count(number => number == HexGrid.Bomb));
        Tap(stage, board.Blocks, MergePlayer.Choose(board.Rules));
        stage.World.Advance(1);
        Assert.NotEmpty(board.Rules.GetAllConnect());
    }

    /// <summary>
    /// The three cases are closing and then confirming, closing twice, and closing while the leave
    /// prompt is already open. A second attempt to close no longer has to wait.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void Closing_the_window_keeps_the_score_of_the_run(bool wasLeaving, bool closesAgain)
    {
        using var stage = new GameStage(Bombs, online: true);
        var board = DigitalMergeTntMain.Instance;
        MergeRulesTests.Lay(board.Rules, (3, [17, 24]));
        // The merge is not waited for, so its 42 points must count although it is still being
        // played out.
        Tap(stage, board.Blocks, 24);
        if (wasLeaving)
            stage.Hub.PressBack();
        else
            Assert.True(QVFW.ClosingWindow.HasToWait());

        stage.World.Advance(0.7);
        if (closesAgain)
        {
            Assert.False(QVFW.ClosingWindow.HasToWait());
        }
        else
        {
            stage.Hub.TapSeen("btn_left");
            Assert.True(stage.World.QuitRequested);
        }

        Assert.Equal(42UL, new DigMergeTntGame().DayScore);
    }

    [Fact]
    public void Leaving_in_a_merge_keeps_the_score_and_the_best_of_the_day_ends_with_the_day()
    {
        using var stage = new GameStage(Bombs, online: true);
        var board = DigitalMergeTntMain.Instance;
        var game = new DigMergeTntGame();
        MergeRulesTests.Lay(board.Rules, (3, [17, 24]));
        Tap(stage, board.Blocks, 24);
        stage.Hub.PressBack();
        stage.Hub.TapSeen("btn_left");
        Assert.False(stage.IsOpen);
        Assert.Equal(9, Tickets.Owned);
        Assert.Equal(42UL, game.Progress.TotalScore);
        Assert.Equal(42UL, game.DayScore);
        // A full day later the best of all runs stays, while the score of the day is back at 0.
        stage.Hub.Clock.Pass(24 * 3600);
        stage.World.Advance(1.5);
        Assert.Equal(42UL, game.Progress.BestScore);
        Assert.Equal(0UL, game.DayScore);
    }

    [Fact]
    public void After_a_failed_advert_for_tickets_the_finished_board_stays_until_it_is_left()
    {
        // The single ticket is spent on entering, so a replay needs an advert first.
        using var stage = new GameStage(Plain, tickets: 1, online: true);
        stage.Hub.Tap("ButtonPause", 0.7);
        Assert.Contains("继续游戏", stage.Hub.Words);
        stage.Hub.TapSeen("btn_center");
        Lose(stage, DigitalMergeMain.Instance);
        stage.World.Advance(0.7);
        stage.Hub.TapSeen("RightButton");
        stage.Hub.TapSeen("btn_play");
        stage.Hub.TapSeen("btn_play");
        // One second is too short for the advert and makes it fail. GoOnAfterAdvert watches for 6.
        stage.Hub.WatchAdvert(1);
        Assert.Contains("播放广告失败", stage.Hub.Words);
        stage.World.Advance(3);
        // Neither the result nor the ticket question may be left over the board.
        Assert.Equal(["DigMergeUIForm"], stage.Hub.Dialogs);
        stage.Hub.PressBack();
        stage.Hub.TapSeen("btn_left");
        Assert.False(stage.IsOpen);
        Assert.Equal(0, Tickets.Owned);
    }

    [Fact]
    public void A_finished_board_that_is_tapped_after_a_failed_advert_shows_its_result_again_and_counts_once()
    {
        using var stage = new GameStage(Bombs, tickets: 1, online: true);
        var board = DigitalMergeTntMain.Instance;
        EndWith42Points(stage, board);
        stage.WaitFor(() => stage.ShowsResult);
        stage.World.Advance(0.7);
        stage.Hub.TapSeen("RightButton");
        stage.Hub.TapSeen("btn_play");
        stage.Hub.TapSeen("btn_play");
        stage.Hub.WatchAdvert(1);
        stage.Hub.PressBack();
        // Answers the leave prompt with staying, which leads back to the lost board.
        stage.Hub.TapSeen("btn_right", 1);
        Tap(stage, board.Blocks, 24);
        stage.WaitFor(() => stage.ShowsResult);
        Assert.Equal(42, PointsForTasks);
    }

    [Fact]
    public void A_run_that_goes_on_after_an_advert_counts_its_points_once()
    {
        using var stage = new GameStage(Bombs, online: true);
        var board = DigitalMergeTntMain.Instance;
        EndWith42Points(stage, board);
        stage.WaitFor(() => stage.ShowsResult);
        GoOnAfterAdvert(stage);
        EndWith42Points(stage, board);
        stage.WaitFor(() => stage.ShowsResult);
        Assert.Equal(84UL, new DigMergeTntGame().Progress.BestScore);
        // The first end counted 42 and the second stands at 84, so only the 42 new points may be
        // added. Counting the whole score again would give 126.
        Assert.Equal(84, PointsForTasks);
    }

    /// <summary>
    /// Press and release each get a tick of their own, so the game sees both. It does not wait for
    /// the merge that may follow.
    /// </summary>
    private static void Tap(GameStage stage, HexBlocks blocks, int cell)
    {
        var at = stage.OnScreen(blocks.hex_px[cell].Position.AsVector2());
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Tick();
        stage.World.Input.Release(at.X, at.Y);
        stage.World.Tick();
    }

    private static void Lose(GameStage stage, DigitalMergeMain board)
    {
        stage.WaitFor(() => !board.isplay, 60);
        // Cell 24 starts at 1 and all others are at 100 or more, so no tap makes a group and each
        // one costs a heart. Left at 124, it would become 125 with the first tap, the number of
        // cell 25.
        MergeRulesTests.Lay(board.Rules, (1, [24]));
        while (!board.Pause)
            Tap(stage, board.Blocks, 24);

        stage.WaitFor(() => stage.ShowsResult);
    }

    private static void EndWith42Points(GameStage stage, DigitalMergeTntMain board)
    {
        // Two cells with 3 merge for 21 points each, which makes 42. The second board has neither
        // pairs nor bombs, so the next tap ends the run.
        MergeRulesTests.Lay(board.Rules, (3, [17, 24]));
        Tap(stage, board.Blocks, 24);
        stage.WaitFor(() => !board.isplay);
        MergeRulesTests.Lay(board.Rules);
        Tap(stage, board.Blocks, 24);
    }

    private static void GoOnAfterAdvert(GameStage stage)
    {
        // Must be called while the result is shown, as the advert is offered there.
        stage.World.Advance(0.7);
        stage.Hub.TapSeen("LeftButton");
        stage.Hub.TapSeen("btn_play");
        stage.Hub.WatchAdvert(6);
    }
}
