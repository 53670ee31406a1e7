using QVFW;

namespace Dialog3D;

/// <summary>Opens the report form for the <see cref="ReportBaseInfo"/> in the body.</summary>
public sealed class OpenReportCommand : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.ReportUIForm, notification.Body);
}
