using System.Net;
using System.Web;
using ClientDefine;
using Engine;
using Gloabal;
using KVX;
using LocalServer;
using QVFW;

namespace Game.Tests.Hall;

/// <summary>The hall's way in, from its start scene to the house.</summary>
public sealed class LoginTests : IDisposable
{
    private const string House = "ZodiziHouseScene";

    private readonly MemoryPlayerFiles files = new();
    private readonly ServerLine line = new();
    private readonly LogCapture log = Log.Capture();
    private World? world;

    private static ResourceManager Records => ResourceManager.Instance;

    private static UserData Hub => ProxyCollection.userProxy.data!;

    private string Words => string.Join('\n', world!.FindAll<Text>().Where(text => text.Object.Active).Select(text => text.Text));

    private string Scene => world!.Scenes.Active.Name;

    private bool ShowsLoading => world!.Find("LoaderCanvas") is { Active: true };

    public void Dispose()
    {
        world?.Dispose();
        log.Dispose();
    }

    [Theory]
    [InlineData("PC", true, "btnGuestLogin")]
    [InlineData("PC", false, "btnGuestLogin")]
    [InlineData("PC", true, "btn_start")]
    [InlineData("CORVANE", true, "btn_start")]
    public void A_new_player_logs_in_chooses_a_keeper_and_stands_in_the_house(string channel, bool isOnline, string button)
    {
        Start(isOnline, channel);
        Tap(button, 4);
        Assert.Equal((House, false), (Scene, ShowsLoading));
        Assert.Equal((House, "LoadingScene"), (GameManager.Instance.CurrentSceneName, GameManager.Instance.OldSceneName));
        Assert.Equal(isOnline, Records.UserData!.userId.Length > 0);
        Assert.Equal(Records.UserData.userId, Hub.userId);
        Tap("leftBtn", 0.5);
        Tap("btn_ok", 1);
        Assert.Contains("你从花园进来", Words);

        string id = Records.UserData.userId;
        Start(isOnline, channel);
        Tap(button, 4);
        Assert.Equal((House, id, 1), (Scene, Records.UserData!.userId, Records.UserData.sex));
        Assert.Contains("你从花园进来", Words);
    }

    private void Start(bool isOnline = true, string channel = "PC")
    {
        world?.Dispose();
        var clock = new ManualClock();
        line.InnerHandler ??= new GameServer(GameContent.Index, files, clock);
        world = new World(GameContent.Index, clock)
        {
            Strict = true,
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)) { Channel = channel })
            {
                Workers = new WorkerPool(run => run()),
                Network = line,
            },
        };
        world.Scenes.LoadNow("HallStartScene");
        world.Tick();
        SysConfig.NetOn = isOnline;
        world.Advance(0.5);
    }

    private void Tap(string name, double wait)
    {
        var at = world!.DrawOrder.CenterOnScreen(world.Find(name) ?? throw new InvalidOperationException($"There is no {name}"))!.Value;
        world.Input.Press(at.X, at.Y);
        world.Tick();
        world.Input.Release(at.X, at.Y);
        world.Advance(wait);
    }
}
