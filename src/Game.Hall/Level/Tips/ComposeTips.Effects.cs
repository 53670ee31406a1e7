using System.Numerics;
using GameScene;

namespace Review;

// The animations of the examples. They are those of the level's board, without sounds and without pushing other materials.
public sealed partial class ComposeTips
{
    /// <summary>Moves the material of a place along points in the world.</summary>
    /// <returns>The seconds to wait for it.</returns>
    public static float MoveCell(HexCell? cell, IReadOnlyList<Vector3> path) => ViewOf(cell)?.Travel(path) ?? 0;

    /// <summary>Merges materials into the one on a place.</summary>
    /// <param name="level">The level that the material reaches.</param>
    /// <param name="levelup">The number of extra levels, which a text announces.</param>
    /// <param name="power">The stars that fly to the cat.</param>
    /// <returns>The seconds to wait for it.</returns>
    public static float ComCell(HexCell? cell, IEnumerable<ICellView> ks, int level, int levelup, int power) =>
        ViewOf(cell)?.TakeIn([.. ks.OfType<kScript>()], level, levelup, power) ?? 0;

    private static kScript? ViewOf(HexCell? cell) => cell?.kuaiChild as kScript;
}
