using Engine;
using KVX;
using static Definition.Store;

public enum GameStateEnum
{
    None = 0,
    PreparePlaying = 1,
    Playing = 2,
    Win = 3,
    Failed = 4,
    Cooking = 5,
}

/// <summary>The level of the hall that is being played. The hall starts it, and the level's scene finds it here after the switch.</summary>
public sealed partial class GameController : SingletonMono<GameController>
{
    private GameTypeEnum gameType = GameTypeEnum.NormalLevel;
    private GameStateEnum gameState;
    private int level;

    /// <summary>Seconds played, also those before the level was left and taken up again.</summary>
    public int PlayGameTime { get; private set; }

    /// <summary>The seconds that a match may take; -1 in other levels.</summary>
    public int MatchTime { get; private set; } = -1;

    public GameTypeEnum GetGameType() => gameType;

    public GameStateEnum GetGameState() => gameState;

    public int GetLevel() => level;

    public void StartPlayGame(GameTypeEnum gameType, int level, int matchTime)
    {
        Log.Info($"StartPlayGame 进入游戏 {gameType}-{level}");
        (this.gameType, this.level, MatchTime, gameState) = (gameType, level, matchTime, GameStateEnum.PreparePlaying);
        LoadArchiving();
        StartPlayGameTimer();
        SaveDayAsBegun();
    }

    public void StartPlayGameTimer()
    {
        PlayGameTime = g_archiving?.gameTime ?? 0;
        StopPlayGameTimer();
        TimerManager.OnOneSecondTimerEventHandler += OneSecondTimer;
    }

    public void StopPlayGameTimer() => TimerManager.OnOneSecondTimerEventHandler -= OneSecondTimer;

    private void OneSecondTimer()
    {
        if (GameManager.Instance.CurrentSceneName == GameManager.LevelSceneName) PlayGameTime++;
        else StopPlayGameTimer();
    }

    // The hall settles a day by this cache, and must not find the outcome of the last one there.
    private void SaveDayAsBegun()
    {
        var store = ResourceManager.Instance.GameCache!;
        (DayCache? Last, Action<DayCache> Save) cache = gameType switch
        {
            GameTypeEnum.UnlockZodiziLevel => (store.DayResult_Zodizi, store.SaveZodiziDayResult),
            GameTypeEnum.ChallengeLevel => (store.DayResult_Master, store.SaveMasterDayResult),
            GameTypeEnum.HelpLevel => (store.DayResult_Help, store.SaveHelpDayResult),
            GameTypeEnum.CookingLevel => (store.DayResult_Takeout, store.SaveTakeoutResult),
            GameTypeEnum.GameAdvancedLevel => (store.DayResult_Advanced, store.SaveAdvancedDayResult),
            GameTypeEnum.GameMatchLevel => (store.DayResult_Match, store.SaveMatchDayResult),
            _ => (store.DayResult, store.SaveDayResult),
        };
        var day = cache.Last ?? new DayCache();
        (day.day, day.usedTime, day.gameover_state) = (level, PlayGameTime, 0);
        cache.Save(day);
    }
}
