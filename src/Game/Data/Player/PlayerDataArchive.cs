using Engine;
using QVFW;

namespace Gloabal;

/// <summary>How far the player has come, apart from what is owned.</summary>
[Serializable]
public class PlayerDataArchive : BaseData
{
    [NestedAs("displayValue")]
    public int power = 60;

    public int addPowerTimes;
    public string addPowerTimesTimestamp = "";
    public string playLevelPowerTimestamp = "";
    public int playLevelPowerTimeCount; // seconds until the next point
    public int shopLevel = 1;

    [NestedAs("displayValue")]
    public long shopScore;

    public int shopScoreLevel;
    public long hungupCoinIncome;
    public long hungupHeartIncome;
    public long hungupFishIncome;
    public long historyMoney; // all gold ever earned
    public int shopUnlockProgress; // the shop level up to which everything has been given
    public int levelBeforeMoves = -1; // up to which it was given everything before the table moved some of it; -1 until that is known
    public List<VipRewardStateArchive> vipRewardStateArchive = [];
    public int appRateCloseCount;
}

/// <summary>The rewards of one grade of the shop score.</summary>
[Serializable]
public class VipRewardStateArchive
{
    public int level;
    public bool normalHadGot;
    public bool vipHadGot;
    public bool isWhileVip; // the owner of a treasure card has reached it
}
