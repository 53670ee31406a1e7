using Engine;
using GameScene;
using KVX;
using static ClientDefine.Store;
using static Definition.Store;

/// <summary>
/// The level of the hall that is being played. The house starts it with <see cref="StartPlayGame"/>, before the level's scene opens. The
/// scene asks here what is played, and tells when it is won or lost.
/// </summary>
/// <remarks>
/// This class has the level's kind, number, time and price. <see cref="LevelArchive"/> keeps what is needed to continue it, and
/// <see cref="LevelOutcome"/> ends it.
/// </remarks>
public sealed partial class GameController : SingletonMono<GameController>
{
    /// <summary>The reasons why a level wasn't won, as <see cref="failedCause"/> and the server use them.</summary>
    public const int NoCause = 0, NoSpace = 1, NoSteps = 2, BadDrink = 3, Restarted = 4;

    private readonly LevelArchive archive;
    private readonly LevelOutcome outcome;
    private GameTypeEnum gameType = GameTypeEnum.NormalLevel;
    private int level;

    public GameController()
    {
        archive = new LevelArchive(this);
        outcome = new LevelOutcome(this, archive);
    }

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

    private static ResourceManager Records => ResourceManager.Instance;
    private static Player Player => Records.PlayerData!;

    public GameTypeEnum GetGameType() => gameType;

    public int GetLevel() => level;

    public GameStateEnum GetGameState() => Phase.State;

    public void SetGameState(GameStateEnum state) => Phase.GoOn(state);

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
        outcome.Forget();
        helpInfo = null;
        archive.Load();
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

    private void OneSecondTimer()
    {
        if (GameManager.Instance.CurrentSceneName != GameManager.LevelSceneName)
            StopPlayGameTimer();
        else if (PlayGameTime >= 0)
            PlayGameTime++;
    }

    public void StopPlayGameTimer() => TimerManager.OnOneSecondTimerEventHandler -= OneSecondTimer;

    /// <summary>For developers: sets the next day to play.</summary>
    public void SetCheatLevel(int level)
    {
        if (level <= 0)
            return;

        // The level played last may be of another kind. Its archive stays.
        gameType = GameTypeEnum.NormalLevel;
        archive.Delete();
        ClientDefineFunction.Save(Records.GameCache!.DayResult, new DayCache { day = level, day_Display = level });
    }

    // What kind of level it is.

    /// <summary>Whether this is one of the levels that teach the game. They neither cost nor earn anything.</summary>
    internal static bool IsTutorial => GuideController.IsGameGuideLevel() || GuideController.IsCookingGuideLevel();

    /// <summary>Whether the player can leave the level and continue it later. Others begin anew.</summary>
    internal bool CanBeTakenUp =>
        gameType is not (GameTypeEnum.HelpLevel or GameTypeEnum.CookingLevel
            or GameTypeEnum.GameAdvancedLevel or GameTypeEnum.GameMatchLevel)
        && !IsTutorial;

    /// <summary>Whether the drink that the level teaches is still to be learned.</summary>
    internal bool IsNewDrink
    {
        get
        {
            string id = GameRule.Business.GetZodiziIdByLevel(level);
            return Player.bag.ownedZodizi.Exists(drink => drink.id == id && drink.isNew);
        }
    }

    /// <summary>The row of the levels' table for this level.</summary>
    internal ClientDefine.Editor.LevelProperty? LevelRow => Util.GetListDataById($"{level}", Records.LevelData?.datas);

    /// <inheritdoc cref="LevelArchive.Idea"/>
    internal string? Idea => archive.Idea;

    /// <summary>Whether the idea asks to wait with what could be done at once.</summary>
    internal bool IsIdeaToWait => Idea is { Length: > 0 } idea && DayIdeaSign.IsToWait(idea);

    // What it costs.

    /// <summary>The power that a level of a kind costs.</summary>
    internal static int PowerOf(GameTypeEnum type) => type switch
    {
        GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel or GameTypeEnum.GameMatchLevel => 5,
        GameTypeEnum.UnlockZodiziLevel => 2,
        GameTypeEnum.ChallengeLevel => 3,
        _ => 0,
    };

    /// <summary>The power that the level costs.</summary>
    internal int PowerOfLevel => PowerOf(gameType);

    /// <summary>What a price really takes. Some levels may be begun with too little power, and endless power costs nothing.</summary>
    internal int PartOf(int price) => GameRule.Common.IsPowerEndless ? 0 : Math.Min(price, GetPower());

    internal bool LacksPowerToRestart => gameType != GameTypeEnum.CookingLevel && GetPower() < PowerOfLevel;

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

    /// <summary>
    /// Gives the power that a level of this kind usually costs, as it is won. A drink that is known brings it, too, though its lesson costs
    /// nothing. A match brings none.
    /// </summary>
    public void AddPower()
    {
        if (!IsTutorial && gameType != GameTypeEnum.GameMatchLevel)
            UpdatePower(GetPower() + PowerOfLevel);
    }

    // What is kept of it.

    public GameArchiving? g_archiving => archive.Record;

    /// <summary>Whether the level is continued from its archive.</summary>
    public bool IsPlayByArchiving => archive.IsContinued;

    public static int GetArchivingLevel(GameTypeEnum type) => LevelArchive.DayOf(type);

    public static void DeleteAllGameArchiving(bool onlyArchiving) => LevelArchive.DeleteAll(onlyArchiving);

    public void SaveArchiving(ArchivingEnum part) => archive.Update(part);

    /// <param name="sync">Is not used. The store takes the text over at once, and the disk has it by the end of the tick.</param>
    public void SaveArchiving2Config(bool sync) => archive.Write();

    public void TurnBack() => archive.TurnBack();

    public void UpdateWinResults(WinCustomerData customer, int income, int cost) => archive.Add(customer, income, cost);

    public void UpdateUnlockWinResults(List<UnlockWinResultData> results) => g_archiving?.unlockwinResults = results;

    public void UpdateChallengeWinResults(MasterCustomerData customer) => archive.Add(customer);

    public void UpdateCookingWinResults(TakeoutCustomerData customer) => archive.Add(customer);

    /// <summary>Records how far the player has come in a lesson.</summary>
    public void SaveAdvancedLevelData(int level, int visitOrder)
    {
        if (gameType == GameTypeEnum.GameAdvancedLevel)
            LevelRecords.NoteServed(level, visitOrder);
    }

    /// <summary>Whether the player has served a visitor of the lesson before, and so can skip them.</summary>
    public bool IsCanSkip4AdvancedLevel(int level, int visitOrder) =>
        gameType == GameTypeEnum.GameAdvancedLevel && LevelRecords.HasServed(level, visitOrder);

    // How it ends.

    /// <inheritdoc cref="LevelOutcome.Cause"/>
    public int failedCause => outcome.Cause;

    /// <summary>
    /// Whether a day without steps may offer more of them, once, before it is lost. Players who are still being taught have nothing to pay
    /// with, and learn more from the report.
    /// </summary>
    public bool IsNeedShowADIfNoStepFailed4NormalLevel() =>
        gameType == GameTypeEnum.NormalLevel && !IsTutorial && g_archiving is { shownedAD: 0 }
            && ADManager.Instance.HasVideoAD(ClientDefine.AdPlace.AddStep);

    public void SaveDayCache(GameStateEnum state) => outcome.SaveForHouse(state);

    public void BookWin() => outcome.BookWin();

    public void WinGame(float showAfter = 0) => outcome.Win(showAfter);

    public void ShowWinGame() => outcome.ReturnBehindCover();

    public void FailedGame(int failedInfo) => outcome.Lose(failedInfo);

    public void OnClickFailedDialogReplayButton() => outcome.Restart();
}
