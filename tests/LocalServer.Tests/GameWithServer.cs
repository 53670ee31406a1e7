using Engine;
using KVX;
using Modules;
using QVFW;

namespace LocalServer.Tests;

/// <summary>The game, with its real content, playing against the server in its own process.</summary>
internal sealed class GameWithServer : IDisposable
{
    private static readonly ContentIndex content = ContentIndex.Locate();

    private readonly ManualClock clock = new();
    private World world;

    public GameWithServer()
    {
        GameModule.LoadAll();
        world = Start();
    }

    public MemoryPlayerFiles Files { get; } = new();

    public int Player { get; set; }

    public void Dispose() => world.Dispose();

    public void Pass(double days) => clock.Pass(days * 86400);

    /// <summary>Sets the machine's clock, which makes no time pass.</summary>
    public void Turn(double days) => clock.Now = clock.Now.AddDays(days);

    /// <summary>Takes the machine to another time zone.</summary>
    public void Travel(string zone)
    {
        clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        Restart();
    }

    public DateTimeOffset Date => clock.Now;

    public long Now => clock.Now.ToUnixTimeSeconds();

    public void Tick() => world.Tick();

    /// <summary>Ends the program and starts it again.</summary>
    public void Restart()
    {
        world.Dispose();
        world.Platform.Network!.Dispose();
        world = Start();
    }

    /// <summary>Lets the game ask, and gives the answer or the failure.</summary>
    public string Ask(Action<HttpUtil.CallNetScucess, HttpUtil.CallNetError> request)
    {
        string? heard = null;
        request(text => heard = text, error => heard = error);
        world.Tick();
        return heard ?? throw new InvalidOperationException("Nobody answered");
    }

    public JsonTree Post(string path, object ask) =>
        ObjectJson.ReadTree(PostText(path, ask));

    public string PostText(string path, object ask) =>
        Ask((success, failure) => HttpUtil.ZadiduZido(HttpManager.URL_ZODIZI_SERVER + path, ObjectJson.Write(ask), success, failure));

    /// <summary>The member "STE" of an answer.</summary>
    public JsonTree PostForState(string path, object ask) => Post(path, ask)["STE"]!;

    /// <summary>The letters that wait for the player now.</summary>
    public IEnumerable<JsonTree> ReadLetters()
    {
        string ids = PostForState("index/Challenge/emailidsnew.html", new { uid = $"{Player}" }).AsText();
        return PostForState("index/Challenge/emailnewnew.html", new { uid = ids.Replace(',', '|'), yuid = Player }).Items;
    }

    /// <summary>Registers this machine's guest.</summary>
    public GameWithServer Register()
    {
        var request = HttpManager.Instance.Request_GetUserID(new HttpEntity.GameUserBean { phone = "machine" });
        world.Tick();
        Player = ObjectJson.ReadTree(HttpUtil.DecodeResponse(request.Response!.Text)!)["UID"]!.AsInt();
        return this;
    }

    /// <summary>Takes a member out of a file's first record, as if an older program had written it, and starts again.</summary>
    public void ForgetMember(string file, string list, string member)
    {
        string path = $"LocalServer/{file}.json";
        var saved = ObjectJson.ReadTree(Files.ReadText(path)!);
        Assert.True(saved[list]![0].Remove(member));
        Files.WriteText(path, saved.ToString());
        Restart();
    }

    private World Start()
    {
        var made = new World(content, clock)
        {
            Platform = new PlatformServices(Files, new Device(Files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = new GameServer(content, Files, clock),
            },
        };
        SysConfig.NetOn = true;
        return made;
    }
}
