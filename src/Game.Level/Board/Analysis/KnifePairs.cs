namespace MatchBoard;

/// <summary>
/// Tells when two knives are better used apart. Swapped with each other they cut a cross, which is no more than each cuts by itself, while
/// all other pairs of special pieces do more than both alone.
/// </summary>
internal sealed class KnifePairs(Board board, WishFinder wishes)
{
    /// <summary>The swap saves a step, so it may bring a little less than both knives apart.</summary>
    private const double EnoughOfBoth = .8;

    /// <summary>Turns the hint to swap two knives into one to use the first alone, where the swap would waste them.</summary>
    public Cell[] Spare(Cell[] hint)
    {
        if (hint.Length != 2 || !IsKnife(hint[0]) || !IsKnife(hint[1]))
            return hint;

        var (one, other) = (hint[0], hint[1]);
        var first = BestAlone(one, other);
        double apart = WorthOf(first) + WorthOf(BestAlone(other, one));
        double together = Math.Max(WorthOf(new Move(one, other)), WorthOf(new Move(other, one)));
        if (together >= apart * EnoughOfBoth)
            return hint;

        return first.IsTap ? [one] : [one, first.To];
    }

    private bool IsKnife(Cell at) => board.Grid[at].type is Codes.RowClearer or Codes.ColumnClearer;

    private Move BestAlone(Cell at, Cell other) => board.Moves.PossibleFrom(at).Where(move => move.To != other).MaxBy(WorthOf);

    private double WorthOf(Move move) => wishes.Worth([move.From, move.To]);
}
