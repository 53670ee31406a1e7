/*
 * Checks when the list of levels to play again appears and what such a play pays. The first test
 * wins everything the shop level allows, is led to the list, plays its first row and compares
 * power, fish and the daily count with values taken beforehand. The second takes one star away in
 * the saved archive and expects neither list nor button. Saved progress has to be prepared before
 * the map opens.
 */
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;
using LevelScene;
using static Game.Tests.Levels.LevelStage;

namespace Game.Tests.Levels;

public sealed class ReplayTests
{
    private const string Replays = "ReplayUIForm";

    [Theory]
    [InlineData(10)]
    [InlineData(50)]
    public void Who_has_all_stars_is_led_to_levels_that_pay_and_count_again(int shopLevel)
    {
        using var stage = new LevelStage(shopLevel: shopLevel);
        LevelSamples.WinAllStars(shopLevel);
        var player = stage.Player;
        LevelProxies.MapArchive.TakePicture(1);
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Level));
        player.WaitUntil(() => IsOpen(Replays), "the levels that can be played again");
        player.Wait(1);
        int power = Power;
        long fish = Fish;
        long wins = Wins;

        var first = player.World.FindAny<ReplayUIForm>()!.Object.GetAllBelow<GridView>().Single().RowAt(0)!.Object;
        player.Tap(first.Part("Play"), 1);
        Assert.True(IsOpen("PrepareLevelUIForm"), player.Words);
        player.Start();
        // One real move is made so that the play is charged; Finish then settles it with a win.
        player.PlayBoard(mostMoves: 1);
        Assert.True(Power < power);
        stage.Finish(stars: 3, score: 99_000, wait: 3);
        Assert.True(Fish > fish);
        Assert.Equal(wins + 1, Wins);

        player.PressBack();
        player.Wait(1);
        Assert.True(IsOpen(Replays));
        player.PressBack();
        Assert.False(IsOpen(Replays));
        player.Tap("ReplayButton");
        Assert.True(IsOpen(Replays));
    }

    [Fact]
    public void A_level_that_lacks_a_star_comes_first()
    {
        using var stage = new LevelStage(shopLevel: 10);
        LevelSamples.WinAllStars(10);
        var chapter = new LevelDataArchiveProxy();
        // The chapter's archive has to be loaded into this proxy before a level can be read from
        // it, and SerializeData puts the lowered star where the map will find it.
        chapter.UpdateLevelDataArchive(1, 2, LevelDataArchiveProxy.LoadArchive(1, 2));
        chapter.GetSmallLevelArchive(4)!.maxStar = 2;
        chapter.SerializeData(false);

        stage.Player.OpenMap();
        stage.Player.Wait(3);

        Assert.False(IsOpen(Replays));
        Assert.Null(stage.Player.Seen("ReplayButton"));
    }

    /// <summary>
    /// Read afresh at each use, so the value kept before the play can be compared with the one
    /// after it.
    /// </summary>
    private static long Wins =>
        KVX.Rule.Task.GetStatisticsValue(TaskStyle.Daily, TaskType.Count_Reset_Level_PassScuccess, new TaskCount());
}
