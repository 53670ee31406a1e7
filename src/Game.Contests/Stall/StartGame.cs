using Gloabal;
using LevelScene;
using QVFW;
using static Gloabal.ProConst.Notify;
using static LevelScene.ProConst.Notify;
using static StallMatchScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>The entry of the stall match. The tower, <see cref="PKScript"/>, stands on the same object.</summary>
public sealed partial class StartGame() : SceneEntry(commands, proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] commands =
    [
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_CreateDummyData, () => new CreateDummyCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new LevelScene.EndGameCommand()),
        (COMMAND_ShowStallMatchMain, () => new ShowStallMainCommand()),
        (COMMAND_Guide, () => new StallMatch4GuideCommand()),
        (COMMAND_BuyPower, () => new BuyPowerCommand()),
        (COMMAND_UpdatePower, () => new UpdatePowerArchiveCommand()),
    ];

    private static readonly (string Name, Func<IProxy> Make)[] proxies =
    [
        (StallMatchSourceDataProxy.NAME, () => new StallMatchSourceDataProxy(StallMatchSourceDataProxy.NAME, null)),
        (StallMatchRewardSourceDataProxy.NAME, () => new StallMatchRewardSourceDataProxy(StallMatchRewardSourceDataProxy.NAME, null)),
        (StallMatchDataArchiveProxy.NAME, () => StallMatchDataArchiveProxy.Instance),
    ];

    public void StartLevel()
    {
        RegisterCommand();
        RegisterProxy();
        Facade.SendCommand(COMMAND_StartupGame);
        Facade.SendCommand(COMMAND_StartGame);
        Facade.SendCommand(COMMAND_Guide);
    }

    protected override void Started()
    {
        if (LevelScene.StartGame.IsOverHub)
            return;

        ProxyCollection.userProxy.Load();
        KVX.Rule.Logon.LoadResource();
        StartLevel();
    }
}
