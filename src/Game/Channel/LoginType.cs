namespace ChannelIF;

/// <summary>Whose account a player signs in with. Servers know the names.</summary>
public enum LoginType
{
    GUEST = 0,
    WEIXIN = 1,
    QQ = 2,
    STORE4 = 3,
    STORE5 = 4,
    STORE6 = 5,
    STORE7 = 6,
    STORE10 = 7,
    STORE11 = 8,
    STORE12 = 9,
    CORVANE = 10,
    IOS = 11,
    STORE3 = 12,
    STORE14 = 13,
    STORE15 = 14,
}
