using GameScene;

// Finds lines and corners of places, and changes groups of materials.
public sealed partial class HexGrid
{
    private const int Rise = 3;

    [PublicAPI]
    public int GetVertexCellIndex(int x, int y) =>
        x is >= 0 and < width && y is >= 0 and < height ? HexGridCommonMethod.GetIndex(x, y) : -1;

    /// <param name="isAll">Whether to return the place whatever <paramref name="isBlock"/> asks for.</param>
    /// <param name="isBlock">Whether the place has to be empty; otherwise it must not be.</param>
    [PublicAPI]
    public HexCell? GetVertextCell(int x, int y, bool isAll, bool isBlock)
    {
        int index = GetVertexCellIndex(x, y);
        if (index < 0 || !cells[index].IsOnMap)
            return null;

        bool isEmpty = cells[index].GetCellType(0) == 0;
        return isAll || isEmpty == isBlock ? cells[index] : null;
    }

    /// <summary>Three places around a place that form a triangle.</summary>
    /// <inheritdoc cref="GetVertextCell"/>
    [PublicAPI]
    public List<HexCell> Get3Vertex(int x, int y, bool isAll, bool isBlock)
    {
        int odd = x & 1;
        (int X, int Y)[] corners = [(x - 2, y), (x + 1, y - 1 - odd), (x + 1, y + 2 - odd)];
        return [.. corners.Select(corner => GetVertextCell(corner.X, corner.Y, isAll, isBlock)).OfType<HexCell>()];
    }

    /// <summary>The places of a column, from the lowest up.</summary>
    /// <inheritdoc cref="GetVertextCell"/>
    [PublicAPI]
    public List<HexCell> GetRowCells(int x, int y, bool isAll, bool isBlock) =>
        [.. Enumerable.Range(0, height).Select(row => GetVertextCell(x, row, isAll, isBlock)).OfType<HexCell>()];

    [PublicAPI]
    public void ClearRowCells(List<HexCell> rowCells)
    {
        foreach (var cell in rowCells.Where(HexCellCommonMethod.IsCellActive))
        {
            cell.Deselect(true);
            cell.RemoveMaterial();
        }
    }

    /// <summary>Raises materials by three levels, and composes those that can be composed then.</summary>
    [PublicAPI]
    public void AddLevel4Sprite(List<HexCell>? upgradeCells)
    {
        foreach (var cell in upgradeCells ?? [])
        {
            if (!HexCellCommonMethod.IsCellActive(cell) || !HexCellCommonMethod.IsCellTypeCanMatched(cell)
                || HexCellCommonMethod.IsUniversal(cell))
                continue;

            cell.InitCell(cell.GetCellType(0), Math.Min(cell.GetCellLevel(0) + Rise, CellContent.HighestLevel), 0, 0);
            Begin(cell.DoClearAsync(0));
        }
    }

    /// <summary>Copies the first of these materials onto an empty place beside it.</summary>
    [PublicAPI]
    public void SplitCell(List<HexCell> splitCells)
    {
        if (splitCells is not [var source, ..] || source.GetCellType(0) == 0)
            return;

        var (x, y) = source.coordinates;
        if (HexGridCommonMethod.GetAroundCells(cells, x, y, isAll: false, isBlock: true) is not [var target, ..])
            return;

        target.InitCell(source.GetCellType(0), source.GetCellLevel(0), source.GetCellEffectType(), source.GetCellEffectfLevel());
        Begin(source.DoClearByKindAsync(0));
    }
}
