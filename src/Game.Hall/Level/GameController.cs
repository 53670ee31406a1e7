using Engine;
using GameScene;
using KVX;
using static ClientDefine.Store;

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
    private int level;

    /// <summary>For developers: the end of a level opens its settings before it goes on.</summary>
    [NotASetting]
    public bool ShowGameWinInformation { get; set; }

    /// <summary>Seconds played, also those before the level was left and taken up again.</summary>
    public int PlayGameTime { get; private set; }

    /// <summary>The seconds that a match may take; -1 in other levels.</summary>
    public int MatchTime { get; private set; } = -1;

    /// <summary>How far the level has come, and what the player may do in it.</summary>
    [NotASetting]
    public LevelPhase Phase { get; private set; } = new();

    /// <summary>The friend's message that a level was started to help with.</summary>
    public FriendMessage? helpInfo { get; private set; }

    private static Player Player => ResourceManager.Instance.PlayerData!;

    // The player learns these levels, so they neither cost nor bring anything.
    internal static bool IsTutorial => GuideController.IsGameGuideLevel() || GuideController.IsCookingGuideLevel();

    public GameTypeEnum GetGameType() => gameType;

    public GameStateEnum GetGameState() => Phase.State;

    public void SetGameState(GameStateEnum state) => Phase.GoOn(state);

    public int GetLevel() => level;

    public int GetDayProgress() => Player.day_progress;

    public void SetHelpInfo(FriendMessage? help) => helpInfo = help;

    public void StartPlayGame(GameTypeEnum gameType, int level, int matchTime)
    {
        Log.Info($"StartPlayGame 进入游戏 {gameType}-{level}");
        this.gameType = gameType;
        this.level = level;
        MatchTime = matchTime;
        Phase = new LevelPhase();
        SetGameState(GameStateEnum.PreparePlaying);
        failedCause = NoCause;
        helpInfo = null;
        LoadArchiving();
        StartPlayGameTimer();
        // The hall settles a day by this cache, and must not find the outcome of the last one there.
        SaveDayCache(GameStateEnum.None);
    }

    public void StartPlayGameTimer()
    {
        PlayGameTime = g_archiving?.gameTime ?? 0;
        StopPlayGameTimer();
        TimerManager.OnOneSecondTimerEventHandler += OneSecondTimer;
    }

    public void StopPlayGameTimer() => TimerManager.OnOneSecondTimerEventHandler -= OneSecondTimer;

    public int GetPower() => Player.power;

    public void UpdatePower(int power)
    {
        Player.power = power;
        ResourceManager.Instance.SavePlayerData();
    }

    /// <summary>Takes the power that a level costs. Whoever asks has made sure that it is there.</summary>
    public void DeletePower(int power)
    {
        if (!IsTutorial) UpdatePower(GetPower() - power);
    }

    /// <summary>Gives back what a won level has cost. A match keeps it.</summary>
    public void AddPower()
    {
        if (!IsTutorial && gameType != GameTypeEnum.GameMatchLevel && PowerOfLevel > 0) UpdatePower(GetPower() + PowerOfLevel);
    }

    /// <summary>What a level of this kind costs.</summary>
    internal int PowerOfLevel => gameType switch
    {
        GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel or GameTypeEnum.GameMatchLevel => 5,
        GameTypeEnum.UnlockZodiziLevel => 2,
        GameTypeEnum.ChallengeLevel => 3,
        _ => 0,
    };

    private void OneSecondTimer()
    {
        if (GameManager.Instance.CurrentSceneName != GameManager.LevelSceneName) StopPlayGameTimer();
        else if (PlayGameTime >= 0) PlayGameTime++;
    }
}
