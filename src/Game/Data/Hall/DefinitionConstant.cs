/*
 * Names save and cache files as compile-time constants and opens none of them, so the calling code
 * has to join each path to a base folder. Full names end in .json or .cache, while the prefixes
 * carry neither number nor extension and are completed by the caller. The values are written into
 * each assembly that uses them, so after a change those have to be rebuilt. A changed path also
 * stops finding what was saved under the old one.
 */
namespace Definition;

/// <summary>Where the hall's saves and caches lie in the player's folder. A prefix is followed by the chapter's number.</summary>
public static partial class Constant
{
    /// <summary>
    /// This kind and the seven after it have a file each, so saving one leaves the others alone.
    /// Endings such as zodizi, master and takeout return in the day prefixes further down.
    /// </summary>
    public const string FILE_VISIT_CUSTOMER = "data/visit_customer.json";
    public const string FILE_VISIT_CUSTOMER_2 = "data/visit_customer_2.json";
    public const string FILE_VISIT_CUSTOMER_ZODIZI = "data/visit_customer_zodizi.json";
    public const string FILE_VISIT_CUSTOMER_MASTER = "data/visit_customer_master.json";
    public const string FILE_VISIT_CUSTOMER_FRINED_HELP = "data/visit_customer_friend_help.json";
    public const string FILE_VISIT_CUSTOMER_TAKEOUT = "data/visit_customer_takeout.json";
    public const string FILE_VISIT_CUSTOMER_ADVANCED = "data/visit_customer_advanced.json";
    public const string FILE_VISIT_CUSTOMER_MATCH = "data/visit_customer_match.json";
    public const string FILE_PLAYER = "data/player.json";
    public const string FILE_PLAYER_PETSHOP = "data/player_petshop.json";
    public const string FILE_PLAYER_ORDER = "data/player_order.json";
    public const string FILE_PLAYER_LIMIT_GOODS = "data/player_limit_goods.json";
    public const string FILE_CAT_LOG = "data/cat_log.json";
    public const string FILE_PLAYER_CAT = "data/player_cat.json";
    public const string FILE_PLAYER_CAT4 = "data/player_cat4.json";
    public const string FILE_PLAYER_YARD_GROUND = "data/player_yard_ground.json";
    public const string FILE_PLAYER_CAT_REFRESH_PLACE_TIME_QUEUE = "data/player_cat_refresh.json";
    public const string FILE_USER = "data/user.json";
    public const string FILE_PHONE = "data/phone.json";
    public const string FILE_USER_FRIENDS = "data/user_friends.json";
    public const string FILE_TASK = "data/task.json";
    public const string FILE_SYSTEMMESSAGE = "data/systemmessage.json";
    public const string FILE_FOCUS_TIME = "data/focustime.json";
    public const string FILE_TIME = "data/time.json";
    public const string FILE_CACHE_CHEAT = "data/cache/cheat.json";
    public const string FILE_SHELTER = "data/shelter.json";
    public const string FILE_ZODIZI_MATCH = "data/zodizi_match.json";
    /// <summary>
    /// This prefix and the next name no folder, so the caller has to supply that too.
    /// </summary>
    public const string FILE_CHAPTER_TITLE_PREFIX = "chapter_";
    public const string FILE_COMMUNICATION_TITLE_PREFIX = "commu_";
    /// <summary>
    /// Chapter 3 gives "cache/day_3". The six prefixes after it begin with the same text, so a
    /// search for "day_" finds their files too, and only a digit directly behind it marks this
    /// kind.
    /// </summary>
    public const string FILE_CACHE_DAY_TITLE_PREFIX = "cache/day_";
    public const string FILE_CACHE_DAY_ZODIZI_TITLE_PREFIX = "cache/day_zodizi_";
    public const string FILE_CACHE_DAY_MASTER_TITLE_PREFIX = "cache/day_master_";
    public const string FILE_CACHE_DAY_HELP_TITLE_PREFIX = "cache/day_help_";
    public const string FILE_CACHE_DAY_TAKEOUT_TITLE_PREFIX = "cache/day_takeout_";
    public const string FILE_CACHE_DAY_ADVANCED_TITLE_PREFIX = "cache/day_advanced_";
    public const string FILE_CACHE_DAY_MATCH_TITLE_PREFIX = "cache/day_match_";
    public const string FILE_CACHE_TRIGGER_STORY_TITLE_PREFIX = "cache/triggerstory_";
    public const string FILE_CACHE_YARD_TIMER = "cache/yt.cache";
    public const string FILE_CACHE_TIMER = "cache/t.cache";
    /// <summary>
    /// Only the folder sets this apart from FILE_CACHE_TIMER.
    /// </summary>
    public const string FILE_CACHE_TIMER2 = "data/cache/t.cache";
}
