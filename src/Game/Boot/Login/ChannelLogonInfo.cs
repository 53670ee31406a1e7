using ChannelIF;

namespace LoginScene;

/// <summary>The account that a channel returned for the player who signed in.</summary>
public struct ChannelLogonInfo
{
    public bool isFirstLogin;
    public LoginType loginType;
    public string userId;
    public string logonTime; // of the server, in seconds
    public string logonTypeName;
    public string openId;
    public bool isIDValidated;
    public bool isAdult;
    public string nickname;
}
