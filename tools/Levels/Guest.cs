namespace Levels;

/// <summary>Plays as a fair player does: looks one move ahead, and overlooks a thing now and then.</summary>
internal sealed class Guest(Board board, Random random)
{
    public bool Move()
    {
        var best = (Worth: double.MinValue, From: -1, To: -1);
        for (var cell = 0; cell < Board.Count; cell++)
        {
            if (Pieces.IsSpecial(board.TypeAt(cell))) Consider(ref best, cell, cell, Blast(cell) - 4);
            if (cell % Board.Size < Board.Size - 1) Consider(ref best, cell, cell + 1, Swap(cell, cell + 1));
            if (cell / Board.Size < Board.Size - 1) Consider(ref best, cell, cell + Board.Size, Swap(cell, cell + Board.Size));
        }
        if (best.From < 0 || !board.Play(best.From, best.To)) return false;
        board.Settle();
        return true;
    }

    private void Consider(ref (double Worth, int From, int To) best, int from, int to, double worth)
    {
        if (worth <= 0) return;
        worth += random.NextDouble() * 4;
        if (worth > best.Worth) best = (worth, from, to);
    }

    private double Swap(int from, int to)
    {
        var (one, other) = (board.TypeAt(from), board.TypeAt(to));
        if (Pieces.IsSpecial(one) && Pieces.IsSpecial(other)) return Blast(from) + Blast(to) + 6;
        if (Pieces.IsSpecial(one) || Pieces.IsSpecial(other)) return 0;
        if (one == other || !board.CanSwap(from, to)) return 0;
        return board.Swapped(from, to).Where(match => match.Count > 2)
            .Sum(match => Worth(match) + (match.Count > 4 ? 9 : match.Count > 3 ? 4 : 0));
    }

    private double Blast(int cell) => board.TypeAt(cell) == Pieces.Rainbow ? 14 : Worth([.. Board.Reach(cell, board.TypeAt(cell))]) * .7;

    private double Worth(List<int> cells)
    {
        var seen = new HashSet<int>(cells);
        var worth = cells.Sum(Gain);
        foreach (var beside in cells.SelectMany(Board.Beside))
            if (seen.Add(beside) && (board.IsSticky(beside) || Pieces.FeelsNeighbours(board.TypeAt(beside)))) worth += Gain(beside);
        return worth;
    }

    private double Gain(int cell)
    {
        var type = board.TypeAt(cell);
        var wanted = board.IsIced(cell) || board.IsSticky(cell) ? 2.5 : 0;
        if (Pieces.IsColour(type)) return wanted + (board.ColoursLeft[type] > 0 || type == Pieces.Rabbit ? 1.5 : .4);
        return type > 40 && type != Pieces.Blank ? 3 : wanted;
    }
}
