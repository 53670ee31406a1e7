namespace ChannelIF;

public sealed partial class RiroduZiduIF
{
    [PublicAPI]
    public void doInit() { }
}
