using System.Numerics;

namespace MatchBoard;

/// <summary>
/// Closes the gaps: new pieces enter at the top and at entrances, and pieces fall, slide past what is fixed and pass through blockers.
/// A falling piece takes each cell as it reaches it, so the one behind can follow at once.
/// </summary>
internal sealed class Gravity(Board board)
{
    private const int Top = Cell.Side - 1;
    private const float StartSpeed = .128f * Cell.Spacing, Acceleration = .005f, EntryHeight = .7f;

    private readonly BoardGrid grid = board.Grid;
    private readonly List<Cell> gaps = new(Cell.All.Length);
    private readonly List<KAni> falling = new(Cell.All.Length);

    /// <summary>Some cell waits for a piece.</summary>
    public bool HasGaps => gaps.Count > 0;

    public bool IsIdle => gaps.Count == 0 && falling.Count == 0;

    /// <summary>Sorts the empty cells into those that a piece can reach and those that are shut off.</summary>
    public void SetUndrop()
    {
        gaps.Clear();
        for (int y = Top; y >= 0; y--)
        {
            for (int x = Top; x >= 0; x--)
            {
                var cell = grid[x, y];
                if (cell.Piece != null)
                    continue;

                cell.Undrop = y < Top && !cell.isEntrance && IsBlocked(x, y + 1) && IsBlocked(x - 1, y + 1) && IsBlocked(x + 1, y + 1)
                    && !GetDownOk(x, y + 1);
                if (!cell.Undrop)
                    gaps.Add(new Cell(x, y));
            }
        }
    }

    public void Tick()
    {
        for (int i = gaps.Count - 1; i >= 0; i--)
            Fill(gaps[i]);

        int kept = 0;
        for (int i = 0; i < falling.Count; i++)
            if (Ani_dropK(falling[i]))
                falling[kept++] = falling[i];

        falling.RemoveRange(kept, falling.Count - kept);
    }

    private void Fill(Cell gap)
    {
        var (x, y) = gap;
        if (y == Top || grid[gap].isEntrance)
        {
            if (!board.stopDrop)
                dropNewK(board.Maker.initK(gap, board.Refills.Next(gap)));
        }
        else if (GetDownOk(x, y + 1))
            dropK(PastBlockers(x, y + 1)!);
        else if (IsBlocked(x, y + 1) && (Loose(x - 1, y + 1) ?? Loose(x + 1, y + 1)) is { } beside)
            dropK(beside);
    }

    private void dropNewK(KAni piece) => Begin(piece, isNew: true);

    private void dropK(KAni piece)
    {
        if (piece.IsFree && piece.RunAC == PieceState.Resting)
            Begin(piece, isNew: false);
        else if (piece.isLock)
            piece.logadd("锁定中");
        else if (piece.RunAC == PieceState.Falling)
            piece.logadd("已经开始下落");
        else if (piece.RunAC == PieceState.Leaving)
            piece.logadd("删除中 禁止下落");
        else if (piece.isDel || piece.EffectOver)
            piece.logadd("已删除");
    }

    private void Begin(KAni piece, bool isNew)
    {
        piece.logadd("开始下落");
        piece.RunAC = PieceState.Falling;
        piece.TicksFallen = 0;
        piece.Position = new Vector2(piece.x, piece.y + (isNew ? EntryHeight : 0)) * Cell.Spacing;
        falling.Add(piece);
        board.Listener.FallBegan(piece, isNew);
    }

    /// <summary>One tick of a fall; false when it is over.</summary>
    private bool Ani_dropK(KAni piece)
    {
        if (piece.isDel || piece.EffectOver || piece.isLock)
            return End(piece, landed: false);

        var home = new Vector2(piece.x, piece.y) * Cell.Spacing;
        if (board.stopDrop)
        {
            piece.Position = home;
            return true;
        }

        // A piece gets going one tick after it was loosened: a column comes down like beads, not like a block.
        if (piece.TicksFallen++ == 0)
            return true;

        float step = StartSpeed + (Acceleration * (piece.TicksFallen - 1));
        var at = piece.Position;
        piece.Position = new Vector2(at.X + Math.Clamp(home.X - at.X, -step, step), at.Y - step);
        if (piece.Position.Y >= home.Y)
            return true;
        if (NextCell(piece) is not { } next)
            return End(piece, landed: true);

        grid.MoveTo(piece, next);
        return true;
    }

    private Cell? NextCell(KAni piece)
    {
        var (x, y) = piece.At;
        if (y == 0)
            return null;
        if (grid[x, y - 1].Piece == null)
            return new Cell(x, y - 1);
        if (GetXMoveOk(piece, -1))
            return new Cell(x - 1, y - 1);
        if (GetXMoveOk(piece, 1))
            return new Cell(x + 1, y - 1);

        while (y > 0 && grid[x, y - 1].type == Codes.Blocker)
            y--;

        return y > 0 && grid[x, y - 1].Piece == null ? new Cell(x, y - 1) : null;
    }

    private bool End(KAni piece, bool landed)
    {
        if (!landed)
            piece.logadd("下落终止");

        piece.logadd("下落结束");
        board.Stir();
        if (piece.RunAC != PieceState.Falling)
            return false;

        piece.RunAC = PieceState.Resting;
        piece.LandedAt = board.Schedule.Now;
        board.Listener.FallEnded(piece, landed);
        board.Removal.Play52(piece);
        return false;
    }

    /// <summary>The cell diagonally below is empty and gets nothing from straight above.</summary>
    private bool GetXMoveOk(KAni piece, int side) =>
        piece.x + side is >= 0 and <= Top and var x && grid[x, piece.y - 1].Piece == null && grid[x, piece.y].IsBlocked;

    /// <summary>A loose piece stands in this cell, or above the blockers that begin here.</summary>
    private bool GetDownOk(int x, int y) => PastBlockers(x, y) is { isFix: false };

    private KAni? PastBlockers(int x, int y)
    {
        while (y <= Top && grid[x, y].type == Codes.Blocker)
            y++;

        return y <= Top ? grid[x, y].Piece : null;
    }

    private KAni? Loose(int x, int y) => x is >= 0 and <= Top && grid[x, y].Piece is { isFix: false } piece ? piece : null;

    private bool IsBlocked(int x, int y) => x is < 0 or > Top || grid[x, y].IsBlocked;
}
