using Dialog3D;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class LoveActivityData : BaseData
{
    public long beginTime;
    public long settlementTime;
    public long endTime;
    public long totalHeart; // of all players
    public int myHeart;
    public string lastFreeTime = "";
    public string lastAdTime = "";
    public string lastPayTime = "";
    public int adCount;
    public int payCount;
    public string lastOpenTime = "";
    public List<OwnedLoveGiftInfo> giftList = [];
}

[Serializable]
public class OwnedLoveGiftInfo : BaseData
{
    public string id = "";
    public string reward = "";
}

[Serializable]
public class WheelActivityData : BaseData
{
    public long beginTime;
    public long endTime;
}

[Serializable]
public class CompetitionActivityData : BaseData
{
    public long beginTime;
    public long endTime;
    public long currentTime;
}

[Serializable]
public class LabourDayActivityData : BaseData
{
    public long beginTime;
    public long endTime;
    public string imgIdx = "";
    public int limitCount;
}

/// <summary>The clover ranking.</summary>
[Serializable]
public class TopActivityData1 : BaseData
{
    public string serverId = "";
    public long beginTime;
    public long openTime;
    public long settlementTime;
    public long endTime;
    public BigRewardOutput? rewards; // for the coffee shop
    public BigRewardOutput? rewards2; // for all others
    public string? imgIdx;
    public long serverTime;
    public string lastOpenTime = "";
    public int shopType;
}

/// <summary>An older clover ranking, which counted in days.</summary>
[Serializable]
public class TopActivityData : BaseData
{
    public string serverId = "";
    public long beginTime;
    public long endTime;
    public List<BigRewardOutput> rewards1 = [];
    public List<BigRewardOutput> rewards2 = [];
    public long serverTime;
    public int days;
    public string lastOpenTime = "";
    public int shopType;
}

[Serializable]
public class LimitGiftBoxData : BaseData
{
    public List<LimitGiftBoxInfo> list = [];
}

[Serializable]
public class LimitGiftBoxInfo : BaseData
{
    public string boxId = "";
    public int count;
    public string timestamp = "";
}
