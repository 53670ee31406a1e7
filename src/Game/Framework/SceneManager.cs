using System.Collections;
using System.Globalization;
using Engine;

namespace QVFW;

/// <summary>Switches between the game's scenes, as a rule by way of the loading scene.</summary>
public sealed class SceneManager : Component
{
    public const string LoadingScene = "LoadingScene1";
    private const float UsualTime = 1;

    private static readonly PerWorld<SceneManager?> Known = new(() => null);

    private string current = "";
    private string previous = "";
    private bool isLoading;
    private SceneObject? progressText;

    /// <summary>The scene that is played; the loading scene during a switch.</summary>
    public static string CurrentSceneName => Instance.current;

    private static SceneManager Instance
    {
        get
        {
            CreateInstance();
            return Known.Value!;
        }
    }

    public static void CreateInstance()
    {
        if (Known.Value.Alive() != null)
        {
            return;
        }
        var carrier = new SceneObject(nameof(SceneManager));
        carrier.KeepAcrossScenes();
        Known.Value = carrier.Add<SceneManager>();
        Known.Value.current = carrier.World.Scenes.Active.Name;
    }

    /// <summary>Nothing happens while another switch is under way, or when the scene is played already.</summary>
    /// <param name="minShowLoadingTime">Seconds that the loading scene stays before the next one is loaded.</param>
    public static void LoadScene(string strLevelName, Action? onSecenLoaded, bool showLoading, float minShowLoadingTime = UsualTime)
    {
        var manager = Instance;
        if (manager.isLoading || strLevelName == manager.current)
        {
            return;
        }
        (manager.isLoading, manager.previous, manager.current) = (true, manager.current, LoadingScene);
        manager.Run(manager.Switch(strLevelName, onSecenLoaded, showLoading, minShowLoadingTime));
    }

    public static void LoadScene(string strLevelName, bool showLoading) => LoadScene(strLevelName, null, showLoading);

    public static void LoadPreScene(bool showLoading, float minShowLoadingTime)
    {
        if (Instance.previous.Length > 0)
        {
            LoadScene(Instance.previous, null, showLoading, minShowLoadingTime);
        }
    }

    private IEnumerator Switch(string name, Action? onLoaded, bool showLoading, float minTime)
    {
        if (showLoading)
        {
            yield return World.Scenes.Load(LoadingScene);
        }
        yield return minTime > 0 ? Wait.Seconds(minTime) : null;
        var load = World.Scenes.Load(name);
        while (!load.IsDone)
        {
            ShowProgress(load.Progress);
            yield return null;
        }
        isLoading = false;
        if (load.Error != null)
        {
            // The player is not left behind the loading picture, and may go on from where he was.
            current = World.Scenes.Active.Name;
            Log.Error($"The switch to \"{name}\" ended: {load.Error}");
            if (showLoading && previous.Length > 0 && World.Scenes.Exists(previous))
            {
                LoadScene(previous, null, showLoading: false, 0);
            }
            yield break;
        }
        ShowProgress(1);
        current = name;
        onLoaded?.Invoke();
    }

    private void ShowProgress(float progress)
    {
        progressText = progressText.Alive() ?? World.Find("TextLoadProgress");
        if (progressText?.Get<Text>() is { } text)
        {
            float shown = progress < 0.9f ? progress : 1;
            text.Text = (shown * 100).ToString("G7", CultureInfo.InvariantCulture) + "%";
        }
    }
}
