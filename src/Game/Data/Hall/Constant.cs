namespace ClientDefine;

/// <summary>Limits of the cafe, the cats and the yard. Spans are in seconds, days are game days.</summary>
public static partial class Constant
{
    /// <summary>Saves of an older structure are renewed when they are read.</summary>
    public const string VERSION_DATA_STRUCTURE = "3.0";

    public const int ZODIZI_HOUSE_MAX_DAY = 330;
    public const int GUIDE_YARD_DAY = 2;
    public const int DAY_UPLOAD_RECORD_MAX_NUM = 3; // uploads that the player may begin by hand

    // Features open on these days.
    public const int SHELTER_ENABLE_DAY = 3;
    public const int ZODIZI_ADVANCE_ENABLE_DAY = 10;
    public const int RMBSHOP_SPECIAL_ENABLE_DAY = 12;
    public const int FRIEND_ENABLE_DAY = 20;
    public const int TAKEOUT_ENABLE_DAY = 23;
    public const int MATCH_ENABLE_DAY = 35;

    public const int ZODIZI_HOUSE_POWER_MAX = 30;

    // How long power is endless: for a newcomer, and each day for the cards for a month and for life.
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_NEWUSER = 7200;
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_USER_MONTH = 1800;
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_USER_LIFE = 3600;

    /// <summary>How many units a portion of food has in the basin. At each meal a cat eats one of them.</summary>
    public const int CAT_MAX_FOOD_CONVERT_PARAM = 30;

    /// <summary>The longest that the cats earn while the player is away.</summary>
    public const int YARD_HUNGUP_CONTINUE_MAX = 86400;

    // Adverts that the cards for a month and for life spare the player each day.
    public const int YARD_AD_SKIP_MAX_MONTH = 5;
    public const int YARD_AD_SKIP_MAX_LIFE = 10;

    // Power that is sent to friends and taken from them in a day, and friends.
    public const int DAY_SEND_POWER_COUNT = 20;
    public const int DAY_GET_POWER_COUNT = 10;
    public const int DAY_ADD_FRIEND_COUNT = 100;
    public const int MAX_FRIEND_COUNT = 200;

    public const int TAKEOUT_POPULAR_MAX = 800;

    /// <summary>How long the ranking of a match is settled after its round.</summary>
    public const int MATCH_ENDCACHE_TIME_LENGTH = 3600;
    public const int MASTER_CHALLENGE_LEVEL_NUM = 5;

    // Who speaks in a dialogue. The last two stand for an event.
    public const string XML_LABEL_ROLESIDE_PLAYER = "A0";
    public const string XML_LABEL_ROLESIDE_SPECIAL_X = "X";
    public const string XML_LABEL_ROLESIDE_SPECIAL_Y = "Y";

    /// <summary>The passes that lift the player out of a level of the master challenge.</summary>
    public static int GetMasterChanllengePassNum(MasterChallengeGrade pGrade) => pGrade switch
    {
        MasterChallengeGrade.BlackIron or MasterChallengeGrade.Bronze => 3,
        MasterChallengeGrade.Silver or MasterChallengeGrade.Gold => 4,
        _ => 5,
    };
}
