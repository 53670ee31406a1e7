/*
 * Goes through the level's needed materials and has each special one that is absent laid on an
 * empty place, ice and foam by ring order, tea by a draw from grid.Free; where no place is found,
 * nothing is laid.
 */
namespace GameScene;

/// <summary>
/// Lays the special materials that the visitor's drink needs, such as ice or tea, while the board has none of them.
/// </summary>
internal sealed class NeededMaterials(HexGrid grid)
{
    private const int LastBasicMaterial = 4, LastMaterial = 999;
    private const int IceCubeLevel = 3, MilkFoamLevel = 5, TeaForLevel = 3;

    public void LayMissing()
    {
        foreach (int needed in grid.Level.NeededMaterials)
        {
            // Both ends count: 4 is still basic and 5 special, 999 is special and 1000 is skipped.
            bool isSpecial = needed is > LastBasicMaterial and <= LastMaterial;
            // One cell of that type is enough, whatever its level.
            if (!isSpecial || grid.cells.Exists(cell => cell.GetCellType(0) == needed))
                continue;

            switch ((MaterialEnum)needed)
            {
                case MaterialEnum.IceCube:
                    LayIceCube(HexGrid.Rounds);
                    break;
                case MaterialEnum.MilkFoam:
                    LayMilkFoam(HexGrid.Rounds);
                    break;
                case MaterialEnum.Tea:
                    // Tea's level is the water it still takes in, so drink level 2 gives 6.
                    LayAnywhere(MaterialEnum.Tea, TeaForLevel * grid.Level.DrinkLevel);
                    break;
            }
        }
    }

    /// <param name="rings">The places to try, in this order.</param>
    public void LayIceCube(int[][] rings) => FirstEmpty(rings, _ => true)?.InitCell((int)MaterialEnum.IceCube, IceCubeLevel, 0, 0);

    /// <inheritdoc cref="LayIceCube"/>
    public void LayMilkFoam(int[][] rings)
    {
        // Foam wants a place with at least three cells around it, and falls back to a drawn one.
        if (FirstEmpty(rings, cell => grid.Around(cell).Count > 2) is { } place)
            place.InitCell((int)MaterialEnum.MilkFoam, MilkFoamLevel, 0, 0);
        else
            LayAnywhere(MaterialEnum.MilkFoam, MilkFoamLevel);
    }

    /// <summary>
    /// Earlier rings win, and the search stops at the first match. Each number indexes grid.cells
    /// directly, so it must be a valid place.
    /// </summary>
    private HexCell? FirstEmpty(int[][] rings, Predicate<HexCell> suits) => rings.SelectMany(ring => ring)
        .Select(place => grid.cells[place])
        .FirstOrDefault(cell => HexGridCommonMethod.IsEmpty(grid.cells, cell.coordinates.x, cell.coordinates.y) && suits(cell));

    private void LayAnywhere(MaterialEnum material, int level) =>
        grid.Free.DrawOne(isCovered: true)?.InitCell((int)material, level, 0, 0);
}
