using QVFW;

namespace LevelScene;

/// <summary>The state of a level. Lock: it is closed. Playing: it can be played. Unlock: it is won.</summary>
public enum ChallengeState { Lock = 1, Playing = 2, Unlock = 3 }

public enum FinishLevelState { None = 0, Win = 1, Failed = 2 }

/// <summary>The results of one chapter.</summary>
[Serializable]
public class LevelDataArchive : BaseData
{
    public List<LevelDataInfo> levelList = [];
    public int bigLevel = 1;
}

[Serializable]
public class LevelDataInfo
{
    public int bigLevel = 1;
    public int smallLevel = 1;
    public int maxStar;
    public ChallengeState challengState = ChallengeState.Lock;
    public FinishLevelState finishState;
    public int playTimes; // on the day of the stamp
    public long maxScore;
    public string dayTimestamp = "";
}
