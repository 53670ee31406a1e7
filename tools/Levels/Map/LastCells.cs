using MatchBoard;

namespace Levels;

/// <summary>
/// Where the obstacles lie that lost games of a level leave. If that is nearly always the same cell, the level is lost for this one alone,
/// which hardly a match reaches.
/// </summary>
/// <param name="steps">The steps that the level gives.</param>
internal sealed class LastCells(LevelPlan plan, Demand demand, int steps)
{
    /// <summary>The share of the lost games from which on it is too often the same cell.</summary>
    private const double TooOften = .6;

    /// <summary>A level that is lost less often needs no change.</summary>
    private const int FewestLost = 10;

    private const int Enough = 60, Games = 400, GamesForALostOne = 4;

    /// <summary>After so many lost games one can tell of most levels that they are sound.</summary>
    private static readonly int[] glances = [6, 20];

    private readonly Dictionary<Cell, int> left = [];
    private int played;

    public int Lost { get; private set; }

    public bool IsOftenTheSame => Lost >= FewestLost && MostOften >= TooOften;

    /// <summary>The share of the lost games that leave the cell which is left most often.</summary>
    private double MostOften => left.Values.DefaultIfEmpty().Max() / (double)Math.Max(1, Lost);

    /// <summary>Plays until enough games are lost.</summary>
    public static LastCells Find(LevelPlan plan, Demand demand, int steps)
    {
        var cells = new LastCells(plan, demand, steps);
        cells.Play(Enough, Games);
        return cells;
    }

    /// <summary>Whether lost games too often leave the same cell. It takes few games to say no.</summary>
    public static bool AreOftenTheSame(LevelPlan plan, Demand demand, int steps)
    {
        var cells = new LastCells(plan, demand, steps);
        foreach (int lost in glances)
        {
            cells.Play(lost, lost * GamesForALostOne);
            if (cells.MostOften < TooOften)
                return false;
        }

        cells.Play(Enough, Games);
        return cells.IsOftenTheSame;
    }

    /// <summary>The cells that are left most often, such as "column 1, row 9: 55 %". Rows are counted from the top.</summary>
    public override string ToString() => string.Join("; ", left.OrderByDescending(cell => cell.Value).Take(3)
        .Select(cell => $"column {cell.Key.X + 1}, row {Cell.Side - cell.Key.Y}: {cell.Value / (double)Lost:P0}"));

    /// <summary>The cells that still hold what the level asks for.</summary>
    private static IEnumerable<Cell> LeftOn(Board board) => Cell.All.Where(at =>
    {
        var cell = board.Grid[at];
        return (cell.iceDel > 0 && board.Goals.Left(Codes.Ice) > 0)
            || (cell.honey > 0 && board.Goals.Left(Codes.Honey) > 0)
            || (cell.Piece is { type: >= Codes.FirstObstacle } piece && !Codes.IsPart(piece.type) && board.Goals.AskFor(piece.Kind));
    });

    /// <summary>Goes on until so many games are lost, or so many are played.</summary>
    private void Play(int enough, int games)
    {
        for (; Lost < enough && played < games; played++)
        {
            int seed = (plan.Level * 1000) + played;
            var board = demand.Start(plan, steps, [0, 0, 0], seed);
            if (Game.Play(board, seed).Steps <= steps)
                continue;

            Lost++;
            foreach (var cell in LeftOn(board))
                left[cell] = left.GetValueOrDefault(cell) + 1;
        }
    }
}
