using MatchBoard;

namespace Levels;

/// <summary>
/// A game in which the guest never has enough: how many pieces of each wished colour it gathers by each step. From a few of them
/// one can tell how much a guest may wish for.
/// </summary>
internal sealed class Course
{
    private const int Endless = 10_000;

    private readonly int[][] gathered = [.. Enumerable.Range(0, Terms.MostSteps + 1).Select(_ => new int[Codes.typelist.Length])];

    /// <param name="colours">Which colours the guest wishes for.</param>
    /// <param name="carelessness">How much the player overlooks; a fair player's unless told.</param>
    public Course(LevelPlan plan, int[] colours, int seed, double? carelessness = null)
    {
        int[] wishes = [.. Enumerable.Range(0, Codes.typelist.Length).Select(colour => colours.Contains(colour) ? Endless : 0)];
        PieceSteps = Game.Play(Demand.Of(wishes).Start(plan, Terms.MostSteps, [0, 0, 0], seed), seed, carelessness, Note).PieceSteps;
    }

    public int PieceSteps { get; }

    public bool IsWon(int[] wishes, int steps) => PieceSteps <= steps && !LacksWish(wishes, steps);

    public bool LacksWish(int[] wishes, int steps) => wishes.Zip(gathered[steps]).Any(wish => wish.Second < wish.First);

    private void Note(Board board)
    {
        int made = board.startStep - board.Step;
        for (int colour = 0; colour < board.Goals.need.Length; colour++)
            gathered[made][colour] = Endless - (int)board.Goals.need[colour];
    }
}
