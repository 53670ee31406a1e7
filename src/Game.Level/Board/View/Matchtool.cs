using System.Numerics;
using Engine;
using MatchBoard;
using Cell = MatchBoard.Cell;

/// <summary>Draws the floor, the ice and the honey as tiles that join their neighbours into one patch.</summary>
public sealed class Matchtool : Component
{
    private const int IceOrder = 1, ThickIceOrder = 4, HoneyOrder = 32;

    /// <summary>The folders of the tiles' pictures, which are numbered.</summary>
    private const string cellimg = "Match/Floor/", IceImg = "Match/Ice/", HoneyImg = "Match/Honey/";

    private BoardGrid grid = null!;
    private Vector3? centred;

    public SceneObject?[,] IceTiles { get; } = new SceneObject?[Cell.Side, Cell.Side];

    public SceneObject?[,] HoneyTiles { get; } = new SceneObject?[Cell.Side, Cell.Side];

    /// <summary>Draws all of a board, and moves it by half a cell where an unused row or column leaves it off centre.</summary>
    public void Lay(BoardGrid cells)
    {
        grid = cells;
        initBG();
        RedrawCovers();
        bool IsBlank(IEnumerable<Cell> line) => line.All(at => grid[at].type == Codes.Blank);
        var (first, last) = (new Cell(0, 0), new Cell(Cell.Side - 1, Cell.Side - 1));
        bool down = IsBlank(first.Around(Cell.Side, 0)) && !IsBlank(last.Around(Cell.Side, 0));
        bool right = IsBlank(last.Around(0, Cell.Side)) && !IsBlank(first.Around(0, Cell.Side));
        Object.LocalPosition = (centred ??= Object.LocalPosition) + (new Cell(right ? 1 : 0, down ? -1 : 0).Place() / 2);
    }

    public void RedrawCovers() => Array.ForEach(Cell.All, Redraw);

    /// <summary>A change of one cell changes the edges of its neighbours.</summary>
    public void RedrawAround(Cell at)
    {
        foreach (var near in at.Around(1, 1)) Redraw(near);
    }

    private static void Paint(SceneObject part, string source, float turn, int? order = null)
    {
        var sprite = part.Get<Sprite>()!;
        (sprite.Source, sprite.Order, part.LocalAngles) = (source, order ?? sprite.Order, new Vector3(0, 0, turn));
    }

    private void initBG()
    {
        foreach (var old in Object.Children.Where(child => child.Name.StartsWith("BG", StringComparison.Ordinal))) old.Destroy();
        foreach (var at in Cell.All.Where(IsFloor))
        {
            var (tile, joins) = (Object.MakePart("Floor", at.Place()), new TileJoins(at, IsFloor));
            bool isEven = (at.X + at.Y) % 2 == 0;
            tile.Name = $"BG{at.X}{at.Y}";
            Paint(tile, $"{cellimg}{joins.Shape.Id + (isEven ? 20 : 0)}", joins.Shape.Turn);
            if (joins.InnerCorners is { } inner) Paint(tile.Need("角"), $"{cellimg}{10 + inner.Id}", inner.Turn - joins.Shape.Turn);
            if (joins.OuterCorners is { } outer)
                Paint(tile.Need("外角"), $"{cellimg}{(isEven ? 40 : 30) + outer.Id}", outer.Turn - joins.Shape.Turn);
        }
    }

    private bool IsFloor(Cell at) => at.IsOnBoard && grid[at].type is not (Codes.Blocker or Codes.Blank);

    private void Redraw(Cell at)
    {
        setice(at);
        sethoney(at);
    }

    /// <summary>Thick ice joins only thick ice, so that it is seen lying on the thin.</summary>
    private void setice(Cell at)
    {
        int layer = grid[at].iceDel, first = layer > 1 ? 20 : 0, order = layer > 1 ? ThickIceOrder : IceOrder;
        if (TileOf(IceTiles, at, layer > 0) is not { } tile) return;
        var joins = new TileJoins(at, near => near.IsOnBoard && grid[near].iceDel >= layer);
        Paint(tile.Need("img"), $"{IceImg}{first + joins.Shape.Id}", joins.Shape.Turn, order);
        var inner = joins.InnerCorners;
        Paint(tile.Need("img2"), inner == null ? "" : $"{IceImg}{first + 10 + inner.Value.Id}", inner?.Turn ?? 0, order + 1);
    }

    private void sethoney(Cell at)
    {
        if (TileOf(HoneyTiles, at, grid[at].honeyDel > 0) is not { } tile) return;
        var joins = new TileJoins(at, near => near.IsOnBoard && grid[near].honeyDel > 0);
        Paint(tile.Need("img"), $"{HoneyImg}{joins.Shape.Unturned}", 0, HoneyOrder);
        Paint(tile.Need("img2"), joins.InnerCorners is { } inner ? $"{HoneyImg}{20 + inner.Unturned}" : "", 0, HoneyOrder + 1);
    }

    /// <summary>The tile of a cell, made when it is first needed; null, and hidden, while the cell has no such cover.</summary>
    private SceneObject? TileOf(SceneObject?[,] tiles, Cell at, bool isCovered)
    {
        if (isCovered) tiles[at.X, at.Y] ??= Object.MakePart("Cover", at.Place());
        tiles[at.X, at.Y]?.ActiveSelf = isCovered;
        return isCovered ? tiles[at.X, at.Y] : null;
    }
}
