namespace MatchBoard;

/// <summary>Every third knock on a magic hat conjures a rabbit candy, until the board holds all that are still wanted.</summary>
internal sealed class Hats(Board board)
{
    /// <summary>A hat's layers before the first knock.</summary>
    public const int Fresh = 23;

    /// <summary>Seconds in which the candy climbs out before it jumps.</summary>
    public const float RiseSeconds = .4f;

    private readonly BoardGrid grid = board.Grid;

    /// <summary>Always false: a hat never breaks.</summary>
    public bool Knock(KAni hat, int effectID, float delay)
    {
        if (effectID != Codes.FlyerHit)
            hat.layer--;
        if (--hat.layerDel > Fresh - 3)
            return false;

        hat.layer = hat.layerDel = Fresh;
        Play143(hat, delay);
        return false;
    }

    private static bool IsOpen(Celldata cell) =>
        cell.honey < 1 && cell.Piece is null or { typeid: >= 0, type: not Codes.RabbitCandy, IsFree: true, RunAC: PieceState.Resting };

    private void Play143(KAni hat, float delay) => board.Schedule.Run(Play143Ani(hat, delay));

    private IEnumerator<float> Play143Ani(KAni hat, float delay)
    {
        yield return delay + .33f;
        int missing = board.Goals.Left(Codes.Hat) - grid.Pieces.Count(piece => piece.type == Codes.RabbitCandy);
        var open = Array.FindAll(Cell.All, at => IsOpen(grid[at]));
        if (missing < 1 || open.Length == 0)
            yield break;

        var rabbit = board.Maker.initK(open[board.Random.Next(open.Length)], Codes.RabbitCandy);
        rabbit.isLock = true;
        rabbit.RunAC = PieceState.Arriving;
        float time = (hat.At.DistanceTo(rabbit.At) * Cell.Spacing * .05f) + .2f;
        board.Listener.RabbitSent(hat, rabbit, time);
        if (missing == 1)
            board.Maker.UseUp(Codes.Hat);

        yield return RiseSeconds + time + .3f;

        if (rabbit.RunAC == PieceState.Arriving)
        {
            rabbit.isLock = false;
            rabbit.RunAC = PieceState.Resting;
        }

        board.Stir();
    }
}
