using Economy;
using Engine;
using MatchBoard;
using StallMatchScene;

namespace Levels;

/// <summary>A floor of the stall tower, with what its rivals are to score and the board on which they are met.</summary>
internal sealed class StallFloor(ContentIndex content, int number, int steps)
{
    private const int Games = 80, FirstShopLevel = 10, EasyFloors = 4, EasyLevels = 10, Boards = 420, NearBoards = 40;
    private const int FirstValue = 13; // of the first dishes, when nothing was improved
    private const double Strongest = 1.25; // among a floor's rivals, against the average; a newcomer can't tell them apart

    private readonly Dictionary<int, double> tried = [];

    /// <summary>What the rivals score on the average.</summary>
    public long Aim => 200 * Value * (400 + number) / 400;

    public int Board { get; set; }

    /// <summary>By how much the floor is easier or harder on its board than it is meant to be.</summary>
    public double Misfit => MisfitOn(Board);

    /// <summary>The boards of the map that players know about as well as the floor's rivals do.</summary>
    public IEnumerable<int> Near => Enumerable.Range(0, NearBoards)
        .Select(turn => EasyLevels + 1 + (((3 * number) + turn) % (Boards - EasyLevels)))
        .Where(level => !Lesson.Introductions.ContainsKey(level));

    /// <summary>What a piece is worth with the items of a player who comes to the floor.</summary>
    private long Value { get; } = Math.Min(
        FirstValue + (5 * Math.Max(0, number - EasyFloors)), Wishes.ValueAt(Math.Max(FirstShopLevel, RivalMaker.ItemLevelOf(number))));

    /// <summary>The share of duels with an average rival that are won.</summary>
    private double ShareToWin => number <= EasyFloors ? .95 : number <= 10 ? .8 : number % 10 == 0 ? .5 : .65;

    /// <summary>How far the score that the wanted share of games reaches on a board is from what it takes to win there.</summary>
    public double MisfitOn(int level)
    {
        if (!tried.TryGetValue(level, out double misfit))
        {
            long needed = number <= EasyFloors ? (long)(Aim * Strongest) : Aim;
            tried[level] = misfit = Math.Abs((Play(level)[(int)((1 - ShareToWin) * Games)] / (double)needed) - 1);
        }

        return misfit;
    }

    private List<long> Play(int level)
    {
        var plan = MatchBoard.LevelFiles.Read(content, level, out string fault) ?? throw new InvalidOperationException(fault);
        long[] scores = new long[Games];
        Parallel.For(0, Games, game =>
        {
            var setup = new BoardSetup { Mode = BoardMode.Duel, Steps = steps, Amounts = [999999, 0, 999999, 0, 999999, 0] };
            var board = new Board(plan, setup);
            board.Start([Value, 1, Value, 1, Value, 1], game + 1);
            scores[game] = new AutoPlayer(board, game).PlayOut().Score;
        });
        return [.. scores.Order()];
    }
}
