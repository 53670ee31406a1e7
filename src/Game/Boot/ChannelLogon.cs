namespace ChannelIF
{
    /// <summary>Whose account a player signs in with.</summary>
    public enum LoginType
    {
        GUEST = 0,
        WEIXIN = 1,
        QQ = 2,
    }
}

namespace LoginScene
{
    /// <summary>What a channel tells of the player who signed in.</summary>
    public struct ChannelLogonInfo
    {
        public bool isFirstLogin;
        public ChannelIF.LoginType loginType;
        public string userId;
        public string logonTime; // of the server, in seconds
        public string logonTypeName;
        public string openId;
        public bool isIDValidated;
        public bool isAdult;
        public string nickname;
    }
}
