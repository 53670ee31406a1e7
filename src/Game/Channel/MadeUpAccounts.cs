using Engine;

namespace ChannelIF;

/// <summary>Answers to a login as a shop would give them, where there is no shop. The ids are the same at each start.</summary>
internal static class MadeUpAccounts
{
    /// <summary>A guest, who counts as grown up.</summary>
    public static string Guest => Success(new
    {
        is_login = true,
        open_id = Id(16),
        third_party_open_id = "",
        auto_login_token = Id(32),
        login_type = "GUEST",
        nickname = "小馆客人",
        avatar = "guest.png",
        mobile = "",
        is_adult = true,
        has_identify_validated = true,
        first_login = false,
        sdk_open_id = "",
    });

    /// <summary>Somebody with an account, in the form that the hall's screens read.</summary>
    public static string Customer => Success(new
    {
        token = $"{Id(36)}.{Id(416)}.{Id(342)}",
        channelUID = Id(49),
        openid = Id(136),
        headimgurl = "",
        nickname = "100****0000",
    });

    private static string Success(object account) => "0|" + ObjectJson.Write(account);

    private static string Id(int length) => AppInfo.GetPhoneID().PadRight(length, '0')[..length];
}
