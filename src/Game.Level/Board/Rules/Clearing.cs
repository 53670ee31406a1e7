namespace MatchBoard;

/// <summary>
/// Carries out a hit on a list of cells: a match, the reach of a special piece, or a flyer's target. The pieces are marked at once, so that
/// nothing else counts on them, and go a tick later, when they have come to a halt.
/// </summary>
internal sealed class Clearing(Board board)
{
    private const int LongestWait = 1000;
    private const float SecondsPerCell = .05f, MatchSeconds = .1f, TwoBombsSwell = 1.05f;

    private readonly BoardGrid grid = board.Grid;

    /// <summary>Matches since the player's last move.</summary>
    public int Matches { get; set; }

    public void ClearMatch(List<Cell>? match)
    {
        if (match != null)
            delK(board.Matcher.AddSpread(match), Codes.PlainMatch, grid[match[0]].type);
    }

    /// <summary>The hit of a special piece: it has no colour, and large obstacles take it once.</summary>
    public void Blast(List<Cell> cells, int effectID) =>
        delK(board.Matcher.ClearRepeat(cells, anchor => anchor is Codes.ShutStorageBox or >= Codes.CandyBox), effectID);

    /// <param name="Dtype">The colour that made the hit, which some obstacles ask for.</param>
    /// <param name="is99">A part passes a hit on to its anchor.</param>
    public void delK(List<Cell> list, int effectID, int Dtype = Codes.Empty, bool is99 = false)
    {
        board.Stir();
        if (Dtype != Codes.Empty)
            list = board.Matcher.ClearRepeat(list, anchor => anchor == Codes.ShutStorageBox);
        if (list.Count > 0)
            board.Schedule.Run(IEdelK(list, effectID, Dtype, is99));
    }

    private static float DelayOf(List<Entry> entries, int index, int effectID, Cell centre) =>
        effectID == Codes.PlainMatch ? index * MatchSeconds / entries.Count : entries[index].At.DistanceTo(centre) * SecondsPerCell;

    private static bool IsBusy(Entry entry) => entry.Piece is { isDel: true, RunAC: not (PieceState.Resting or PieceState.Leaving) };

    private IEnumerator<float> IEdelK(List<Cell> list, int effectID, int Dtype, bool is99)
    {
        if (effectID == Codes.TwoBombs && list.Count > 1)
            yield return TwoBombsSwell;

        var entries = new List<Entry>(list.Count);
        foreach (var at in list)
        {
            var piece = grid[at].Piece;
            bool isCovered = !is99 && grid[at].honey > 0;
            if (isCovered)
                board.Covers.DelHoney(at, at.DistanceTo(list[0]) * SecondsPerCell);

            // Honey shields its piece, but not one that is going off itself.
            if (isCovered && piece is not { EffectOver: true })
                continue;

            if (piece != null && Codes.IsPart(piece.type))
                delK([grid.AnchorOf(piece).At], effectID, Dtype, is99: true);
            else
                entries.Add(new Entry(at, Mark(piece)));
        }

        yield return 0;
        for (int waited = 0; waited < LongestWait && entries.Exists(IsBusy); waited++)
            yield return 0;

        for (int i = entries.Count - 1; i >= 0; i--)
        {
            if (entries[i].Piece is not { RunAC: not PieceState.Leaving } piece)
                continue;

            if (!board.Damage.Hit(piece, effectID, Dtype, DelayOf(entries, i, effectID, list[0])))
                entries.RemoveAt(i);
        }

        Remove(entries, effectID, Dtype, list[0]);
    }

    private KAni? Mark(KAni? piece)
    {
        if (piece is not { isDel: false, isNoDel: false })
            return piece;

        piece.isDel = true;
        if (piece.typeid < 0)
            return piece;

        long value = board.Goals.Kvalue[piece.typeid];
        board.Goals.addScore(value);
        board.Goals.PlayAddScore(piece.At, value, 0, 1);
        return piece;
    }

    private void Remove(List<Entry> entries, int effectID, int colour, Cell centre)
    {
        var Efflist = effectID == Codes.PlainMatch && entries.Count > 3 ? Alike(entries, colour) : null;
        if (effectID == Codes.PlainMatch && entries.Count > 2)
            board.Listener.Matched(Matches++);

        entries.Sort(static (a, b) => (a.At.Y, a.At.X).CompareTo((b.At.Y, b.At.X)));

        for (int i = 0; i < entries.Count; i++)
        {
            var (at, piece) = entries[i];
            int code = piece?.type ?? Codes.Empty;
            bool isHitInPassing = code < Codes.FirstObstacle && code != Codes.SpentColourBomb
                && effectID is not (Codes.LoneFlyer or Codes.FlyerHit);
            if (code == Codes.Drop || isHitInPassing)
                board.Covers.Delice(at, is32: false);
            if (piece is { isDel: true })
                board.Removal.del(piece, effectID, DelayOf(entries, i, effectID, centre));
        }

        if (Efflist != null)
            board.Specials.initEffect(Efflist);
    }

    /// <summary>The matched pieces: the one that made the match, then the others from the last to the second.</summary>
    private static List<KAni> Alike(List<Entry> entries, int colour)
    {
        List<KAni> pieces = [.. entries.Select(entry => entry.Piece).OfType<KAni>().Where(piece => piece.type == colour)];
        if (pieces.Count > 1)
            pieces.Reverse(1, pieces.Count - 1);

        return pieces;
    }

    /// <summary>A cell with the piece that stood in it when it was hit. What falls in afterwards is spared.</summary>
    private readonly record struct Entry(Cell At, KAni? Piece);
}
