/*
 * Times a tick with its picture on a hexagon level, at rest and while materials merge. Open
 * prepares the level before it loads GameScene, then draws one batch ahead of the timing. Both
 * benchmarks run the same Draw, and only the state of the board differs. With one call per
 * iteration, Compose sets up a new merge before each Composing.
 */
using BenchmarkDotNet.Attributes;
using Desktop;
using Engine;
using Gallery;

namespace Benchmarks;

/// <summary>A tick and a picture of a level with 55 materials at 720 x 1280: under 16.7 ms where the processor draws.</summary>
[InvocationCount(1)]
public class HexBoardPictureBenchmarks
{
    private const int Pictures = 40, Materials = 55, Result = 24;

    private static readonly int[] around = [17, 16, 23, 30, 31];

    private GraphicsContext graphics = null!;
    private GameWindow window = null!;

    [GlobalSetup]
    public void Open()
    {
        graphics = new GraphicsContext("level", 720, 1280, offscreen: true);
        window = new GameWindow(new World(ContentIndex.Locate(), new ManualClock()), graphics);
        Log.Level = LogLevel.Error;
        Samples.MakePlayer();
        HexBoardSamples.Left(5, Materials);
        window.World.Scenes.LoadNow("GameScene");
        window.World.Advance(5);
        Draw();
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [Benchmark(OperationsPerInvoke = Pictures)]
    public void AtRest() => Draw();

    /// <summary>Five materials go into a sixth, which pushes all around.</summary>
    [IterationSetup(Target = nameof(Composing))]
    public void Compose()
    {
        var cells = HexGrid.Instance.cells;
        // Fills the five places and the target again, whatever the last iteration left there.
        foreach (int place in around.Append(Result))
            cells[place].InitCell(1, 2, 0, 0);

        window.World.Advance(2);
        // Comes after the two seconds, so that the timed pictures start with the merge itself.
        // Each of the six places must have its kuaiChild by now.
        cells[Result].kuaiChild!.playh([.. around.Select(place => cells[place].kuaiChild!)], 6, [], 0);
    }

    [Benchmark(OperationsPerInvoke = Pictures)]
    public void Composing() => Draw();

    private void Draw()
    {
        for (int i = 0; i < Pictures; i++)
        {
            window.World.Tick();
            window.Draw();
            graphics.Finish();
        }
    }
}
