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
    public bool hasStartBonus; // an advert was watched for it, and no level has been played with it yet
    public PlayStake stake = new(); // of the level or duel that is being played
    public string stakeReturnTimestamp = ""; // when a stake was last given back
}

/// <summary>What a play has cost so far. It is given back if the game is closed before the play has ended, once a day.</summary>
[Serializable]
public class PlayStake
{
    public int power;
    public int diamonds;
    public int cards; // that were used in place of adverts
    public bool startBonus;

    public bool IsNothing => power == 0 && diamonds == 0 && cards == 0 && !startBonus;
}

[Serializable]
public class MapBigLevelInfo
{
    public int map = 1;
    public MapState state = MapState.Playing;
    public List<BigLevelArchiveInfo> bigLevelList = [];
    public string pictureTimestamp = ""; // when the picture of everybody was taken at the map's end
}
