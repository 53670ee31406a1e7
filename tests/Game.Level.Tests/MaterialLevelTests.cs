/*
 * Walks from a clerk's upgrade dialog to the material's own dialog and on into a level, has that
 * level settled by command, and checks that both dialogs still lying open show the new bag count.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using Names = LevelScene.ProConst;

namespace Game.Tests.Level;

public sealed class MaterialLevelTests
{
    [Fact]
    public void A_level_opened_from_a_clerks_material_pays_into_both_open_dialogs()
    {
        using var hub = new HubStage(shopLevel: 12, online: true);
        Gallery.PeopleSamples.WinChapter(1, stars: 3, playsToday: 0);
        var player = new JourneyPlayer(hub.World);
        player.Settle();
        // The bag may already hold some of the material, so the win is measured against this count
        // and not against a fixed number.
        long before = ProxyCollection.bagProxy.GetCount(GoodsBigType.UpgradeMaterial, "2001");
        hub.Open(Davo3VScene.Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = "1" });
        player.Tap("UpgradeButton");
        player.Tap("touchArea");
        player.Tap(hub.Find("levelPanel").GetAllBelow<GridView>().Single().RowAt(0)!.Object.Need("touchArea"), 1);
        Assert.Contains("PrepareLevelUIForm", hub.Dialogs);

        // The material drops by chance, and does with this seed.
        hub.World.Seed(1);

        // The quick pass, which has no button, settles the level without a board.
        Facade.GetInstance().SendCommand(Names.Notify.COMMAND_CheckPlay, null, Names.NotifyType.COMMAND_QuickFinishLevel);
        player.Wait(3);

        long after = ProxyCollection.bagProxy.GetCount(GoodsBigType.UpgradeMaterial, "2001");
        Assert.True(after > before, player.Words);
        // The count is read in two places, as a sentence and as the bare number. Neither dialog is
        // opened again after the win, so both must have taken up the new count while open.
        Assert.Contains($"当前拥有{after}个", hub.Words);
        Assert.Equal($"{after}", hub.Seen("ownedCount").Get<Text>()!.Text);
        player.Settle();
    }
}
