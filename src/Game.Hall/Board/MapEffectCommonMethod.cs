using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

/// <summary>What the effects of places do with what lies there.</summary>
public static class MapEffectCommonMethod
{
    // Fans count clockwise from above, the board's directions from below.
    private const int Fans = 6, FromBelow = 3;

    /// <summary>Whether a material on this place takes part in the steps.</summary>
    public static bool IsCanUpdateCell4Clear(HexCell cell) => (MapNegativeEffectEnum)cell.GetCellMapEffect() is not (Resident or Fountain
        or UpgrateFountain or StorageBox or SplitMaterial or RoundSplitMaterial or StorageBoxB);

    /// <summary>Where a fan blows what lies on its place; -1 when that is beyond the board.</summary>
    public static int GetNewCellIndexWithFan(HexCell cell, int fan)
    {
        if (!IsFan(fan)) return cell.Index;
        int number = fan - (int)(fan >= (int)TransportFan1 ? TransportFan1 : Fan1), direction = ((number + FromBelow) % Fans) + 1;
        return HexGridCommonMethod.GetNearbyDirectionCell(cell.Grid.cells, cell, direction, isIncludeInactiveCell: true)?.Index ?? -1;
    }

    /// <summary>What a fan moves, or null on an empty place.</summary>
    public static UpdateCellInfo? GetNeedUpdateCellWithFan(HexCell cell, int effect) =>
        cell.GetCellType(0) == 0 && cell.GetCellEffectType() == 0 ? null
            : new UpdateCellInfo { cell = cell, kuaiChild = cell.GetCellChild(), newCellIndex = GetNewCellIndexWithFan(cell, effect) };

    internal static bool IsFan(int effect) =>
        (MapNegativeEffectEnum)effect is (>= Fan1 and <= Fan6) or (>= TransportFan1 and <= TransportFan6);
}
