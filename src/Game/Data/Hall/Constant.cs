namespace ClientDefine;

/// <summary>Limits of the cafe, the cats and the yard. Spans are in seconds, days are game days.</summary>
public static partial class Constant
{
    public const string VERSION_DATA_STRUCTURE = "3.0";
    public const int ZODIZI_HOUSE_MAX_DAY = 330;
    public const int GUIDE_YARD_DAY = 2;
    public const int DAY_UPLOAD_RECORD_MAX_NUM = 3;

    public const int ZODIZI_HOUSE_TIMER_MAX = 300;
    public const int ZODIZI_HOUSE_POWER_MAX = 30;
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_MAX = 43200;
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_NEWUSER = 7200;
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_USER_MONTH = 1800;
    public const int ZODIZI_HOUSE_INFINATE_POWER_TIME_USER_LIFE = 3600;
    public const int ZODIZI_HOUSE_INFINATE_POWER_MAX = 99999;

    public const int CAT_MAX_LIKABLE = 100;
    public const int CAT_MAX_FOOD_NUMBER = 6;

    /// <summary>How many units a portion of food has in the basin. At each meal a cat eats one of them.</summary>
    public const int CAT_MAX_FOOD_CONVERT_PARAM = 30;
    public const int CAT_TIME_HOUR = 3600;
    public const int CAT_TIME_HALF_HOUR = 1800;
    public const int CAT_MIN_REFRESH_TIME = 60;
    public const int CAT_TIME_LASTPOINT_MIN_APPEAR = 1200;
    public const int CAT_DROPPED_POWER_BOTTLE_MAX = 5;
    public const int CAT_TIME_YARD_GROUND_PRODUCT_FRESH_TIME2 = 600;
    public const int CAT_TIME_YARD_CAT_INTERACT_WORD_FRESH_TIME = 600;
    public const int CAT_TIME_YARD_CAT_INTERACT_WORD_FRESH_TIME_Test = 5;
    public const float CAT_TIME_YARD_GROUND_MOVEUP_DISTANCE = 1.7f;
    public const float CAT_TIME_YARD_CAMERA_MOVEDOWN_DISTANCE = 1.7f;
    public const float CAT_TIME_HOUSE_CAMERA_MOVEDOWN_DISTANCE = 6;
    public const int PLANT_SHORT_TIME = 60;
    public const int YARD_HUNGUP_TIME_MAX = 3600;
    public const int YARD_HUNGUP_CONTINUE_MAX = 86400;
    public const int YARD_VIEW_LAYER_DROP_NORMAL = -30;
    public const int YARD_VIEW_LAYER_DROP_LOWER = 20;
    public const int YARD_VIEW_LAYER_CAT_NORMAL = -40;
    public const int YARD_VIEW_LAYER_CAT_LOWER = 0;
    public const int YARD_TIME_POP_NUM = 2;
    public const int YARD_TIME_POP_WAIT = 5;
    public const string LAYER_PROJECTOR_SHADOW_CASTER = "Layer1_ShadowCaster";
    public const string LAYER_PROJECTOR_SHADOW_RECEIVER = "Layer2_ShadowReceiver";

    public const int YARD_AD_SKIP_MAX_MONTH = 5;
    public const int YARD_AD_SKIP_MAX_LIFE = 10;
    public const int YARD_AD_TIME_ELAPSE = 1800;

    // A feature is open from its enable day on.
    public const int OFFLINE_MAX_TO_GAME = 10;
    public const int OFFLINE_MAX_TO_YARD = 3;
    public const int ASK_HELP_FAILURE_COUNT = 1;
    public const int DAY_SEND_POWER_COUNT = 20;
    public const int DAY_GET_POWER_COUNT = 10;
    public const int DAY_ADD_FRIEND_COUNT = 100;
    public const int MAX_FRIEND_COUNT = 200;
    public const int FRIEND_ENABLE_DAY = 20;
    public const int TAKEOUT_ENABLE_DAY = 23;
    public const int TAKEOUT_POPULAR_MAX = 800;
    public const int TAKEOUT_FREE_MAX = 3;
    public const int ZODIZI_ADVANCE_ENABLE_DAY = 10;
    public const int MATCH_ENABLE_DAY = 35;
    public const int MATCH_FREE_MAX = 4;
    public const int MATCH_ENDCACHE_TIME_LENGTH = 3600;
    public const int SHELTER_ENABLE_DAY = 3;
    public const int SHELTER_REFRESH_TIME_MAX = 10800;
    public const int RMBSHOP_SPECIAL_ENABLE_DAY = 12;
    public const string ONLINE_TIMELENGTH_CERTIFICATION = "Certification";

    public const int MASTER_CHALLENGE_LEVEL_NUM = 5;
    public const string XML_LABEL_ROLESIDE_PLAYER = "A0";
    public const string XML_LABEL_ROLESIDE_SPECIAL_X = "X";
    public const string XML_LABEL_ROLESIDE_SPECIAL_Y = "Y";

    /// <summary>The cafe's master in the dialogues.</summary>
    public const string ROLE_MASTER = "阿满";

    // Pages of the publisher. A player without one stays in the game.
    public const string URL_OPEN_CONTACT_SERVICE = "";
    public const string URL_OPEN_FEEDBACK = "";
    public const string URL_OPEN_IDCARD_CERTIFICATION = "https://www.nppa.gov.cn/";

    /// <summary>The passes that lift the player out of a level of the master challenge.</summary>
    public static int GetMasterChanllengePassNum(MasterChallengeGrade pGrade) => pGrade switch
    {
        MasterChallengeGrade.BlackIron or MasterChallengeGrade.Bronze => 3,
        MasterChallengeGrade.Silver or MasterChallengeGrade.Gold => 4,
        _ => 5,
    };
}
