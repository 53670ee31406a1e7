using System.Collections;
using Engine;
using KVX;
using Review;

/// <summary>
/// The hall's loading screen. Its scene stays open beside the others, which it unloads and loads; it is never the active one.
/// </summary>
public sealed class LoadingSceneScript : Component
{
    public const string SceneName = "LoadingScene";
    public const string MSG_LOADINGSCENESCRIPT_MAIN = "LoadingSceneScript.MainScript";

    /// <summary>With the seconds that the screen stays at least, a float.</summary>
    public const int MSG_KEY_SHOW = 1;

    /// <summary>With the name of the next scene.</summary>
    public const int MSG_KEY_SWITCH_SCENE = 2;
    public const int MSG_KEY_HIDE = 3;

    /// <summary>The message that is sent when the new scene is shown.</summary>
    public const int SceneShown = 2;

    // The camera's depth before the change of scenes. Popups are still drawn over the screen then, as one may ask whether to go on.
    private const float BelowPopups = 23;
    private const float OverAll = 999;
    private const float UsualTime = 1;
    private const float LongestSetUp = 20;

    // Enough for three pictures, as new images are spread over several. A slow machine has up to six ticks between two pictures.
    private const int TicksToDraw = 18;

    private LoadingProgressUI? backKeyGuard;
    private double shownUntil;
    private bool isSwitching;

    public Camera camera { get; set; } = null!;

    public loadscript loading { get; set; } = null!;

    /// <summary>
    /// Opens the scene unless it is open. It has to be opened again after each load that replaces all scenes, as the hub's do.
    /// </summary>
    public static void Open()
    {
        var scenes = World.Current.Scenes;
        if (scenes.Get(SceneName) != null)
            return;

        var played = scenes.Active;
        scenes.LoadNow(SceneName, additive: true);
        scenes.Activate(played);
    }

    public static void Send(int what, object? obj = null) => MessageCenter.SendMessage(MSG_LOADINGSCENESCRIPT_MAIN, what, obj);

    protected override void Created()
    {
        MessageCenter.AddMessageListener(MSG_LOADINGSCENESCRIPT_MAIN, Hear);
        Hide();
    }

    protected override void Destroyed()
    {
        MessageCenter.RemoveMessageListener(MSG_LOADINGSCENESCRIPT_MAIN, Hear);
        if (isSwitching)
            WinTool.AreHidden = false;
    }

    private void Hear(MsgEvent message)
    {
        // During a change of scenes there is no scene to go back to.
        if (isSwitching)
            return;

        switch (message)
        {
            case (MSG_KEY_SHOW, var time):
                ShowLoadingUI(time as float? ?? 0);
                break;
            case (MSG_KEY_SWITCH_SCENE, string name):
                SwitchScene(name);
                break;
            case (MSG_KEY_HIDE, _):
                Hide();
                break;
        }
    }

    private void ShowLoadingUI(float waitTime)
    {
        Object.ActiveSelf = camera.Object.ActiveSelf = true;
        shownUntil = TimeHelper.realtimeSinceStartup + (waitTime > 0 ? waitTime : UsualTime);

        // Made anew each time, as the back key goes to the window that was opened last.
        backKeyGuard ??= loading.Object.Parent!.Add<LoadingProgressUI>();
        loading.show();
    }

    private void Hide()
    {
        Object.ActiveSelf = camera.Object.ActiveSelf = false;
        camera.Depth = BelowPopups;
        WinTool.AreHidden = false;
        backKeyGuard?.DestroyNow();
        backKeyGuard = null;
    }

    private void SwitchScene(string name)
    {
        if (!World.Scenes.Exists(name))
        {
            Hide();
            World.Report($"There is no scene \"{name}\" to switch to");
            return;
        }

        if (!Object.ActiveSelf)
            ShowLoadingUI(UsualTime);

        isSwitching = true;
        WinTool.AreHidden = true;
        camera.Depth = OverAll;

        // Set at once, before the scene is loaded: a level's clock stops for good when it finds another scene's name here.
        GameManager.Instance.CurrentSceneName = name;
        Run(Switch(name));
    }

    private IEnumerator Switch(string name)
    {
        // The caller belongs to the scene that is unloaded now, and has to finish first.
        yield return null;

        // The canvas of the forms isn't unloaded with the scene. Without this, the old forms would lie over the new scene.
        QVFW.UIManager.GetInstance().InitUIManager(QVFW.SceneManager.LoadingScene);
        QVFW.SceneManager.Tune.Begin();
        World.Scenes.Unload(World.Scenes.Active);
        GC.Collect();

        // Only this screen is drawn now. Its images have to be there before the next scene comes: the images of that scene go first, and
        // the game stands still while it is read. The sleeping cat would be missing for nearly as long as the screen is shown.
        for (int i = 0; i < TicksToDraw; i++)
            yield return null;

        var load = VantorFunction.LoadSceneAsync(name, additive: true);
        yield return load;
        var scene = load.Scene!;

        // A scene that fails while it is set up is shown as far as it has come.
        double latest = TimeHelper.realtimeSinceStartup + LongestSetUp;
        yield return Wait.Until(() => SceneUtil.IsSceneLoaded(scene) || TimeHelper.realtimeSinceStartup >= latest);
        SceneUtil.RemoveStatus(scene);
        Log.Info($"waitTime:{Math.Max(0, shownUntil - TimeHelper.realtimeSinceStartup):0.00}");
        yield return Wait.Until(() => TimeHelper.realtimeSinceStartup >= shownUntil);
        isSwitching = false;
        Hide();
        QVFW.SceneManager.Tune.End();
        UIButtonExtension.DropTapsOnLoadingScreen();
        Broadcast.Send(SceneShown);
    }
}

#pragma warning disable CS8981 // The scene knows it by this name.
/// <summary>Shows one of the loading screen's pictures at random. Most of them appear only after the first days.</summary>
public sealed class loadscript : Component
{
    private const int FirstDays = 10;
    private const int FirstPictures = 5;
    private const int AllPictures = 20;

    private SceneObject? obj;

    /// <summary>The folder of the pictures' templates, which are numbered from 1.</summary>
    public string pfb { get; set; } = "";

    public void show()
    {
        obj?.DestroyNow();
        int count = ResourceManager.Instance.UserData?.day_progress > FirstDays ? AllPictures : FirstPictures;
        obj = World.Templates.Make($"{pfb}/{Function.GetRandomNum(1, count)}", Object);
        obj.Index = 0;
    }
}
