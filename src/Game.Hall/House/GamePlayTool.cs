using System.Collections;
using ClientDefine;
using KVX;
using Review;
using static ZodiziHouseScene.MainViewMediator;
using Day = GameRule.Common.Day;
using DayCache = Definition.Store.DayCache;
using GameState = ClientDefine.GameState;

namespace ZodiziHouseScene;

/// <summary>
/// Starts the hall's levels. When the player comes back from one, gives its rewards once, shows them, and clears the level's result. This
/// part does so for the shop's days; the other one has all other kinds of levels.
/// </summary>
public sealed partial class GamePlayTool(MainViewMediator mMediator)
{
    private const float ShortestLoading = 1.4f;

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static GameController Level => GameController.Instance;
    private static ResourceManager Records => ResourceManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    private static ResourceManager.GameStore Results => Records.GameCache!;

    /// <summary>Whether the player has enough power for a day. A level of the match costs the same.</summary>
    internal static bool HasPowerForDay => Player.power >= GameController.PowerOf(GameTypeEnum.NormalLevel);

    /// <summary>
    /// Whether the player has begun the present day and left it unfinished. Not so when a friend has passed that day meanwhile.
    /// </summary>
    internal static bool IsDayLeftOpen => GameController.GetArchivingLevel(GameTypeEnum.NormalLevel) == Player.day_progress;

    private static bool IsDayPlanned => ClientDefineFunction.IsExist(Results.DayVisit, 1);

    private static bool ComesFromLevel => GameManager.Instance.OldSceneName == GameManager.LevelSceneName;

    /// <summary>The days that friends pass for the player.</summary>
    internal FriendHelp Help { get; } = new(mMediator);

    private MainView View => mMediator.view;

    /// <summary>Begins a level. The caller has checked that the player has enough power; the level takes it.</summary>
    /// <param name="isConsumeTicket">Whether a takeout costs a ticket.</param>
    /// <param name="matchTime">The seconds that a match may take, or -1.</param>
    public void StartGame(GameTypeEnum gameType, int day, bool isConsumeTicket, int matchTime)
    {
        if (ResourceManager.FindMissingLevelFile(gameType, day) is { } file)
        {
            Log.Error($"The level {gameType}-{day} can't begin without the file {file}");
            View.ShowToast("这一关还没有布置好，先去别处看看吧");
            return;
        }

        Day.Daylight = true;
        Day.InGame = true;
        Popups.StartLoadProgress(GameManager.LevelSceneName,
            loading => AssistTool.CheckBusiness2(loading, gameType, day, isConsumeTicket, matchTime), ShortestLoading);
    }

    /// <summary>Gives the rewards of the last level, if it was started from the house.</summary>
    public IEnumerator CheckGameData()
    {
        UpdateUIValue(updateCoinAndStar: true);
        yield return CoroutineConst.waitForEndOfFrame;
        var played = Level.GetGameType();

        // After a start of the game the last level counts as a normal day. But it may have been another kind, won just before the game was
        // closed.
        if (played == GameTypeEnum.NormalLevel && Day.IsInGame)
        {
            var won = FindUnpaid();
            if (won == GameTypeEnum.GameMatchLevel)
                RecallMatchLevel();
            if (won != GameTypeEnum.None)
                yield return CheckGameData(won);
        }

        yield return CheckGameData(played);
        Day.InGame = false;
        WinTool.enableEsc = true;
    }

    /// <summary>The kind of level that was won and whose rewards were never given, or none.</summary>
    private static GameTypeEnum FindUnpaid()
    {
        (GameTypeEnum Type, DayCache? Result)[] results =
        [
            (GameTypeEnum.UnlockZodiziLevel, Results.DayResult_Zodizi), (GameTypeEnum.ChallengeLevel, Results.DayResult_Master),
            (GameTypeEnum.HelpLevel, Results.DayResult_Help), (GameTypeEnum.CookingLevel, Results.DayResult_Takeout),
            (GameTypeEnum.GameAdvancedLevel, Results.DayResult_Advanced), (GameTypeEnum.GameMatchLevel, Results.DayResult_Match),
        ];
        return Array.Find(results, level => Day.GetGamePlayState(level.Result?.gameover_state ?? 0) == GameState.Success).Type;
    }

    /// <summary>Finds out which level of the match was played, as the result names it only by its map.</summary>
    private static void RecallMatchLevel() =>
        Definition.Global.g_zodizi_match_level = Records.ZodiziMatchData!.levelIds.IndexOf($"{Results.DayResult_Match!.day}") + 1;

    private IEnumerator? CheckGameData(GameTypeEnum type) => type switch
    {
        GameTypeEnum.NormalLevel => CheckNormalGameData(),
        GameTypeEnum.UnlockZodiziLevel => CheckZodiziUnlockGameData(),
        GameTypeEnum.ChallengeLevel => CheckMasterChallengeGameData(),
        GameTypeEnum.HelpLevel => CheckFriendHelpGameData(),
        GameTypeEnum.CookingLevel => CheckTakeoutGameData(),
        GameTypeEnum.GameAdvancedLevel => CheckAdvancedGameData(),
        GameTypeEnum.GameMatchLevel => CheckMatchGameData(),
        _ => null,
    };

    /// <summary>Pays for a won day and begins the next one. After a lost day the player may need power.</summary>
    public IEnumerator CheckNormalGameData()
    {
        if (GameRule.Friend.IsEnabled)
            Help.NoteRobot();

        var state = Day.CheckDayProgressState();
        yield return CoroutineConst.waitForEndOfFrame;

        switch (state)
        {
            case GameState.Success:
                yield return EndWonDay();
                break;
            case GameState.Normal when !IsDayPlanned:
                PlanDay();
                break;
            case GameState.Failure:
                Day.Daylight = false;
                CheckPower();
                break;
            case GameState.New:
                mMediator.CheckTool.CheckNewZodizi();
                PlanDay();
                break;
        }

        // Friends' help is fetched after the result, which decides whether the player still needs it.
        if (GameRule.Friend.IsEnabled)
            Help.Fetch();

        Send(MSG_KEY_UPDATE_CHAPTER_PROGRESS);
        View.ShowBusinessContinue(IsDayLeftOpen);
        yield return CoroutineConst.waitForEndOfFrame;
        CheckShopLevel();
        yield return CoroutineConst.waitForEndOfFrame;
        yield return Settle(Results.DayResult!, Results.SaveDayResult);
        if (GameRule.Friend.IsEnabled)
            Server.ApplyFriendHelpSelfPassed();
    }

    /// <summary>Offers power to a player who comes back from a level without enough power for another try.</summary>
    public void CheckPower()
    {
        if (ComesFromLevel && !HasPowerForDay)
            Send(MSG_KEY_SHOW_DIALOG_POWER, GameController.PowerOf(GameTypeEnum.NormalLevel));
    }

    /// <summary>Pays for the day, and then turns to the next one.</summary>
    private IEnumerator EndWonDay()
    {
        Day.Daylight = false;
        if (Day.IsInGame)
        {
            yield return CheckNormalWinResult(Results.DayResult!);

            // The bill reads the present day when it opens, so the day changes only after that.
            yield return CoroutineConst.waitForEndOfFrame;
            yield return CoroutineConst.waitForEndOfFrame;
        }

        // All steps to the next day run in one tick: if the game were closed between them, some would be done twice.
        CheckDaySuccessEnd();
        PlanDay();
        SaveDayDisplayProgress2();
        SaveDayProgress();
        Forget(Results.DayResult!, Results.SaveDayResult);
        yield return CoroutineConst.waitForEndOfFrame;
        UpdateUIValue(updateCoinAndStar: false);
        yield return CoroutineConst.waitForEndOfFrame;
    }

    /// <summary>Pays for a won day, and shows its bill.</summary>
    public IEnumerator CheckNormalWinResult(DayCache result)
    {
        int wonDay = result.day - 1; // the result of a won day names the next one
        int stars = Util.GetListDataById($"{wonDay}", Records.LevelData!.datas)?.passLevelStar ?? 0;
        int tips = result.winResults.customerList.Sum(customer => customer.tip);
        int coinsToFly = result.dayIncome;
        int starsToFly = stars;

        // The result notes its stars together with the payment. Without that note, a game closed before the day is settled would pay twice.
        if (result.star == 0)
        {
            result.star = stars;
            Results.SaveDayResult();
            Pay();
            CountTips();
            GameRule.Task.MakeStatistics(AchievementType.Count_Pass_LevelNum_1, 1);
        }

        yield return CoroutineConst.waitForEndOfFrame;
        GameRule.ShopLevelDayGift.SetShopDayGift(Player.day_progress + 1);

        var popup = Popups.ShowWinResultDialog5();
        popup.SetData(result);
        popup.SetDoubleIncome(() =>
        {
            Pay();
            CountTips();
            coinsToFly *= 2;
            starsToFly *= 2;
        });
        popup.OnDismiss(() =>
        {
            View.ShowCoinTipAnimation(coinsToFly, () => Send(MSG_KEY_UPDATE_COIN));
            View.ShowStarTipAnimation(starsToFly, () => Send(MSG_KEY_UPDATE_STAR));
        });

        void Pay()
        {
            ClientDefineFunction.AddStar(Player, stars, autosave: false);
            ClientDefineFunction.AddCoin(Player, result.dayIncome, autosave: false);
            ClientDefineFunction.Save(Player);
        }

        void CountTips()
        {
            if (tips > 0)
                GameRule.Task.MakeStatistics(AchievementType.Count_Tip, tips);
        }
    }

    /// <summary>Marks the stories of a won day as told.</summary>
    public void CheckDaySuccessEnd() => GameRule.Business.SettleVisitInfo();

    internal static void PlanDay() => GameRule.Business.CheckDayBegin(1, isNew: true);

    /// <summary>Lets the house show the day that follows from the last result.</summary>
    public void SaveDayDisplayProgress2() => ShowDay(Results.DayResult!.day);

    private static void ShowDay(int day)
    {
        Player.day_progress_display = day;
        ClientDefineFunction.Save(Player);
    }

    /// <summary>Sets the player's day to the one that follows from the last result.</summary>
    public void SaveDayProgress()
    {
        Player.day_progress = Results.DayResult!.day;
        ClientDefineFunction.Save(Player);
        Records.UserData!.day_progress = Player.day_progress;
        ClientDefineFunction.Save(Records.UserData);
    }

    /// <summary>Clears a result in a frame of its own.</summary>
    private static IEnumerator Settle(DayCache result, Action save)
    {
        Forget(result, save);
        yield return CoroutineConst.waitForEndOfFrame;
    }

    /// <summary>
    /// Clears a result. To be called in the same tick as the payment, or a game that is closed right after it would pay again.
    /// </summary>
    private static void Forget(DayCache result, Action save)
    {
        result.gameover_state = 0;
        save();
    }

    /// <summary>Raises the shop to the level that belongs to the player's day, and announces it.</summary>
    public void CheckShopLevel()
    {
        int reached = GameRule.Business.GetShopLevelByDay();
        if (Player.shopLevel < reached)
        {
            Player.shopLevel = reached;
            ClientDefineFunction.Save(Player);
        }

        ShowShopLevel(reached);
    }

    /// <summary>Shows the shop's level, and how far the player's day is on the way to the next one.</summary>
    public void ShowShopLevel(int level)
    {
        View.SetShopLevelText(level);
        var span = Review.ShopLevelSpan.Of(level);
        if (span.Start == 0 || span.End == 0)
            Log.Error("Game min&max day converted to level is error");

        View.ShowShopLevelProgress(Player.day_progress - span.Start, span.End - span.Start);
    }

    /// <summary>Saves the player's record, and shows its numbers.</summary>
    public void UpdateUIValue(bool updateCoinAndStar)
    {
        Records.SyncPlayerData();
        ShowShopLevel(Player.shopLevel);

        if (updateCoinAndStar)
        {
            Send(MSG_KEY_UPDATE_COIN);
            Send(MSG_KEY_UPDATE_STAR);
        }

        Send(MSG_KEY_UPDATE_POWER);
        Send(MSG_KEY_UPDATE_DIAMOND);
        Send(MSG_KEY_UPDATE_VIP_DAY);
    }
}
