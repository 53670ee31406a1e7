using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Game.Tests.Hall;

/// <summary>The game as it starts in the hall, on a machine and before a server that remember their players.</summary>
public abstract class HallDoor : IDisposable
{
    protected const string Door = "HallStartScene";
    protected const string House = "ZodiziHouseScene";

    private readonly LogCapture log = Log.Capture();

    protected static ResourceManager Records => ResourceManager.Instance;

    protected static UserData Hub => ProxyCollection.userProxy.data;

    protected IEnumerable<string> Errors => log.Errors;

    protected MemoryPlayerFiles Files { get; } = new();

    protected EditedServer Server { get; set; } = new();

    /// <summary>The machine's clock. Each start has a new one, unless it is set.</summary>
    protected ManualClock? Clock { get; set; }

    protected World World { get; private set; } = null!;

    protected string Scene => World.Scenes.Active.Name;

    protected bool ShowsLoading => World.Find("LoaderCanvas") is { Active: true };

    protected string Words => World.ReadScreen();

    public void Dispose()
    {
        World?.Dispose();
        log.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Start(bool isOnline = true, string channel = "PC", string scene = Door)
    {
        World?.Dispose();
        World = LoginStage.Boot(Files, Clock ?? new ManualClock(), Server, scene, channel);
        SysConfig.NetOn = isOnline;
        SysConfig.GuideOn = false;
        World.Advance(0.5);
    }

    /// <summary>Ends the game, as another one can't run beside it.</summary>
    protected void Close()
    {
        World.Dispose();
        World = null!;
    }

    /// <summary>Starts the game, reads what it says about damaged saves, and logs in as a guest.</summary>
    protected void Enter(double wait = 4)
    {
        Start();
        if (Words.Contains("存档损坏"))
            Tap("btn_confirm");

        Tap("btnGuestLogin", wait);
    }

    protected void Tap(string name, double wait = 0.5) => World.Tap(name, wait);

    protected void PressBack(double wait)
    {
        World.Input.Add(new InputEvent.KeyDown(Key.Escape));
        World.Input.Add(new InputEvent.KeyUp(Key.Escape));
        World.Advance(wait);
    }
}
