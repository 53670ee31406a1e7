using Gloabal;
using KVX.Rule;
using QVFW;
using static Gloabal.ProConst.Notify;

namespace PurchaseScene;

/// <summary>Opens the lorries' screen: over the hub from the crates of a shop, or in a scene of its own.</summary>
public sealed class StartGame() : SceneEntry(commands, proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] commands =
    [
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_CreateDummyData, () => new CreateDummyCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new EndGameCommand()),
        (ProConst.Notify.COMMAND_ShowPurchase, () => new ShowPurchaseCommand()),
        (COMMAND_ShowTip, () => new ShowTipCommand()),
    ];

    /// <summary>
    /// The proxies that exist only while the screen is open. The archive isn't among them, because the hub's bell needs it, too.
    /// </summary>
    private static readonly (string Name, Func<IProxy> Make)[] proxies =
    [
        (PurchaseSourceDataProxy.NAME, () => new PurchaseSourceDataProxy(PurchaseSourceDataProxy.NAME, new PurchaseSourceData())),
    ];

    internal static bool IsInHub => UIManager.GetInstance().CurrentScene == "Davo3V";

    /// <summary>
    /// Opens the screen. Commands and proxies are registered each time, because mini-games use the same names and remove them at their end.
    /// </summary>
    public void StartPurchase()
    {
        RegisterCommand();
        RegisterProxy();
        Facade.SendCommand(COMMAND_StartupGame);
        Facade.SendCommand(COMMAND_StartGame);
    }

    protected override void Started()
    {
        if (IsInHub)
            return;

        Facade.SendDisposableCommand<StartupCommand>();
        Facade.InstanceProxy<UserProxy>().Load();
        KVX.Rule.Logon.LoadResource();
        StartPurchase();
    }

    protected override void Destroyed()
    {
        UnRegisterCommand();
        UnRegisterProxy();
    }
}

public sealed class EndGameCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body) => Close(ProConst.UIForm.PurchaseMain_FROMS);
}
