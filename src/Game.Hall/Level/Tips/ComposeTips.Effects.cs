using System.Numerics;
using Engine;
using GameScene;
using KVX;

namespace Review;

// The animations of the examples. They are those of the level's board, without sounds and without pushing other materials.
public sealed partial class ComposeTips
{
    private const float PushedAlong = 0.3f, PushTicks = 10;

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

    /// <inheritdoc cref="kScript.PlayDefault"/>
    [PublicAPI]
    public static void PlayDefault(HexCell? cell) => ViewOf(cell)?.PlayDefault();

    /// <summary>Pushes the material of a place to one of the six sides.</summary>
    /// <param name="bs">The strength of the push.</param>
    /// <param name="type">The side, clockwise from 1 at the upper right.</param>
    [PublicAPI]
    public static void Shake(HexCell? cell, int type, float bs) => ViewOf(cell)?.Shake(type, bs, PushedAlong, PushTicks);

    /// <inheritdoc cref="kScript.GetMovePx"/>
    [PublicAPI]
    public static Vector3 GetMovePx(int type) => kScript.GetMovePx(type);

    /// <inheritdoc cref="kScript.GetAngle"/>
    [PublicAPI]
    public static int GetAngle(Vector3 a, Vector3 b) => kScript.GetAngle(a, b);

    /// <summary>Sets the drawing order of a place's material among others of the same depth.</summary>
    [PublicAPI]
    public static void SetCellLayerTo2(HexCell cell, int order)
    {
        foreach (var part in ViewOf(cell)?.Object.GetAllBelow<Visual>() ?? [])
            if (part.Object.Name is "ss" or "st" or "gai")
                part.Order = order;
    }

    /// <summary>Puts materials on the layer of their board, so that the same cameras see them.</summary>
    [PublicAPI]
    public static void SetCellsLayerToParent(IEnumerable<HexCell> cells)
    {
        foreach (var cell in cells)
            if (ViewOf(cell) is { } view)
                VantorFunction.ResetAllLayer(view.Object, cell.Object.Parent!.Layer);
    }

    /// <summary>Puts everything below an object on its layer, so that the same cameras see it.</summary>
    [PublicAPI]
    public static void SetChildLayerToParent(SceneObject parent) => VantorFunction.ResetAllChildLayer(parent, parent.Layer);

    private static kScript? ViewOf(HexCell? cell) => cell?.kuaiChild as kScript;
}
