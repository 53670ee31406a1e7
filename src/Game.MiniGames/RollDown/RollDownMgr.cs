using QVFW;

namespace RollDownScene;

/// <summary>The state of the run. It outlives the openings of the game.</summary>
public sealed class RollDownMgr : Singleton<RollDownMgr>
{
    public int levelIndex = 1; // counted from 0
    public bool isGameOver; // also while the level is being built
    public int playCount = 1;
    public bool isSucess;
    public bool bPause = true; // stops the clock and the taps, but not the physics
    public int playTime;

    public LevelConfig? CurrentLevel => LevelAt(levelIndex);

    public int CurrentTotlaFloor => CurrentLevel!.totalfloor;

    public string CurrentLevelRules => CurrentLevel!.cteateRule;

    /// <summary>Null for a level that is missing or broken.</summary>
    public static LevelConfig? Level(int position)
    {
        Engine.Log.Info("level " + BuidingBlockMgr.Instance.levelIndexDict.GetValueOrDefault(position));
        return LevelAt(position);
    }

    /// <summary>Chooses a level; beyond the last one, that one.</summary>
    public void GoTo(int position) => levelIndex = Math.Min(position, BuidingBlockMgr.Instance.levelIndexDict.Count - 1);

    private static LevelConfig? LevelAt(int position) => BuidingBlockMgr.Instance.levelIndexDict.TryGetValue(position, out int number)
        ? BuidingBlockMgr.Instance.levelDict.GetValueOrDefault(number)
        : null;
}
