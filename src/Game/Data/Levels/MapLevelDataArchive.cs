using QVFW;

namespace LevelScene;

public enum MapState { Lock = 1, Playing = 2, Finish = 3 }

/// <summary>A new chapter is open, but the player hasn't been in it.</summary>
public enum BigLevelState { Unlock = 1, Lock = 2, New = 3 }

/// <summary>A star box lacks stars, is taken, or waits.</summary>
public enum GetStarRewardState { Unlock = 1, Yes = 2, No = 3 }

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
}

public class MapLevelDataArchiveProxy() : Davo3VScene.OwnedDataProxy<MapLevelDataArchive>("GameData//Level//Level.json")
{
    public int GetLastPlayMap() => Math.Max(1, data!.lastMap);

    public void UpdateLastPlayMap(int map)
    {
        data!.lastMap = map;
        Save();
    }
}
