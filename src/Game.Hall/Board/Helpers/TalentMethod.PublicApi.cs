/*
 * Draws a random place for a new material.
 */
namespace GameScene;

public static partial class TalentMethod
{
    /// <summary>
    /// Gives -1 when no place qualifies, so check before indexing.
    /// </summary>
    [PublicAPI]
    public static int GetAdd1MaterialIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);
}
