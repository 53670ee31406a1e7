using ClientDefine;
using KVX;

namespace Review;

/// <summary>The adverts that the holder of a card may skip each day.</summary>
internal static class AdSkips
{
    private static ResourceManager Records => ResourceManager.Instance;

    public static int Left => Record.adSkipLeftTimes;

    public static bool HasCard => Allowance > 0;

    private static int Allowance => ClientDefine.Constant.VIP_AD_SKIP_MAX[Records.UserData!.userType];

    private static Store.PlayerCat4 Record => Records.PlayerCatData4!;

    /// <summary>Sets the number of skips left to the day's full allowance, unless one was used today.</summary>
    public static void Refill()
    {
        if (!GameRule.Time.IsNewDay(Record.adSkipTimestamp))
            return;

        Record.adSkipLeftTimes = Allowance;
        Records.SavePlayerCat4Data();
    }

    public static void Spend()
    {
        // An offer that was open at midnight is skipped on the new day, which has its own allowance.
        Refill();
        Record.adSkipLeftTimes = Math.Max(0, Left - 1);
        Record.adSkipTimestamp = GameRule.Time.currentStamp;
        Records.SavePlayerCat4Data();
    }
}
