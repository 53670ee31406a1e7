namespace MatchBoard;

/// <summary>Special pieces that the player is given instead of making them.</summary>
internal sealed class Gifts(Board board)
{
    /// <summary>Seconds in which the gift is unwrapped, rises and flies to its cell.</summary>
    public const float UnwrapSeconds = 1.1f, RiseSeconds = .55f, FlightSeconds = 1;

    public IEnumerator<float> Give(int code)
    {
        board.TouchOff = true;
        yield return .5f;

        if (PlainCell() is { } aim)
        {
            board.Listener.GiftSent(aim, code);
            yield return UnwrapSeconds + RiseSeconds + FlightSeconds;

            // Bought steps let the player go on while the gift is in the air.
            if ((IsPlain(aim) ? aim : PlainCell()) is { } at)
                Put(at, code);

            yield return 1.1f;
        }

        board.TouchOff = false;
    }

    /// <summary>Turns any plain piece into a special one at once; false when there is none.</summary>
    public bool TryPut(int code)
    {
        if (PlainCell() is not { } at)
            return false;

        Put(at, code);
        return true;
    }

    private void Put(Cell at, int code)
    {
        board.Grid[at].Piece!.isLock = true;
        board.Schedule.After(.2f, () => board.Grid[at].Piece?.isLock = false);
        board.Specials.IEinitEffect(at, code, runTouch: false);
    }

    /// <summary>A rabbit candy that a hat still asks for stays: the hats may be used up.</summary>
    public bool IsWantedRabbit(Cell at) => board.Grid[at].type == Codes.RabbitCandy && board.Goals.Left(Codes.Hat) > 0;

    private Cell? PlainCell() => Array.FindAll(Cell.All, IsPlain) is { Length: > 0 } cells ? cells[board.Random.Next(cells.Length)] : null;

    private bool IsPlain(Cell at) =>
        board.Grid[at] is { honey: < 1, Piece: { typeid: >= 0, IsFree: true } } && !IsWantedRabbit(at);
}
