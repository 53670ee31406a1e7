using System.Globalization;

namespace ShopCompetitionScene;

/// <summary>Whether the season is running, being settled or over, and the countdown. Each begins by settling the last.</summary>
internal readonly record struct SeasonClock(ShopCompetitionData Season)
{
    private const int Day = 86400;

    /// <summary>The seconds by which the server's clock may be behind. Asked earlier, it would send the old season once more.</summary>
    private const int ServerLag = 2;

    /// <summary>False until the server has sent the season's times.</summary>
    public bool IsKnown => Season.gameTime > 0;

    public bool IsSettling => Season.gameTime <= Season.dtime && Season.dtime <= Season.settime;

    public bool IsOver => !IsSettling && Season.dtime >= Season.gameendtime;

    /// <summary>Whether the server can be asked for the next season.</summary>
    public bool IsNextKnown => IsOver && Season.dtime >= Season.gameendtime + ServerLag;

    public string Label => IsSettling ? "结算剩余时间" : "赛季截止时间";

    public string Remaining => Format(Math.Max(0, (IsSettling ? Season.settime : Season.gameendtime) - Season.dtime));

    /// <summary>"2天 03:04:05"; without the days below one.</summary>
    public static string Format(long seconds)
    {
        var rest = TimeSpan.FromSeconds(seconds % Day);
        return (seconds >= Day ? $"{seconds / Day}天 " : "") + rest.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
    }
}
