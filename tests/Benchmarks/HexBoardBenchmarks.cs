using BenchmarkDotNet.Attributes;
using Engine;
using GameScene;

namespace Benchmarks;

/// <summary>The hall's board of hexagons without a view: the test for a stuck board within 0.5 ms, a hint within 5 ms, and a whole
/// move with its archive within 4 ms.</summary>
[MemoryDiagnoser]
public class HexBoardBenchmarks
{
    private const int Boards = 64;

    private readonly OrderNeeds order = new([1, 2, 3], 4);
    private readonly HexGrid stuck = HexGrid.MakePlain();
    private readonly List<HexGrid> boards = [];
    private readonly Random moves = new(1);
    private LevelMapData map = null!;
    private HexGrid? played;
    private int next;

    /// <summary>How much lies on the boards.</summary>
    [Params(20, 45)]
    public int Materials { get; set; }

    [GlobalSetup]
    public void Lay()
    {
        Log.Level = LogLevel.Error;
        _ = new World(ContentIndex.Locate(), new ManualClock());

        // No empty place is left, so each of the 56 materials has to be looked at.
        foreach (var cell in stuck.cells)
            cell.InitCell((cell.coordinates.x % 3) + 1, 1, 0, 0);
        if (!HexGridCommonMethod.IsAllCellsNoMoving(stuck.cells, true))
            throw new InvalidOperationException("The board isn't stuck.");

        map = ObjectJson.Read<LevelMapData>(KVX.ResourceManager.LoadLevelMapText(60))!;
        var random = new Random(1);
        while (boards.Count < Boards)
        {
            var grid = HexGrid.MakePlain();
            foreach (int place in random.GetItems(Enumerable.Range(0, grid.cells.Count).ToArray(), Materials))
                grid.cells[place].InitCell(random.Next(1, 4), random.Next(1, 4), 0, 0);

            boards.Add(grid);
        }
    }

    [Benchmark]
    public bool StuckBoard() => HexGridCommonMethod.IsAllCellsNoMoving(stuck.cells, true);

    /// <summary>Nothing that lies there will do, so it looks for a move.</summary>
    [Benchmark]
    public List<int> Hint() => HexGridCommonMethod.GetNextStep(boards[next++ % Boards].CopyCells(), 4, order: order);

    [Benchmark]
    public List<NewCell> FiveNewMaterials()
    {
        var grid = boards[next++ % Boards];
        var free = HexGridCommonMethod.GetRandomGridListIndex(grid.cells, true, true, true, true);
        return HexGridCommonMethod.GetNewCells(grid.cells, free, [.. Enumerable.Range(0, 5).Select(type => Material((type % 3) + 1))]);
    }

    /// <summary>Some material goes somewhere, and the board brings new ones. The archive is its text.</summary>
    [Benchmark]
    public string Move()
    {
        if (played is not { Level.IsPlaying: true })
            played = HexGrid.MakePlain(map, new PlainLevel { StepsLeft = 30, Failures = (-1, 1) });

        var movable = played.cells.FindAll(HexCellCommonMethod.IsCellCanMove);
        var free = HexGridCommonMethod.GetRandomGridListIndex(played.cells, true, true, true, true);
        played.Tap(played.cells.IndexOf(movable[moves.Next(movable.Count)]));
        played.Tap(free[moves.Next(free.Count)]);
        return ObjectJson.Write(played.GetMapArchiving());
    }

    private static EffectCellInfo Material(int type) => new() { cellInfo = new CellInfo { type = type, level = 1 } };
}
