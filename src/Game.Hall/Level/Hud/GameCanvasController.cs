using System.Globalization;
using System.Numerics;
using Engine;
using KVX;
using QVFW;
using static GameTypeEnum;

namespace GameScene;

/// <summary>
/// The interface over a level: what its top bar shows in each kind of level, the back key and its popups, and the clock of a takeout.
/// </summary>
public sealed partial class GameCanvasController : SingletonMonoScene<GameCanvasController>, INeedsRect
{
    private const uint RestAtStart = 1000;
    private const string InfoBar = "Topbar/Infomation";
    private const float NarrowSpacing = 40, WideSpacing = 110;
    private const float HelpGrows = 0.5f, Unseen = 0.01f;
    private const int UsualTime = 180, LongTime = 240;
    private const float LastOrderSeconds = 4;

    // Beside the order, which hangs at the left.
    private static readonly Vector3 belowClock = new(180, 740, 0);

    private static readonly PerWorld<Listeners> listeners = new(() => new Listeners());

    private readonly WinTool _mWinTool = new();
    private LevelPhase phase = new();
    private SceneObject? gameAreaRoot, cookingAreaRoot;
    private TimerTool? mTimerTool;
    private bool isTimeout = true;
    private bool isToldOfRoundEnd;

    private static GameController Level => GameController.Instance;
    private static AudioManager Audio => AudioManager.Instance;

    public delegate void OnEnterGameEvent();

    public delegate void OnExistGameEvent();

    /// <summary>Raised when the player enters a level.</summary>
    public static event OnEnterGameEvent? OnEnterGameEventHandler
    {
        add => listeners.Value.Enter += value;
        remove => listeners.Value.Enter -= value;
    }

    /// <summary>Raised when the player leaves a level.</summary>
    public static event OnExistGameEvent? OnExistGameEventHandler
    {
        add => listeners.Value.Exit += value;
        remove => listeners.Value.Exit -= value;
    }

    /// <summary>The open popups. While there are any, the back key belongs to the last one and not to the level.</summary>
    public DialogStackTool dialogTool { get; } = new();

    /// <summary>Whether the level shows developers' buttons for getting through it quickly.</summary>
    [NotASetting]
    public bool IsCheat { get; private set; }

    public SceneObject? cheatPanel { get; set; }

    /// <summary>Says what is special about the day, when its first visitor comes.</summary>
    public DayIdeaSign? Idea { get; set; }

    private static GameTypeEnum LevelType => Level.GetGameType();

    private static bool HasVisitorBar => LevelType is NormalLevel or ChallengeLevel or HelpLevel or GameAdvancedLevel or GameMatchLevel;

    private VisitorInfomationWidget? VisitorBar => Object.Find($"{InfoBar}/VisitorInfomationWidget")?.Get<VisitorInfomationWidget>();

    private SceneObject? UnlockHelpButton => Object.Find($"{InfoBar}/UnLockHelpButton");

    private static int CookingTime => CatsController.IsCanStartWork((int)PetTalentEnum.AddCookingLevel60s) ? LongTime : UsualTime;

    private SceneObject? CookingBar => Object.Find("Topbar/CookingInfomation");

    protected override void Created()
    {
        // The loading screen leaves only its own few sounds loaded. The level's buttons use those of the house.
        AudioMgr.GetInstance().InitAudioMgr(ZodiziHouseScene.MainView.HouseScene);

        // Each scene has an audio manager of its own, so the music can't start earlier.
        var audio = Audio;
        audio.LoadAudioResourceAsync(GameManager.LevelSceneName, isClearOldResource: true,
            () => audio.PlayMusic(MusicAudioEnum.GameSceneMusic));
        UICommomMethod.__createEmptyMaskTouchCanvas(RestAtStart / 1000f);
        phase = Level.Phase;
        ClosingWindow.Question = AsksBeforeClosing;
        TimerManager.AddTimer(RestAtStart, 0, phase.Open);
        LevelScreen.Fit(World);
        _mWinTool.Register(this, null);
        InitUI();
    }

    private void InitUI()
    {
        gameAreaRoot = World.Find("GameArae");
        cookingAreaRoot = World.Find("CookingArea");
        BindUntilDecided("Topbar/SettingButton", OnSettingButtonClicked);
        Bind($"{InfoBar}/Tip", OnTipButtonClicked);
        Object.Find("Topbar/BackButton")?.Get<Button>().AddClickMethod(OnReturnButtonClicked, system: false, SoundAudioEnum.ReturnSound);
        BindCheats();

        switch (LevelType)
        {
            case ChallengeLevel:
                ShowInfo(hasVisitors: true, NarrowSpacing);
                ShowChallengeGrounds();
                break;
            case NormalLevel or HelpLevel or GameAdvancedLevel or GameMatchLevel:
                ShowInfo(hasVisitors: true, WideSpacing);
                if (LevelType == GameMatchLevel)
                    ShowMatchLevel();
                break;
            case UnlockZodiziLevel:
                ShowInfo(hasVisitors: false, NarrowSpacing);
                BindUntilDecided($"{InfoBar}/UnLockHelpButton", OnUnLockHelpButtonClicked);
                Bind($"{InfoBar}/ReplayButton", OnReplayButtonClicked);
                Show($"{InfoBar}/ReplayButton", true);
                ShowUnlockHelpButton(LevelRecords.HadTroubleWith(Level.GetLevel()));
                break;
            case CookingLevel:
                Show("Topbar/CookingInfomation", true);
                Show(InfoBar, false);
                ShowTime(CookingTime);
                break;
        }
    }

    private void BindCheats()
    {
        if (cheatPanel is not { } panel)
            return;

        panel.Need<Button>("CheatButton").AddClickMethod(SetCheat);
        panel.Need<Button>("WinButton").AddClickMethod(OnCheatPanelWinButtonClicked);
        panel.Need<Button>("MenuButton").AddClickMethod(OnZodiziMenuButtonClicked);
        panel.Need<Button>("CloseButton").AddClickMethod(OnCheatPanelCloseButtonClicked);
    }

    private void ShowInfo(bool hasVisitors, float spacing)
    {
        Show("Topbar/CookingInfomation", false);
        Show($"{InfoBar}/VisitorInfomationWidget", hasVisitors);
        Show($"{InfoBar}/UnLockHelpButton", false);
        Object.Find(InfoBar)?.Get<HorizontalLayout>()?.Spacing = spacing;
        if (LevelType is not (NormalLevel or HelpLevel))
            Object.Find($"{InfoBar}/DayWidget/b")?.Get<Text>()?.Text = "关";
    }

    // A match draws its five levels anew each round. Players know them by their place in the round, not by the number of their board.
    private void ShowMatchLevel()
    {
        Show($"{InfoBar}/DayWidget", false);
        Show($"{InfoBar}/MatchWidget", true);
        Object.Find($"{InfoBar}/MatchWidget/Text")?.Get<Text>()?.Text = $"关卡 {Definition.Global.g_zodizi_match_level}";
    }

    /// <summary>
    /// Who comes back to a level of the match, or to the choice of cats before it, when the final ranking is out hears that it won't count.
    /// </summary>
    protected override void Tick()
    {
        bool isPlaying = phase is { CanTap: true, IsDecided: false };
        if (isToldOfRoundEnd || !isPlaying || LevelType != GameMatchLevel || !Review.MatchRoom.IsRoundOver)
            return;

        isToldOfRoundEnd = true;
        var message = Popups.PopupMessageDialog("本轮比赛已经结束，\n这一关打完也不计分了", DialogManager.PopupMessageType.Ok);
        message.EnableEsc();
        Follow(message, DialogManager.TIP_POPUP_NAME);
    }

    private void ShowChallengeGrounds()
    {
        ShowGround("GameArae/BG", "ChallengePlay");
        ShowGround("CookingArea/BG", "ChallengeCooking");

        void ShowGround(string path, string name)
        {
            var picture = PlayGameFactory.GetAssetFactory().LoadSpriteResource(PlayGameResourceAsset.BGSpritePath, name);
            World.Find($"{path}/TopBG")?.Get<Sprite>()?.Picture = picture;
            World.Find($"{path}/TopBGMask")?.Get<Sprite>()?.Picture = picture;
        }
    }

    private void Bind(string path, Action action) => Object.Find(path)?.Get<Button>().AddClickMethod(action);

    /// <summary>Binds a button that does nothing once the level is won or lost, nor while a visitor tells a story.</summary>
    private void BindUntilDecided(string path, Action action) => Bind(path, () =>
    {
        if (phase.CanPause)
            action();
    });

    private void Show(string path, bool isShown) => Object.Find(path)?.ActiveSelf = isShown;

    protected override void Enabled() => GameManager.OnReturnEventHandler += OnReturnEvent;

    protected override void Disabled() => GameManager.OnReturnEventHandler -= OnReturnEvent;

    protected override void Started()
    {
        SetDayNumber();
        listeners.Value.Enter?.Invoke();
    }

    /// <summary>Shows the number of the day. A takeout has none.</summary>
    public void SetDayNumber()
    {
        if (Level.GetLevel() >= 0)
            Object.Find($"{InfoBar}/DayWidget/Number")?.Get<NumberController>()?.SetNumber(Level.GetLevel());
    }

    /// <summary>Shows or hides the help button of a level that unlocks a drink.</summary>
    public void ShowUnlockHelpButton(bool show)
    {
        if (UnlockHelpButton is not { } button || show == button.ActiveSelf)
            return;

        button.StopTweens();
        button.ActiveSelf = show;
        if (!show)
            return;

        button.GetOrAdd<Group>().Alpha = 0;
        button.FadeTo(1, HelpGrows).Ease(Ease.OutBack).After(HelpGrows);
        button.ScaleTo(1, HelpGrows).From(Unseen).Ease(Ease.OutBack).After(HelpGrows);
    }

    public void InitVisitorInfomationBar(List<VisitorInfomation> visitorInfomations)
    {
        if (HasVisitorBar)
            VisitorBar?.InitVisitorInfomationBar(visitorInfomations);
    }

    /// <summary>Marks a visitor as served.</summary>
    public void UpdateVisitorInfomationIndex(int index, int score)
    {
        if (HasVisitorBar)
            VisitorBar?.UpdateVisitorInfomationIndex(index, score);
    }

    public List<VisitorInfomation> GetVisitorInfomationIfFailed() => VisitorBar?.GetVisitorInfomationIfFailed() ?? [];

    public void UpdateVisitorInfomationBarUI(bool isInit) => VisitorBar?.UpdateUI(isInit);

    /// <summary>Does nothing: the materials of levels that unlock a drink are listed in their help.</summary>
    public void InitUnLockZodiziVisitorInfoBar(List<MaterialEnum> materials) { }

    /// <summary>Hides the top bar while the player aims an item.</summary>
    public void HideTopbarWhenProperty(float time) => FadeTopbar(0, time);

    public void ShowTopbarWhenProperty(float time) => FadeTopbar(1, time);

    private void FadeTopbar(float alpha, float time)
    {
        if (Object.Find("Topbar") is not { } bar)
            return;

        bar.FadeTo(alpha, time);

        // A hidden bar must not take taps.
        bar.GetOrAdd<Group>().CatchesPointer = alpha > 0;
    }

    public void StartTimer4CookingLevel()
    {
        StopTimer4CookingLevel();
        isTimeout = false;
        mTimerTool = new TimerTool();
        mTimerTool.OnTick(OnTimerDown);
        mTimerTool.StartTimer(CookingTime, thisUpdate: true);
    }

    public void StopTimer4CookingLevel() => mTimerTool?.StopTimer();

    /// <summary>Whether the countdown is over, or was never started.</summary>
    public bool IsTimeout4CookingLevel() => isTimeout;

    public void InitCookVisitorInfomation(int ordersCount)
    {
        if (LevelType != GameTypeEnum.CookingLevel)
            return;

        UpdateCookVisitorInfomation(ordersCount);
        CookingBar?.Find("Time/OrdersCount")?.Get<Timeline>()?.Replay();
    }

    public void UpdateCookVisitorInfomation(int ordersCount)
    {
        if (LevelType != GameTypeEnum.CookingLevel)
            return;

        CookingBar?.Find("Time/OrdersCount/Text")?.Get<Text>()?.Text = ordersCount.ToString(CultureInfo.InvariantCulture);
    }

    private void OnTimerDown(int seconds)
    {
        ShowTime(Math.Max(seconds, 0));
        if (seconds > 0)
            return;

        bool isJustOver = !isTimeout;
        isTimeout = true;
        StopTimer4CookingLevel();
        if (isJustOver)
            ToastAnimTool2.ShowTip(Object, "时间到！做完这一单就收工", belowClock, useDarkBg: true, LastOrderSeconds);
    }

    private void ShowTime(int seconds) => CookingBar?.Find("Time/Image/Text")?.Get<Text>()?.Text = $"{seconds}s";

    private void OnReturnEvent()
    {
        if (!phase.CanTap || dialogTool.GetCount() > 0)
            return;

        // While an item is picked, the back key cancels it. The arrow that leads home is hidden then.
        if (PropertyController.CurrentProperty != PropertyEnum.None)
            PropertyController.Instance.OnCancelButtonClicked();
        else
            OnReturnButtonClicked();
    }

    /// <summary>To be called when a popup opens over the level.</summary>
    public void AddDialog(string dialogName)
    {
        dialogTool.Add(dialogName);
        GameManager.OnReturnEventHandler -= OnReturnEvent;
    }

    /// <summary>To be called when the popup closes.</summary>
    public void RemoveDialog(string dialogName)
    {
        if (dialogTool.Remove(dialogName) > 0)
            return;

        // Removing the handler first makes sure that it is added only once.
        GameManager.OnReturnEventHandler -= OnReturnEvent;
        GameManager.OnReturnEventHandler += OnReturnEvent;
    }

    /// <summary>Called when the player leaves the level: stops all its parts and the interface.</summary>
    public void OnExitGame()
    {
        if (!phase.Leave())
            return;

        listeners.Value.Exit?.Invoke();
        StopTimer4CookingLevel();
        _mWinTool.Release(this);
        dialogTool.Clear();
        HelpDataSource.CurrentIndex = 0;
    }

    // A level can also end without the player leaving it, for instance when the game is closed.
    protected override void Destroyed()
    {
        ClosingWindow.Question = null;
        OnExitGame();
    }

    private sealed class Listeners
    {
        public OnEnterGameEvent? Enter { get; set; }

        public OnExistGameEvent? Exit { get; set; }
    }
}
