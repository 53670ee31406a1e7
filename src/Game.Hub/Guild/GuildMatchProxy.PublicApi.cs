namespace Dialog3D;

public sealed partial class GuildMatchProxy
{
    /// <inheritdoc cref="GuildProxy.ShowNetErrDialog"/>
    [PublicAPI]
    public static void ShowNetErrDialog(NetErrorCode error, string uiname) => GuildProxy.ShowNetErrDialog(error, uiname);
}
