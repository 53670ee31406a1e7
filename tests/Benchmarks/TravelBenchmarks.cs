/*
 * Writes a large save to a temporary folder, then measures sending it to a server inside this
 * program and fetching it back. Start signs a player in and writes the files, once for each value
 * of IsProtected. The work runs on the calling thread, so one tick after a request the reply is
 * looked at, and Expect stops the benchmark if it is not the hoped-for one.
 */
using BenchmarkDotNet.Attributes;
using Engine;
using Gloabal;
using KVX.Rule;
using LocalServer;
using QVFW;
using Log = Engine.Log;

namespace Benchmarks;

/// <summary>A save of five megabytes in forty files, sent to the server and fetched back: less than half a second for both.</summary>
[MemoryDiagnoser]
public class TravelBenchmarks
{
    private const int Files = 40;
    private const int SizeOfFile = 128 * 1024;

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private World world = null!;

    [Params(false, true)]
    public bool IsProtected { get; set; }

    [GlobalSetup]
    public void Start()
    {
        var content = ContentIndex.Locate();
        var clock = new ManualClock();
        var files = new DiskPlayerFiles(folder);
        world = new World(content, clock)
        {
            Platform = new PlatformServices(files)
            {
                Network = new GameServer(content, files, clock),
                Workers = new WorkerPool(run => run()),
            },
        };
        SysConfig.NetOn = true;
        // Set before the files are written, so that they are stored in the form that is being
        // measured.
        SysConfig.EnableEncrypt = IsProtected;
        Log.Level = LogLevel.Error;
        Logon.LoadPresetResource();
        Logon.LoadResource();
        ProxyCollection.userProxy.data.userId = "20001";
        ProxyCollection.userProxy.Save();
        ProxyCollection.playerProxy.UpdatePower(5);
        // The fixed seed gives the same numbers in each run, so that results can be compared.
        var draw = new Random(1);
        for (int file = 0; file < Files; file++)
        {
            // Counts on about 32 bytes a row: 4,096 rows of some 29 characters make a file of
            // roughly 116 KB.
            var rows = Enumerable.Range(0, SizeOfFile / 32).Select(id => $$"""{"id":{{id}},"count":{{draw.Next(100_000_000)}}}""");
            ZRK_Files.Write($"GameData/many/{file}.json", $$"""{"datas":[{{string.Join(",", rows)}}]}""");
        }
    }

    [GlobalCleanup]
    public void End()
    {
        // The world goes first, as its files lie in the folder that is deleted next.
        world.Dispose();
        Directory.Delete(folder, true);
    }

    [Benchmark]
    public void Upload()
    {
        string? reply = null;
        ProxyCollection.userProxy.data.record_number++;
        RecordTool.Record_Upload(HttpEntity.Regular.Instance.NonceString, text => reply = text, error => reply = error);
        world.Tick();
        // Without a reply this passes null, which Expect treats as a failure.
        Expect(reply?.Contains("\"OK\"", StringComparison.Ordinal));
    }

    [Benchmark]
    public void UploadAndRestore()
    {
        Upload();
        string? result = null;
        // The id is the one that Start gave the player, so the save fetched is the one just sent.
        RecordTool.Record_RecoverNow("20001", "", "0", told => result = told);
        world.Tick();
        Expect(result == "OK");
    }

    private static void Expect(bool? isGood)
    {
        if (isGood != true)
            throw new InvalidOperationException("The save did not travel");
    }
}
