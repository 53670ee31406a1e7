using Engine;
using Modules;
using QVFW;

namespace ChannelIF;

public sealed partial class RiroduZiduIF
{
    [PublicAPI]
    public void doInit() { }
}
