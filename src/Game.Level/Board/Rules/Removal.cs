namespace MatchBoard;

/// <summary>Takes pieces off the board and counts them. A cell stays taken for as long as its piece is seen breaking.</summary>
internal sealed class Removal(Board board)
{
    /// <summary>Seconds for an ice shaver's bar to shrink by a cell, and between two cells that it sets free.</summary>
    public const float ShaverSeconds = .26f;

    private readonly BoardGrid grid = board.Grid;

    public void del(KAni piece, int effectID, float delay)
    {
        if (piece.RunAC == PieceState.Leaving) return;
        piece.logadd("开始删除");
        piece.RunAC = PieceState.Leaving;
        int code = piece.type;
        if (code >= Codes.Chocolate) board.Goals.PlayAddScore(piece.At, code > 999 ? 400 : 100, 0, code > 999 ? 1.5f : 1.2f);
        bool isWanted = board.Goals.Collect(piece);
        board.Listener.Removed(piece, effectID, delay, isWanted);
        board.Schedule.Run(code is > 1000 or >= 131 and <= 139
            ? Break(piece, delay + (code == Codes.Cabinet ? .3f : .2f))
            : Ani_del(piece, isWanted ? Math.Max(delay + .3f, .45f) : Math.Max(delay + .21f, .35f)));
    }

    /// <summary>A water drop that has come to the bottom leaves the board.</summary>
    public void Play52(KAni? piece)
    {
        if (piece is not { type: Codes.Drop, RunAC: <= PieceState.Swapping }) return;
        if (piece.y == 0 || grid[piece.x, piece.y - 1].type == Codes.Blank) board.Schedule.Run(Play52Ani(piece));
    }

    /// <summary>An ice shaver that lost a layer sets its farthest cell free.</summary>
    public void Shorten(KAni shaver, float delay) => board.Schedule.After(delay + ShaverSeconds, () => FreeParts(shaver, shaver.layerDel));

    private IEnumerator<float> Ani_del(KAni piece, float seconds)
    {
        yield return seconds;
        if (piece.type >= Codes.Chocolate) board.Goals.delHinder(piece.type);
        if (piece.type == Codes.RabbitCandy) board.Goals.delHinder(Codes.Hat);
        End(piece);
    }

    private IEnumerator<float> Break(KAni piece, float seconds)
    {
        yield return seconds;
        int family = piece.type switch { 1041 => Codes.Lolly, >= 1051 => Codes.IceShaver, < 1000 => Codes.Snowball, var code => code };
        board.Goals.delHinder(family);
        FreeParts(piece, beyond: 0);
        End(piece);
        if (family is Codes.Lolly or Codes.Snowball) board.Covers.Addice(piece.At, .25f, family == Codes.Lolly ? 3 : 2);
    }

    private IEnumerator<float> Play52Ani(KAni drop)
    {
        drop.RunAC = PieceState.Leaving;
        board.Listener.DropLeft(drop);
        yield return .5f;
        board.Goals.delHinder(Codes.Drop);
        End(drop);
    }

    private void FreeParts(KAni anchor, int beyond)
    {
        foreach (var part in grid.Pieces.Where(part => part.parentId == anchor.id && part.At.DistanceTo(anchor.At) > beyond).ToList())
            board.Maker.Discard(part);
        board.Stir();
    }

    private void End(KAni piece)
    {
        piece.logadd("删除结束");
        grid.Release(piece);
        board.Stir();
    }
}
