namespace MatchBoard;

/// <summary>
/// Tells how much of what the game still asks for a move would bring, and keeps hints to what helps. It counts what the move itself hits,
/// not what falls in afterwards.
/// </summary>
internal sealed class WishFinder
{
    /// <summary>With so many steps left it is too late to make special pieces for later ones.</summary>
    private const int LastSteps = 3;

    /// <summary>Of two moves that bring the same, the one is better that saves a special piece.</summary>
    private const double SpecialCost = .01;

    private const double PartOfRabbit = 1 / 3d, Rounding = .001;

    private readonly Board board;
    private readonly BoardGrid grid;
    private readonly Goals goals;

    /// <summary>What is asked for: sweets by colour, the level's requirements, and last what a duel or a harvest counts.</summary>
    private readonly double[] left;

    /// <summary>What the move that is looked at brings of each.</summary>
    private readonly double[] gained;

    private readonly HashSet<Cell> struck = [];

    public WishFinder(Board board)
    {
        this.board = board;
        grid = board.Grid;
        goals = board.Goals;
        left = new double[goals.need.Length + goals.need2count.Length + 1];
        gained = new double[left.Length];
        switch (board.Setup.Mode)
        {
            case BoardMode.Level:
                foreach (var (slot, count) in goals.need.Concat(goals.need2count.Select(count => (long)count)).Index())
                    left[slot] = Math.Max(0, count);
                break;

            case BoardMode.Duel:
                left[^1] = Math.Max(0, board.Setup.PKwinScore + 1 - goals.Score);
                break;

            case BoardMode.Harvest:
                left[^1] = double.MaxValue;
                break;
        }
    }

    /// <summary>
    /// Leaves out hints that bring nothing. Where none is left, with the last steps, and where a move ends the game, the move that brings
    /// the most is the only hint.
    /// </summary>
    public IReadOnlyList<Cell[]> KeepHelpful(IReadOnlyList<Cell[]> hints)
    {
        var (best, most) = FindBest();
        if (most <= 0)
            return hints;
        if (board.Step <= LastSteps || most >= left.Sum() - Rounding)
            return [HintOf(best)];

        List<Cell[]> helpful = [.. hints.Where(hint => Worth(hint) > 0)];
        if (helpful.Count == 0)
            return [HintOf(best)];

        var setbacks = new Setbacks(board, this);
        var careful = helpful.FindAll(hint => !setbacks.ComeWith(hint));
        if (careful.Count == 0)
            careful = [.. Matches().Where(hint => Worth(hint) > 0 && !setbacks.ComeWith(hint)).OrderByDescending(Worth)];

        var pairs = new KnifePairs(board, this);
        return [.. (careful.Count > 0 ? careful : helpful).Select(pairs.Spare)];
    }

    /// <param name="hint">The piece to move and the cell it moves to come first. A piece alone is to be fired.</param>
    public double Worth(Cell[] hint) => Worth(new Move(hint[0], hint[Math.Min(1, hint.Length - 1)]));

    /// <summary>How many of the obstacles that are asked for a move hits.</summary>
    public double ObstaclesHitBy(Move move)
    {
        Worth(move);
        return Sum(goals.need.Length, goals.need2count.Length);
    }

    /// <summary>All that make a match, also the plain ones that better hints hide.</summary>
    private IEnumerable<Cell[]> Matches() => board.Moves.Possible().Where(move => SpecialsIn(move) == 0).Select(HintOf);

    private (Move Best, double Most) FindBest()
    {
        var best = default(Move);
        double most = 0, highest = 0;
        foreach (var move in board.Moves.Possible())
        {
            double worth = Worth(move);
            double rank = worth - (SpecialCost * SpecialsIn(move));
            if (rank <= highest)
                continue;

            best = move;
            most = worth;
            highest = rank;
        }

        return (best, most);
    }

    private int SpecialsIn(Move move) =>
        (Codes.IsSpecial(grid[move.From].type) ? 1 : 0) + (!move.IsTap && Codes.IsSpecial(grid[move.To].type) ? 1 : 0);

    private Cell[] HintOf(Move move)
    {
        var (from, to) = move;
        if (move.IsTap)
            return [from];
        if (SpecialsIn(move) > 0)
            return Codes.IsSpecial(grid[from].type) ? [from, to] : [to, from];

        grid.Exchange(from, to);
        var there = board.Matcher.FindMatch(to, scanRun: true);
        var back = board.Matcher.FindMatch(from, scanRun: true);
        grid.Exchange(from, to);
        return there != null ? [from, .. there] : [to, .. back!];
    }

    private double Worth(Move move)
    {
        Array.Clear(gained);
        struck.Clear();
        var (from, to) = move;
        int dragged = grid[from].type;
        int pushed = grid[to].type;
        if (move.IsTap)
        {
            Fire(from, dragged);
            return Sum();
        }

        grid.Exchange(from, to);
        HitMatch(from);
        HitMatch(to);
        if (Codes.IsSpecial(dragged) && Codes.IsSpecial(pushed))
        {
            struck.Add(from);
            Fire(to, Codes.Pair(dragged, pushed));
        }
        else if (Codes.IsSpecial(dragged))
            Fire(to, dragged, pushed);
        else if (Codes.IsSpecial(pushed))
            Fire(from, pushed, dragged);

        grid.Exchange(from, to);
        return Sum();
    }

    private double Sum() => Sum(0, left.Length);

    private double Sum(int first, int count)
    {
        double sum = 0;
        for (int slot = first; slot < first + count; slot++)
            sum += Math.Min(gained[slot], left[slot]);

        return sum;
    }

    private void HitMatch(Cell at)
    {
        if (board.Matcher.FindMatch(at, scanRun: true) is { } match)
            HitAll(board.Matcher.AddSpread(match), grid[at].type);
    }

    private void Fire(Cell at, int effectId, int partner = Codes.Empty)
    {
        struck.Add(at);
        switch (effectId)
        {
            case Codes.ColourBomb when partner != Codes.Empty:
                var alike = Cell.All.Where(cell => grid[cell].type == partner && grid[cell].honey < 1);
                HitAll(board.Matcher.AddSpread([.. alike]), partner);
                break;

            // Much of the board becomes special pieces.
            case Codes.RowAndColourBomb or Codes.FlyerAndColourBomb or Codes.BombAndColourBomb or Codes.ColourBombAndColumn:
                HitAll(Cell.All, Codes.Empty);
                break;

            default:
                HitAll(Specials.Reach(at, effectId), Codes.Empty);
                break;
        }

        int flyers = effectId switch
        {
            Codes.TwoFlyers => 3,
            Codes.Flyer or Codes.RowAndFlyer or Codes.FlyerAndBomb or Codes.FlyerAndColumn => 1,
            _ => 0,
        };
        if (flyers == 0)
            return;

        // Each is as likely to be hit as the others.
        var targets = board.Flyers.Targets().FindAll(target => !struck.Contains(target));
        foreach (var target in targets)
            Count(target, Codes.Empty, Math.Min(1, flyers / (double)targets.Count));
    }

    private void HitAll(IEnumerable<Cell> cells, int colour)
    {
        foreach (var cell in cells)
        {
            var at = grid[cell] is { honey: < 1, Piece: { } piece } ? grid.AnchorOf(piece).At : cell;
            if (!struck.Add(at))
                continue;

            Count(at, colour, 1);
            if (grid[at].honey < 1 && Codes.IsSpecial(grid[at].type))
                Fire(at, grid[at].type);
        }
    }

    /// <param name="share">How likely the cell is hit.</param>
    private void Count(Cell at, int colour, double share)
    {
        var cell = grid[at];
        if (cell.honey > 0)
        {
            Bring(Codes.Honey, share);
            return;
        }

        if (cell.ice > 0 && cell.type < Codes.FirstObstacle)
            Bring(Codes.Ice, share / cell.ice);
        if (cell.Piece is not { Kind: not (PieceKind.Drop or PieceKind.Blank or PieceKind.Blocker) } piece)
            return;

        var hit = grid.AnchorOf(piece);
        if (hit.type >= Codes.FirstObstacle)
        {
            if (!Damage.Yields(hit, colour))
                return;

            // A jar counts each hit, and a hat every third.
            share *= hit.Kind switch
            {
                PieceKind.BeanJar => 1,
                PieceKind.Hat => PartOfRabbit,
                _ => 1d / Math.Max(1, hit.layerDel),
            };
            Bring(hit.type, share);
        }
        else if (hit.typeid >= 0)
        {
            gained[hit.typeid] += share;
            if (board.Setup.Mode == BoardMode.Duel)
                gained[^1] += share * goals.Kvalue[hit.typeid];
            if (board.Gifts.IsWantedRabbit(at))
                Bring(Codes.Hat, share);
        }

        LowerDrop(at, share);
    }

    private void Bring(int code, double share)
    {
        int goal = code is Codes.Ice or Codes.Honey ? Array.IndexOf(goals.need2type, code) : goals.GoalFor(Codes.KindOf(code));
        if (goal >= 0)
            gained[goals.need.Length + goal] += share;

        if (board.Setup.Mode == BoardMode.Duel)
            gained[^1] += share * Goals.PointsOf(code);
        if (board.Setup.Mode == BoardMode.Harvest && Codes.KindOf(code) == Codes.KindOf(board.Setup.TargetId))
            gained[^1] += share;
    }

    /// <summary>A drop is on its way out with each cell that is cleared below it.</summary>
    private void LowerDrop(Cell at, double share)
    {
        if (goals.Left(Codes.Drop) < 1)
            return;

        for (int y = at.Y + 1; y < Cell.Side && grid[at.X, y].type != Codes.Blank; y++)
            if (grid[at.X, y].type == Codes.Drop)
                Bring(Codes.Drop, share / y);
    }
}
