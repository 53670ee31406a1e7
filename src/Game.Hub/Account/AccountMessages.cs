using Gloabal;

namespace Dialog3D;

/// <summary>The message boxes of the settings and of what lies behind them.</summary>
internal static class AccountMessages
{
    public static void TellAndQuit(string text) =>
        PopuInitDataCommand.Celebrate(text, then: () => Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>());

    /// <summary>Asks before the save on this machine is replaced or deleted.</summary>
    public static void Ask(string text, Action yes, Action? no = null) => LoginScene.LoginStep.Ask(text, yes, no, isGrave: true);

    public static void ShowWaiting() => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Define.UIName.Waiting);

    public static void CloseWaiting() => Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(Define.UIName.Waiting);
}
