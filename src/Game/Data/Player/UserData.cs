namespace Gloabal;

/// <summary>Who the player is, and the cards and settings of the account. Times are seconds as texts.</summary>
[Serializable]
public class UserData
{
    public string userId = "";

    /// <summary>When the account was made, by the server's clock.</summary>
    public string registryTimestamp = "";

    public long gameTimeID = -1; // milliseconds at the first start

    /// <summary>When the game was last seen running before this start.</summary>
    public string lastOfflineTimestamp = "";

    public bool ownedVipCard_month;
    public string vipCardBeginTime_month = "";
    public bool ownedVipCard_life;
    public string vipCardBeginTime_life = "";
    public bool ownedVipCard_ad;
    public string vipCardBeginTime_ad = "";
    public bool ownedVipCard_treasure;
    public string vipCardBeginTime_treasure = "";
    public bool ownedVipCard_adorn;
    public string vipCardBeginTime_adorn = "";
    public bool ownedVipCard_coinFund;
    public string vipCardBeginTime_coinFund = "";
    public List<SpecialCardData> specialCardList = [];
    public string nickname = "";

    /// <summary>-1 not chosen, 0 female, 1 male.</summary>
    public int sex = -1;

    /// <summary>
    /// Kind and number of the picture that others see: 0 a person by sex, 1 a cat, 2 staff, 3 a regular. "1,5" is cat 5.
    /// </summary>
    public string headUrl = "1,5";

    public string changeNameTimestamp = ""; // empty while the free change is left

    /// <summary>When the player first looked at the heads to choose from. Empty until then, which shows a red dot.</summary>
    public string changeHeadTimestamp = "";

    /// <summary>The number of a LoginType; 0 for a guest.</summary>
    public int login_type;

    public string login_openid = "";
    public string server_id = "0";

    /// <summary>Counts logins and uploads. Where the server has a higher one, it offers its own save as the newer.</summary>
    public int record_number;

    /// <summary>The player's region in the ranking of places. Only the hall's own record has it.</summary>
    public string citys = "";

    /// <summary>The stars that the player has given the game; 0 before.</summary>
    public int rateAppState;

    public int accountStatus; // other than 0: locked
    public string dataStructureVersion = "4.0";
    public bool checkedUserAgreement;
    public bool isIDValidated;
    public bool isAdult;

    /// <summary>Seconds that the player has played today, as the channel counts them.</summary>
    public int channelPlayTimeLength;

    /// <summary>The day for which the time of minors is being counted.</summary>
    public string certificationTimestamp = "";

    /// <summary>Attempts to prove one's identity, and when the last wait began. The hall counts them in its own record.</summary>
    public int certificationWaitCount;
    public string certificationWaitTimestamp = "";

    public bool hasReceiveReward = true; // false while the reward for the certification still waits

    /// <summary>How often the player has sent the save to the server by hand on the day of uploadRecordTimestamp.</summary>
    public int uploadRecordCount;
    public string uploadRecordTimestamp = "";

    public PlayerSettingArchive playerSetting = new();

    /// <summary>Whether adverts may be chosen for the player personally: the place of the slider.</summary>
    public int adSetting;
}

[Serializable]
public class PlayerSettingArchive
{
    public bool musicOn = true;
    public bool soundOn = true;

    /// <summary>From 0 to 1, as texts.</summary>
    public string musicVolume = "1";
    public string soundVolume = "1";
}

[Serializable]
public class SpecialCardData
{
    public SpecialCardType type = SpecialCardType.Play;
    public bool isOwned;
    public long beginTime;
}
