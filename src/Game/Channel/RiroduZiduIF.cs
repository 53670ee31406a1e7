using Engine;
using Modules;
using QVFW;

namespace ChannelIF;

/// <summary>The chat rooms of the channel. Its answers and messages go to the commands of the chat.</summary>
public sealed partial class RiroduZiduIF : QVFW.SingletonMono<RiroduZiduIF>
{
    private static IHub Hub => IHub.Instance;

    [NotASetting]
    public string roomid { get; set; } = "";

    /// <summary>Which chat it is for: "dologin" for the world's, "Guilddologin" for the guild's.</summary>
    [NotASetting]
    public string roomtype { get; set; } = "";

    /// <summary>Not in use.</summary>
    [NotASetting]
    public bool isRelogin { get; set; }

    /// <summary>0 in a room, -1 outside.</summary>
    [NotASetting]
    public int connected { get; set; } = -1;

    public int doLogin(string userID, string roomID)
    {
        Engine.Log.Info($"RiroduZiduIF 登录聊天室 userid：{userID},roomID:{roomID}");
        roomid = roomID;
        return SysConfig.Jc_Help.CallRiroduZiduLogin(userID, roomID);
    }

    public int doLogout()
    {
        Engine.Log.Info("------------RiroduZiduIF 离开聊天室---------");
        return SysConfig.Jc_Help.CallRiroduZiduLogout();
    }

    public int doSendMsg(string msg)
    {
        Engine.Log.Info("RiroduZiduIF doSendMsg:" + msg);
        return SysConfig.Jc_Help.CallRiroduZiduSendMsg(msg);
    }

    public void OnRoomLoginResp(string code) => TellLink("OnRoomLoginResp code: ", code, "ChattingLogin");

    public void OnLinkCloseResp(string code) => TellLink("OnLinkCloseResp code: ", code, "offline");

    public void OnRecieveMessageResp(string msg)
    {
        Engine.Log.Info("OnRecieveMessageResp: " + msg);
        Hub.HearRoom(msg);
    }

    private static void TellLink(string note, string code, string type)
    {
        Engine.Log.Info(note + code);
        Hub.TellChatLink(type, code);
    }
}
