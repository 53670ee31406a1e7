using System.Runtime.CompilerServices;
using Engine;
using KVX.Rule;
using QVFW;

namespace LevelScene;

/// <summary>The result of a play.</summary>
public class FinishLevelInfo
{
    public FinishLevelState state;
    public int starCount;
    public long score;
    public int playTimes;
    public List<GameInfoData> gameInfoDataList = [];
}

/// <summary>An item that was chosen for a play, and how much of its requirement was left.</summary>
public class GameInfoData
{
    public string id = "";
    public Picture? icon;
    public Picture? rarityLevelSprite;
    public Picture? fg; // the piece that stands for its label

    /// <summary>What was left of the first label; 0 after a win.</summary>
    public int lackCount;
    public string labelName = "";
    public Picture? secondFg; // the same of a second label, for guests who ask for two
    public int secondLackCount;
    public string secondLabelName = "";
    public int level;
    public int rarityLevel;
}

/// <summary>Reads and writes the results of the chapter that it is bound to. Each chapter has a file of its own.</summary>
public partial class LevelDataArchiveProxy() : BaseDataProxy(NAME, new LevelDataArchive())
{
    public new const string NAME = nameof(LevelDataArchiveProxy);

    public LevelDataArchive Level_DataArchive => (LevelDataArchive)Data!;

    /// <summary>Null for a chapter that was never opened.</summary>
    public static LevelDataArchive? LoadArchive(int map, int bigLevel) =>
        SaveReader.Read<LevelDataArchive?>(PathOf(map, bigLevel), ObjectJson.Read<LevelDataArchive>, () => null);

    public static bool IsLevelFinish(int map, int bigLevel, int smallLevel) =>
        LoadArchive(map, bigLevel)?.levelList?.Find(level => level.smallLevel == smallLevel)?.finishState == FinishLevelState.Win;

    /// <summary>How often a level may be played a day; the month card and the life card double the limit of its row.</summary>
    public static int PlaysADay(int limit) =>
        ProxyCollection.userProxy.data is { ownedVipCard_life: true } or { ownedVipCard_month: true } ? 2 * limit : limit;

    /// <summary>Binds the proxy to a chapter.</summary>
    public void UpdateLevelDataArchive(int map, int bigLevel, LevelDataArchive? archive)
    {
        m_serializePath = m_deserializePath = PathOf(map, bigLevel);
        Data = archive;
        if (archive?.levelList is { Count: > 0 })
            return;

        SetDefault();
        SerializeData(false);
    }

    public void SetDefault() => Data = new LevelDataArchive();

    public LevelDataInfo? GetSmallLevelArchive(int smallLevel) => Level_DataArchive.levelList.Find(level => level.smallLevel == smallLevel);

    public int GetAllStar() => Level_DataArchive.levelList.Sum(level => level.maxStar);

    /// <summary>
    /// Enters a result. The best stars and score never fall. The outcome is replaced, so callers don't enter a loss after a win.
    /// </summary>
    public void SaveScoreArchive(int bigLevel, int smallLevel, FinishLevelInfo result, ChallengeState state)
    {
        var level = Reach(bigLevel, smallLevel, state);
        QVFW.Log.Info($"FinishLevelState: {result.state}-ChallengeState: {state}-starCount: {result.starCount}");
        level.maxStar = Math.Max(level.maxStar, result.starCount);
        level.maxScore = Math.Max(level.maxScore, result.score);
        level.challengState = state;
        level.finishState = result.state;
        SerializeData(false);
    }

    /// <summary>Counts a play, and returns the count.</summary>
    public int SavePlayTimeArchive(int bigLevel, int smallLevel)
    {
        var level = Reach(bigLevel, smallLevel, ChallengeState.Lock);
        level.playTimes = Time.CountOfToday(level.playTimes, level.dayTimestamp) + 1;
        level.dayTimestamp = Time.currentStamp;
        SerializeData(false);
        return level.playTimes;
    }

    /// <summary>Records that a level was prepared; on a new day its plays count from 0.</summary>
    public void SaveTimeArchive(int bigLevel, int smallLevel)
    {
        var level = Reach(bigLevel, smallLevel, ChallengeState.Playing);
        level.playTimes = Time.CountOfToday(level.playTimes, level.dayTimestamp);
        SerializeData(false);
    }

    private static string PathOf(int map, int bigLevel) => $"GameData//Level//{map}//{map}-{bigLevel}.json";

    private LevelDataInfo Reach(int bigLevel, int smallLevel, ChallengeState stateIfNew, [CallerMemberName] string change = "")
    {
        QVFW.Log.Info($"{change}  - {bigLevel} - {smallLevel}");
        Level_DataArchive.bigLevel = bigLevel;
        if (GetSmallLevelArchive(smallLevel) is { } known)
            return known;

        Level_DataArchive.levelList.Add(new LevelDataInfo { bigLevel = bigLevel, smallLevel = smallLevel, challengState = stateIfNew });
        return Level_DataArchive.levelList[^1];
    }
}
