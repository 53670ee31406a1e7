/*
 * Sorts out board cells by their type, effect and map effect.
 */
using static GameScene.MaterialEnum;
using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

/// <summary>Which places the skills and organs of cats choose.</summary>
public static class SkillMethod
{
    public static List<HexCell> GetAllCellsWithSameType(IReadOnlyList<HexCell> cells, int type, int level) =>
        [.. cells.Where(cell => cell.GetCellType(0) == type)];

    /// <summary>
    /// A null cell gives false at once, and that test must stay first because the later ones call
    /// the cell's methods.
    /// </summary>
    public static bool IsCanStorageBox(HexCell? cell) => cell != null && cell.GetCellEffectType() == 0
        && HexCellCommonMethod.TypeOf(cell) is MaterialEnum.Zodizi or Water or Milk or WhiteEgg or Universal or Cookie or Cheese
        && MapEffectCommonMethod.IsCanUpdateCell4Clear(cell) && cell.GetCellMapEffect() != (int)RoundFountain;
}
