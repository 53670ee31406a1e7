namespace MatchBoard;

/// <summary>Makes special pieces and sets them off, alone or in pairs.</summary>
internal sealed class Specials(Board board)
{
    private const int LongestWait = 1000, BounceTicks = 8, All = Cell.Side;
    private const float TwoColourBombsSeconds = 1.25f;

    private readonly BoardGrid grid = board.Grid;

    /// <summary>The cells that an effect clears around a cell. Colour bombs choose their own.</summary>
    public static IEnumerable<Cell> Reach(Cell at, int effectId) => effectId switch
    {
        Codes.RowClearer => at.Around(All, 0),
        Codes.ColumnClearer => at.Around(0, All),
        Codes.Bomb => at.Around(2, 2),
        Codes.Flyer or Codes.RowAndFlyer or Codes.TwoFlyers or Codes.FlyerAndBomb or Codes.FlyerAndColumn =>
            at.Around(1, 0).Concat(at.Around(0, 1)),
        Codes.LoneFlyer => [at],
        Codes.TwoRows or Codes.RowAndColumn or Codes.TwoColumns => at.Around(All, 0).Concat(at.Around(0, All)),
        Codes.RowAndBomb or Codes.BombAndColumn => at.Around(All, 1).Concat(at.Around(1, All)),
        Codes.TwoBombs => at.Around(4, 4),
        Codes.TwoColourBombs => Cell.All,
        _ => [],
    };

    /// <summary>The special piece that a match of four or more makes.</summary>
    public static int MadeBy(List<Cell> match) => Matcher.ShapeOf(match) switch
    {
        MatchShape.Five => Codes.ColourBomb,
        MatchShape.Corner => Codes.Bomb,
        MatchShape.FourInRow => Codes.ColumnClearer,
        MatchShape.FourInColumn => Codes.RowClearer,
        _ => Codes.Flyer,
    };

    /// <summary>Draws the pieces of a match together into a special piece, where the match was made.</summary>
    public void initEffect(List<KAni> pieces)
    {
        if (pieces.Count < 4)
            return;

        var cells = pieces.ConvertAll(piece => piece.At);
        int code = MadeBy(cells);
        int home = 0;

        // A row that a cascade made is found from its right end. Its middle looks better, or the piece that has just landed.
        if (Matcher.Extent(cells).Width > 2 && code != Codes.Bomb && cells[0].X == cells.Max(at => at.X))
            home = code == Codes.ColumnClearer && pieces[1].LandedAt > board.Schedule.Now - BounceTicks ? 1 : 2;

        pieces.RemoveAt(home);
        foreach (var piece in pieces)
            piece.EffMove = true;

        board.Listener.Merged(cells[home], pieces);
        IEinitEffect(cells[home], code, runTouch: false);
    }

    /// <param name="runTouch">It goes off as soon as pieces may fall again.</param>
    public void IEinitEffect(Cell at, int type, bool runTouch) => board.Schedule.Run(Appear(at, type, runTouch));

    /// <summary>Sets a special piece off after a delay; it never goes off twice.</summary>
    /// <param name="colour">What a colour bomb was swapped with.</param>
    public void AniTouchEffect(KAni piece, int effectId, float delay, int colour = Codes.Empty)
    {
        piece.EffectOver = true;
        board.Stir();
        board.Schedule.Run(TouchEffect(piece, effectId, delay, colour));
    }

    /// <summary>An effect at a cell, whether a special piece stands there or a flyer brought it.</summary>
    public void Blast(Cell at, int effectId)
    {
        board.Listener.Blasted(at, effectId);
        for (int flyer = 0; flyer < effectId switch { Codes.TwoFlyers => 3, Codes.Flyer or Codes.LoneFlyer => 1, _ => 0 }; flyer++)
            board.Flyers.Play32(at, Codes.Flyer, flyer * .15f);
        int carried = effectId switch
        {
            Codes.RowAndFlyer => Codes.RowClearer,
            Codes.FlyerAndBomb => Codes.Bomb,
            Codes.FlyerAndColumn => Codes.ColumnClearer,
            _ => Codes.Empty,
        };
        if (carried != Codes.Empty)
            board.Flyers.Play32(at, carried, 0);

        if (effectId == Codes.TwoColourBombs)
            board.Schedule.Run(SweepBoard(at));
        else if (effectId != Codes.BombFlash)
            Clear(at, effectId);
    }

    private void Clear(Cell at, int effectId) => board.Clearing.Blast([at, .. Reach(at, effectId)], effectId);

    private IEnumerator<float> TouchEffect(KAni piece, int effectId, float delay, int colour)
    {
        yield return delay;
        piece.isDel = true;
        bool seeksColour = effectId is Codes.ColourBomb
            or Codes.RowAndColourBomb or Codes.FlyerAndColourBomb or Codes.BombAndColourBomb or Codes.ColourBombAndColumn;
        if (seeksColour)
            board.ColourBombs.Play34(piece, effectId, colour);
        else
            Blast(piece.At, effectId);
    }

    private IEnumerator<float> SweepBoard(Cell from)
    {
        board.stopDrop = true;
        yield return TwoColourBombsSeconds;
        board.stopDrop = false;
        Clear(from, Codes.TwoColourBombs);
    }

    private IEnumerator<float> Appear(Cell at, int type, bool runTouch)
    {
        yield return .15f;

        // In a crowd of effects an obstacle may have fallen in meanwhile, which must not get lost.
        if (grid[at].Piece is { RunAC: not PieceState.Leaving } other && (other.isDel || other.typeid < 0))
            yield break;

        var piece = board.Maker.initK(at, type);
        board.Listener.SpecialAppeared(piece, runTouch);
        board.Stir();
        if (!runTouch)
            yield break;

        piece.isLock = piece.EffectOver = true;
        for (int waited = 0; board.stopDrop && waited < LongestWait; waited++)
        {
            grid.Keep(piece);
            yield return 0;
        }

        AniTouchEffect(piece, type == Codes.Bomb ? Codes.BombFlash : type, ((Cell.Side - at.Y) * .05f) + .2f);
    }
}
