/*
 * Sets up the season's scene and takes it down again. Two tables pair names with factories and go
 * to the base class; Started then sends the startup command before the start command, and
 * Destroyed removes what was registered. A new screen command or proxy needs its entry here.
 */
using Gloabal;
using QVFW;
using static Gloabal.ProConst.Notify;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>The entry of the season's scene, whose commands and proxies are there as long as it is.</summary>
public sealed class StartGame() : SceneEntry(commands, proxies)
{
    /// <summary>
    /// Static, since the tables are arguments for the base constructor, which cannot reach instance
    /// members. The lambdas put off making a command until its factory is called.
    /// </summary>
    private static readonly (string Name, Func<ICommand> Make)[] commands =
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

    /// <summary>
    /// Each proxy gets its own NAME and a fresh data object. Calling a factory can already do work:
    /// ShopRankSourceDataProxy reads its table in the constructor.
    /// </summary>
    private static readonly (string Name, Func<IProxy> Make)[] proxies =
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

    /// <summary>
    /// Commands go first, so none of them can be called by name once the proxies are gone.
    /// </summary>
    protected override void Destroyed()
    {
        UnRegisterCommand();
        UnRegisterProxy();
    }
}

/// <summary>There is no exchange shop in the season yet.</summary>
public sealed class ExchangShopCommand : FormCommand
{
    /// <summary>
    /// The table above still lists this command, so sending COMMAND_ShowExchangShopUI ends here
    /// without effect.
    /// </summary>
    protected override void Run(INotification notification) { }
}
