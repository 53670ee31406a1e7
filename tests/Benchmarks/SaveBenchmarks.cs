using BenchmarkDotNet.Attributes;
using Engine;
using QVFW;

namespace Benchmarks;

/// <summary>A save of one megabyte on the disk: written in less than 10 ms, read in less than 20. A busy disk takes longer.</summary>
[MemoryDiagnoser]
public class SaveBenchmarks
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly string text = "{\"cats\":[" + string.Join(",", Enumerable.Range(0, 20_000)
        .Select(id => $$"""{"id":{{id}},"name":"橘子","level":12,"tag":[1,5]}""")) + "]}";

    [Params(false, true)]
    public bool IsProtected { get; set; }

    [GlobalSetup]
    public void Start()
    {
        _ = new World { Platform = new PlatformServices(new DiskPlayerFiles(folder)) };
        SysConfig.EnableEncrypt = IsProtected;
        Write();
    }

    [GlobalCleanup]
    public void End() => Directory.Delete(folder, true);

    [Benchmark]
    public void Write() => ZRK_Files.Write("data/cats.json", text);

    [Benchmark]
    public string Read() => ZRK_Files.Read("data/cats.json");
}
