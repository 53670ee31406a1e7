using System.Collections;
using Engine;
using GameScene;
using KVX;

// How a level ends, and how the player gets back to the house.
public sealed partial class GameController
{
    /// <summary>The reasons why a level wasn't won, as <see cref="failedCause"/> and the server use them.</summary>
    public const int NoCause = 0, NoSpace = 1, NoSteps = 2, BadDrink = 3, Restarted = 4;

    private const string House = "ZodiziHouseScene";
    private const float PauseBeforeWin = 0.7f, MusicFade = 4, PauseBeforeFailure = 2, ShortestLoading = 0.8f;

    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static AudioManager Audio => AudioManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;
    private static ADManager Adverts => ADManager.Instance;

    public int failedCause { get; private set; }

    /// <summary>Ends the level as won, and shows it.</summary>
    public void WinGame() => WinGame(showAfter: 0);

    /// <param name="showAfter">The seconds until the last visitor is gone.</param>
    public void WinGame(float showAfter)
    {
        BookWin();
        if (Phase.ShowWin())
            After(showAfter, () => Run(WinGameAsync()));
    }

    /// <summary>
    /// Records the level as won, with its rewards. To be called as soon as the last drink is accepted, so that nothing is lost if the game
    /// is closed before the player has taken the money.
    /// </summary>
    public void BookWin()
    {
        if (!Phase.Decide(isWon: true))
            return;

        CutLevel.Forget();
        StopPlayGameTimer();
        bool isCounted = CountsForStreaks;
        SaveDayCache(GameStateEnum.Win);
        SaveCustomerData(sync: true);

        // A challenge that was played to its end can still have missed the score it asks for.
        if (failedCause != NoCause)
            BookFailure(isCounted);
        else
        {
            if (isCounted)
                GameRule.Business.CalculateFailureTimes(failed: false);
            if (GameRule.Friend.IsEnabled)
                ClientDefineFunction.RecordFriendHelpPassed(Records.UserFriends!, helpInfo);
        }

        SaveGameOverData2Server(failedCause);
        DeleteArchiving(sync: false);
    }

    /// <summary>Shows that the level is won, and returns to the house.</summary>
    public IEnumerator WinGameAsync()
    {
        yield return Wait.Seconds(PauseBeforeWin);
        yield return UntilSkillIsExplained();
        FadeMusic();
        Hud.OnExitGame();
        Audio.PlaySoundAsync(SoundAudioEnum.Game_WinSound, isPlayOneAtSametime: true);

        if (ShowGameWinInformation)
            Hud.OnSettingButtonClicked();
        else
            ShowWinGame();
    }

    /// <summary>The last move may have charged the cat for the first time. Its skill is explained only once.</summary>
    private Wait UntilSkillIsExplained() => Wait.While(() => World.FindAny<IntroductionDialogController>() != null);

    private static void FadeMusic() => Audio.MusicFadeOut(Audio.GetMusicVolume(), 0, 1, MusicFade);

    /// <summary>Returns to the house behind a cover.</summary>
    public void ShowWinGame()
    {
        PlayHouseMusic();
        var cover = LoadingSwitchManager3.Instance;
        if (gameType == GameTypeEnum.ChallengeLevel)
            cover.GameScene_AnimSwitchUI_Master_Begin(Leave);
        else
            cover.GameScene_AnimSwitchUI(Leave);

        static void Leave()
        {
            PlayGameFactory.ReleaseAssetFactory();
            GameManager.Instance.CurrentSceneName = House;
            VantorFunction.LoadSceneAsyncWithWaiting(GameManager.LevelSceneName, House, additive: true);
        }
    }

    internal static void PlayHouseMusic()
    {
        var audio = Audio;
        audio.LoadAudioResourceAsync(House, isClearOldResource: true, () => audio.PlayMusic(MusicAudioEnum.ZodiziHouseSceneMusic));
    }

    /// <summary>
    /// Whether a day without steps may offer more of them, once, before it is lost. Players who are still being taught have nothing to pay
    /// with, and learn more from the report.
    /// </summary>
    public bool IsNeedShowADIfNoStepFailed4NormalLevel() =>
        gameType == GameTypeEnum.NormalLevel && !IsTutorial && g_archiving is { shownedAD: 0 }
            && Adverts.HasVideoAD(ClientDefine.AdPlace.AddStep);

    /// <summary>Ends the level as lost. The loss is recorded before it is shown.</summary>
    /// <param name="failedInfo">The reason, from <see cref="NoSpace"/> to <see cref="Restarted"/>.</param>
    public void FailedGame(int failedInfo)
    {
        if (GetGameState() is not (GameStateEnum.Playing or GameStateEnum.Cooking))
            return;

        Log.Info("Game Over");
        failedCause = failedInfo;
        FailedGame();

        // Until the report covers the board, an item in hand could still be used, and would be wasted.
        PropertyController.Instance.PutBack();

        // Advice for the play that is over would stand beside the report.
        GuideController.Instance.EndSpeech();
        FadeMusic();
        if (ShowGameWinInformation)
            Hud.OnSettingButtonClicked();

        Run(ShowFailedGameDialog(failedInfo, PauseBeforeFailure));
    }

    /// <summary>Records the level as lost, unless it is won or lost already.</summary>
    public void FailedGame()
    {
        if (!Phase.Decide(isWon: false))
            return;

        CutLevel.Forget();
        StopPlayGameTimer();
        bool isCounted = CountsForStreaks;
        SaveDayCache(GameStateEnum.Failed);
        BookFailure(isCounted);
        SaveGameOverData2Server(failedCause);
        DeleteArchiving(sync: true);
    }

    private void BookFailure(bool isCounted)
    {
        if (isCounted)
            GameRule.Business.CalculateFailureTimes(failed: true);

        if (gameType == GameTypeEnum.UnlockZodiziLevel)
            SaveFailedLevel(level, reducePower: false);
    }

    public IEnumerator ShowFailedGameDialog(int failedInfo, float delayTime)
    {
        Audio.PlaySoundAsync(SoundAudioEnum.Game_FailedSound);
        var info = FailureReport.Of(this, failedInfo);
        yield return Wait.Seconds(delayTime);
        yield return UntilSkillIsExplained();
        Popups.ShowFailedGameDialog(info, OnClickFailedDialogReplayButton, OnClickFailedDialogCloseButton);
        Hud.AddDialog(DialogManager.FAILED_POPUP_NAME);
    }

    public void OnClickFailedDialogCloseButton()
    {
        Log.Info(nameof(OnClickFailedDialogCloseButton));
        LeaveFailedLevel();
        FailedGame();
        ReturnToHouse();
    }

    private static void LeaveFailedLevel()
    {
        Popups.CloseDialog(DialogManager.FAILED_POPUP_NAME);
        Hud.RemoveDialog(DialogManager.FAILED_POPUP_NAME);
        Hud.OnExitGame();
    }

    internal static void ReturnToHouse()
    {
        CutLevel.Forget();
        PlayHouseMusic();
        PlayGameFactory.ReleaseAssetFactory();
        Popups.StartLoadProgress(House, loading => loading.SwitchScene(), ShortestLoading);
    }

    internal bool LacksPowerToRestart => gameType != GameTypeEnum.CookingLevel && GetPower() < PowerOfLevel;

    /// <summary>
    /// Restarts the level, if the player has as much power as this kind of level usually costs. Some starts are free, such as that of a
    /// drink that is known already. A player with too little power can begin those from the house. A level that is still in progress counts
    /// as lost.
    /// </summary>
    public void OnClickFailedDialogReplayButton()
    {
        if (!Phase.CanRestart)
            return;

        StopRoutines();
        LeaveFailedLevel();
        if (failedCause == NoCause)
            failedCause = Restarted;

        FailedGame();

        if (gameType == GameTypeEnum.CookingLevel || LacksPowerToRestart)
        {
            ReturnToHouse();
            return;
        }

        // A restarted match has only the rest of its time.
        StartPlayGame(gameType, level, gameType == GameTypeEnum.GameMatchLevel ? MatchTime - PlayGameTime : MatchTime);
        Audio.PlayMusic(MusicAudioEnum.GameSceneMusic, isContinue: false);
        Popups.StartLoadProgress(GameManager.LevelSceneName, loading => loading.SwitchScene(), ShortestLoading);
    }
}
