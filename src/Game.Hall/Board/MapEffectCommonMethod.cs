using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

/// <summary>Helpers for the effects that places have on the materials there.</summary>
public static class MapEffectCommonMethod
{
    // Fans number their directions clockwise beginning with up; the board begins with down, three steps further.
    private const int Fans = 6, FromBelow = 3;

    /// <summary>Whether the material on this place acts and reacts in the steps.</summary>
    public static bool IsCanUpdateCell4Clear(HexCell cell) => (MapNegativeEffectEnum)cell.GetCellMapEffect() is not (Resident or Fountain
        or UpgrateFountain or StorageBox or SplitMaterial or RoundSplitMaterial or StorageBoxB);

    /// <summary>The place to which a fan blows the material on its own place, or -1 when that is off the board.</summary>
    public static int GetNewCellIndexWithFan(HexCell cell, int fan)
    {
        if (!IsFan(fan))
            return cell.Index;

        var firstOfKind = fan >= (int)TransportFan1 ? TransportFan1 : Fan1;
        int number = fan - (int)firstOfKind;
        int direction = ((number + FromBelow) % Fans) + 1;
        return HexGridCommonMethod.GetNearbyDirectionCell(cell.Grid.cells, cell, direction, isIncludeInactiveCell: true)?.Index ?? -1;
    }

    /// <summary>The material that a fan moves, with its new place; null when the fan's place is empty.</summary>
    public static UpdateCellInfo? GetNeedUpdateCellWithFan(HexCell cell, int effect) =>
        cell.GetCellType(0) == 0 && cell.GetCellEffectType() == 0 ? null
            : new UpdateCellInfo { cell = cell, kuaiChild = cell.GetCellChild(), newCellIndex = GetNewCellIndexWithFan(cell, effect) };

    internal static bool IsFan(int effect) =>
        (MapNegativeEffectEnum)effect is (>= Fan1 and <= Fan6) or (>= TransportFan1 and <= TransportFan6);
}
