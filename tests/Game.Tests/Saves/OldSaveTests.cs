/*
 * Checks that loading a save passes over fields that its record doesn't know, and still takes the
 * known ones beside them.
 */
using Dialog3D;
using Gloabal;
using QVFW;

namespace Game.Tests.Saves;

public sealed class OldSaveTests
{
    /// <summary>Earlier versions noted what the player hadn't seen yet, and where late rewards came from.</summary>
    [Fact]
    public void Saves_with_fields_that_no_record_has_any_more_keep_all_else()
    {
        using var stage = new PlayerStage();
        ZRK_Files.Write(PlayerDataArchiveProxy.PATH, """{"unseen":[{"type":5,"id":"9","num":300,"orgInfo":"5,9,300"}],"shopLevel":7}""");
        ZRK_Files.Write(TaskProxy.FILE_PATH,
            """{"lateSources":["任务奖励","投票奖励"],"lateRewards":[{"type":5,"id":"9","num":2000,"orgInfo":"5,9,2000"}]}""");

        // The files have to be in place before Load, which reads them into the proxies of the
        // stage made above.
        ProxyCollection.playerProxy.Load();
        ProxyCollection.taskProxy.Load();
        Assert.Equal(7, PlayerStage.Archive.shopLevel);
        Assert.Equal(2000, Assert.Single(KVX.Rule.Task.TakeLateRewards()).num);
    }
}
