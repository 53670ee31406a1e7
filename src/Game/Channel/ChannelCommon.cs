using System.Globalization;
using Engine;

namespace ChannelIF;

/// <summary>What differs from channel to channel, and how accounts are called.</summary>
public static class ChannelCommon
{
    /// <summary>Whether the channel is one of the publisher's own, with its accounts and statistics.</summary>
    public static bool IsPublisher(Channel channel) => channel is Channel.iOS or Channel.Store3 or Channel.CORVANE or Channel.Store14;

    /// <summary>Whether the publisher itself hands the game out. Only there can players share photos and follow all links.</summary>
    public static bool IsOwn(Channel channel) => channel is Channel.None or Channel.PC || IsPublisher(channel);

    /// <summary>Whether a save may only be replaced after a look at the player's WeChat account.</summary>
    public static bool GuardsSaves(Channel channel) => channel is Channel.iOS or Channel.Store3 or Channel.CORVANE;

    /// <summary>The account that a channel brings along. Two of the stores have one, but sign their players in as guests.</summary>
    public static LoginType GetLoginType(Channel channel) => channel switch
    {
        Channel.iOS => LoginType.IOS,
        Channel.Store3 => LoginType.STORE3,
        Channel.Store4 => LoginType.STORE4,
        Channel.Store5 => LoginType.STORE5,
        Channel.Store6 => LoginType.STORE6,
        Channel.Store7 => LoginType.STORE7,
        Channel.Store11 => LoginType.STORE11,
        Channel.CORVANE => LoginType.CORVANE,
        Channel.Store14 => LoginType.STORE14,
        Channel.Store15 => LoginType.STORE15,
        _ => LoginType.GUEST,
    };

    public static string GetLoginTypeText(LoginType loginType) => loginType switch
    {
        LoginType.WEIXIN => "微信",
        LoginType.QQ => "QQ",
        >= LoginType.STORE4 and <= LoginType.STORE7 => "商店",
        LoginType.STORE11 or (>= LoginType.CORVANE and <= LoginType.STORE15) => "游戏",
        _ => "",
    };

    public static string GetSQFailedText(LoginType loginType) => GetLoginTypeText(loginType) + "授权失败";

    public static string GetLoginOrSQFailedText(LoginType loginType) => GetLoginTypeText(loginType) + "登录失败(授权失败)";

    public static string GetSwitchUserText(LoginType loginType, string strDay) =>
        $"该{GetLoginTypeText(loginType)}账号已被绑定，目前游戏天数为{strDay}，是否切换至该账号？";

    /// <param name="time">When the save was made, as yyyyMMddHHmmss.</param>
    public static string GetSwitchUserText4Time(LoginType loginType, string time) =>
        $"该{GetLoginTypeText(loginType)}账号已被绑定，即将加载{DescribeSaveTime(time)}的游戏存档，是否切换至该账号？";

    /// <summary>The same question for a server's reply, with the time of the other save or, without one, its day.</summary>
    internal static string GetSwitchUserText(LoginType loginType, JsonTree reply) =>
        FindSaveTime(reply) is { } time
            ? GetSwitchUserText4Time(loginType, time)
            : GetSwitchUserText(loginType, reply["day"]?.AsText() ?? "");

    /// <summary>When the save on the server was made. Null for a reply without a save.</summary>
    internal static string? FindSaveTime(JsonTree? reply) => reply?["record"]?.AsText().Split('|') is [_, var time, _, _] ? time : null;

    /// <summary>Whether a reply says that the server has no save of the account.</summary>
    internal static bool HasNoSave(JsonTree? reply) => reply?["record"]?.AsText() == "0|0";

    public static string GetSyncArchiveFailedText() => "同步存档失败";

    public static string GetCannelLoginText() => "取消登录";

    public static string GetLoginFailedText() => "登录失败";

    /// <summary>A time like yyyyMMddHHmmss in words; one that is written otherwise stays as it is.</summary>
    internal static string DescribeSaveTime(string time) =>
        DateTime.TryParseExact(time, "yyyyMMddHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var at)
            ? $"{at.Month}月{at.Day}日{at.Hour}时{at.Minute}分{at.Second}秒"
            : time;
}
