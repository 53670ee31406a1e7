namespace ChannelIF;

public sealed partial class RiroduZiduIF
{
    [PublicAPI]
    public void doInit() { }

    [PublicAPI]
    public void OnSendMsgResp(string code) => TellLink("发送到udpserver OnSendMsgResp code: ", code, "offline");
}
