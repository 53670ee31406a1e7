namespace GameScene;

public static partial class HexCellCommonMethod
{
    /// <summary>Always true: no effect of a place keeps materials from composing.</summary>
    [PublicAPI]
    public static bool IsCellMapEffectCanMatched(HexCell cell) => true;

    /// <inheritdoc cref="IsCellMapEffectCanMatched"/>
    [PublicAPI]
    public static bool IsCellMapEffectCanStartClear(HexCell cell) => true;
}
