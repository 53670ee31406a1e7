using System.Collections;
using System.Globalization;
using Engine;
using KVX;

namespace GameScene;

/// <summary>The interface over a level: its top bar, the popups that have the back key, and the way out.</summary>
public sealed partial class GameCanvasController : SingletonMonoScene<GameCanvasController>, INeedsRect
{
    private const uint RestAtStart = 1000;

    private static readonly PerWorld<(OnEnterGameEvent? Enter, OnExistGameEvent? Exist)> handlers = new(() => default);

    private readonly WinTool _mWinTool = new();
    private LevelPhase phase = new();
    private SceneObject? gameAreaRoot, cookingAreaRoot;

    public delegate void OnEnterGameEvent();

    public delegate void OnExistGameEvent();

    /// <summary>The player enters a level.</summary>
    public static event OnEnterGameEvent? OnEnterGameEventHandler
    {
        add => handlers.Value = (handlers.Value.Enter + value, handlers.Value.Exist);
        remove => handlers.Value = (handlers.Value.Enter - value, handlers.Value.Exist);
    }

    /// <summary>The player leaves it.</summary>
    public static event OnExistGameEvent? OnExistGameEventHandler
    {
        add => handlers.Value = (handlers.Value.Enter, handlers.Value.Exist + value);
        remove => handlers.Value = (handlers.Value.Enter, handlers.Value.Exist - value);
    }

    /// <summary>While it holds a name, the back key belongs to that popup and not to the level.</summary>
    public DialogStackTool dialogTool { get; } = new();

    /// <summary>A developer's short cuts through a level.</summary>
    [NotASetting]
    public bool IsCheat { get; private set; }

    public SceneObject? cheatPanel { get; set; }

    /// <summary>To be called when a popup opens over the level.</summary>
    public void AddDialog(string dialogName)
    {
        dialogTool.Add(dialogName);
        GameManager.OnReturnEventHandler -= OnReturnEvent;
    }

    /// <summary>To be called when the popup closes.</summary>
    public void RemoveDialog(string dialogName)
    {
        if (dialogTool.Remove(dialogName) > 0) return;
        // Only once, however often it is called.
        GameManager.OnReturnEventHandler -= OnReturnEvent;
        GameManager.OnReturnEventHandler += OnReturnEvent;
    }

    /// <summary>Ends the level: all its parts stop, and the interface no longer reacts.</summary>
    public void OnExitGame()
    {
        if (!phase.Leave()) return;
        handlers.Value.Exist?.Invoke();
        StopTimer4CookingLevel();
        _mWinTool.Release(this);
        dialogTool.Clear();
        HelpDataSource.CurrentIndex = 0;
    }

    /// <summary>Shows or hides the board after some seconds, with the cats that stand there.</summary>
    public IEnumerator ShowGameAreaRootAsync(bool show, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        var cats = CatsController.Instance;
        foreach (var part in (SceneObject?[])[gameAreaRoot, cats.GetSkillCatGameObject(), cats.GetTalentCatGameObject()])
            part.Alive()?.ActiveSelf = show;
    }

    /// <summary>Shows or hides the counter after some seconds, with its visitor.</summary>
    public IEnumerator ShowCookingAreaRootAsync(bool show, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        cookingAreaRoot.Alive()?.ActiveSelf = show;
        VisitorsController.Instance.GetVisitorGameObject(false)?.ActiveSelf = show;
    }

    protected override void Created()
    {
        // The loading screen has left its own few. Buttons sound here as in the house.
        QVFW.AudioMgr.GetInstance().InitAudioMgr(ZodiziHouseScene.MainView.HouseScene);
        // Each scene has an audio manager of its own, so nobody can start the music before.
        var audio = AudioManager.Instance;
        audio.LoadAudioResourceAsync(GameManager.LevelSceneName, isClearOldResource: true,
            () => audio.PlayMusic(MusicAudioEnum.GameSceneMusic));
        UICommomMethod.__createEmptyMaskTouchCanvas(RestAtStart / 1000f);
        phase = Level.Phase;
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
        handlers.Value.Enter?.Invoke();
    }

    // A level can also end without the way out, as when the game is closed.
    protected override void Destroyed() => OnExitGame();

    private void OnReturnEvent()
    {
        if (!phase.CanTap || dialogTool.GetCount() > 0) return;
        // The arrow home is hidden meanwhile, too.
        if (PropertyController.CurrentProperty != PropertyEnum.None) PropertyController.Instance.OnCancelButtonClicked();
        else OnReturnButtonClicked();
    }
}
