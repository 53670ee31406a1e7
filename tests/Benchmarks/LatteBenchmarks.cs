/*
 * Pours foam on a board for thirty steps, keeps a sample as the pattern, and then measures a
 * smear, the start of a stroke and a comparison. The benchmarks share that board and do not pour
 * it anew, so each call starts from what the earlier ones left.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using CookingScene.Coffee;
using Engine;

namespace Benchmarks;

/// <summary>
/// Latte art with the largest brush. A smear step must stay under 0.5 ms, a stroke's start under 8, a comparison under 1.
/// </summary>
[MemoryDiagnoser]
public class LatteBenchmarks
{
    private const float LargestBrush = 3;

    private readonly LatteBoard board = new();
    private readonly SimilarPicture comparer = new();
    private LattePour pour = null!;
    private Texture pattern = null!;

    [GlobalSetup]
    public void PourFoam()
    {
        pour = new LattePour(board);
        pour.LzPlayOne(LatteTool.Foam, LargestBrush, LatteBoard.Middle);
        for (int tick = 0; tick < 30; tick++)
            pour.Towards(LatteBoard.Middle);

        // Taken once. Similarity samples the board again in each call, so its figure includes that
        // sampling.
        pattern = board.Sample();
    }

    [Benchmark]
    public bool SmearStep() => board.draw(LatteBoard.Middle, LatteBoard.Middle + new Vector2(20, 15), LargestBrush);

    [Benchmark]
    public float StartOfStroke()
    {
        board.CaptureScreenshot();
        pour.LzPlayOne(LatteTool.Foam, LargestBrush, LatteBoard.Middle);
        return pour.Towards(LatteBoard.Middle + new Vector2(60, 0));
    }

    [Benchmark]
    public float Similarity() => comparer.CalSimilar(pattern, board.Sample());
}
