using QVFW;

namespace LevelScene;

public enum MapState { Lock = 1, Playing = 2, Finish = 3 }

/// <summary>The maps and chapters of the levels that the player has reached.</summary>
[Serializable]
public class MapLevelDataArchive : BaseData
{
    public List<MapBigLevelInfo> mapBigLevelList = [];
    public int lastMap = 1; // the one that the level scene opens on

    /// <summary>Adverts that were watched for more steps, on the day of the stamp below.</summary>
    public int levelNoStepAdPlayTimes;
    public string levelNoStepAdDayTimestamp = "";

    /// <summary>The same for adverts that start a level with a bonus.</summary>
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
