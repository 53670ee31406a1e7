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
        if (IsUp || ChatLoginCommand.isLogining || !ResqusetTool.CanAsk || !UIManager.GetInstance().HasUI(ProConst.UIForm.ChatUIForm)) return;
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

/// <summary>
/// What members of a room send each other: fields between vertical bars, before which the room puts the sender's id. A guild's message
/// is a single field, the coded form of "G|" and a record.
/// </summary>
public static class RoomText
{
    private const string GuildMark = "G|";

    /// <summary>A received text without what its way has added; null for an error report and for what is no message.</summary>
    public static string? Read(string? received) =>
        received != null && received.Contains('|') && !received.Contains("[ERROR", StringComparison.Ordinal) ? received.TrimEnd('\0') : null;

    public static bool IsOfGuild(string text) => Payload(text).StartsWith(GuildMark, StringComparison.Ordinal);

    public static string OfGuild(string record) => Common.Radozu64Encode(GuildMark + record)!;

    /// <summary>The sender and the record of a guild's message. The record may hold bars of its own.</summary>
    public static (string Sender, string Record) ReadGuild(string text) => (text.Split('|')[0], Payload(text)[GuildMark.Length..]);

    private static string Payload(string text) => Common.Radozu64Decode(text.Split('|')[1]) ?? "";
}
