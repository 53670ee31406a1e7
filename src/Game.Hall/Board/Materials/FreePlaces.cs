namespace GameScene;

/// <summary>Finds free places of the board, chooses among them by lot, and lays materials there.</summary>
internal sealed class FreePlaces(HexGrid grid)
{
    /// <summary>The numbers of all places where new materials can be laid. Some have a cover already, which the material gets.</summary>
    public List<int> All => HexGridCommonMethod.FreePlaces(grid.cells);

    private List<int> Uncovered => HexGridCommonMethod.GetRandomGridListIndex(
        grid.cells, isBlock: true, isIncludeNegativeEffect: false, isIncludeMapNegativeEffect: true, isIncludeNoClick: true);

    /// <summary>A free place, or null when there is none.</summary>
    /// <param name="isCovered">Whether it may have a cover.</param>
    public HexCell? DrawOne(bool isCovered)
    {
        int place = SkillMethod.Draw(isCovered ? All : Uncovered);
        return place < 0 ? null : grid.cells[place];
    }

    /// <summary>As many free places without a cover as asked for, or all when there are fewer.</summary>
    public List<HexCell> DrawUncovered(int count) => Draw(count, Uncovered);

    /// <summary>As many free places as asked for, or all when there are fewer.</summary>
    public List<HexCell> Draw(int count) => Draw(count, All);

    private List<HexCell> Draw(int count, List<int> free) =>
        [.. RandomMethod.getRandomNum(count, [.. free]).Select(place => grid.cells[place])];

    public HexCell Lay(int place, EffectCellInfo material)
    {
        var cell = grid.cells[place];
        var from = grid.Level.ComesFrom(material);
        cell.InitCell(material.cellInfo.type, material.cellInfo.level, material.effetType, material.effetLevel, from);
        return cell;
    }

    /// <summary>Lays materials on places without a cover, and returns these. Materials that find no place are lost.</summary>
    public List<HexCell> LayByLot(List<EffectCellInfo> materials) =>
        [.. DrawUncovered(materials.Count).Zip(materials, (cell, material) => Lay(cell.Index, material))];
}
