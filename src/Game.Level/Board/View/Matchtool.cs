using System.Numerics;
using Engine;
using MatchBoard;
using SkiaSharp;
using Cell = MatchBoard.Cell;

/// <summary>
/// Draws the floor, the ice and the honey as tiles that join their neighbours into one patch. A tile has a shape by the neighbours at its
/// sides, and over it a picture of the corners, by those that lie diagonally. <see cref="TileJoins"/> finds both, and how far they are
/// turned; the pictures of each kind are numbered from a round figure on.
/// </summary>
public sealed class Matchtool : Component
{
    private const int IceOrder = 1, ThickIceOrder = 4, HoneyOrder = 32;

    /// <summary>The folders of the tiles' pictures, which are numbered.</summary>
    private const string Cellimg = "Match/Floor/", IceImg = "Match/Ice/", HoneyImg = "Match/Honey/";

    private const float ShadeTime = .25f;

    private const float WobbleSeconds = .7f, WobblePace = 6;

    /// <summary>The colour of the floor where nothing comes in, so that the gap doesn't look like a fault.</summary>
    private static readonly SKColor shade = new(0xffd9c0a4);

    /// <summary>The colour of the floor under honey, so that one sees the shape of a patch behind its pieces.</summary>
    private static readonly SKColor gold = new(0xffffe183);

    /// <summary>Over the edge between a cell and the one above.</summary>
    private static readonly Vector3 awningPlace = new(0, Cell.Spacing / 2, 0);

    private readonly Sprite?[,] floors = new Sprite?[Cell.Side, Cell.Side];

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

        var first = new Cell(0, 0);
        var last = new Cell(Cell.Side - 1, Cell.Side - 1);
        bool down = IsBlank(first.Around(Cell.Side, 0)) && !IsBlank(last.Around(Cell.Side, 0));
        bool right = IsBlank(last.Around(0, Cell.Side)) && !IsBlank(first.Around(0, Cell.Side));
        Object.LocalPosition = (centred ??= Object.LocalPosition) + (new Cell(right ? 1 : 0, down ? -1 : 0).Place() / 2);
    }

    /// <summary>Shades the floor of a cell that has stayed empty, and lights it again when a piece has come.</summary>
    public void ShadeIfEmpty(Cell at) => Colour(at, grid[at].Piece == null);

    public void RedrawCovers() => Array.ForEach(Cell.All, Redraw);

    /// <summary>Ice that has lost a layer keeps its cracks, so that it isn't taken for thin ice that nothing has hit yet.</summary>
    public void Crack(Cell at)
    {
        RedrawAround(at);
        IceTiles[at.X, at.Y]?.Need("crack").ActiveSelf = grid[at].iceDel > 0;
    }

    /// <summary>The honey of a cell gives a little and holds its piece.</summary>
    public void Wobble(Cell at, float delay) =>
        HoneyTiles[at.X, at.Y]?.PunchScale(new Vector3(.2f, -.14f, 0), WobbleSeconds, WobblePace).After(delay);

    /// <summary>A change of one cell changes the edges of its neighbours.</summary>
    public void RedrawAround(Cell at)
    {
        foreach (var near in at.Around(1, 1))
            Redraw(near);
    }

    private static void Paint(SceneObject part, string source, float turn, int? order = null)
    {
        var sprite = part.Get<Sprite>()!;
        sprite.Source = source;
        sprite.Order = order ?? sprite.Order;
        part.LocalAngles = new Vector3(0, 0, turn);
    }

    private void Colour(Cell at, bool isEmpty)
    {
        var colour = isEmpty ? shade : sethoney2(at) ? gold : SKColors.White;
        if (floors[at.X, at.Y] is { } floor && floor.Tint != colour)
            floor.TintTo(colour, ShadeTime);
    }

    private void initBG()
    {
        foreach (var old in Object.Children.Where(child => child.Name.StartsWith("BG", StringComparison.Ordinal)))
            old.Destroy();

        foreach (var at in Cell.All.Where(initBG2))
        {
            var joins = new TileJoins(at, initBG2);
            bool isEven = (at.X + at.Y) % 2 == 0;
            var tile = initBG3(at, joins.Shape.Id + (isEven ? 20 : 0), joins.Shape.Turn);
            if (joins.InnerCorners is { } inner)
                initBG4(tile, 10 + inner.Id, inner.Turn - joins.Shape.Turn);
            if (joins.OuterCorners is { } outer)
                initBG5(tile, (isEven ? 40 : 30) + outer.Id, outer.Turn - joins.Shape.Turn);
            if (grid[at].isEntrance && initBG2(at.Plus(0, 1)))
                Object.MakePart("Awning", at.Place() + awningPlace).Name = $"BG{at.X}{at.Y} awning";
        }
    }

    /// <summary>Whether a cell has a floor.</summary>
    private bool initBG2(Cell at) => at.IsOnBoard && grid[at].type is not (Codes.Blocker or Codes.Blank);

    /// <summary>Makes a cell's floor tile.</summary>
    private SceneObject initBG3(Cell at, int id, float r)
    {
        var tile = Object.MakePart("Floor", at.Place());
        tile.Name = $"BG{at.X}{at.Y}";
        Paint(tile, $"{Cellimg}{id}", r);
        floors[at.X, at.Y] = tile.Get<Sprite>();
        return tile;
    }

    /// <summary>Paints the inner corners of a floor tile.</summary>
    private void initBG4(SceneObject tile, int id, float r) => Paint(tile.Need("角"), $"{Cellimg}{id}", r);

    /// <summary>Paints its outer corners.</summary>
    private void initBG5(SceneObject tile, int id, float r) => Paint(tile.Need("外角"), $"{Cellimg}{id}", r);

    private void Redraw(Cell at)
    {
        setice(at);
        sethoney(at);
    }

    private void setice(Cell at)
    {
        int layer = grid[at].iceDel;
        if (TileOf(IceTiles, at, layer > 0) is not { } tile)
            return;

        bool isThick = layer > 1;
        if (isThick)
            tile.Need("crack").ActiveSelf = false;

        var joins = new TileJoins(at, near => setice2(near, layer));
        int firstPicture = isThick ? 20 : 0;
        int order = isThick ? ThickIceOrder : IceOrder;
        setice3(tile, firstPicture, joins.Shape, order);
        setice4(tile, firstPicture + 10, joins.InnerCorners, order + 1);
    }

    /// <summary>Thick ice joins only thick ice, so that it is seen lying on the thin.</summary>
    private bool setice2(Cell at, int layer) => at.IsOnBoard && grid[at].iceDel >= layer;

    /// <summary>Paints the shape of an ice tile.</summary>
    private void setice3(SceneObject tile, int first, TilePicture shape, int order) =>
        Paint(tile.Need("img"), $"{IceImg}{first + shape.Id}", shape.Turn, order);

    /// <summary>Paints its inner corners, or clears them.</summary>
    private void setice4(SceneObject tile, int first, TilePicture? corners, int order) =>
        Paint(tile.Need("img2"), corners is { } inner ? $"{IceImg}{first + inner.Id}" : "", corners?.Turn ?? 0, order);

    private void sethoney(Cell at)
    {
        // A cell that has stayed empty is lit again only by a piece that comes.
        if (floors[at.X, at.Y]?.Tint != shade)
            Colour(at, isEmpty: false);

        if (TileOf(HoneyTiles, at, sethoney2(at)) is not { } tile)
            return;

        var joins = new TileJoins(at, sethoney2);
        sethoney3(tile, joins.Shape.Unturned);
        sethoney4(tile, 20 + joins.InnerCorners?.Unturned);
    }

    /// <summary>Whether a cell has honey.</summary>
    private bool sethoney2(Cell at) => at.IsOnBoard && grid[at].honeyDel > 0;

    /// <summary>Paints the shape of a honey tile. Honey has a picture of its own for each turn.</summary>
    private void sethoney3(SceneObject tile, int id) => Paint(tile.Need("img"), $"{HoneyImg}{id}", 0, HoneyOrder);

    /// <summary>Paints its inner corners, or clears them.</summary>
    private void sethoney4(SceneObject tile, int? id) => Paint(tile.Need("img2"), id == null ? "" : $"{HoneyImg}{id}", 0, HoneyOrder + 1);

    /// <summary>The tile of a cell, made when it is first needed; null, and hidden, while the cell has no such cover.</summary>
    private SceneObject? TileOf(SceneObject?[,] tiles, Cell at, bool isCovered)
    {
        if (isCovered)
            tiles[at.X, at.Y] ??= Object.MakePart("Cover", at.Place());

        tiles[at.X, at.Y]?.ActiveSelf = isCovered;
        return isCovered ? tiles[at.X, at.Y] : null;
    }
}
