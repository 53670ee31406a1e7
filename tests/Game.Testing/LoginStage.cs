using ChannelIF;
using Engine;
using Gloabal;
using LocalServer;
using QVFW;

namespace Game.Testing;

/// <summary>The whole game as a player starts it, on a machine that keeps its files from start to start.</summary>
public sealed class LoginStage : IDisposable
{
    private static readonly ContentIndex content = GameContent.Index;

    public LoginStage(MemoryPlayerFiles files, bool isOnline = true, HttpMessageHandler? network = null)
    {
        World = Boot(files, new ManualClock(), network);
        SysConfig.NetOn = isOnline;
        World.Advance(1);
    }

    public World World { get; }

    public static UserData User => ProxyCollection.userProxy.data;

    public string Scene => World.Scenes.Active.Name;

    public bool IsLoading => UIManager.GetInstance().HasUI("LoadingUIForm");

    /// <summary>A world in the first tick of the scene with which the game starts.</summary>
    public static World Boot(
        PlayerFiles files, ManualClock clock, HttpMessageHandler? network = null, string scene = "BootScene", string channel = "PC",
        bool isStrict = true)
    {
        var world = new World(content, clock)
        {
            Strict = isStrict,
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)) { Channel = channel })
            {
                Workers = new WorkerPool(run => run()),
                Network = network ?? new GameServer(content, files, clock),
            },
        };
        world.Scenes.LoadNow(scene);
        world.Tick();
        return world;
    }

    public void Dispose() => World.Dispose();

    public void Tap(string name, double wait = 0.5) => World.Tap(name, wait);

    /// <summary>Taps the sign that leads into the cafe, and waits until the player stands there.</summary>
    public void Enter(double wait = 3) => Tap("ChannelStartGameButton", wait);

    /// <summary>As a new player, who has to agree to the terms first.</summary>
    public void AgreeAndEnter()
    {
        Tap("checkbutton");
        Enter();
    }

    /// <param name="answer">What another channel than the desktop's would say.</param>
    public void Request(LoginType type, string? answer = null)
    {
        Facade.GetInstance().SendCommand("Login", type, "LoginRequest");
        if (answer != null)
            RequestManager.Tell("OnLoginResp", answer);

        World.Advance(1);
    }

    /// <summary>
    /// Purchases, adverts and sharing are asked for from a dialog, which stays open below. This one has no buttons of theirs.
    /// </summary>
    public void OpenDialog()
    {
        KVX.Rule.Base.PopupHelpMessage("小卖部", "……");
        World.Advance(0.5);
    }

    /// <inheritdoc cref="ScreenHand.ReadScreen"/>
    public string Read() => World.ReadScreen();
}
