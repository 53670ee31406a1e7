namespace MatchBoard;

/// <summary>The cells and the table of pieces.</summary>
public sealed class BoardGrid
{
    public const int Slots = 400;

    /// <summary>So long a slot stays taken after its piece has left the board: the picture is still on its way.</summary>
    private const int LingerTicks = 180;

    private readonly Celldata[] cells = [.. Cell.All.Select(_ => new Celldata())];
    private readonly Schedule clock;

    internal BoardGrid(Schedule clock) => this.clock = clock;

    /// <summary>All pieces by their slots, those included that are free for another use.</summary>
    public KAni[] klist { get; } = [.. Enumerable.Range(0, Slots).Select(slot => new KAni(slot))];

    public Celldata this[int x, int y] => cells[(x * Cell.Side) + y];

    public Celldata this[Cell at] => this[at.X, at.Y];

    public IEnumerable<KAni> Pieces => cells.Select(cell => cell.Piece).OfType<KAni>();

    /// <summary>-1 without a piece, 0 for one that is marked to go, else 1.</summary>
    public int getCellDel(int x, int y) =>
        this[x, y].Piece is not { } piece ? -1
        : piece.isDel ? 0
        : 1;

    /// <summary>The lowest free slot; when all are taken, the one whose piece left first.</summary>
    public int getNullk()
    {
        int soonest = 0;
        for (int slot = 0; slot < Slots; slot++)
        {
            if (klist[slot].FreeAt <= clock.Now)
                return slot;

            if (klist[slot].FreeAt < klist[soonest].FreeAt)
                soonest = slot;
        }

        return soonest;
    }

    public bool Holds(KAni piece) => this[piece.x, piece.y].Piece == piece;

    /// <summary>The piece itself, or for a part the obstacle that it belongs to.</summary>
    public KAni AnchorOf(KAni piece) => Codes.IsPart(piece.type) ? klist[piece.parentId] : piece;

    /// <summary>Appends a cell unless it is off the board, listed already, or takes no part in the game.</summary>
    public List<Cell> ListAdd(List<Cell> list, Cell at)
    {
        if (at.IsOnBoard && this[at] is not ({ type: Codes.Blocker } or { type: Codes.Blank, honey: < 1 }) && !list.Contains(at))
            list.Add(at);

        return list;
    }

    internal KAni Take(Cell at, int code)
    {
        var piece = klist[getNullk()];
        piece.Begin(at, code);
        return piece;
    }

    internal void Put(KAni piece, Cell at)
    {
        (piece.x, piece.y) = (at.X, at.Y);
        this[at].Piece = piece;
        this[at].Undrop = false;
    }

    internal void MoveTo(KAni piece, Cell at)
    {
        this[piece.At].Piece = null;
        Put(piece, at);
    }

    internal void Exchange(Cell a, Cell b)
    {
        var first = this[a].Piece;
        var second = this[b].Piece;
        this[a].Piece = second;
        this[b].Piece = first;
        if (first != null)
            (first.x, first.y) = b;
        if (second != null)
            (second.x, second.y) = a;
    }

    /// <summary>Takes a piece off the board, unless another has its cell by now, and gives its slot back after a while.</summary>
    internal void Release(KAni piece)
    {
        if (Holds(piece))
            this[piece.At].Piece = null;

        piece.FreeAt = clock.Now + LingerTicks;
    }

    /// <summary>Keeps the slot of a piece that a routine still needs, also when it has left the board.</summary>
    internal void Keep(KAni piece) => piece.FreeAt = Math.Max(piece.FreeAt, clock.Now + LingerTicks);
}
