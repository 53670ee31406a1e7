using Engine;
using KVX;
using QVFW;

namespace GameScene;

/// <summary>The interface over a level: its top bar, the back key and its popups, and the way out.</summary>
public sealed partial class GameCanvasController : SingletonMonoScene<GameCanvasController>, INeedsRect
{
    private const uint RestAtStart = 1000;

    private static readonly PerWorld<Listeners> listeners = new(() => new Listeners());

    private readonly WinTool _mWinTool = new();
    private LevelPhase phase = new();
    private SceneObject? gameAreaRoot, cookingAreaRoot;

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

    protected override void Enabled() => GameManager.OnReturnEventHandler += OnReturnEvent;

    protected override void Disabled() => GameManager.OnReturnEventHandler -= OnReturnEvent;

    protected override void Started()
    {
        SetDayNumber();
        listeners.Value.Enter?.Invoke();
    }

    // A level can also end without the player leaving it, for instance when the game is closed.
    protected override void Destroyed()
    {
        ClosingWindow.Question = null;
        OnExitGame();
    }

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

    private sealed class Listeners
    {
        public OnEnterGameEvent? Enter { get; set; }

        public OnExistGameEvent? Exit { get; set; }
    }
}
