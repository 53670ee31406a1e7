/*
 * Opens the hall's social popups on made-up records. MakePlayer makes a new player with a fixed
 * id, and MakeFriends builds on it by storing a list of friends derived from the names. Most
 * methods call one of the two, write any further records, and only then open the popup, passing it
 * what the records don't hold. The order matters, because making the player comes before
 * everything that is changed on it. MailResult is the exception: it makes no player and passes all
 * its data directly.
 */
using KVX;
using static ClientDefine.Store;

namespace Gallery;

/// <summary>The hall's popups about other players, letters, masters and settings.</summary>
public static class SocialSamples
{
    /// <summary>
    /// The index decides a friend's id, sex, day, shop level and portrait, so reordering the names
    /// changes more than the text. Index 2 is empty and index 3 very long; Settings uses the long
    /// one as the player's nickname.
    /// </summary>
    private static readonly string[] names =
        ["栗子妈妈", "老周不加糖", "", "一只名字特别特别长的橘猫店长", "北巷阿哲", "薄荷小队", "江南雨", "白日梦邮差", "沈一勺", "阿渡", "半糖少冰"];

    private static DialogManager Popups => HallPlayer.Popups;

    private static ResourceManager Records => ResourceManager.Instance;

    public static void Ranking(int tab)
    {
        MakeFriends();
        Popups.ShowRankingDialog().InitData(tab);
    }

    /// <summary>Opens the later version of the rankings, which also shows the players' levels on the masters' ladder.</summary>
    public static void Masters(int tab)
    {
        var friends = MakeFriends();
        var popup = Popups.ShowRankingDialog1();
        popup.InitData(tab);
        if (tab != 1)
            return;

        // The search below finds only rows that are there when it runs, so the popup first gets
        // time to proceed.
        Engine.World.Current.Advance(1);

        foreach (var (i, row) in popup.Object.GetAllBelow<Review.RankingItemController>(hidden: false).Index())
        {
            // The first four rows get grades 0, 3, 6 and 9, and later ones -1. Row 2, for example,
            // gets grade 6, level 2 and 22 drinks. Rows and friends are paired by index, so there
            // mustn't be more rows than friends.
            row.InitData(friends[i], i, pGrade: i < 4 ? i * 3 : -1, pLevel: 4 - (i % 4), pZodiziCount: 40 - (i * 9));
        }
    }

    /// <summary>Opens a popup that needs no data except a player.</summary>
    public static void Open(string entryPoint)
    {
        MakePlayer();
        HallPlayer.Open(entryPoint);
    }

    public static void Friends(int tab)
    {
        var friends = MakeFriends();
        long now = GameRule.Time.current;
        // The first four friends each send a message, the second asking for help and the others
        // giving power. The squared index spreads them to 0, 4000, 16,000 and 36,000 before now,
        // newest first.
        Records.UserFriends!.robotMessage = [.. friends.Take(4).Select((friend, i) => new RobotMessage
        {
            messageType = (int)(i == 1 ? FriendRobot.RobotMessageType.ApplyHelp : FriendRobot.RobotMessageType.GivePower),
            robotId = friend.id,
            timestamp = $"{now - (i * i * 4000)}",
            level = friend.day,
        })];
        Popups.ShowFriendDialog().SwitchTab(tab);
    }

    public static void WantHelp()
    {
        MakeFriends();
        Popups.ShowWantHelpDialog();
    }

    /// <summary>
    /// Takes an index into the friends, from 0 to 10, unlike Helped, which takes an id such as
    /// "100001".
    /// </summary>
    public static void Thank(int friend)
    {
        var friends = MakeFriends();
        Popups.ShowHelpThankDialog().InitData(new() { friend = friends[friend], thankMsg = new() { level = 57 } });
    }

    public static void Helped(string friend, int income)
    {
        MakeFriends();
        // The helped friend reaches the popup only through this record, as SetData is given just
        // the income; so it has to be written first.
        Records.GameCache!.DayVisit_Help!.helpInfo = new() { friendId = friend, level = 36 };
        Popups.ShowHelpWinResultDialog().SetData(new() { dayIncome = income });
    }

    public static void Letter()
    {
        MakePlayer();
        // InitData gets only the letter's id, so the letters are loaded into the records
        // beforehand.
        Records.SystemMessage!.emails = Records.LoadCommonEditorData<EmailMessage>(FileConstant.EmailEditor).datas;
        Popups.ShowMailDetailDialog().InitData("6");
    }

    public static void MailResult() => Popups.ShowMailResultDialog().SetData("金币", 200, Function.Vantor.LoadSprite("Sprites/Common/coin"));

    public static void Challenge(int grade, int level, int passed, bool isReady)
    {
        var player = MakePlayer();
        player.masterChanllenge = new() { grade = (ClientDefine.MasterChallengeGrade)grade, level = level, passedCount = passed };
        if (isReady)
            ResourceManager.GameStore.BuyCat("5", pAutoSave: false);

        Popups.ShowMasterChallengeDialog();
    }

    /// <summary>Shows the masters' ladder after the last challenge of a level: its mark lights up, and the next level appears.</summary>
    public static void WonChallenge()
    {
        // The fields before the change and after it describe the step from Bronze 1, with three
        // passed, to Silver 5. The new passed count isn't set and stays at its default.
        MakePlayer().masterChanllenge = new()
        {
            beforeChange_grade = ClientDefine.MasterChallengeGrade.Bronze, beforeChange_level = 1, beforeChange_passedCount = 3,
            grade = ClientDefine.MasterChallengeGrade.Silver, level = 5,
        };
        var popup = Popups.ShowMasterChallengeDialog();
        popup.nutShowType = Review.MasterChallengeDialog.NutShowType.Master_Front;
        // The next level's item comes after a delay of 2, so the dialog is seen in its earlier
        // state first.
        popup.After(2, popup.ShowLevelItem_Behind);
    }

    public static void Settings(int loginType, bool isInLevel)
    {
        MakePlayer();
        Records.UserData!.login_type = loginType;
        Records.UserData.nickname = names[3];

        // Within a level the dialog takes two callbacks, for closing and replaying; here they only
        // write to the log.
        if (isInLevel)
            Popups.ShowSettingDialog1().InitDialog(() => Engine.Log.Info("Closed"), () => Engine.Log.Info("Replayed"));
        else
            Popups.ShowSettingDialog1().InitDialog();
    }

    private static Player MakePlayer()
    {
        var player = HallPlayer.Make();
        // This id lies outside the friends' range of 100001 to 100011, so the player is never
        // mistaken for one of them.
        Records.UserData!.userId = "20001";
        Records.UserData.sex = 0;
        return player;
    }

    private static List<UserFriend> MakeFriends()
    {
        var player = MakePlayer();
        player.giveFriendCountTimestamp = player.friendAskHelpTimestamp = GameRule.Time.currentStamp;
        // Integer division makes the days fall quickly: 330, 330, 165, 82, down to 9 for the last
        // friend. Only the second friend is marked as given to and asked for help, so both states
        // appear in one list. The stored list is also returned, for callers that need its entries.
        return Records.UserFriends!.friends = [.. names.Select((name, i) => new UserFriend
        {
            id = $"{100001 + i}",
            nickname = name,
            sex = i % 2,
            headUrl = HeadOf(i),
            day = 330 / ((i * i / 3) + 1),
            shopLevel = 30 / (i + 1),
            isGiven = i == 1 ? 1 : 0,
            isAskedHelp = i == 1 ? 1 : 0,
            isRobot = 1,
        })];
    }

    /// <summary>Most friends show a portrait from the server, one a head of the game's own, and one none.</summary>
    private static string HeadOf(int friend) => friend switch
    {
        0 => "1,1",
        2 => "",
        _ => $"{NetSettings.Current.RobotPictures}img/nv/{friend}.jpg",
    };
}
