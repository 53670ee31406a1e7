using Engine;
using GameScene;
using KVX;
using static ClientDefine.Store;

/// <summary>The level of the hall that is being played. The hall starts it here, before the level's scene opens.</summary>
public sealed partial class GameController : SingletonMono<GameController>
{
    private GameTypeEnum gameType = GameTypeEnum.NormalLevel;
    private int level;

    /// <summary>For developers: opens a level's settings at its end.</summary>
    [NotASetting]
    public bool ShowGameWinInformation { get; set; }

    /// <summary>The seconds played, including those before the level was left and continued.</summary>
    public int PlayGameTime { get; private set; }

    /// <summary>The seconds that a match may take; -1 in other levels.</summary>
    public int MatchTime { get; private set; } = -1;

    /// <summary>The phase of the level, which decides what the player may do.</summary>
    [NotASetting]
    public LevelPhase Phase { get; private set; } = new();

    /// <summary>The friend's call for help, when the level is played for a friend.</summary>
    public FriendMessage? helpInfo { get; private set; }

    private static Player Player => Records.PlayerData!;

    // Whether this is one of the levels that teach the game. They neither cost nor earn anything.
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

        // The hall reads the level's result here, and must not find that of the last level.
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
        Records.SavePlayerData();
    }

    /// <summary>Takes the power that a level costs. The caller has checked that the player has enough.</summary>
    public void DeletePower(int power)
    {
        if (!IsTutorial)
            UpdatePower(GetPower() - power);
    }

    /// <summary>Takes the power for the start of a level, and notes how much the player really had for it.</summary>
    internal void PayForStart(int price)
    {
        g_archiving?.paidPower = PartOf(price);
        DeletePower(price);
    }

    /// <summary>What a price really takes. Some levels may be begun with too little power, and endless power costs nothing.</summary>
    internal int PartOf(int price) => GameRule.Common.IsPowerEndless ? 0 : Math.Min(price, GetPower());

    /// <summary>Returns the power that a won level has cost. That of a match isn't returned.</summary>
    public void AddPower()
    {
        int paid = g_archiving?.paidPower ?? CatsController.PriceOfStart(usePower: true);
        if (gameType != GameTypeEnum.GameMatchLevel && paid > 0)
            UpdatePower(GetPower() + paid);
    }

    /// <summary>Whether the player repeats a lesson that is passed already, be it of a drink or of the board.</summary>
    internal bool IsPractice => gameType switch
    {
        GameTypeEnum.UnlockZodiziLevel => !IsNewDrink,
        GameTypeEnum.GameAdvancedLevel => Player.bag.ownedZodiziAdvanced.Contains($"{level}"),
        _ => false,
    };

    /// <summary>Whether the level is one of those won or lost in a row. What can be repeated for nothing would make any streak.</summary>
    private bool CountsForStreaks => PowerOfLevel > 0 && !IsPractice;

    /// <summary>Whether the drink that the level teaches is still to be learned.</summary>
    internal bool IsNewDrink
    {
        get
        {
            string id = GameRule.Business.GetZodiziIdByLevel(level);
            return Player.bag.ownedZodizi.Exists(drink => drink.id == id && drink.isNew);
        }
    }

    /// <summary>The power that the level costs.</summary>
    internal int PowerOfLevel => PowerOf(gameType);

    /// <summary>The power that a level of a kind costs.</summary>
    internal static int PowerOf(GameTypeEnum type) => type switch
    {
        GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel or GameTypeEnum.GameMatchLevel => 5,
        GameTypeEnum.UnlockZodiziLevel => 2,
        GameTypeEnum.ChallengeLevel => 3,
        _ => 0,
    };

    private void OneSecondTimer()
    {
        if (GameManager.Instance.CurrentSceneName != GameManager.LevelSceneName)
            StopPlayGameTimer();
        else if (PlayGameTime >= 0)
            PlayGameTime++;
    }
}
