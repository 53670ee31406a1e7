using Engine;
using Gallery;
using GameScene;

namespace Game.Tests.Hall;

/// <summary>A player in a level of the hall, and what they do to its popups.</summary>
public abstract class LevelPopupStage : IDisposable
{
    private readonly LogCapture log = Log.Capture();

    protected LevelPopupStage()
    {
        Samples.MakePlayer();
        Samples.StartLevel(GameTypeEnum.NormalLevel, 28);
    }

    protected static DialogManager Manager => DialogManager.Instance;

    protected static GameCanvasController Hud => GameCanvasController.Instance;

    private protected FormStage Stage { get; } = new(GameContent.Index);

    protected World World => Stage.World;

    protected List<string> Told { get; } = [];

    protected List<GameSceneBaseDialog> Open => World.FindAll<GameSceneBaseDialog>();

    public void Dispose()
    {
        Stage.Dispose();
        log.Dispose();
        GC.SuppressFinalize(this);
    }

    protected Action Tell(string what) => () => Told.Add(what);

    protected SceneObject Part(string path) => Open[^1].Object.Find(path) ?? Open[^1].Object.FindDeep(path)!;

    protected string TextAt(string path) => Part(path).Get<Text>()!.Text;

    /// <summary>Taps a part of the topmost popup, or "beside" it, or presses "back"; each after the rest that it needs to count.</summary>
    protected void Do(string deed)
    {
        World.Advance(3.1);
        if (deed == "back")
            Stage.PressBack();
        else if (deed == "beside")
            Stage.Tap(20, 20);
        else
            Stage.Tap(Part(deed));

        World.Tick();
    }
}
