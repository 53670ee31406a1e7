/*
 * Measures the tile match at level 200, opened over the hub. Open prints the memory after 5 and
 * after 50 visits, then leaves the game open. Visit enters and leaves by itself, while
 * DealAndSixtyTicks deals again in the game that is already open.
 */
using BenchmarkDotNet.Attributes;
using Engine;
using Gallery;
using MiniGames;
using RedidAdidovOzara;

namespace Benchmarks;

/// <summary>The largest map of the tile match over the hub: a whole visit, and a second in which its tiles are dealt and fly in.</summary>
[MemoryDiagnoser]
public class TileMatchBenchmarks
{
    private const int Level = 200, Visits = 50, WarmVisits = 5;

    private readonly HubBenchmarks hub = new();

    [GlobalSetup]
    public void Open()
    {
        hub.Open();
        long warm = 0;
        for (int visit = 1; visit <= Visits; visit++)
        {
            Visit();
            // The first visits fill caches and load content, so the comparison starts from the
            // fifth.
            if (visit == WarmVisits)
                warm = GC.GetTotalMemory(forceFullCollection: true);
        }

        Console.WriteLine($"// Memory after {WarmVisits} visits: {warm >> 10} KB, after {Visits}: {GC.GetTotalMemory(true) >> 10} KB");
        // DealAndSixtyTicks does not enter the game, so it needs one that is open.
        Enter();
    }

    [GlobalCleanup]
    public void End() => hub.End();

    [Benchmark]
    public void Visit()
    {
        Enter();
        Main.Instance.GameStart();
        World.Current.Tick();
        GameForm.Leave();
        World.Current.Tick();
    }

    [Benchmark]
    public void DealAndSixtyTicks()
    {
        Main.Instance.GameStart();
        World.Current.Advance(1);
    }

    private static void Enter()
    {
        ArcadeSamples.Play("RedidAdidovOzara", Level);
        World.Current.Tick();
    }
}
