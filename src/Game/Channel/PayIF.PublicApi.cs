namespace ChannelIF;

public sealed partial class PayIF
{
    [PublicAPI]
    public void OnQueryPaySupportResp(string code) { }
}
