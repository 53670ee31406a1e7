using Engine;
using KVX;
using QVFW;

/// <summary>The parts that all scenes of the hall share: which scene is played, which came before, and the back key.</summary>
public sealed partial class GameManager : KVX.SingletonMono<GameManager>
{
    /// <summary>The scene of the hall's levels.</summary>
    public const string LevelSceneName = "GameScene";

    private const float BackKeyRest = 3;
    private const string LogFile = "log.txt";

    private static readonly PerWorld<OnAppQuitEvent?> quitting = new(() => null);

    private string currentScene = "";
    private bool isCanTap = true;
    private SceneObject? Loading;
    private OnReturnEvent? returned;
    private OnPauseEvent? paused;

    public delegate void OnReturnEvent();

    public delegate void OnPauseEvent();

    public delegate void OnRemoveLoadingHelp();

    public delegate void OnAppQuitEvent();

    /// <summary>
    /// The back key for the level and its own popups, once in three seconds: a second press must not leave the level whose popup the first
    /// one closed. While a window of the upper layers is open, the key belongs to that window alone.
    /// </summary>
    public static event OnReturnEvent OnReturnEventHandler
    {
        add => Instance.returned += value;
        remove => Instance?.returned -= value;
    }

    /// <summary>Meant for devices that pause their games. It is never raised here.</summary>
    public static event OnPauseEvent OnPauseEventHandler
    {
        add => Instance.paused += value;
        remove => Instance?.paused -= value;
    }

    public static event OnAppQuitEvent OnAppQuitEventHandler
    {
        add => quitting.Value += value;
        remove => quitting.Value -= value;
    }

    /// <summary>Raised after a change of scene. Its listener removes the loading canvas; without a listener the manager does.</summary>
    public event OnRemoveLoadingHelp? OnRemoveLoadingHelpHandler;

    /// <summary>
    /// Whether the game starts with this scene. In other scenes this object is made on demand, when the game is running already.
    /// </summary>
    public bool StartsGame { get; set; }

    /// <summary>The template of the canvas that <see cref="LoadScene"/> shows; may be empty.</summary>
    public string LoadingCanvasPrefab { get; set; } = "";

    public LogUtil? LogUtil { get; private set; }

    public string CurrentSceneName
    {
        get => currentScene;
        set
        {
            OldSceneName = currentScene;
            currentScene = value;
        }
    }

    public string OldSceneName { get; private set; } = "";

    public static void Quit()
    {
        quitting.Value?.Invoke();
        SysConfig.Jc_Help.QuitGame();
    }

    /// <summary>Loads a scene, in place of the others or beside them. Null when the scene is open already or was loaded at once.</summary>
    /// <param name="sync">Whether the scene is loaded before the call returns.</param>
    /// <param name="force">Whether to load the scene again if it is open.</param>
    public SceneLoad? LoadScene(string sceneName, bool isShowLoading, bool sync, bool force, bool additive)
    {
        if (!force && sceneName == currentScene)
            return null;

        if (isShowLoading && LoadingCanvasPrefab.Length > 0 && Loading.Alive() == null)
        {
            Loading = World.Templates.Make(LoadingCanvasPrefab);
            Loading.KeepAcrossScenes();
        }

        CurrentSceneName = sceneName;
        if (!sync)
            return World.Scenes.Load(sceneName, additive);

        World.Scenes.LoadNow(sceneName, additive);
        return null;
    }

    /// <summary>Unloads the current scene.</summary>
    public void Return()
    {
        if (World.Scenes.Get(currentScene) is { } scene)
            World.Scenes.Unload(scene);
    }

    public void RemoveLoading()
    {
        Loading.Alive()?.DestroyNow();
        Loading = null;
    }

    public void TimerOut() => isCanTap = true;

    protected override void Created()
    {
        Object.KeepAcrossScenes();

        // Creates the object that broadcasts the back key.
        _ = VantorFunction.Instance;
        currentScene = World.Scenes.Active.Name;
        Broadcast.Register(Hear);
        if (!StartsGame)
            return;

        // Left from the first time, where the title is shown again.
        World.FindAll<GameManager>().Find(other => other != this)?.Object.DestroyNow();
        SysConfig.InitGameConfig();

        if (SysConfig.SysDebug)
        {
            // With the system's own log switched on, errors and warnings are in it already.
            bool isLogged = SysConfig.SysLogOutput;
            LogUtil = new LogUtil(1, pOverride: 0) { Level_Error = !isLogged, Level_Warn = !isLogged, Level_Info = true };
            LogUtil.Enable();
        }

        ADManager.Init();
        new LoginTool().LoadPresetResource();
    }

    protected override void Enabled() => World.Scenes.Loaded += Follow;

    protected override void Disabled() => World.Scenes.Loaded -= Follow;

    protected override void Started()
    {
        if (!StartsGame)
            return;

        LoadingSceneScript.Open();
        currentScene = LoadingSceneScript.SceneName;
        new LoginLoading().ClientKillTest();
    }

    protected override void Destroyed() => Broadcast.Remove(Hear);

    /// <summary>Only a game that rests as well loses the focus.</summary>
    protected override void FocusChanged(bool focused)
    {
        Log.Info(focused ? "返回到游戏 刷新用户数据" : "离开游戏 激活推送");
        Log.Info(focused ? "游戏开始  万物生机 " : "游戏暂停 一切停止 ");
    }

    private void Follow(Scene loaded)
    {
        bool hasLoading = Loading.Alive() != null;
        if (OnRemoveLoadingHelpHandler != null)
            OnRemoveLoadingHelpHandler();
        else if (hasLoading)
            RemoveLoading();

        // A loading screen is never the scene that is played.
        if (loaded.Name is not (LoadingSceneScript.SceneName or LoadingController.SceneName))
            currentScene = loaded.Name;
    }

    private void Hear(MsgEvent message)
    {
        if (message.what != (int)Broadcast.Action.Input_Escape || !isCanTap || WinTool.AreHidden)
            return;

        isCanTap = false;
        After(BackKeyRest, TimerOut);
        if (Zodizi.BaseDialog.DialogCount == 0)
            returned?.Invoke();
    }
}
