using Dialog3D;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// The activity in which the town collects hearts. In all these records times are Unix seconds, and those kept as text are "" before the
/// first time.
/// </summary>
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

    /// <summary>Draws for an advert that are left today.</summary>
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

    /// <summary>The picture of the offer.</summary>
    public string imgIdx = "";

    /// <summary>How many are left for sale. The activity ends when there are none.</summary>
    public int limitCount;
}

/// <summary>The clover ranking.</summary>
[Serializable]
public class TopActivityData1 : BaseData
{
    public string serverId = "";

    /// <summary>Each of these four moments ends a phase, see <see cref="ActivityType"/>.</summary>
    public long beginTime;
    public long openTime;
    public long settlementTime;
    public long endTime;
    public BigRewardOutput? rewards; // for the coffee shop
    public BigRewardOutput? rewards2; // for all others
    public string? imgIdx;

    /// <summary>The server's time when it sent this.</summary>
    public long serverTime;

    /// <summary>When the server first told of the activity on the latest day.</summary>
    public string lastOpenTime = "";

    /// <summary>The shop where the player was then. It decides which of the two rewards counts.</summary>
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

    /// <summary>Not used.</summary>
    public string timestamp = "";
}
