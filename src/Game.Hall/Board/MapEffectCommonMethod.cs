using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

/// <summary>What the effects of places do with what lies there.</summary>
public static class MapEffectCommonMethod
{
    private const int Fans = 6;

    // Clockwise from above. Odd columns stand half a row lower, so that their neighbours' rows count one less.
    private static readonly (int X, int Y, bool IsBeside)[] fanSteps =
        [(0, 1, false), (1, 1, true), (1, 0, true), (0, -1, false), (-1, 0, true), (-1, 1, true)];

    /// <summary>Whether a material on this place takes part in the steps.</summary>
    public static bool IsCanUpdateCell4Clear(HexCell cell) => (MapNegativeEffectEnum)cell.GetCellMapEffect() is not (Resident or Fountain
        or UpgrateFountain or StorageBox or SplitMaterial or RoundSplitMaterial or StorageBoxB);

    /// <summary>Where a fan blows what lies on its place; -1 when that is beyond the board.</summary>
    public static int GetNewCellIndexWithFan(HexCell cell, int fan)
    {
        var (x, y) = cell.coordinates;
        int number = fan >= (int)TransportFan1 ? fan - (int)TransportFan1 : fan - 1;
        if (!IsFan(fan)) return cell.Index;
        var step = fanSteps[number % Fans];
        (x, y) = (x + step.X, y + step.Y - (step.IsBeside && x % 2 == 1 ? 1 : 0));
        return x is >= 0 and < HexGrid.width && y is >= 0 and < HexGrid.height ? HexGridCommonMethod.GetIndex(x, y) : -1;
    }

    /// <summary>What a fan moves, or null on an empty place.</summary>
    public static UpdateCellInfo? GetNeedUpdateCellWithFan(HexCell cell, int effect) =>
        cell.GetCellType(0) == 0 && cell.GetCellEffectType() == 0 ? null
            : new UpdateCellInfo { cell = cell, kuaiChild = cell.GetCellChild(), newCellIndex = GetNewCellIndexWithFan(cell, effect) };

    internal static bool IsFan(int effect) =>
        (MapNegativeEffectEnum)effect is (>= Fan1 and <= Fan6) or (>= TransportFan1 and <= TransportFan6);
}
