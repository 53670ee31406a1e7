/*
 * Adds more limits, distances and strings to the constants of the cafe, the cats and the yard.
 * They are compile-time values, copied into the code that uses them, so another assembly sees a
 * changed value only after it is compiled again.
 */
namespace ClientDefine;

public static partial class Constant
{
    /// <summary>
    /// The attribute covers the whole list. Spans count seconds: 43200 is 12 hours and 10800 is 3.
    /// Of the view layers, the drop stays above the cat's number in both pairs: -30 against -40,
    /// and 20 against 0.
    /// </summary>
    [PublicAPI]
    public const int
        ZODIZI_HOUSE_TIMER_MAX = 300,
        ZODIZI_HOUSE_INFINATE_POWER_TIME_MAX = 43200,
        ZODIZI_HOUSE_INFINATE_POWER_MAX = 99999,
        CAT_MAX_LIKABLE = 100,
        CAT_MAX_FOOD_NUMBER = 6,
        CAT_TIME_HOUR = 3600,
        CAT_TIME_HALF_HOUR = 1800,
        CAT_MIN_REFRESH_TIME = 60,
        CAT_TIME_LASTPOINT_MIN_APPEAR = 1200,
        CAT_DROPPED_POWER_BOTTLE_MAX = 5,
        CAT_TIME_YARD_GROUND_PRODUCT_FRESH_TIME2 = 600,
        CAT_TIME_YARD_CAT_INTERACT_WORD_FRESH_TIME = 600,
        CAT_TIME_YARD_CAT_INTERACT_WORD_FRESH_TIME_Test = 5,
        PLANT_SHORT_TIME = 60,
        YARD_HUNGUP_TIME_MAX = 3600,
        YARD_VIEW_LAYER_DROP_NORMAL = -30,
        YARD_VIEW_LAYER_DROP_LOWER = 20,
        YARD_VIEW_LAYER_CAT_NORMAL = -40,
        YARD_VIEW_LAYER_CAT_LOWER = 0,
        YARD_TIME_POP_NUM = 2,
        YARD_TIME_POP_WAIT = 5,
        YARD_AD_TIME_ELAPSE = 1800,
        OFFLINE_MAX_TO_GAME = 10,
        OFFLINE_MAX_TO_YARD = 3,
        ASK_HELP_FAILURE_COUNT = 1,
        TAKEOUT_FREE_MAX = 3,
        MATCH_FREE_MAX = 4,
        SHELTER_REFRESH_TIME_MAX = 10800;

    /// <summary>
    /// A const declaration has one type for all its names, so the fractions stand apart from the
    /// whole numbers.
    /// </summary>
    [PublicAPI]
    public const float
        CAT_TIME_YARD_GROUND_MOVEUP_DISTANCE = 1.7f,
        CAT_TIME_YARD_CAMERA_MOVEDOWN_DISTANCE = 1.7f,
        CAT_TIME_HOUSE_CAMERA_MOVEDOWN_DISTANCE = 6;

    [PublicAPI]
    public const string
        LAYER_PROJECTOR_SHADOW_CASTER = "Layer1_ShadowCaster",
        LAYER_PROJECTOR_SHADOW_RECEIVER = "Layer2_ShadowReceiver",
        ONLINE_TIMELENGTH_CERTIFICATION = "Certification",
        ROLE_MASTER = "阿满", // the cafe's master in the dialogues
        URL_OPEN_CONTACT_SERVICE = "",
        URL_OPEN_FEEDBACK = "",
        URL_OPEN_IDCARD_CERTIFICATION = "https://www.nppa.gov.cn/";
}
