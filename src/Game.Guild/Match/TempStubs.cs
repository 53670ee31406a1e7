using QVFW;
namespace Dialog3D;

public sealed class OpenGuildShopCmd : BaseCommand { public override void Execute(INotification n) => NotOpenYet.Tell(); }
