using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;
using static LevelScene.ProConst.Notify;

namespace LevelScene;

/// <summary>The entry of the level game: as a scene of its own, or for one level over the hub.</summary>
public sealed class StartGame() : SceneEntry(Commands, Proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] Commands =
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

    private static readonly (string Name, Func<IProxy> Make)[] Proxies =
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

    public static bool IsOverHub => UIManager.GetInstance().CurrentScene == SCENE_YARD;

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
        LevelProxies.BindChapter(mapLv, bigLv);
        LevelProxies.Selection.UpdateLevelSelectData(new LevelSelectData { mapLv = mapLv, bigLv = bigLv, smallLv = smallLv });
        Facade.SendCommand(COMMAND_PrepareLevel, smallLv, ProConst.NotifyType.COMMAND_InitPrepareLevel4Task);
    }

    protected override void Started()
    {
        if (IsOverHub) return;
        ProxyCollection.userProxy.Load();
        KVX.Rule.Logon.LoadResource();
        StartLevel();
    }
}

/// <summary>Opens the map that was played last.</summary>
public sealed class StartGameCommand : LevelCommand
{
    /// <summary>Lets a developer try the message box.</summary>
    public void TestPopup() => SendInstanceCommand<PopuInitDataCommand>("", new PopuMessageViewData
    {
        showMode = PopupMsgMode.LeftRightButton,
        msg = "123123123123123123123",
        leftTxt = "取消",
        rightTxt = "确定",
        leftNotify = () => LogInfo("取消"),
        rightNotify = () => LogInfo("确定"),
    });

    protected override void Run(INotification notification)
    {
        if (!StartGame.IsOverHub)
        {
            Forms.InitUIManager(SCENE_LEVEL);
            GlobalAudioManager.Instance.PlayMusic();
        }
        Forms.ShowUIForms(ProConst.UIForm.LEVELMAIN_FROMS);
        LevelProxies.Need<MapSelectDataProxy>().ShowMaps(LevelProxies.MapArchive.GetLastPlayMap());
    }
}

/// <summary>Returns to the hub.</summary>
public sealed class EndGameCommand : LevelCommand
{
    /// <summary>Leaves for the hub, which then opens one of its dialogs.</summary>
    /// <param name="returnScene">Where the player goes back to when that dialog closes.</param>
    public static void GoYard(RedirectType type, string param = "", string returnScene = "")
    {
        var redirect = Facade.GetInstance().InstanceProxy<RedirectTempProxy>();
        redirect.data = new RedirectTempData
        {
            inputTimestamp = KVX.Rule.Time.currentStamp,
            redirectType = type,
            param = param,
            returnScene = returnScene,
        };
        redirect.Save();
        Facade.GetInstance().SendCommand(COMMAND_EndGame);
    }

    protected override void Run(INotification notification)
    {
        if (StartGame.IsOverHub)
        {
            Forms.DestroyAllDialog();
            new Davo3VScene.StartGameCommand().FollowRedirect();
            return;
        }
        string loading = LoadingScene.ProConst.UIForm.Loading_Form;
        var hub = new SwitchSceneData { nextSceneName = SCENE_YARD, minShowLoadingTime = 0, loadingUIFormName = loading };
        SendCommand(COMMAND_SwitchScene, hub, SwitchSceneCommand.SwitchToScene);
    }
}
