using ChannelIF;

namespace LoginScene;

/// <summary>The account that a channel returned for the player who signed in.</summary>
public struct ChannelLogonInfo
{
    /// <summary>No account was known on this machine.</summary>
    public bool isFirstLogin;
    public LoginType loginType;

    /// <summary>The number of the player's account in this game.</summary>
    public string userId;
    public string logonTime; // of the server, in seconds

    /// <summary>The channel's own word for the kind of account; "GUEST" for a guest, whose nickname isn't taken over.</summary>
    public string logonTypeName;

    /// <summary>The player's id at the channel.</summary>
    public string openId;
    public bool isIDValidated;
    public bool isAdult;
    public string nickname;
}
