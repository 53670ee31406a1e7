using BenchmarkDotNet.Attributes;
using Engine;
using Gallery;
using MiniGames;
using Bounce = BounceBallScene.Main;
using Cats = CatGameScene.Main;

namespace Benchmarks;

/// <summary>Bounce ball and the cat game over the hub: a whole visit, and a tick of their busiest levels, which may take 4 ms.</summary>
[MemoryDiagnoser]
public class ActionGameBenchmarks
{
    private const string BounceBall = "BounceBallScene";
    private const int Ticks = 180;

    private readonly HubBenchmarks hub = new();

    [Params(BounceBall, "CatGameScene")]
    public string Game { get; set; } = "";

    [GlobalSetup]
    public void Open()
    {
        hub.Open();
        foreach (int visits in (int[])[5, 45])
        {
            for (int visit = 0; visit < visits; visit++)
                Visit();

            Console.WriteLine($"// Memory after {visits} more visits: {GC.GetTotalMemory(forceFullCollection: true) >> 10} KB");
        }
    }

    [GlobalCleanup]
    public void End() => hub.End();

    [Benchmark]
    public void Visit()
    {
        Enter();
        Leave();
    }

    /// <summary>Fifty balls among the blocks of the last level, or two cats of 26 bodies each.</summary>
    [IterationSetup(Target = nameof(Tick))]
    public void Enter()
    {
        ArcadeSamples.Play(Game, Game == BounceBall ? 250 : 98);
        World.Current.Advance(0.2);

        if (Game == BounceBall)
            Bounce.Instance.FireBall();
        else
            Cats.Instance.GameStart();
    }

    [Benchmark(OperationsPerInvoke = Ticks)]
    public void Tick() => World.Current.Advance((double)Ticks / World.TicksPerSecond);

    [IterationCleanup(Target = nameof(Tick))]
    public void Leave()
    {
        GameForm.Leave();
        World.Current.Tick();
    }
}
