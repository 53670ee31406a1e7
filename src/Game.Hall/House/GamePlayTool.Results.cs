using System.Collections;
using ClientDefine;
using KVX;
using QVFW;
using Review;
using static ZodiziHouseScene.MainViewMediator;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;
using Day = GameRule.Common.Day;
using DayCache = Definition.Store.DayCache;
using GameState = ClientDefine.GameState;

namespace ZodiziHouseScene;

// What the house does when the player comes back from a level: it gives the rewards once, shows them, and clears the level's result. A day
// comes first here, then the other kinds of levels.
public sealed partial class GamePlayTool
{
    // The last one is the kind of a gift of stars in the list of gifts: "69_10" is ten of them.
    private const int MostPopular = 800, StarReward = 69;
    private const float BeforeMark = 1;

    /// <summary>One of the master's boxes, as the list of gifts names it.</summary>
    private const string MasterBox = "-1_1";

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static GameController Level => GameController.Instance;

    private static ResourceManager.GameStore Results => Records.GameCache!;

    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>
    /// Whether the player has begun the present day and left it unfinished. Not so when a friend has passed that day meanwhile.
    /// </summary>
    internal static bool IsDayLeftOpen => GameController.GetArchivingLevel(GameTypeEnum.NormalLevel) == Player.day_progress;

    private static bool IsDayPlanned => ClientDefineFunction.IsExist(Results.DayVisit, 1);

    private static bool ComesFromLevel => GameManager.Instance.OldSceneName == GameManager.LevelSceneName;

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

    internal static void PlanDay() => GameRule.Business.CheckDayBegin(1, isNew: true);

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

    public IEnumerator CheckZodiziUnlockGameData()
    {
        var state = Day.CheckGameState_Zodizi();
        yield return CoroutineConst.waitForEndOfFrame;

        if (state == GameState.Success)
            yield return CheckUnlockZodiziWinResult();
        else if (state == GameState.Failure || ComesFromLevel)
            Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_LockZodizi);

        if (state == GameState.Failure)
            CheckPower();

        yield return Settle(Results.DayResult_Zodizi!, Results.SaveZodiziDayResult);
    }

    public IEnumerator CheckUnlockZodiziWinResult()
    {
        var popup = Popups.ShowChallengWinResultDialog();
        popup.SetData(Results.DayResult_Zodizi!);
        popup.OnDismiss(() => Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_LockZodizi));
        yield return CoroutineConst.waitForEndOfFrame;
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Zodizi_Unlocked_Number);
        yield return CoroutineConst.waitForEndOfFrame;
    }

    public IEnumerator CheckMasterChallengeGameData()
    {
        var state = Day.CheckGameState_Master();
        yield return CoroutineConst.waitForEndOfFrame;

        // The popups stay open while the house goes on with its setup.
        if (state is GameState.Success or GameState.SpecialFailure)
            View.Run(CheckMasterZodiziWinResult(state == GameState.Success));

        yield return Settle(Results.DayResult_Master!, Results.SaveMasterDayResult);
    }

    /// <summary>Shows the judges' comments, and then the ladder on which the player has climbed.</summary>
    public IEnumerator CheckMasterZodiziWinResult(bool isPassed)
    {
        if (!Day.IsInGame)
            yield break;

        mMediator.EnterPopupOrder[Settle_Dialog] = true;
        bool isNewGrade = isPassed && GameRule.MasterChallenge.IsMasterGradeUpgrade();
        string[]? rewards = null;
        if (isNewGrade)
            rewards = [MasterBox];
        else if (isPassed)
            rewards = ThisFunction.SplitComma(GameRule.MasterChallenge.GetOriginalMasterChallengeReward(beforeChange: true));

        var popup = Popups.ShowMasterGameDialog();
        popup.SetData(Results.DayResult_Master!, rewards, isNewGrade);
        popup.SetOnMasterWinClose(() => ShowLadder(isPassed));
        yield return CoroutineConst.waitForEndOfFrame;
    }

    private void ShowLadder(bool hasClimbed)
    {
        var ladder = Popups.ShowMasterChallengeDialog();
        ladder.nutShowType = hasClimbed ? MasterChallengeDialog.NutShowType.Master_Front : MasterChallengeDialog.NutShowType.AllNormal;
        LoadingSwitchManager3.Instance.GameScene_AnimSwitchUI_Master_End(hasClimbed
            ? () => ladder.After(BeforeMark, ladder.ShowLevelItem_Behind)
            : null);
        ladder.OnDismiss(() => mMediator.EnterPopupOrder[Settle_Dialog] = false);
    }

    public IEnumerator CheckFriendHelpGameData()
    {
        yield return CoroutineConst.waitForEndOfFrame;
        if (GameRule.Friend.IsEnabled)
            Server.ApplyHelpSuccessRecord();

        var state = Day.CheckGameState_Help();
        yield return CoroutineConst.waitForEndOfFrame;
        if (state == GameState.Success)
            yield return GiveAndShow(CheckFriendHelpWinResult(Results.DayResult_Help!));

        yield return Settle(Results.DayResult_Help!, Results.SaveHelpDayResult);
    }

    /// <summary>Gives the rewards of a level that was started from the house, and shows what the player has now.</summary>
    private IEnumerator GiveAndShow(IEnumerator rewards)
    {
        if (Day.IsInGame)
            yield return rewards;

        UpdateUIValue(updateCoinAndStar: false);
        yield return CoroutineConst.waitForEndOfFrame;
    }

    public IEnumerator CheckFriendHelpWinResult(DayCache result)
    {
        ClientDefineFunction.AddCoin(Player, result.dayIncome, autosave: false);
        ClientDefineFunction.Save(Player);
        GameRule.Task.MakeStatistics(ClientDefine.AchievementType.Count_Help_Success, 1);
        Forget(result, Results.SaveHelpDayResult);
        yield return CoroutineConst.waitForEndOfFrame;

        int coins = result.dayIncome;
        var popup = Popups.ShowHelpWinResultDialog();
        popup.SetData(result);
        popup.OnDismiss(() => View.ShowCoinTipAnimation(coins, () => Send(MSG_KEY_UPDATE_COIN)));
    }

    public IEnumerator CheckTakeoutGameData()
    {
        var state = Day.CheckGameState_Takeout();
        yield return CoroutineConst.waitForEndOfFrame;

        if (state == GameState.Success)
            yield return GiveAndShow(CheckTakeoutWinResult(Results.DayResult_Takeout!));
        else if (ComesFromLevel)
            Popups.ShowTakeoutDialog();

        yield return Settle(Results.DayResult_Takeout!, Results.SaveTakeoutResult);
    }

    public IEnumerator CheckTakeoutWinResult(DayCache result)
    {
        bool wasPopular = Player.takeoutPopular >= MostPopular;
        ClientDefineFunction.AddCoin(Player, result.dayIncome, autosave: false);
        if (!wasPopular)
            Player.takeoutPopular = Math.Clamp(Player.takeoutPopular + result.takeoutWinResultData.heat, 0, MostPopular);

        ClientDefineFunction.Save(Player);
        Forget(result, Results.SaveTakeoutResult);
        yield return CoroutineConst.waitForEndOfFrame;

        var popup = Popups.ShowTakeoutWinResultDialog();
        popup.SetData(result, wasPopular);
        popup.OnDismiss(() =>
        {
            Send(MSG_KEY_UPDATE_COIN);
            Popups.ShowTakeoutDialog();
        });
    }

    public IEnumerator CheckAdvancedGameData()
    {
        var state = Day.CheckGameState_Advanced();
        yield return CoroutineConst.waitForEndOfFrame;

        if (state == GameState.Success)
            yield return GiveAndShow(CheckAdvancedWinResult(Results.DayResult_Advanced!));
        else if (ComesFromLevel)
            ShowLessons();

        yield return Settle(Results.DayResult_Advanced!, Results.SaveAdvancedDayResult);
    }

    /// <summary>Gives the reward of a lesson, only when it is passed for the first time.</summary>
    public IEnumerator CheckAdvancedWinResult(DayCache result)
    {
        string lesson = $"{result.day}";
        if (Player.bag.ownedZodiziAdvanced.Contains(lesson))
        {
            ShowLessons();
            yield break;
        }

        int stars = ResourceManager.GetZodiziAdvancePropertyByMapLevel(result.day)?.rewardStar ?? 0;
        ClientDefineFunction.AddStar(Player, stars, autosave: false);
        Player.bag.ownedZodiziAdvanced.Add(lesson);
        ClientDefineFunction.Save(Player);
        yield return CoroutineConst.waitForEndOfFrame;

        var popup = Popups.ShowMasterGameGiftDialog();
        popup.InitData([$"{StarReward}_{stars}"], GiftList.Lesson);
        popup.OnDismiss(() =>
        {
            Send(MSG_KEY_UPDATE_STAR);
            ShowLessons();
        });
    }

    private static void ShowLessons() => Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_AdvancedTeach);

    public IEnumerator CheckMatchGameData()
    {
        var state = Day.CheckGameState_Match();
        yield return CoroutineConst.waitForEndOfFrame;

        if (state == GameState.Success)
            yield return GiveAndShow(CheckMatchWinResult(Results.DayResult_Match!));
        else if (ComesFromLevel)
        {
            Send(MSG_KEY_TASK_REDIRECT, state == GameState.Failure && !HasPowerForDay
                ? TaskRedirectionType.ZodiziHose_Match_Power : TaskRedirectionType.ZodiziHose_Match);
        }

        yield return Settle(Results.DayResult_Match!, Results.SaveMatchDayResult);
    }

    /// <summary>Keeps a better score in the match's record, until the match's screen sends it to the server.</summary>
    public IEnumerator CheckMatchWinResult(DayCache result)
    {
        var match = Records.ZodiziMatchData!;
        int level = Definition.Global.g_zodizi_match_level;
        int best = match.levelScores.ElementAtOrDefault(level - 1)?.highestScore ?? -1;
        int score = result.gameMatchWinResultData?.score ?? 0;
        Log.Info($"g_zodizi_match_level:{level} levelScores highestScore:{best} MatchWinResultData score:{score}");

        if (score > best)
        {
            Log.Info("scoreHistorys save");
            match.scoreHistorys.Add(new()
            {
                num = Cell.Number(match.issueId),
                roomid = Cell.Number(match.roomId),
                gk = level,
                cats = Results.DayVisit_Match?.barCats ?? "",
                scores = score,
            });
            ClientDefineFunction.Save(match);
            Forget(result, Results.SaveMatchDayResult);
            yield return CoroutineConst.waitForEndOfFrame;
        }

        Send(MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_Match_Success);
    }
}
