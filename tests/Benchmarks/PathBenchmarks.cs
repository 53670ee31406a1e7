/*
 * Lays one floor with thirteen blocks on a map and measures two searches over it. Both go through
 * Find, which has the map fill one list that is used again for each search, and returns its count.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>Ways over the furnished house floor. They must stay far below a tenth of a millisecond.</summary>
[MemoryDiagnoser]
public class PathBenchmarks
{
    private readonly NavigationMap map = new();
    private readonly List<Vector3> path = [];

    [GlobalSetup]
    public void Furnish()
    {
        map.AddFloor("house", new GroundRectangle(new Vector3(-60.5f, 0.5f, 1), new Vector2(63, 38)));
        for (int i = 0; i < 12; i++)
        {
            // Three lines of four blocks: x runs from -84 to -42 in steps of 14, z is -9, 0 or 9.
            map.AddBlock(new GroundRectangle(new Vector3(-84 + (i % 4 * 14), 0, -9 + (i / 4 * 9)), new Vector2(8.2f, 2)));
        }

        map.AddBlock(new GroundRectangle(new Vector3(-60, 0, 14), new Vector2(30, 1)));
    }

    [Benchmark]
    public int AcrossTheHouse() => Find(new(-91, 0.5f, -17), new(-30, 0.5f, 19));

    [Benchmark]
    public int BehindTheBar() => Find(new(-60, 0.5f, 12), new(-60, 0.5f, 17));

    private int Find(Vector3 from, Vector3 to)
    {
        map.FindPath(from, to, NavigationMap.AllAreas, path);
        return path.Count;
    }
}
