using System.Collections;
using ChannelIF;
using Engine;

public sealed partial class TxAliManager
{
    [PublicAPI]
    public bool SendQQLoginRequest(RequestCallback callback)
    {
        cb_qqGetID = callback;
        RequestManager.IsHallAsking = true;
        return Channel.SendQQLoginReq();
    }

    [PublicAPI]
    public bool GetQQLoginInfo(RequestCallback callback)
    {
        cb_qqGetInfo = callback;
        return Channel.GetQQUserInfo();
    }

    /// <summary>Simulates a channel that refuses the login.</summary>
    [PublicAPI]
    public IEnumerator SendFakeLogin()
    {
        yield return Wait.Seconds(0.2f);
        cb_wxlogin?.Invoke("");
    }

    [PublicAPI]
    public bool SendWXLoginRequest(RequestCallback callback)
    {
        cb_wxlogin = callback;
        RequestManager.IsHallAsking = true;
        return Channel.SendWXLoginReq();
    }
}
