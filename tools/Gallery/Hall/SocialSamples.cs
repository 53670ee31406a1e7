using KVX;
using static ClientDefine.Store;

namespace Gallery;

/// <summary>The hall's popups about other players, letters, masters and settings.</summary>
internal static class SocialSamples
{
    private static readonly string[] Names =
        ["栗子妈妈", "老周不加糖", "", "一只名字特别特别长的橘猫店长", "北巷阿哲", "薄荷小队", "江南雨", "白日梦邮差", "沈一勺"];

    private static DialogManager Popups => DialogManager.Instance;

    private static ResourceManager Records => ResourceManager.Instance;

    public static void Ranking(int tab)
    {
        MakeFriends();
        Popups.ShowRankingDialog().InitData(tab);
    }

    private static List<UserFriend> MakeFriends()
    {
        HallPlayer.Make();
        var now = GameRule.Time.currentStamp;
        (Records.PlayerData!.giveFriendCountTimestamp, Records.PlayerData.friendAskHelpTimestamp) = (now, now);
        (Records.UserData!.userId, Records.UserData.sex) = ("20001", 0);
        return Records.UserFriends!.friends = [.. Names.Select((name, i) => new UserFriend
        {
            id = $"{100001 + i}",
            nickname = name,
            sex = i % 2,
            headUrl = i % 3 == 2 ? "" : $"1,{i + 1}",
            day = 330 / ((i * i / 3) + 1),
            shopLevel = 30 / (i + 1),
            isGiven = i == 1 ? 1 : 0,
            isAskedHelp = i == 1 ? 1 : 0,
            isRobot = 1,
        })];
    }
}
