using Gloabal;
using QVFW;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>The entry of the season's scene, whose commands and proxies are there as long as it is.</summary>
public sealed class StartGame() : SceneEntry(Commands, Proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] Commands =
    [
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_CreateDummyData, () => new CreateDummyCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new EndGameCommand()),
        (COMMAND_ShowOpponentSetUI, () => new OpponentSetCommand()),
        (COMMAND_ShowChallengSetUI, () => new ChalleneSetCommand()),
        (COMMAND_ShowRankAwardUI, () => new RankAwardCommand()),
        (COMMAND_ShowRankList, () => new RankListCommand()),
        (COMMAND_ShowExchangShopUI, () => new ExchangShopCommand()),
        (COMMAND_ShowCompetResultUI, () => new CompetResultCommand()),
        (COMMAND_ShowChallengRecord, () => new ChallengeRecordCommand()),
        (COMMAND_ShowAward, () => new OpenAwdCommand()),
    ];

    private static readonly (string Name, Func<IProxy> Make)[] Proxies =
    [
        (ShopCompetitionDataProxy.NAME, () => new ShopCompetitionDataProxy(ShopCompetitionDataProxy.NAME, new ShopCompetitionData())),
        (ShopChallengeDataProxy.NAME, () => new ShopChallengeDataProxy(ShopChallengeDataProxy.NAME, new ShopChallengeData())),
        (ShopAwardSourceDataProxy.NAME, () => new ShopAwardSourceDataProxy(ShopAwardSourceDataProxy.NAME, new ShopAwardSourceData())),
        (ShopRankSourceDataProxy.NAME, () => new ShopRankSourceDataProxy(ShopRankSourceDataProxy.NAME, new ShopRankSourceData())),
        (ShopCompetitionArchiveProxy.NAME,
            () => new ShopCompetitionArchiveProxy(ShopCompetitionArchiveProxy.NAME, new ShopCompetitionArchive())),
    ];

    protected override void Started()
    {
        Facade.SendCommand(COMMAND_StartupGame);
        Facade.SendCommand(COMMAND_StartGame);
    }

    protected override void Destroyed()
    {
        UnRegisterCommand();
        UnRegisterProxy();
    }
}

/// <summary>Opens the main screen with the saved grade, and asks the server for the season.</summary>
public sealed class StartGameCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        Forms.InitUIManager(SCENE_ShopCompetition);
        GlobalAudioManager.Instance.PlayMusic();
        Forms.ShowUIForms(ProConst.UIForm.ShopCompetitionUIForm);
        var saved = SeasonProxies.Saved;
        var proxy = SeasonProxies.Season;
        proxy.ShowMainView(new ShopCompetitionData { duanwei = saved.duanwei, rankNum = saved.rangNum, curWeekTheme = saved.curWeekTheme });

        // After the record was handed over, so that the server hears up to which week the awards have been dealt with.
        proxy.GetTheme();
    }
}

/// <summary>Returns to the hub.</summary>
public sealed class EndGameCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        string loading = LoadingScene.ProConst.UIForm.Loading_Form;
        var hub = new SwitchSceneData { nextSceneName = SCENE_YARD, minShowLoadingTime = 3, loadingUIFormName = loading };
        SendCommand(COMMAND_SwitchScene, hub, SwitchSceneCommand.SwitchToScene);
    }
}

/// <summary>There is no exchange shop in the season yet.</summary>
public sealed class ExchangShopCommand : FormCommand
{
    protected override void Run(INotification notification) { }
}

/// <summary>Typed access to the proxies of the season's scene.</summary>
internal static class SeasonProxies
{
    public static ShopCompetitionDataProxy Season => Need<ShopCompetitionDataProxy>(ShopCompetitionDataProxy.NAME);

    public static ShopChallengeDataProxy LineUp => Need<ShopChallengeDataProxy>(ShopChallengeDataProxy.NAME);

    public static ShopAwardSourceDataProxy ResultAwards => Need<ShopAwardSourceDataProxy>(ShopAwardSourceDataProxy.NAME);

    public static ShopRankSourceDataProxy RankAwards => Need<ShopRankSourceDataProxy>(ShopRankSourceDataProxy.NAME);

    public static ShopCompetitionArchiveProxy Archive => Need<ShopCompetitionArchiveProxy>(ShopCompetitionArchiveProxy.NAME);

    public static ShopCompetitionArchive Saved => Archive.ShopCompetition_Archive!;

    private static T Need<T>(string name) where T : class, IProxy =>
        Facade.GetInstance().RetrieveProxy(name) as T ?? throw new InvalidOperationException(name + " is not registered");
}
