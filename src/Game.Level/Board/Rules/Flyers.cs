namespace MatchBoard;

/// <summary>
/// Flyers seek what is in the player's way. Each books its hit as it aims, so that the next one looks for something else.
/// </summary>
internal sealed class Flyers(Board board)
{
    private const int MostLegs = 30, FlyerLesson = 4, FirstLevelWithRabbits = 141;
    private const float SecondsPerUnit = .15f;

    private readonly BoardGrid grid = board.Grid;

    private enum Booking { Piece, Ice, Honey }

    /// <param name="carried">The special piece that it drops on its target, or the flyer's own code for none.</param>
    public void Play32(Cell from, int carried, float delay)
    {
        var flyer = board.Maker.initKAni(from);
        flyer.logadd("play32");
        board.Schedule.Run(carried == Codes.Flyer ? Play32Ani(flyer, delay) : Carry(flyer, carried, delay));
    }

    /// <summary>An obstacle or a cover; else a wanted colour; else any cell.</summary>
    public Cell GetHinder()
    {
        List<Cell> targets = [];
        foreach (var at in Cell.All)
            AddObstacles(targets, at);
        if (targets.Count == 0)
            targets.AddRange(Cell.All.Where(IsWanted));
        if (targets.Count == 0)
            targets.AddRange(Cell.All.Where(at => grid[at].type is not (Codes.Blank or Codes.Blocker)));

        return targets[board.Random.Next(targets.Count)];
    }

    /// <summary>A cell with several things to hit is listed for each.</summary>
    private void AddObstacles(List<Cell> targets, Cell at)
    {
        var cell = grid[at];
        bool seeksRabbits = board.Plan.Level is 0 or >= FirstLevelWithRabbits;
        bool isObstacle = cell.type is >= Codes.FirstObstacle and not (Codes.Blocker or Codes.Drop or Codes.Blank);
        if ((isObstacle || (seeksRabbits && cell.type == Codes.RabbitCandy)) && grid.AnchorOf(cell.Piece!) is { layer: > 0, isDel: false })
            targets.Add(at);

        for (int y = at.Y - 1; cell.type == Codes.Drop && y >= 0; y--)
        {
            if (grid[at.X, y].Piece is not { typeid: >= 0, layer: > 0, isDel: false } below)
                continue;

            targets.Add(below.At);
            break;
        }

        if (cell.ice > 0)
            targets.Add(at);
        if (cell.honey == 1)
            targets.Add(at);
    }

    private bool IsWanted(Cell at)
    {
        if (grid[at].Piece is not { typeid: >= 0, layer: > 0, isDel: false } piece)
            return false;

        // The lesson keeps its first colour away from the cells of the next steps.
        return board.Plan.Level == FlyerLesson && board.Goals.need[0] > 0 ? piece.typeid == 0 : board.Goals.need[piece.typeid] > 0;
    }

    private IEnumerator<float> Carry(KAni flyer, int carried, float delay)
    {
        yield return delay + .1f;
        var target = board.match3cal.GetTheMostNegativeInScope(carried switch
        {
            Codes.RowClearer => BlastTargets.Row,
            Codes.ColumnClearer => BlastTargets.Column,
            _ => BlastTargets.Square,
        });
        yield return Fly(flyer, carried, target, (flyer.At.DistanceTo(target) * SecondsPerUnit) + .2f);
        Land(flyer, carried);
        board.Specials.Blast(target, carried);
    }

    private IEnumerator<float> Play32Ani(KAni flyer, float delay)
    {
        yield return delay + .1f;
        for (int leg = 1; ; leg++)
        {
            var target = GetHinder();
            var (booking, piece) = Book(grid[target]);
            yield return Fly(flyer, Codes.Flyer, target, flyer.At.DistanceTo(target) * Cell.Spacing * SecondsPerUnit);

            bool isThere = piece is { isDel: false, isEffect: false } && grid.Holds(piece);
            if (booking == Booking.Piece && piece != null && !isThere && grid[target].iceDel < 1 && leg < MostLegs)
            {
                GiveUp(piece);
                continue;
            }

            Land(flyer, Codes.Flyer);
            yield return .1f;
            Strike(target, booking, piece);
            yield break;
        }
    }

    private (Booking, KAni?) Book(Celldata cell)
    {
        if (cell.honey == 1)
        {
            cell.honey = 2;
            return (Booking.Honey, null);
        }

        var piece = cell.Piece;
        bool hitsIce = cell.ice > 0 && piece is null or { type: < Codes.FirstObstacle } or { layer: < 1 };
        if (hitsIce)
            cell.ice--;
        if (piece != null)
            piece.isLock = true;
        if (piece is { type: not Codes.BeanJar })
            grid.AnchorOf(piece).layer--;

        return (hitsIce ? Booking.Ice : Booking.Piece, piece);
    }

    /// <summary>Takes the booked hit back. An obstacle that is being hit just now may outlive that, and is to be sought again.</summary>
    private void GiveUp(KAni piece)
    {
        // The bar of an ice shaver may have shrunk by the booked cell meanwhile, and has lost the hit with it.
        var anchor = grid.AnchorOf(piece);
        if (piece.type != Codes.BeanJar)
            anchor.layer = Codes.IsShaver(anchor.type) ? anchor.layerDel : anchor.layer + 1;

        Unlock(piece);
    }

    private void Strike(Cell target, Booking booking, KAni? piece)
    {
        if (booking == Booking.Ice)
            board.Covers.Delice(target, is32: true);
        if (booking == Booking.Honey)
            board.Clearing.delK([target], Codes.Flyer);
        if (piece == null || !grid.Holds(piece))
            return;

        // Honey that another flyer was to clear takes the hit, and its piece keeps what was booked.
        if (grid[piece.At].honey > 0)
            GiveUp(piece);
        else
            Unlock(piece);

        board.Clearing.delK([piece.At], Codes.FlyerHit);
    }

    private void Unlock(KAni piece)
    {
        piece.isLock = piece.RunAC == PieceState.Arriving;
        board.Stir();
    }

    /// <summary>Returns the seconds until it is there.</summary>
    private float Fly(KAni flyer, int carried, Cell target, float time)
    {
        board.Listener.FlyerAimed(flyer, carried, target, time);
        (flyer.x, flyer.y) = (target.X, target.Y);
        return time + .2f;
    }

    private void Land(KAni flyer, int carried)
    {
        board.Listener.FlyerLanded(flyer, carried, flyer.At);
        board.Maker.Discard(flyer);
        board.Stir();
    }
}
