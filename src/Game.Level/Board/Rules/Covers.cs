namespace MatchBoard;

/// <summary>The ice under the pieces and the honey over them.</summary>
internal sealed class Covers(Board board)
{
    /// <summary>How far the ice of a broken lolly and snowball reaches, as <see cref="Addice"/> takes it.</summary>
    public const int LollyIce = 3, SnowballIce = 2;

    private readonly BoardGrid grid = board.Grid;

    /// <summary>Ice of broken lollies and snowballs that hasn't spread yet, in cells.</summary>
    private int spreading;

    /// <summary>One hit on a cell's ice, unless an obstacle stands on it.</summary>
    /// <param name="is32">Whether a flyer makes the hit. It has taken the layer off the count when it set out.</param>
    public void Delice(Cell at, bool is32)
    {
        var cell = grid[at];
        if (cell.ice < 0)
            return;

        if (cell.Piece is { type: >= Codes.FirstObstacle and not Codes.Drop } piece && grid.AnchorOf(piece).layerDel > 0)
        {
            if (is32)
                cell.ice = Math.Min(cell.ice + 1, cell.iceDel);

            return;
        }

        if (cell.ice > 0 && !is32)
            cell.ice--;
        if (cell.ice < cell.iceDel)
            cell.iceDel--;

        if (cell.iceDel == 0)
        {
            cell.ice = -1;
            Count(Codes.Ice, at);
        }

        board.Listener.IceCracked(at);
    }

    /// <summary>The piece under the honey is free at once; the count follows the picture.</summary>
    public void DelHoney(Cell at, float delay)
    {
        grid[at].honey = 0;
        board.Stir();
        board.Schedule.Run(Melt(at, delay));
    }

    /// <summary>Freezes a square of size + 1 cells a side that begins left of and below a cell.</summary>
    public void Addice(Cell from, float delay, int size)
    {
        int cells = CellsOf(size);
        spreading += cells;
        board.Schedule.After(delay, () =>
        {
            spreading -= cells;
            foreach (var at in from.Around(size - 1, size - 1))
            {
                if (at.X < from.X - 1 || at.Y < from.Y - 1)
                    continue;
                if (grid[at].type is Codes.Blank or Codes.Blocker or Codes.BeanJar || Codes.IsHat(grid[at].type))
                    continue;

                grid[at].ice = grid[at].iceDel = 2;
            }

            board.Listener.IceSpread();
            board.Goals.delHinder(Codes.Ice);
        });
    }

    /// <summary>The iced cells, and those that lollies and snowballs will freeze.</summary>
    public int IceToCome() => spreading + Cell.All.Sum(at =>
        (grid[at].iceDel > 0 ? 1 : 0) + Codes.KindOf(grid[at].type) switch
        {
            PieceKind.Lolly => CellsOf(LollyIce),
            PieceKind.Snowball => CellsOf(SnowballIce),
            _ => 0,
        });

    private static int CellsOf(int size) => (size + 1) * (size + 1);

    private IEnumerator<float> Melt(Cell at, float delay)
    {
        yield return delay;
        board.Listener.HoneyBurst(at);
        yield return .15f;
        grid[at].honeyDel = 0;
        board.Listener.HoneyCleared(at);
        Count(Codes.Honey, at);
    }

    private void Count(int code, Cell at)
    {
        board.Goals.delHinder(code);
        board.Goals.PlayAddScore(at, 100, .5f, 1.5f);
    }
}
