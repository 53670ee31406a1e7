using BenchmarkDotNet.Attributes;
using Engine;
using Gallery;
using MiniGames;

namespace Benchmarks;

/// <summary>
/// Roll-down, sliding blocks and the digit merges over the hub, at their last levels: a visit, and a second of hasty play.
/// </summary>
[MemoryDiagnoser]
public class PuzzleBenchmarks
{
    private const int Visits = 50, WarmVisits = 5;

    private readonly HubBenchmarks hub = new();
    private readonly Random random = new(1);

    [Params("RollDownScene", "HrdCatScene", "DigitalMergeScene", "DigitalMergeTntScene")]
    public string Scene { get; set; } = "";

    private static World World => World.Current;

    [GlobalSetup]
    public void Open()
    {
        hub.Open();
        var memory = Enumerable.Range(1, Visits).Select(visit =>
        {
            Visit();
            return visit is WarmVisits or Visits ? GC.GetTotalMemory(forceFullCollection: true) >> 10 : 0;
        }).ToList();
        Console.WriteLine($"// {Scene}: {memory[WarmVisits - 1]} KB after {WarmVisits} visits, {memory[^1]} KB after {Visits}");
    }

    [GlobalCleanup]
    public void End() => hub.End();

    /// <summary>With the second in which the roll-down game announces its level, and the building of its tower.</summary>
    [Benchmark]
    public void Visit()
    {
        Enter();
        GameForm.Leave();
        World.Tick();
    }

    [IterationSetup(Target = nameof(SixtyTicksOfPlay))]
    public void Enter()
    {
        if (SmallGameMgr.Instance.IsOpen)
            GameForm.Leave();

        ArcadeSamples.Play(Scene, MiniGame.WithScene(Scene)!.TopLevel);
        World.Advance(1.1);
    }

    [Benchmark]
    public void SixtyTicksOfPlay()
    {
        for (int stroke = 0; stroke < 6; stroke++)
        {
            var (x, y) = (random.Next(250, 830), random.Next(450, 1150));
            World.Input.Press(x, y);

            for (int tick = 1; tick < 10; tick++)
            {
                World.Tick();
                World.Input.Move(x += 20, y -= 20);
            }

            World.Input.Release(x, y);
            World.Tick();
        }
    }
}
