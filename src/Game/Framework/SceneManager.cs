using System.Collections;
using System.Globalization;
using Engine;

namespace QVFW;

/// <summary>Switches between the game's scenes, as a rule by way of the loading scene.</summary>
public sealed partial class SceneManager : Component
{
    public const string LoadingScene = "LoadingScene1";
    private const float UsualTime = 1;

    /// <summary>The object in the loading scene that holds all that is seen of it.</summary>
    public const string Cover = "Loading";

    /// <summary>In front of all cameras of any scene.</summary>
    private const float DepthOfCover = 1000;

    /// <summary>A window behind others is drawn in one of eight ticks.</summary>
    private const int MostTicksCovered = 10;

    // How much of the way the loading scene's own time counts for.
    private const float WaitShare = 0.9f;

    private const float AllRead = 0.9f;

    // After this share of the wait, all that was asked for is done.
    private const float WorkShare = 0.9f;

    private static readonly PerWorld<SceneManager?> known = new(() => null);

    private readonly Queue<Action> ahead = [];
    private readonly Queue<(Component Owner, Action Take)> behindCover = [];
    private SceneObject? cover;
    private string previous = "";
    private bool isLoading;
    private float progress;
    private SceneObject? progressText;

    /// <summary>The scene that is played; the loading scene during a switch.</summary>
    public static string CurrentSceneName => Instance.isLoading ? LoadingScene : World.Current.Scenes.Active.Name;

    /// <summary>Whether the loading screen still stands before the next scene.</summary>
    public static bool IsSwitching => Instance.isLoading || Instance.cover.Alive() != null;

    /// <summary>How far a switch has come, from 0 to 1, its wait included.</summary>
    public static float Progress => Instance.progress;

    /// <summary>The tune that is heard between two scenes.</summary>
    public static LoadingTune Tune => Instance.Get<LoadingTune>()!;

    private static double Now => TimeHelper.realtimeSinceStartup;

    private static SceneManager Instance
    {
        get
        {
            CreateInstance();
            return known.Value!;
        }
    }

    public static void CreateInstance()
    {
        if (known.Value.Alive() != null)
            return;

        var carrier = new SceneObject(nameof(SceneManager));
        carrier.KeepAcrossScenes();
        carrier.Add<LoadingTune>();
        known.Value = carrier.Add<SceneManager>();
    }

    /// <summary>
    /// Begins a switch. False while another one is under way, for the scene that is played already, and where there is no such scene.
    /// </summary>
    /// <param name="minShowLoadingTime">Seconds that the loading scene stays before the next one is shown.</param>
    public static bool LoadScene(string strLevelName, Action? onSecenLoaded, bool showLoading, float minShowLoadingTime = UsualTime)
    {
        var manager = Instance;
        if (manager.isLoading || strLevelName == CurrentSceneName)
            return false;

        if (!manager.World.Scenes.Exists(strLevelName))
        {
            manager.World.Report($"There is no scene \"{strLevelName}\" to switch to");
            return false;
        }

        // A scene that is left while it opens loses its forms at once, and what is still to come needs them.
        manager.behindCover.Clear();
        manager.previous = CurrentSceneName;
        manager.isLoading = true;
        Tune.Begin();
        manager.Run(manager.Switch(strLevelName, onSecenLoaded, showLoading, minShowLoadingTime));
        return true;
    }

    /// <summary>
    /// Prepares what the next scene needs at once. The steps are taken little by little while the loading scene waits, as all of them in
    /// one tick would let it stand still.
    /// </summary>
    public static void PrepareWhileLoading(IEnumerable<Action> steps)
    {
        foreach (var step in steps)
            Instance.ahead.Enqueue(step);
    }

    /// <summary>
    /// Takes a step of a scene's opening. While the loading screen still stands before that scene, each step gets a tick of its own, or
    /// that screen would stand still through all of them. Otherwise it is taken at once.
    /// </summary>
    /// <param name="owner">Once it is gone, the step is left out.</param>
    public static void OpenInSteps(Component owner, Action step)
    {
        if (known.Value.Alive() is { } manager && manager.cover.Alive() != null)
            manager.behindCover.Enqueue((owner, step));
        else
            step();
    }

    public static bool LoadPreScene(bool showLoading, float minShowLoadingTime) =>
        Instance.previous.Length > 0 && LoadScene(Instance.previous, null, showLoading, minShowLoadingTime);

    private IEnumerator Switch(string name, Action? onLoaded, bool showLoading, float minTime)
    {
        progress = 0;
        if (showLoading)
        {
            yield return World.Scenes.Load(LoadingScene);
            KVX.VantorFunction.CollectGarbage();
        }

        // The scene is read while the player waits anyway, by the machine's clock, which goes on during the reading.
        var load = World.Scenes.Load(name);
        load.HoldActivation = true;
        int done = 0;
        for (double start = Now, waited = 0; waited < minTime; waited = Now - start)
        {
            progress = (float)waited / minTime * WaitShare;
            if (load.Progress > 0)
                done += Prepare((int)((done + ahead.Count) * waited / (minTime * WorkShare)) - done);

            yield return null;
        }

        ahead.Clear();
        cover = showLoading ? KeepCover() : null;
        try
        {
            load.HoldActivation = false;
            while (!load.IsDone)
            {
                OnNextSceneProgress(load.Progress);
                yield return null;
            }

            OnNextSceneLoaded(onLoaded);
            yield return AwaitPicture();
            while (TakeStepOfOpening())
                yield return AwaitPicture();
        }
        finally
        {
            // Also when the callback fails, or the new scene would stay hidden and empty for ever.
            while (TakeStepOfOpening())
                continue;

            cover?.DestroyNow();
            cover = null;
        }
    }

    /// <returns>False when none is left.</returns>
    private bool TakeStepOfOpening()
    {
        while (behindCover.TryDequeue(out var step))
        {
            if (step.Owner.Alive() == null)
                continue;

            Run(Take(step.Take));
            return true;
        }

        return false;
    }

    /// <summary>Waits until the loading screen has been drawn once more. Where nobody draws, there is nothing to wait for.</summary>
    private IEnumerator AwaitPicture()
    {
        long pictures = World.Renderer.Pictures;
        for (int i = 0; i < MostTicksCovered && pictures > 0 && World.Renderer.Pictures == pictures; i++)
            yield return null;
    }

    /// <summary>
    /// Lets the loading screen stand before the next scene, and move on after each step of its opening. That scene takes a long moment to
    /// be made, others to be filled, and one for its first picture. All together would let the loading screen stand still for too long.
    /// </summary>
    private SceneObject? KeepCover()
    {
        if (World.FindRoot(Cover) is not { } cover)
            return null;

        cover.KeepAcrossScenes();
        foreach (var camera in cover.GetAllBelow<Camera>())
            camera.Depth = DepthOfCover;

        return cover;
    }

    private int Prepare(int most)
    {
        int done = 0;
        for (; done < most && ahead.TryDequeue(out var step); done++)
            Run(Take(step));

        return done;
    }

    /// <summary>A routine of its own, as a step that fails must not end the switch.</summary>
    private static IEnumerator Take(Action step)
    {
        step();
        yield break;
    }

    private void OnNextSceneLoaded(Action? onLoaded)
    {
        progress = 1;
        OnNextSceneProgress(1);
        isLoading = false;
        onLoaded?.Invoke();
        Tune.End();
    }

    /// <summary>Tells how much of the next scene has been read. That is all of it from <see cref="AllRead"/> on.</summary>
    private void OnNextSceneProgress(float read)
    {
        float share = read < AllRead ? read : 1;
        progressText = progressText.Alive() ?? World.Find("TextLoadProgress");
        if (progressText?.Get<Text>() is { } text)
            text.Text = (share * 100).ToString("G7", CultureInfo.InvariantCulture) + "%";
    }
}
