/*
 * Adds further paths and prefixes to the partial class Constant, whose parts share one set of
 * names, so none may be declared twice.
 */
namespace Definition;

public static partial class Constant
{
    /// <summary>
    /// The first four end in a slash, so a name can follow directly. The next four, such as
    /// "CookingImg", need one added.
    /// </summary>
    [PublicAPI]
    public const string
        FILE_PERSISTENT_DATA = "data/",
        FILE_PERSISTENT_CACHE = "cache/",
        FILE_PERSISTENT_CACHE2 = "data/cache/",
        FILE_PERSISTENT_IMAGE_CACHE = "ImageCache/",
        FILE_PERSISTENT_TAKEOUT_IMAGE_CACHE = "CookingImg",
        FILE_PERSISTENT_EXHIBITION_IMAGE_CACHE = "ExhibitionImg",
        FILE_PERSISTENT_CHALLENGE_IMAGE_CACHE = "ChallengeImg",
        FILE_PERSISTENT_SHARE_IMAGE_CACHE = "ShareImg",
        FILE_USER_FRIENDS_MESSAGE = "data/user_friends_message.json",
        FILE_CACHE_CAT = "data/cache/cat.json",
        FILE_CACHE_CAT2 = "data/cache/cat2.json",
        FILE_CACHE_GUIDE = "data/cache/guide.json",
        FILE_REDDOT_TITLE_PREFIX = "reddot_",
        FILE_CACHE_STRANGE_NEWS_STORY_TITLE_PREFIX = "cache/strange_news_story_";
}
