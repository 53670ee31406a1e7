/*
 * Registers the level game's commands and proxies and starts it in one of two ways. As a scene of
 * its own, Started loads the user's data and the resources, and StartLevel then sends the startup,
 * start and guide commands in that order. Over the hub, Started does nothing, and StartLevel4Task
 * opens the preparation of a single level. Both ways register before they send, since a command is
 * found by the name it was registered under.
 */
using Davo3VScene;
using Gloabal;
using QVFW;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;
using static LevelScene.ProConst.Notify;

namespace LevelScene;

/// <summary>The entry of the level game: as a scene of its own, or for one level over the hub.</summary>
public sealed class StartGame() : SceneEntry(commands, proxies)
{
    /// <summary>
    /// Ties each notification to a factory. The lists go to SceneEntry through the constructor, and
    /// a command sent from here needs its row in this one.
    /// </summary>
    private static readonly (string Name, Func<ICommand> Make)[] commands =
    [
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_CreateDummyData, () => new CreateDummyCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new EndGameCommand()),
        (COMMAND_BuyPower, () => new BuyPowerCommand()),
        (COMMAND_UpdatePower, () => new UpdatePowerArchiveCommand()),
        (COMMAND_ShowTip, () => new ShowTipCommand()),
        (COMMAND_PrepareLevel, () => new PrepareLevelCommand()),
        (COMMAND_ShowBoxReward, () => new ShowBoxRewardCommand()),
        (COMMAND_CheckPlay, () => new CheckPlayCommand()),
        (COMMAND_RewardDetail, () => new RewardDetailCommand()),
        (COMMAND_PlayLevel, () => new PlayLevelCommand()),
        (Davo3VScene.Define.Notify.UpgradeMaterial_Refresh, () => new RefreshMaterialCommand()),
        (COMMAND_Guide, () => new Level4GuideCommand()),
    ];

    /// <summary>
    /// Rule looks up BoxSourceDataProxy and StarRewardSourceDataProxy by type through
    /// LevelProxies.Need, so they have to be registered before rewards are read.
    /// </summary>
    private static readonly (string Name, Func<IProxy> Make)[] proxies =
    [
        (MapSourceDataProxy.NAME, () => new MapSourceDataProxy(MapSourceDataProxy.NAME, null)),
        (MapBigLevelSourceDataProxy.NAME, () => new MapBigLevelSourceDataProxy(MapBigLevelSourceDataProxy.NAME, null)),
        (LevelSourceDataProxy.NAME, () => new LevelSourceDataProxy(LevelSourceDataProxy.NAME, null)),
        (StarRewardSourceDataProxy.NAME, () => new StarRewardSourceDataProxy(StarRewardSourceDataProxy.NAME, null)),
        (BoxSourceDataProxy.NAME, () => new BoxSourceDataProxy(BoxSourceDataProxy.NAME, null)),
        (LevelMainDataProxy.NAME, () => new LevelMainDataProxy()),
        (LevelSelectDataProxy.NAME, () => new LevelSelectDataProxy()),
        (LevelListDataProxy2.NAME, () => new LevelListDataProxy2()),
        (LevelDataArchiveProxy.NAME, () => new LevelDataArchiveProxy()),
        (PrepareLevelDataProxy.NAME, () => new PrepareLevelDataProxy()),
    ];

    /// <summary>
    /// Asked anew on each use, as the scene can change. StartGameCommand also asks, and over the
    /// hub sets up neither the interface nor the music.
    /// </summary>
    public static bool IsOverHub => UIManager.GetInstance().CurrentScene == SCENE_YARD;

    /// <summary>
    /// The guide command goes last, because Level4GuideCommand joins a player who is already on the
    /// map that COMMAND_StartGame shows.
    /// </summary>
    public void StartLevel()
    {
        RegisterCommand();
        RegisterProxy();
        Facade.SendCommand(COMMAND_StartupGame);
        Facade.SendCommand(COMMAND_StartGame);
        Facade.SendCommand(COMMAND_Guide);
    }

    /// <summary>Opens the preparation of one level over the hub.</summary>
    public void StartLevel4Task(int mapLv, int bigLv, int smallLv)
    {
        RegisterCommand();
        RegisterProxy();

        // The chapter list isn't open here, which otherwise registers these.
        PlayPhase.Register();

        // Nor is the map screen, which otherwise resets the day's adverts.
        LevelProxies.MapArchive.SaveLevelStartADTimestampArchive();
        LevelProxies.MapArchive.SaveLevelNoStepADTimestampArchive();
        // The chapter is bound and the selection stored before the command is sent, which itself
        // carries only smallLv and not the map or chapter.
        LevelProxies.BindChapter(mapLv, bigLv);
        LevelProxies.Selection.UpdateLevelSelectData(new LevelSelectData { mapLv = mapLv, bigLv = bigLv, smallLv = smallLv });
        Facade.SendCommand(COMMAND_PrepareLevel, smallLv, ProConst.NotifyType.COMMAND_InitPrepareLevel4Task);
    }

    protected override void Started()
    {
        if (IsOverHub)
            return;

        // Both loads come before StartLevel, so that they are done when the first command is sent.
        ProxyCollection.userProxy.Load();
        KVX.Rule.Logon.LoadResource();
        StartLevel();
    }
}
