namespace Gloabal;

/// <summary>Who the player is, and the cards and settings of the account. Times are seconds as texts.</summary>
[Serializable]
public class UserData
{
    public string userId = "";
    public string registryTimestamp = "";
    public long gameTimeID = -1; // milliseconds at the first start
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
    public int sex = -1;
    public string headUrl = "1,5";
    public string changeNameTimestamp = ""; // empty while the free change is left
    public string changeHeadTimestamp = "";
    public int login_type;
    public string login_openid = "";
    public string server_id = "0";
    public int record_number;
    public string citys = "";
    public int rateAppState;
    public int accountStatus; // other than 0: locked
    public string dataStructureVersion = "4.0";
    public bool checkedUserAgreement;
    public bool isIDValidated;
    public bool isAdult;
    public int channelPlayTimeLength;
    public string certificationTimestamp = "";
    public int certificationWaitCount;
    public string certificationWaitTimestamp = "";
    public bool hasReceiveReward = true; // false while the reward for the certification still waits
    public int uploadRecordCount;
    public string uploadRecordTimestamp = "";
    public PlayerSettingArchive playerSetting = new();
    public int adSetting;
}

[Serializable]
public class PlayerSettingArchive
{
    public bool musicOn = true;
    public bool soundOn = true;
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
