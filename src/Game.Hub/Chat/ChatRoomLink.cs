using ChannelIF;
using QVFW;

namespace Gloabal;

/// <summary>The player's way into the chat rooms, of which they are in one at a time: the world's or their guild's.</summary>
public static class ChatRoomLink
{
    private const string GuildMark = "G#";

    public static bool IsUp => Link.connected >= 0;

    private static RiroduZiduIF Link => RiroduZiduIF.Instance;

    private static UserData User => ProxyCollection.userProxy.data!;

    public static void EnterGuildRoom(string guild) => Enter(GuildMark + guild);

    /// <summary>The room of all players of a server. The hub is in it while its chat line is there and no guild needs the link.</summary>
    public static void EnterWorldRoom()
    {
        if (IsUp || ChatLoginCommand.isLogining || !ResqusetTool.CanAsk || !UIManager.GetInstance().HasUI(ProConst.UIForm.ChatUIForm))
            return;
        Facade.GetInstance().SendInstanceCommand<ChatLoginCommand>(ProConst.NotifyType.COMMAND_CHAT_LOGIN, ChatLoginCommand.WorldRoom);
    }

    /// <summary>Whoever is in the other room leaves it first: the guild's words are not for everybody.</summary>
    internal static void Enter(string room)
    {
        if (IsUp && Link.roomid == room) return;
        if (IsUp) Leave();
        Link.doLogin(User.userId, room);
    }

    internal static void Leave()
    {
        Link.connected = -1;
        Link.doLogout();
    }
}
