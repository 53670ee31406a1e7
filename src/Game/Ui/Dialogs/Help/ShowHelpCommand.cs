using QVFW;

namespace Gloabal;

/// <summary>Shows a row of the help table, or a text that the caller brings along.</summary>
public sealed class ShowHelpCommand : LoggedCommand
{
    public const string UserDefine = "UserDefine";

    private static UIManager Forms => UIManager.GetInstance();
    private HelpDataProxy Help => Facade.InstanceProxy<HelpDataProxy>();
    private HelpSourceDataProxy HelpTable => Facade.InstanceProxy<HelpSourceDataProxy>();

    protected override void Run(INotification notification)
    {
        var data = notification.Type == UserDefine ? notification.Body as HelpData : ReadTable(notification.Body);
        if (data == null)
        {
            QVFW.Log.ShowDebugLog($"There is no help for \"{notification.Body}\"", DebugLevel.Error, GetType());
            return;
        }

        Forms.ShowUIForms(nameof(HelpUIForm));
        Help.UpdateHelpData(data);
    }

    private HelpData? ReadTable(object? type) =>
        type is HelpType number && HelpTable.GetHelpInfoById((int)number) is { } row
            ? new HelpData(row.id, row.reward)
            : null;
}
