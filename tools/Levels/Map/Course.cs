using MatchBoard;

namespace Levels;

/// <summary>
/// A game in which the guest never has enough: how many pieces of each wished colour it gathers by each step. From a few of them
/// one can tell how much a guest may wish for.
/// </summary>
internal sealed class Course
{
    private const int Endless = 10_000;

    private readonly int[][] gathered = [.. Enumerable.Range(0, Trial.Patience + 1).Select(_ => new int[3])];
    private readonly int pieceSteps;

    public Course(LevelPlan plan, int seed) =>
        pieceSteps = Game.Play(new Demand([Endless, Endless, Endless], 1).Start(plan, Trial.Patience, [0, 0, 0], seed), seed, note: Note).PieceSteps;

    public bool ClearsPieces(int steps) => pieceSteps <= steps;

    public bool Meets(int[] wishes, int steps) => Array.TrueForAll([0, 1, 2], wish => gathered[steps][wish] >= wishes[wish]);

    public int PieceSteps => pieceSteps;

    private void Note(Board board)
    {
        // The rules speak of six colours, of which a guest wishes for each second one.
        int made = board.startStep - board.Step;
        for (int wish = 0; wish < 3; wish++)
            gathered[made][wish] = Endless - (int)board.Goals.need[wish * 2];
    }
}
