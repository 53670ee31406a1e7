/*
 * Carries out a move and everything that clearing cells sets off. Play tests the swap, clears its
 * matches and fires special pieces; the holes stay until the caller runs Settle. Clear is the
 * centre: it sorts each cell into honey, colour, special or obstacle, passes obstacles to Hit and
 * Break, and fires the specials it met at the end, which may lead back into Clear. Take, Break and
 * WearIce report to Collect, which counts the goals down.
 */
namespace Levels;

internal sealed partial class Board
{
    /// <summary>A swap of neighbours, or a double tap where both are the same cell. False if the game would refuse it.</summary>
    public bool Play(int from, int to)
    {
        if (from == to)
        {
            // Honey holds a special piece fast, so a double tap on it is refused.
            if (!Pieces.IsSpecial(types[from]) || honey[from]) return false;
            Fire(from, types[from], -1);
            return true;
        }
        if (!CanMove(from) || !CanMove(to)) return false;
        (types[from], types[to]) = (types[to], types[from]);
        // Both matches and both types are read before anything is cleared, because ClearMatch
        // empties cells and may put a new special piece at either end.
        var (first, second) = (Match(from), Match(to));
        var (here, there) = (types[from], types[to]);
        var fires = Pieces.IsSpecial(here) || Pieces.IsSpecial(there);
        if (first.Count < 3 && second.Count < 3 && !fires)
        {
            (types[from], types[to]) = (there, here);
            return false;
        }
        if (first.Count > 2) ClearMatch(first);
        if (second.Count > 2) ClearMatch(second);
        if (Pieces.IsSpecial(here) && Pieces.IsSpecial(there)) FirePair(from, to, here, there);
        else if (Pieces.IsSpecial(here)) Fire(from, here, there);
        else if (Pieces.IsSpecial(there)) Fire(to, there, here);
        return true;
    }

    public bool CanSwap(int from, int to) => CanMove(from) && CanMove(to);

    /// <summary>What a swap would match at both ends. The board stays as it is.</summary>
    public List<int>[] Swapped(int from, int to)
    {
        (types[from], types[to]) = (types[to], types[from]);
        // The lists are complete before the swap is undone, so they still describe the swapped
        // board.
        List<int>[] matches = [Match(from), Match(to)];
        (types[from], types[to]) = (types[to], types[from]);
        return matches;
    }

    /// <summary>The end of a won level: what special pieces are left go off.</summary>
    public void FireAll()
    {
        // Settling can create new special pieces, so the sweep repeats; the limit of 30 makes sure
        // it ends.
        for (var turn = 0; turn < 30 && types.Any(Pieces.IsSpecial); turn++)
        {
            for (var cell = 0; cell < Count; cell++)
                if (Pieces.IsSpecial(types[cell])) Fire(cell, types[cell], -1);
            Settle();
        }
    }

    /// <summary>The cells that a special piece would clear from a cell.</summary>
    public static IEnumerable<int> Reach(int cell, int special)
    {
        // A row clearer on cell 40, at (4, 4), reaches 36 to 44; a bomb reaches 25 cells at most,
        // and fewer near an edge.
        var (x, y) = (cell % Size, cell / Size);
        return special switch
        {
            Pieces.RowClearer => Enumerable.Range(y * Size, Size),
            Pieces.ColumnClearer => Enumerable.Range(0, Size).Select(row => At(x, row)),
            Pieces.Bomb => Square(x, y, 2),
            _ => Beside(cell).Prepend(cell),
        };
    }

    private static IEnumerable<int> Square(int x, int y, int reach) =>
        Enumerable.Range(0, Count).Where(cell => Math.Abs((cell % Size) - x) <= reach && Math.Abs((cell / Size) - y) <= reach);

    /// <summary>
    /// Ice doesn't hinder a piece from moving, but honey does.
    /// </summary>
    private bool CanMove(int cell) => types[cell] != Pieces.Empty && !Pieces.IsFixed(types[cell]) && !honey[cell];

    private void ClearMatch(List<int> match)
    {
        // The colour must be read before Clear empties the cell, as boxes and cabinets ask for it.
        var colour = types[match[0]];
        var (wide, high) = Extent(match);
        var at = match[0];
        // Match lists the cell it started from first and then the run from the left. For a row of
        // four found from its right end, the special piece goes to the leftmost cell; for a row of
        // five, to the second from the left.
        if (match.Count > 3 && wide > 2 && at % Size == match.Max(cell => cell % Size)) at = match[wide > 3 ? 2 : 1];
        // Extents are one less than the cells covered: five in a line make a rainbow, arms of
        // three both ways a bomb, four in a line a clearer across that line, and a square a bee.
        var special = wide > 3 || high > 3 ? Pieces.Rainbow : wide > 1 && high > 1 ? Pieces.Bomb
            : wide > 2 ? Pieces.ColumnClearer : high > 2 ? Pieces.RowClearer : Pieces.Bee;
        Clear(WithNeighbours(match), colour);
        // Placed after clearing, otherwise the new piece would go off with its own match. Three
        // cells leave nothing behind.
        if (match.Count > 3) types[at] = special;
    }

    private List<int> WithNeighbours(List<int> match)
    {
        var all = new List<int>(match);
        // An obstacle that touches several matched cells is added once, so a match hits that cell
        // only once.
        foreach (var cell in match)
            foreach (var beside in Beside(cell))
                if ((honey[beside] || Pieces.FeelsNeighbours(types[beside])) && !all.Contains(beside)) all.Add(beside);
        return all;
    }

    private void Clear(IEnumerable<int> cells, int colour)
    {
        var hit = new HashSet<int>();
        var chain = new List<(int Cell, int Special)>();
        foreach (var cell in cells)
        {
            // Honey takes the whole hit: the piece in it and the ice below stay as they are.
            if (honey[cell])
            {
                honey[cell] = false;
                Collect(Pieces.Honey);
                continue;
            }
            var type = types[cell];
            // A hit on any part of a big block counts for the cell that anchors it. The set then
            // lets blocks that take one hit ignore the further parts, while others are hit once
            // per part.
            var target = anchors[cell] >= 0 && type is Pieces.Part or Pieces.CandyPart ? anchors[cell] : cell;
            if (type == Pieces.Empty || (!hit.Add(target) && Pieces.TakesOneHit(types[target]))) continue;
            if (type is <= 39 or Pieces.Drop) WearIce(cell);
            if (Pieces.IsColour(type)) Take(cell);
            else if (Pieces.IsSpecial(type))
            {
                // Emptied now and fired after the loop, so that specials reaching each other don't
                // go off twice.
                types[cell] = Pieces.Empty;
                chain.Add((cell, type));
            }
            else Hit(target, colour);
        }
        foreach (var (cell, special) in chain) Fire(cell, special, -1);
    }

    private void Take(int cell)
    {
        var colour = types[cell];
        types[cell] = Pieces.Empty;
        if (colour == Pieces.Rabbit) Collect(Pieces.Hat);
        if (colour < 3) Score++;
        // May fall below zero when more is cleared than wished; Won only asks for less than one.
        ColoursLeft[colour]--;
    }

    private void Hit(int cell, int colour)
    {
        var type = types[cell];
        switch (type)
        {
            case Pieces.Blank or Pieces.Drop or Pieces.Empty: return;
            case Pieces.Bean: Collect(type); return;
            case Pieces.Hat:
                // The hat stays on the board and sends a rabbit at every third hit: 3, 6, 9.
                if (++places[cell] % 3 == 0) SendRabbit();
                return;
            case Pieces.Cabinet:
                // A match opens only the place of its own colour; a hit without colour opens the
                // lowest one left, so 0b1100 becomes 0b1000.
                var opens = colour >= 0 ? places[cell] & (1 << colour) : places[cell] & -places[cell];
                places[cell] &= ~opens;
                if (places[cell] == 0) Break(cell);
                return;
            case >= 121 and <= 126: // the six boxes go by the order in which colours come into play
                if (colour < 0 || colour == type - 121) Break(cell);
                return;
        }
        // Layers are counted in the type itself, so a hit steps down to the next lower code until
        // the last layer breaks.
        if (Pieces.IsLastLayer(type)) Break(cell);
        else types[cell]--;
    }

    private void Break(int cell)
    {
        var type = types[cell];
        types[cell] = Pieces.Empty;
        // Needs the anchor cell, as the parts are found by it. The block counts once for the goal,
        // however many cells it covered.
        for (var part = 0; part < Count; part++)
            if (anchors[part] == cell) (types[part], anchors[part]) = (Pieces.Empty, -1);
        if (type == 1041) Freeze(cell, 2);
        if (type == 131) Freeze(cell, 1);
        Collect(Pieces.Family(type));
    }

    private void Freeze(int cell, int reach)
    {
        // For a block at (3, 3), reach 2 leaves columns and rows 2 to 5, the block and the ring
        // around it.
        var (x, y) = (cell % Size, cell / Size);
        // a big block reaches one cell further up and to the right
        foreach (var near in Square(x, y, reach).Where(near => near % Size >= x - 1 && near / Size >= y - 1))
            if (types[near] is not (Pieces.Blank or Pieces.Bean or Pieces.Hat)) ice[near] = 2;
    }

    private void WearIce(int cell)
    {
        if (ice[cell] < 1) return;
        ice[cell]--;
        // Only the last layer counts towards the goal.
        if (ice[cell] == 0) Collect(Pieces.Ice);
    }

    private void SendRabbit()
    {
        // Where no free coloured piece is left, nothing happens.
        var cells = Enumerable.Range(0, Count).Where(cell => types[cell] is >= 0 and < Pieces.Rabbit && !honey[cell]).ToArray();
        if (cells.Length > 0) types[cells[random.Next(cells.Length)]] = Pieces.Rabbit;
    }

    private void Collect(int type)
    {
        if (GoalsLeft.ContainsKey(type)) GoalsLeft[type]--;
    }
}
