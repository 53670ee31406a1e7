using Dialog3D;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>How far the player has come, apart from what is owned.</summary>
[Serializable]
public class PlayerDataArchive : BaseData
{
    [NestedAs("displayValue")]
    public int power = 60;

    /// <summary>How often power was bought on the day of addPowerTimesTimestamp, which is seconds as a text.</summary>
    public int addPowerTimes;
    public string addPowerTimesTimestamp = "";

    /// <summary>Seconds as a text: when the interval began after which the next point of power comes.</summary>
    public string playLevelPowerTimestamp = "";

    public int playLevelPowerTimeCount; // seconds until the next point
    public int shopLevel = 1;

    /// <summary>The highest that the shop has reached. It never falls.</summary>
    [NestedAs("displayValue")]
    public long shopScore;

    /// <summary>The highest grade of the score that was reached, and whose rewards the player may take.</summary>
    public int shopScoreLevel;

    /// <summary>Not in use: what the cafe earns by itself is paid at once.</summary>
    public long hungupCoinIncome;
    public long hungupHeartIncome;
    public long hungupFishIncome;

    public long historyMoney; // all gold ever earned
    public int shopUnlockProgress; // the shop level up to which everything has been given
    public int levelBeforeMoves = -1; // up to which it was given everything before the table moved some of it; -1 until that is known
    public bool knowsStories; // whether the player has had the street's stories from their beginning, or a letter that told them
    public List<VipRewardStateArchive> vipRewardStateArchive = [];

    /// <summary>What an update has given that moved it to a level of the past, until the player is told.</summary>
    public List<BigRewardOutput> lateGifts = [];

    /// <summary>How often the player has closed the request to rate the game. After the second time it no longer comes.</summary>
    public int appRateCloseCount;
}

/// <summary>
/// What was taken of the rewards of one grade of the shop score: one for everybody, and one for owners of the treasure card.
/// </summary>
[Serializable]
public class VipRewardStateArchive
{
    public int level;
    public bool normalHadGot;
    public bool vipHadGot;
    public bool isWhileVip; // the owner of a treasure card has reached it
}
