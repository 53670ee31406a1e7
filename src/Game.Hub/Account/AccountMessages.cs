using Gloabal;

namespace Dialog3D;

/// <summary>The message boxes of the settings and of what lies behind them.</summary>
internal static class AccountMessages
{
    public static void TellAndQuit(string text) =>
        PopuInitDataCommand.Show(text, then: () => Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>());

    public static void Ask(string text, Action yes, Action? no = null) => LoginScene.LoginStep.Ask(text, yes, no);

    /// <summary>Asks before something is lost for good.</summary>
    public static void AskGravely(string text, Action yes) => LoginScene.LoginStep.Ask(text, yes, isGrave: true);

    public static void ShowWaiting() => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Define.UIName.Waiting);

    public static void CloseWaiting() => Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(Define.UIName.Waiting);
}
