using Engine;
using Gloabal;
using QVFW;
using static Gloabal.ProConst.Notify;

namespace PurchaseScene;

/// <summary>Opens the lorries' screen: over the hub from the crates of a shop, or in a scene of its own.</summary>
public sealed class StartGame() : SceneEntry(Commands, Proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] Commands =
    [
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_CreateDummyData, () => new CreateDummyCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new EndGameCommand()),
        (ProConst.Notify.COMMAND_ShowPurchase, () => new ShowPurchaseCommand()),
        (COMMAND_ShowTip, () => new ShowTipCommand()),
    ];

    /// <summary>The archive isn't among them: it stays when the screen has gone, as the hub's bell asks it too.</summary>
    private static readonly (string Name, Func<IProxy> Make)[] Proxies =
    [
        (PurchaseSourceDataProxy.NAME, () => new PurchaseSourceDataProxy(PurchaseSourceDataProxy.NAME, new PurchaseSourceData())),
    ];

    internal static bool IsInHub => UIManager.GetInstance().CurrentScene == "Davo3V";

    /// <summary>Registers each time, as mini-games take and remove the same names.</summary>
    public void StartPurchase()
    {
        RegisterCommand();
        RegisterProxy();
        Facade.SendCommand(COMMAND_StartupGame);
        Facade.SendCommand(COMMAND_StartGame);
    }

    protected override void Started()
    {
        if (IsInHub) return;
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

public sealed class StartGameCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (!StartGame.IsInHub) UIManager.GetInstance().InitUIManager(nameof(PurchaseScene));
        SendCommand(ProConst.Notify.COMMAND_ShowPurchase);
    }
}

public sealed class ShowPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body) =>
        Open<PurchaseDataProxy>(ProConst.UIForm.PurchaseMain_FROMS).UpdatePurchaseData(new()
        {
            purchaseInfoList = [.. Enumerable.Range(0, Rule.Routes.Count).Select(PurchaseInfo.Of)],
            ticketInfoList = [.. Bag.data!.ownedCards.datas.Select(card => new TicketInfo(card.id, (int)card.count, "进货券")).Reverse()],
        });
}

public sealed class EndGameCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body) => Close(ProConst.UIForm.PurchaseMain_FROMS);
}
