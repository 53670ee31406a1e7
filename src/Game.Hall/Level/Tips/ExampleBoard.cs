using System.Numerics;
using Engine;
using GameScene;

namespace Review;

/// <summary>A board for examples, with three rows of five places. Materials move and compose on it without sounds.</summary>
internal sealed class ExampleBoard
{
    private const int Columns = 5, Rows = 3;

    private readonly SceneObject area;
    private readonly List<HexCell> cells = [];

    /// <param name="cats">The cat that gets the stars of a composition.</param>
    public ExampleBoard(SceneObject area, SceneObject cellPrefab, ILevelCats? cats)
    {
        this.area = area;

        // A board of their own keeps the example's places from pushing the level's materials.
        var grid = new HexGrid();
        if (cats != null)
            grid.Cats = cats;

        for (int y = 0; y < Rows; y++)
            for (int x = 0; x < Columns; x++)
                cells.Add(CreateCell(x, y, cellPrefab, grid));
    }

    public static int GetIndexOfTips(int x, int y) => x + (y * Columns);

    /// <summary>
    /// The position of a place. The example is the level's board turned by a right angle, so every second row is shifted.
    /// </summary>
    public static Vector3 PlaceOf(int index)
    {
        var (row, column) = Math.DivRem(index, Columns);
        return new((column + row % 2 * 0.5f - (Columns - 0.5f) / 2) * HexMetrics.RowStep, (row - 1) * HexMetrics.ColumnStep, 0);
    }

    public void Put(int index, int type, int level) => cells[index].InitCell(type, level, 0, 0);

    /// <summary>Moves a material over places. Returns the seconds that this takes.</summary>
    public float MoveCell(int[] path) => ComposeTips.MoveCell(cells[path[0]], Array.ConvertAll(path, index => cells[index].Place));

    /// <summary>Assigns a material that has moved to its new place.</summary>
    public void Arrive(int[] path)
    {
        HexCellCommonMethod.SwapSprite(cells[path[^1]], cells[path[0]], resetPosition: false);
        SetCellPos(path[0]);
    }

    /// <summary>Merges materials into the one on a place. Returns the seconds that this takes.</summary>
    public float ComCell(int index, int[] joining, bool isCombo, int stars)
    {
        int more = joining.Length - 2 + (isCombo ? 1 : 0);
        return ComposeTips.ComCell(cells[index], joining.Select(other => cells[other].kuaiChild!),
            cells[index].GetCellLevel(0) + 1 + more, more, stars);
    }

    public void CellToZero() => cells.ForEach(cell => cell.InitCell(0, 0, 0, 0));

    public void Remove() => KVX.VantorFunction.DestroyAllChild(area);

    /// <summary>Puts the material of a place into its middle.</summary>
    private void SetCellPos(int index) => ((kScript)cells[index].kuaiChild!).Object.LocalPosition = default;

    private HexCell CreateCell(int x, int y, SceneObject cellPrefab, HexGrid grid)
    {
        var cell = cellPrefab.Clone(area).Get<HexCell>()!;
        cell.Grid = grid;
        cell.coordinates = HexCoordinates.FromOffsetCoordinates(x, y);
        cell.Object.LocalPosition = PlaceOf(GetIndexOfTips(x, y));
        return cell;
    }
}
