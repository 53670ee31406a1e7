namespace MatchBoard;

/// <summary>Takes pieces off the board and counts them. A cell stays taken for as long as its piece is seen breaking.</summary>
internal sealed class Removal(Board board)
{
    /// <summary>Seconds for an ice shaver's bar to shrink by a cell, and between two cells that it sets free.</summary>
    public const float ShaverSeconds = .26f;

    private readonly BoardGrid grid = board.Grid;

    public void del(KAni piece, int effectID, float delay)
    {
        if (piece.RunAC == PieceState.Leaving)
            return;

        piece.logadd("开始删除");
        piece.RunAC = PieceState.Leaving;
        int code = piece.type;
        if (code >= Codes.Chocolate)
            board.Goals.PlayAddScore(piece.At, Goals.PointsOf(code), 0, Codes.IsLarge(code) ? 1.5f : 1.2f);

        bool isWanted = board.Goals.Collect(piece);
        board.Listener.Removed(piece, effectID, delay, isWanted);
        board.Schedule.Run(piece.Kind switch
        {
            PieceKind.IceShaver => del1050(piece, delay),
            PieceKind.Lolly => del1041(piece, delay),
            PieceKind.Cabinet => del1034(piece, delay),
            PieceKind.CandyBox => del1020(piece, delay),
            PieceKind.StorageBox => del1000(piece, delay),
            PieceKind.Snowball => del130(piece, delay),
            _ => Ani_del(piece, isWanted ? Math.Max(delay + .3f, .45f) : Math.Max(delay + .21f, .35f)),
        });
    }

    /// <summary>A water drop that has come to the bottom leaves the board.</summary>
    public void Play52(KAni? piece)
    {
        if (piece is not { type: Codes.Drop, RunAC: <= PieceState.Swapping })
            return;

        if (piece.y == 0 || grid[piece.x, piece.y - 1].type == Codes.Blank)
            board.Schedule.Run(Play52Ani(piece));
    }

    /// <summary>An ice shaver that lost a layer sets its farthest cell free.</summary>
    public void Shorten(KAni shaver, float delay) => board.Schedule.After(delay + ShaverSeconds, () => FreeParts(shaver, shaver.layerDel));

    private IEnumerator<float> Ani_del(KAni piece, float seconds)
    {
        yield return seconds;
        if (piece.type >= Codes.Chocolate)
            board.Goals.delHinder(piece.type);
        if (piece.type == Codes.RabbitCandy)
            board.Goals.delHinder(Codes.Hat);

        End(piece);
    }

    private IEnumerator<float> del1000(KAni block, float delay) => Break(block, block.type, delay + .2f);

    private IEnumerator<float> del1020(KAni candyBox, float delay) => Break(candyBox, candyBox.type, delay + .2f);

    private IEnumerator<float> del1034(KAni cabinet, float delay) => Break(cabinet, Codes.Cabinet, delay + .3f);

    private IEnumerator<float> del1041(KAni lolly, float delay) => Break(lolly, Codes.Lolly, delay + .2f, iceSize: Covers.LollyIce);

    private IEnumerator<float> del1050(KAni shaver, float delay) => Break(shaver, Codes.IceShaver, delay + .2f);

    private IEnumerator<float> del130(KAni snowball, float delay) =>
        Break(snowball, Codes.Snowball, delay + .2f, iceSize: Covers.SnowballIce);

    /// <param name="family">The code under which the level's goals count the obstacle.</param>
    /// <param name="iceSize">The size of the square that it freezes; 0 for none.</param>
    private IEnumerator<float> Break(KAni piece, int family, float seconds, int iceSize = 0)
    {
        yield return seconds;
        board.Goals.delHinder(family);
        FreeParts(piece, beyond: 0);
        End(piece);
        if (iceSize > 0)
            board.Covers.Addice(piece.At, .25f, iceSize);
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
