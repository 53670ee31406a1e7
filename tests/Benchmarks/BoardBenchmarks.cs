using BenchmarkDotNet.Attributes;
using Desktop;
using Engine;
using Gallery;
using LevelScene;
using MatchBoard;

namespace Benchmarks;

/// <summary>The rules alone: a whole game within 10 ms, a reshuffle within 5.</summary>
[MemoryDiagnoser]
public class BoardRuleBenchmarks
{
    private static readonly BoardSetup setup = new() { Steps = 24, Amounts = [25, 0, 25, 0, 25, 0], Stars = [100, 200, 300] };
    private static readonly long[] values = [1, 1, 1, 1, 1, 1];

    private LevelPlan plan = null!;
    private Board stuck = null!;
    private int seed;

    [GlobalSetup]
    public void Read()
    {
        plan = LevelFiles.Read(ContentIndex.Locate(), 245, out _)!;

        // Each row is the one below, moved by two: no swap makes a match.
        string maps = string.Join(',', Enumerable.Range(0, Cell.All.Length)
            .Select(index => ((index % Cell.Side) + (2 * (index / Cell.Side))) % 5));
        stuck = new Board(new LevelPlan(new MatchLevelData { level = "999", seed = "1", maps = maps, need = "", newK = "0#0#1#2#3#4" }),
            setup);
        stuck.Start(values, 1);
        if (Reshuffle() < 2)
            throw new InvalidOperationException("The board needs no reshuffle.");
    }

    [Benchmark]
    public BoardResult WholeGame()
    {
        var board = new Board(plan, setup);
        board.Start(values, ++seed);
        return new AutoPlayer(board, seed).PlayOut();
    }

    [Benchmark]
    public int Reshuffle() => stuck.match3cal.ExistExchangeCellOnDisk(out _).Count;
}

/// <summary>
/// The board with its view: its start within 100 ms; a tick within 4 ms while two colour bombs clear it, and within 1 ms and without
/// garbage while it fills again; a picture of that within 16.7 ms.
/// </summary>
[MemoryDiagnoser]
[InvocationCount(1)]
public class BoardBenchmarks
{
    private const int Level = 902, SweepTicks = 30, FallTicks = 16;

    private static readonly List<SelectOwneRequireInfo> item = [new() { experience = 10 }];
    private static readonly PlayGameData data = new()
    {
        level = Level, step = 20, visitorId = "2", star1Score = 1000, star2Score = 2000, star3Score = 3000,
        requireType1Require1LabelScore = 100, requireType2Require1LabelScore = 100, requireType3Require1LabelScore = 9000,
    };

    private GraphicsContext graphics = null!;
    private GameWindow window = null!;
    private Match3? board;

    private World World => window.World;

    [GlobalSetup]
    public void Open()
    {
        graphics = new GraphicsContext("board", 720, 1280, offscreen: true);
        window = new GameWindow(new World(ContentIndex.Locate(), new ManualClock()), graphics);
        Log.Level = LogLevel.Error;
        Samples.MakePlayer();
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [IterationSetup(Target = nameof(Start))]
    public void Leave() => board?.Object.Root.DestroyNow();

    [Benchmark]
    public void Start()
    {
        board = World.Templates.Make("3d/Camera2").Need<Match3>("match3/node");
        board.IsTest = true;
        board.GameStart(0, data, 0, 1);
        board.SelectRequire3("3", item);
        board.GamePlay(item, item, item);
        World.Tick();
    }

    /// <summary>Leaves off one tick before the two colour bombs clear the board.</summary>
    [IterationSetup(Targets = [nameof(FirstTickOfTwoColourBombs), nameof(TickOfTwoColourBombs)])]
    public void SwapColourBombs()
    {
        Leave();
        Start();
        World.Advance(6);
        board!.Rules.Moves.Change(new Cell(4, 4), new Cell(5, 4));
        RunUntil(() => board.Score > 0);
    }

    /// <summary>The one in which all 79 pieces begin to go.</summary>
    [Benchmark]
    public void FirstTickOfTwoColourBombs() => World.Tick();

    [Benchmark(OperationsPerInvoke = SweepTicks)]
    public void TickOfTwoColourBombs() => World.Advance(SweepTicks / 60.0);

    /// <summary>Takes all pieces away and leaves off when the refill is in full flow.</summary>
    [IterationSetup(Target = nameof(TickWhileAllFall))]
    public void EmptyBoard()
    {
        Leave();
        Start();
        World.Advance(8);
        board!.Get<Match3Record>()!.Clear();
        RunUntil(() => board.cell.Pieces.Count(piece => piece.RunAC == PieceState.Falling) >= 36);
    }

    [Benchmark(OperationsPerInvoke = FallTicks)]
    public void TickWhileAllFall() => World.Advance(FallTicks / 60.0);

    [IterationSetup(Target = nameof(PictureOfTwoColourBombs))]
    public void ShowColourBombs()
    {
        SwapColourBombs();
        window.Draw();
        window.Draw();
        graphics.Finish();
    }

    [Benchmark(OperationsPerInvoke = SweepTicks)]
    public void PictureOfTwoColourBombs()
    {
        for (int tick = 0; tick < SweepTicks; tick++)
        {
            World.Tick();
            window.Draw();
            graphics.Finish();
        }
    }

    private void RunUntil(Func<bool> isDone)
    {
        while (!isDone())
            World.Tick();
    }
}
