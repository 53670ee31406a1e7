namespace MatchBoard;

/// <summary>What the player does: swapping two neighbours, and tapping a special piece twice. Both work while other pieces fall.</summary>
public sealed class Moves
{
    /// <summary>Seconds that a piece takes to its neighbour's cell.</summary>
    public const float SwapSeconds = .1f;

    private const float FuseSeconds = .18f;

    /// <summary>A double tap, and a swap to the right and up.</summary>
    private static readonly Cell[] ways = [new(0, 0), new(1, 0), new(0, 1)];

    private readonly Board board;
    private readonly BoardGrid grid;

    internal Moves(Board board)
    {
        this.board = board;
        grid = board.Grid;
    }

    /// <summary>True when the move counted and cost a step.</summary>
    public bool Make(Move move) => move.IsTap ? Fire(move.From) : Change(move.From, move.To);

    /// <summary>Whether a move would count now, lessons aside.</summary>
    public bool WouldCount(Move move)
    {
        var (k1, k2) = move;
        if (move.IsTap)
            return grid[k1] is { honey: < 1, Piece: { isEffect: true, isDel: false, EffectOver: false, RunAC: PieceState.Resting } };
        if (!CanSwap(k1, k2))
            return false;

        grid.Exchange(k1, k2);
        bool counts = Fires(k1, k2)
            || board.Matcher.FindMatch(k1, scanRun: true) != null
            || board.Matcher.FindMatch(k2, scanRun: true) != null;
        grid.Exchange(k1, k2);
        return counts;
    }

    /// <summary>All moves that would count now, each swap once.</summary>
    public IEnumerable<Move> Possible()
    {
        foreach (var at in Cell.All)
        {
            foreach (var step in ways)
            {
                var move = new Move(at, at + step);
                if (WouldCount(move))
                    yield return move;
            }
        }
    }

    /// <summary>Sets a special piece off where it stands.</summary>
    public bool Fire(Cell at)
    {
        var move = new Move(at, at);
        if (!board.TakesMoves || !at.IsOnBoard || !WouldCount(move) || !board.Lesson.Takes(move))
            return false;

        UseStep();
        board.Specials.AniTouchEffect(grid[at].Piece!, grid[at].type, 0);
        return true;
    }

    /// <summary>Swaps the pressed cell with its neighbour. A swap that matches nothing and sets nothing off goes back.</summary>
    public bool Change(Cell k1, Cell k2)
    {
        var move = new Move(k1, k2);
        if (!board.TakesMoves || !CanSwap(k1, k2) || !board.Lesson.Takes(move))
            return false;

        var dragged = grid[k1].Piece;
        var pushed = grid[k2].Piece;
        bool counts = WouldCount(move), isPair = dragged is { isEffect: true } && pushed is { isEffect: true };
        if (counts)
            grid.Exchange(k1, k2);

        Ani_Change(dragged, k2, counts);

        // Two special pieces meet in the second cell.
        Ani_Change(pushed, isPair ? k2 : k1, counts);
        if (!counts)
            return false;

        UseStep();
        var first = board.Matcher.FindMatch(k1, scanRun: true);
        var second = board.Matcher.FindMatch(k2, scanRun: true);
        board.Clearing.ClearMatch(first);
        board.Clearing.ClearMatch(second);

        if (isPair)
            FirePair(dragged!, pushed!);
        else if (Fires(k1, k2))
            FireOne(pushed is { isEffect: true } ? (pushed, dragged) : (dragged!, pushed));

        board.Removal.Play52(dragged);
        board.Removal.Play52(pushed);
        return true;
    }

    /// <summary>Whether what lies in a cell can't be moved, however long the player waits.</summary>
    public bool IsStuck(Cell at) => at.IsOnBoard && grid[at] is { honey: > 0 } or { Piece.isFix: true };

    private bool CanSwap(Cell k1, Cell k2) =>
        k1.IsOnBoard && k2.IsOnBoard && Math.Abs(k1.X - k2.X) + Math.Abs(k1.Y - k2.Y) == 1 && IsLoose(k1) && IsLoose(k2);

    private bool IsLoose(Cell at) => grid[at] is { honey: < 1, Piece: null or { isFix: false, IsFree: true } };

    /// <summary>Any special piece goes off when it is swapped, but a colour bomb not with an obstacle.</summary>
    private bool Fires(Cell k1, Cell k2)
    {
        var (low, high) = (Math.Min(grid[k1].type, grid[k2].type), Math.Max(grid[k1].type, grid[k2].type));
        return Codes.IsSpecial(high) || (Codes.IsSpecial(low) && low != Codes.ColourBomb);
    }

    private void FireOne((KAni Special, KAni? Partner) swapped) =>
        board.Specials.AniTouchEffect(swapped.Special, swapped.Special.type, FuseSeconds, swapped.Partner?.type ?? Codes.Empty);

    private void FirePair(KAni dragged, KAni pushed)
    {
        int effectId = Codes.Pair(dragged.type, pushed.type);
        dragged.isDel = pushed.isDel = pushed.EffectOver = true;
        board.Listener.Paired(dragged, pushed, effectId);
        board.Specials.AniTouchEffect(dragged, effectId, FuseSeconds);
        if (dragged.type != Codes.ColourBomb && pushed.type != Codes.ColourBomb)
            return;

        // What a colour bomb clears doesn't include these two.
        pushed.type = Codes.SpentColourBomb;
        board.Clearing.delK([pushed.At, dragged.At], Codes.ColourBomb);
    }

    private void Ani_Change(KAni? piece, Cell to, bool stays)
    {
        if (piece == null)
            return;

        piece.RunAC = PieceState.Swapping;
        board.Listener.Swapped(piece, to, stays);
        board.Schedule.After(SwapSeconds, () =>
        {
            if (piece.RunAC == PieceState.Swapping)
                piece.RunAC = PieceState.Resting;
        });
    }

    private void UseStep()
    {
        board.Step--;
        board.StopTime = 0;
        board.Clearing.Matches = 0;
        board.Listener.StepsChanged(isUsed: true);
    }
}
