using QVFW;

namespace LevelScene;

public enum MapState { Lock = 1, Playing = 2, Finish = 3 }

/// <summary>The state of a chapter. New: it is open, and the player hasn't entered it yet.</summary>
public enum BigLevelState { Unlock = 1, Lock = 2, New = 3 }

/// <summary>The state of a star box. Unlock: the chapter still lacks stars. Yes: the box was opened. No: it waits to be opened.</summary>
public enum GetStarRewardState { Unlock = 1, Yes = 2, No = 3 }

public enum RewardStarType { Star10 = 1, Star20 = 2, Star30 = 3 }

/// <summary>The maps and chapters of the levels that the player has reached.</summary>
[Serializable]
public class MapLevelDataArchive : BaseData
{
    public List<MapBigLevelInfo> mapBigLevelList = [];
    public int lastMap = 1; // the one that the level scene opens on
    public int levelNoStepAdPlayTimes;
    public string levelNoStepAdDayTimestamp = "";
    public int levelStartAdPlayTimes;
    public string levelStartAdDayTimestamp = "";
    public bool hasStartBonus; // an advert was watched for it, and no level has been played with it yet
}

[Serializable]
public class MapBigLevelInfo
{
    public int map = 1;
    public MapState state = MapState.Playing;
    public List<BigLevelArchiveInfo> bigLevelList = [];
}

[Serializable]
public class BigLevelArchiveInfo
{
    public int bigLevel = 1;
    public BigLevelState state = BigLevelState.Lock;
    public GetStarRewardState reward10State = GetStarRewardState.Unlock;
    public GetStarRewardState reward20State = GetStarRewardState.Unlock;
    public GetStarRewardState reward30State = GetStarRewardState.Unlock;

    public ref GetStarRewardState StateOf(RewardStarType box) => ref box.Pick(ref reward10State, ref reward20State, ref reward30State);

    public bool HasBoxWaiting() =>
        reward10State == GetStarRewardState.No || reward20State == GetStarRewardState.No || reward30State == GetStarRewardState.No;
}
