using System.Collections;
using Engine;
using GameScene;
using KVX;
using static GameController;

/// <summary>
/// How a level ends. It is won by <see cref="Win"/> or lost by <see cref="Lose"/>. Both record the result first, so that nothing is lost if
/// the game is closed. Then they show it. The player gets back to the house, or after a loss tries again.
/// </summary>
internal sealed class LevelOutcome(GameController session, LevelArchive archive)
{
    private const string House = "ZodiziHouseScene";
    private const float PauseBeforeWin = 0.7f, MusicFade = 4, PauseBeforeFailure = 2, ShortestLoading = 0.8f;

    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static AudioManager Audio => AudioManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>
    /// Why the level wasn't won, from <see cref="NoSpace"/> to <see cref="Restarted"/>, or <see cref="NoCause"/>. A challenge that was
    /// played to its end, but has missed the score it asks for, has <see cref="BadDrink"/>. It ends like a won level, and counts as lost.
    /// </summary>
    public int Cause { get; private set; }

    private GameTypeEnum Type => session.GetGameType();

    /// <summary>Forgets how the last level has ended.</summary>
    public void Forget() => Cause = NoCause;

    /// <summary>Saves the state of the level for the house, which gives the rewards for it.</summary>
    public void SaveForHouse(GameStateEnum state) => SaveForHouse(Type, state);

    /// <inheritdoc cref="SaveForHouse(GameStateEnum)"/>
    /// <param name="type">The kind of level whose result it is.</param>
    public void SaveForHouse(GameTypeEnum type, GameStateEnum state)
    {
        var results = new DayResults(session);
        results.Save(type, state);
        if (state == GameStateEnum.Win)
            Cause = results.IsBelowPassScore ? BadDrink : NoCause;
    }

    /// <summary>Ends the level as won, and shows it.</summary>
    /// <param name="showAfter">The seconds until the last visitor is gone.</param>
    public void Win(float showAfter)
    {
        BookWin();
        if (session.Phase.ShowWin())
            session.After(showAfter, () => session.Run(ShowWin()));
    }

    /// <summary>
    /// Records the level as won, with its rewards. To be called as soon as the last drink is accepted, so that nothing is lost if the game
    /// is closed before the player has taken the money.
    /// </summary>
    public void BookWin()
    {
        if (!session.Phase.Decide(isWon: true))
            return;

        session.StopPlayGameTimer();
        SaveForHouse(GameStateEnum.Win); // this also compares a challenge's score, and sets the cause
        LevelRecords.SaveLikes(archive.Record?.cookVisitors ?? []);

        bool hasMissedScore = Cause != NoCause;
        if (hasMissedScore)
            CountLoss();
        else
            CountWin();

        LevelReport.Send(session, Cause);
        archive.Delete();
    }

    private void CountWin()
    {
        GameRule.Business.CalculateFailureTimes(failed: false);
        if (GameRule.Friend.IsEnabled)
            ClientDefineFunction.RecordFriendHelpPassed(ResourceManager.Instance.UserFriends!, session.helpInfo);
    }

    private void CountLoss()
    {
        GameRule.Business.CalculateFailureTimes(failed: true);
        if (Type == GameTypeEnum.UnlockZodiziLevel)
            LevelRecords.NoteLoss(session.GetLevel());
    }

    public IEnumerator ShowWin()
    {
        yield return Wait.Seconds(PauseBeforeWin);
        yield return UntilSkillIsExplained();
        FadeMusic();
        Hud.OnExitGame();
        Audio.PlaySoundAsync(SoundAudioEnum.Game_WinSound, isPlayOneAtSametime: true);

        // Developers stay in the level, and look at its settings.
        if (session.ShowGameWinInformation)
            Hud.OnSettingButtonClicked();
        else
            ReturnBehindCover();
    }

    /// <summary>The last move may have charged the cat for the first time. Its skill is explained only once.</summary>
    private Wait UntilSkillIsExplained() => Wait.While(() => session.World.FindAny<IntroductionDialogController>() != null);

    private static void FadeMusic() => Audio.MusicFadeOut(Audio.GetMusicVolume(), 0, 1, MusicFade);

    /// <summary>Returns from a won level to the house, while a cover hides both.</summary>
    public void ReturnBehindCover()
    {
        PlayHouseMusic();
        var cover = LoadingSwitchManager3.Instance;
        if (Type == GameTypeEnum.ChallengeLevel)
            cover.GameScene_AnimSwitchUI_Master_Begin(SwitchScene);
        else
            cover.GameScene_AnimSwitchUI(SwitchScene);

        static void SwitchScene()
        {
            PlayGameFactory.ReleaseAssetFactory();
            GameManager.Instance.CurrentSceneName = House;
            VantorFunction.LoadSceneAsyncWithWaiting(GameManager.LevelSceneName, House, additive: true);
        }
    }

    public static void PlayHouseMusic()
    {
        var audio = Audio;
        audio.LoadAudioResourceAsync(House, isClearOldResource: true, () => audio.PlayMusic(MusicAudioEnum.ZodiziHouseSceneMusic));
    }

    /// <summary>Ends the level as lost, and shows it.</summary>
    /// <param name="cause">The reason, from <see cref="NoSpace"/> to <see cref="Restarted"/>.</param>
    public void Lose(int cause)
    {
        if (session.GetGameState() is not (GameStateEnum.Playing or GameStateEnum.Cooking))
            return;

        Log.Info("Game Over");
        Cause = cause;
        BookLoss();

        // Until the report covers the board, an item in hand could still be used, and would be wasted.
        PropertyController.Instance.PutBack();

        // Advice for the play that is over would stand beside the report.
        GuideController.Instance.EndSpeech();
        FadeMusic();
        if (session.ShowGameWinInformation)
            Hud.OnSettingButtonClicked();

        session.Run(ShowLoss(cause, PauseBeforeFailure));
    }

    /// <summary>Records the level as lost, unless it is won or lost already.</summary>
    public void BookLoss()
    {
        if (!session.Phase.Decide(isWon: false))
            return;

        session.StopPlayGameTimer();
        SaveForHouse(GameStateEnum.Failed);
        CountLoss();
        LevelReport.Send(session, Cause);
        archive.Delete();
    }

    public IEnumerator ShowLoss(int cause, float delayTime)
    {
        Audio.PlaySoundAsync(SoundAudioEnum.Game_FailedSound);
        var info = FailureReport.Of(session, cause);
        yield return Wait.Seconds(delayTime);
        yield return UntilSkillIsExplained();
        Popups.ShowFailedGameDialog(info, Restart, GiveUp);
        Hud.AddDialog(DialogManager.FAILED_POPUP_NAME);
    }

    /// <summary>Returns from a lost level to the house.</summary>
    public void GiveUp()
    {
        Log.Info(nameof(GameController.OnClickFailedDialogCloseButton));
        LeaveLevel();
        BookLoss();
        ReturnToHouse();
    }

    private static void LeaveLevel()
    {
        GameSceneBaseDialog.ClosePopup(DialogManager.FAILED_POPUP_NAME);
        Hud.OnExitGame();
    }

    public static void ReturnToHouse()
    {
        PlayHouseMusic();
        PlayGameFactory.ReleaseAssetFactory();
        Popups.StartLoadProgress(House, loading => loading.SwitchScene(), ShortestLoading);
    }

    /// <summary>
    /// Restarts the level, if the player has as much power as this kind of level usually costs. Some starts are free, such as that of a
    /// drink that is known already. A player with too little power can begin those from the house. A level that is still in progress counts
    /// as lost.
    /// </summary>
    public void Restart()
    {
        if (!session.Phase.CanRestart)
            return;

        session.StopRoutines(); // the report of a loss may be about to open
        LeaveLevel();
        if (Cause == NoCause)
            Cause = Restarted;

        BookLoss();

        if (Type == GameTypeEnum.CookingLevel || session.LacksPowerToRestart)
        {
            ReturnToHouse();
            return;
        }

        // A restarted match has only the rest of its time.
        int matchTime = Type == GameTypeEnum.GameMatchLevel ? session.MatchTime - session.PlayGameTime : session.MatchTime;
        session.StartPlayGame(Type, session.GetLevel(), matchTime);
        Audio.PlayMusic(MusicAudioEnum.GameSceneMusic, isContinue: false);
        Popups.StartLoadProgress(GameManager.LevelSceneName, loading => loading.SwitchScene(), ShortestLoading);
    }
}
