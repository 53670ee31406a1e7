using System.Globalization;
using ClientDefine;
using KVX;
using static ClientDefine.Store;

/// <summary>Changes to the hall's saves that many screens need.</summary>
public static partial class ClientDefineFunction
{
    public static void AddCoin(Player player, int num, bool autosave)
    {
        player.allIncome += num;
        AfterGrant(num, AchievementType.Count_GoldCoin, autosave);
    }

    public static void AddStar(Player player, int num, bool autosave)
    {
        player.allStar += num;
        AfterGrant(num, AchievementType.Count_Star, autosave);
    }

    /// <summary>
    /// Starts the counter of online time that is called <paramref name="key"/>. One that runs is only restarted with
    /// <paramref name="clear"/>.
    /// </summary>
    public static void AddOnlineTimeStatistics(Time? record, string key, bool clear, bool autosave)
    {
        if (record == null)
            return;

        int place = _FindOnlineTimeStatistics(record, key);
        if (place < 0)
            record.onlineCountList.Add(new OnlineTimeCount(key));
        else if (clear)
            record.onlineCountList[place].count = 0;
        else
            return;

        if (autosave)
            Records.SaveTimeData();
    }

    public static float GetOnlineTimeStatistics(Time? record, string key) =>
        record?.onlineCountList.Find(counter => counter.timestamp == key)?.count ?? 0;

    /// <summary>The place of a counter in the list, or -1.</summary>
    public static int _FindOnlineTimeStatistics(Time record, string key) =>
        record.onlineCountList.FindIndex(counter => counter.timestamp == key);

    /// <summary>What the player paid in the month of <paramref name="timestamp"/>, or in the present month when that is empty.</summary>
    public static int GetMonthMoney(OrderData? record, string timestamp)
    {
        var date = timestamp.Length == 0
            ? KVX.Rule.Time.currentTime
            : TimeUtil.GetTime(long.Parse(timestamp, CultureInfo.InvariantCulture));
        return record?.orderStatisticsList.Where(entry => entry.year == date.Year).SelectMany(entry => entry.monthList)
            .LastOrDefault(entry => entry.month == date.Month)?.monthMoneyCount ?? 0;
    }

    private static void AfterGrant(int num, AchievementType statistic, bool autosave)
    {
        if (autosave)
            Records.SavePlayerData();

        if (num > 0)
            GameRule.Task.MakeStatistics(statistic, num);
    }
}
