using KVX;
using static ClientDefine.Constant;

// The features that open on certain days of the hall.
public static partial class GameRule
{
    private const int PaidShopDay = 23;

    private static ClientDefine.Store.Player HallPlayer => ResourceManager.Instance.PlayerData!;

    private static ResourceManager.GameStore LevelCaches => ResourceManager.Instance.GameCache!;

    private static bool HasReachedDay(int day) => ResourceManager.Instance.PlayerData?.day_progress >= day;

    public static partial class RmbShop
    {
        public static bool IsEnabled => HasReachedDay(PaidShopDay);

        public static bool IsSpecialEnabled => HasReachedDay(RMBSHOP_SPECIAL_ENABLE_DAY);
    }

    public static partial class Takeout
    {
        public static bool IsEnabled => HasReachedDay(TAKEOUT_ENABLE_DAY);
    }

    public static partial class Match
    {
        public static bool IsEnabled => HasReachedDay(MATCH_ENABLE_DAY);
    }
}
