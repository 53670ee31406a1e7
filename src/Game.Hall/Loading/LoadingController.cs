using System.Collections;
using Engine;

/// <summary>Loads the current scene in place of all others, and shows the progress as a bar.</summary>
public sealed class LoadingController : KVX.SingletonMonoScene<LoadingController>
{
    public const string SceneName = "HallLoadingScene";

    private const int Step = 10;
    private const int Read = 90;
    private const int Full = 100;

    private SceneLoad? async;
    private int Progress;

    public Slider slider { get; set; } = null!;

    public Text processText { get; set; } = null!;

    protected override void Started() => Run(Load());

    protected override void Tick()
    {
        if (async == null)
            return;

        // A scene that is completely read stays at 90 percent until it is shown.
        int loaded = (int)MathF.Round(async.Progress * Full);
        if (loaded == Read)
            loaded = Full;
        if (Progress == Full)
        {
            async.HoldActivation = false;
        }
        else if (Progress < loaded)
        {
            Progress += Step;
            slider.Value = (float)Progress / Full;
            processText.Text = $"Loading ---- > {Progress}";
        }
    }

    private IEnumerator Load()
    {
        yield return Wait.EndOfFrame;
        string name = GameManager.Instance.CurrentSceneName;
        if (name == SceneName)
            yield break;

        async = World.Scenes.Load(name);
        async.HoldActivation = true;
    }
}
