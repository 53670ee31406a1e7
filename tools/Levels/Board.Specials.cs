/*
 * Works out what special pieces do, alone, in pairs and in flight. Fire handles one piece and
 * FirePair two that were swapped; both choose cells and leave the clearing to Clear, which may
 * call Fire again for specials it meets. A colour of -1 tells the obstacles that no match caused
 * the hit.
 */
namespace Levels;

internal sealed partial class Board
{
    private void Fire(int cell, int special, int partner)
    {
        if (types[cell] == special) types[cell] = Pieces.Empty;
        // Without a coloured partner, as in a chain or a double tap, the rainbow takes the
        // commonest colour.
        if (special == Pieces.Rainbow) ClearColour(partner is >= 0 and <= 5 ? partner : CommonestColour());
        else Clear([.. Reach(cell, special)], -1);
        if (special == Pieces.Bee) Fly(-1);
    }

    private void FirePair(int from, int to, int one, int other)
    {
        // Both are emptied first, so that the blast doesn't set them off again one by one.
        types[from] = types[to] = Pieces.Empty;
        var (low, high) = (Math.Min(one, other), Math.Max(one, other));
        if (low == Pieces.Rainbow && high == Pieces.Rainbow) Clear([.. Enumerable.Range(0, Count)], -1);
        else if (low == Pieces.Rainbow || high == Pieces.Rainbow) FireColour(low == Pieces.Rainbow ? high : low);
        else if (low == Pieces.Bee || high == Pieces.Bee)
        {
            var carried = low == Pieces.Bee ? high : low;
            Clear([.. Reach(to, Pieces.Bee)], -1);
            for (var flight = 0; flight < (carried == Pieces.Bee ? 3 : 1); flight++) Fly(carried == Pieces.Bee ? -1 : carried);
        }
        else if (low == Pieces.Bomb && high == Pieces.Bomb) Clear([.. Square(to % Size, to / Size, 4)], -1);
        else
        {
            // Two line clearers take one row and one column, 17 cells; with a bomb it is three of
            // each, 45 away from the edges.
            var reach = low == Pieces.Bomb || high == Pieces.Bomb ? 1 : 0;
            Clear([.. Enumerable.Range(0, Count).Where(cell =>
                Math.Abs((cell % Size) - (to % Size)) <= reach || Math.Abs((cell / Size) - (to / Size)) <= reach)], -1);
        }
    }

    private void ClearColour(int colour) =>
        Clear(WithNeighbours([.. Enumerable.Range(0, Count).Where(cell => types[cell] == colour && !honey[cell])]), colour);

    private void FireColour(int special)
    {
        var colour = CommonestColour();
        // Each piece of the colour goes off as if it were the special, and its own blast clears
        // it. The second test skips those that an earlier blast took.
        foreach (var cell in Enumerable.Range(0, Count).Where(cell => types[cell] == colour && !honey[cell]).ToList())
            if (types[cell] == colour) Fire(cell, special, -1);
    }

    /// <summary>
    /// MaxBy keeps the first of equals, so a tie goes to the lowest colour.
    /// </summary>
    private int CommonestColour() => Enumerable.Range(0, 6).MaxBy(colour => types.Count(type => type == colour));

    /// <summary>A flyer seeks an obstacle, and a wanted colour where none is left.</summary>
    private void Fly(int carried)
    {
        var targets = Enumerable.Range(0, Count).Where(IsInTheWay).ToList();
        // Where the first colour goes first, other colours are targets only once its wish is met.
        if (targets.Count == 0)
            targets = [.. Enumerable.Range(0, Count).Where(cell => Pieces.IsColour(types[cell]) && ColoursLeft[types[cell]] > 0
                && (types[cell] == 0 || !firstColourFirst || ColoursLeft[0] < 1))];
        if (targets.Count == 0) return;
        var target = targets[random.Next(targets.Count)];
        if (carried < 0) Clear([target], -1);
        else Clear([.. Reach(target, carried)], -1);
    }

    private bool IsInTheWay(int cell) =>
        ice[cell] > 0 || honey[cell] || types[cell] == Pieces.Rabbit || types[cell] is > 40 and not (51 or Pieces.Drop or Pieces.Blank);
}
