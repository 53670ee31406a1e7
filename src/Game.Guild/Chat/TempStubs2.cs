using QVFW;
namespace Dialog3D;
public sealed class OpenGuildDetailCommand : BaseCommand { }
public sealed class OpenGuildPlayerCommand : BaseCommand { }
