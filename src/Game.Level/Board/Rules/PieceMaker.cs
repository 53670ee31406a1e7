namespace MatchBoard;

/// <summary>Lays a level out and makes the pieces.</summary>
internal sealed class PieceMaker(Board board)
{
    private readonly BoardGrid grid = board.Grid;

    public void InitCell()
    {
        foreach (var at in Cell.All)
        {
            var plan = board.Plan.Cells[at.X, at.Y];
            var cell = grid[at];
            cell.isEntrance = plan.IsEntrance;
            cell.ice = cell.iceDel = plan.Ice > 0 ? plan.Ice : -1;
            cell.honey = cell.honeyDel = plan.Honey ? 1 : -1;
            if (plan.Value is >= 0 and int value)
                initK(at, value <= Codes.LastColourPlace ? board.Refills.CodeOf(value) : value);
            else if (plan.Value < 0)
                cell.Undrop = true;
        }

        foreach (var at in Cell.All)
            if (grid[at] is { Piece: null, Undrop: false })
                initK(at, board.Refills.getRandomType(at.X, at.Y, ran: false));
    }

    /// <summary>Puts a new piece into a cell, in place of what is there. A large obstacle brings its parts along.</summary>
    public KAni initK(Cell at, int code, KAni? anchor = null)
    {
        if (grid[at].Piece is { RunAC: not PieceState.Leaving } old)
            Discard(old);

        var piece = grid.Take(at, code);
        piece.parentId = anchor?.id ?? -1;
        grid.Put(piece, at);
        if (code >= Codes.Chocolate)
            board.Goals.setHinderMake(code);
        for (int place = 0; code == Codes.Cabinet && place < piece.color.Length; place++)
            piece.color[place] = board.Refills.CodeOf(place);

        board.Listener.Made(piece);
        if (Codes.IsLarge(code))
            AddParts(piece);

        return piece;
    }

    /// <summary>Makes a flyer in the air above a cell.</summary>
    public KAni initKAni(Cell at)
    {
        var flyer = grid.Take(at, Codes.Flyer);
        flyer.isAnimation = true;
        flyer.RunAC = PieceState.Flying;
        board.Listener.Made(flyer);
        return flyer;
    }

    /// <summary>Takes a piece away without counting it.</summary>
    public void Discard(KAni piece)
    {
        piece.isDel = true;
        piece.RunAC = PieceState.Leaving;
        grid.Release(piece);
        board.Listener.Discarded(piece);
    }

    public void Clear()
    {
        foreach (var at in Cell.All)
        {
            var cell = grid[at];
            if (cell.Piece is { } piece)
                Discard(piece);

            cell.ice = cell.iceDel = cell.honey = cell.honeyDel = -1;
        }
    }

    /// <summary>All jars or hats have given what was wanted: their cells take no more part.</summary>
    public void UseUp(int code)
    {
        foreach (var piece in grid.Pieces.Where(piece => piece.type == code).ToList())
        {
            piece.Become(Codes.Blank);
            board.Listener.Changed(piece);
            if (piece.y + 1 < Cell.Side)
                board.Removal.Play52(grid[piece.x, piece.y + 1].Piece);
        }
    }

    private void AddParts(KAni anchor)
    {
        int code = anchor.Kind == PieceKind.CandyBox ? Codes.CandyBoxPart : Codes.Part;
        foreach (var at in Codes.PartsOf(anchor.type, anchor.At))
            if (at.IsOnBoard)
                initK(at, code, anchor);
    }
}
