using QVFW;
namespace Dialog3D;

public sealed class OpenGuildPlayerDevoteCmd : BaseCommand { public override void Execute(INotification n) { if (n.Body == null) SendNotification(Define.Notify.Guild_ActiveFinish); } }
