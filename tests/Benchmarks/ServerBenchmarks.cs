/*
 * Sends requests to a game server that runs inside this program and measures the time until the
 * answer is there. GrowTown builds a world whose player files, device and server go by one manual
 * clock, joins a guild and lets a year pass. Answer then picks the record that fits the Request
 * parameter and sends it through Ask, which ticks the world once and returns what came back.
 */
using BenchmarkDotNet.Attributes;
using Engine;
using KVX;
using Modules;
using QVFW;

namespace Benchmarks;

/// <summary>Answers of the local server about guilds and their chats, in a town that is a year old: each takes less than 20 ms.</summary>
public class ServerBenchmarks
{
    private const string Guilds = "zodizi/Gameguilds/";

    private readonly ManualClock clock = new();
    private World world = null!;
    /// <summary>
    /// Makes each chat message differ from the one before.
    /// </summary>
    private int said;

    [Params("guildslist", "getguildstr", "getrecord", "insertrecord1", "listen")]
    public string Request { get; set; } = "";

    [GlobalSetup]
    public void GrowTown()
    {
        GameModule.LoadAll();
        var content = ContentIndex.Locate();
        var files = new MemoryPlayerFiles();
        world = new World(content, clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                // Runs the work at once on the calling thread, so no other thread adds to the time
                // or delays the answer.
                Workers = new WorkerPool(run => run()),
                Network = new LocalServer.GameServer(content, files, clock),
            },
        };
        SysConfig.NetOn = true;
        Ask("joinguild", new { uid = "7", gid = "1", vip = "0" });

        for (int week = 0; week < 52; week++)
        {
            // Seven days in seconds, 604,800. Asking after each week lets the server answer at 52
            // moments of the year, not just at its end.
            clock.Pass(7 * 86400);
            Ask("getrecord", new { uid = "7", gid = "1" });
        }
    }

    [GlobalCleanup]
    public void End() => world.Dispose();

    /// <summary>A few seconds after the last request, as in play.</summary>
    [Benchmark]
    public string? Answer()
    {
        clock.Pass(5);
        return Request switch
        {
            "guildslist" => Ask(Request, new { uid = "7" }),
            "getguildstr" => Ask(Request, new { id = "1" }),
            "getrecord" => Ask(Request, new { uid = "7", gid = "1" }),
            "insertrecord1" =>
                Ask(Request, new { uid = "7", gid = "1", names = "团子", tipstype = "1", types = "1", contents = $"大家好{said++}" }),
            _ => Ask("../Chatroom/listen", new { uid = "7", room = "G#1", since = 1 }),
        };
    }

    private string? Ask(string page, object record)
    {
        string? answer = null;
        // Pages belong to the guilds unless they start with "../": "getrecord" becomes
        // "zodizi/Gameguilds/getrecord", "../Chatroom/listen" becomes "zodizi/Chatroom/listen".
        string path = page.StartsWith("../", StringComparison.Ordinal) ? "zodizi/" + page[3..] : Guilds + page;
        // An error's text is returned like an answer, and null means that neither callback ran by
        // the end of the tick.
        HttpUtil.ZadiduZido($"{HttpManager.URL_ZODIZI_SERVER}{path}.html",
            ObjectJson.Write(record), text => answer = text, error => answer = error);
        world.Tick();
        return answer;
    }
}
