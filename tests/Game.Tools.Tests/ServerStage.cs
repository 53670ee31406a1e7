/*
 * Builds a strict world whose network is a GameServer with the same files and the same manual
 * clock. The caller's preparation runs after the world is built but before the scene loads, so the
 * scene finds its data.
 */
using Engine;
using LocalServer;
using QVFW;

namespace Game.Tools.Tests;

/// <summary>A tool's scene, with the local server behind it.</summary>
internal sealed class ServerStage : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();

    public ServerStage(string scene, Action prepare)
    {
        var clock = new ManualClock();
        World = new World(GameContent.Index, clock)
        {
            Strict = true,
            Platform = new PlatformServices(Files, new Device(Files, () => (long)(clock.Elapsed * 1000)))
            {
                // Work runs at once on the calling thread, which keeps the order of events the
                // same in each run.
                Workers = new WorkerPool(run => run()),
                Network = new GameServer(GameContent.Index, Files, clock),
            },
        };
        SysConfig.NetOn = true;
        prepare();
        World.Scenes.LoadNow(scene);
        World.Advance(0.5);
    }

    public World World { get; }

    /// <summary>
    /// Initializers run before the constructor's body, which already passes these files on.
    /// </summary>
    public MemoryPlayerFiles Files { get; } = new();

    public IReadOnlyList<string> Errors => [.. log.Errors];

    public List<string> Notices => ((MemoryNoticeBox)World.Platform.NoticeBox).Shown;

    public string TextOf(string path) => World.Find(path)!.Get<Text>()!.Text;

    public void Type(string path, string text) => World.Find(path)!.Get<InputField>()!.Text = text;

    public void Press(string button)
    {
        // Calls the listeners directly, without the pointer.
        World.Find(button)!.Get<Button>()!.Clicked.Call();
        World.Advance(0.2);
    }

    public void Dispose()
    {
        World.Dispose();
        log.Dispose();
    }
}
