using System.Numerics;
using Engine;
using GameScene;
using KVX;

namespace Review;

// The examples move and compose materials as the level's board does, without its sounds and its pushes.
public sealed partial class ComposeTips
{
    private const float PushedAlong = 0.3f, PushTicks = 10;

    /// <summary>Lets the material of a place travel through points of the world.</summary>
    /// <returns>The seconds to wait for it.</returns>
    public static float MoveCell(HexCell? cell, IReadOnlyList<Vector3> path) => ViewOf(cell)?.Travel(path) ?? 0;

    /// <summary>Composes materials into the one of a place.</summary>
    /// <param name="level">What it becomes.</param>
    /// <param name="levelup">The levels beyond the usual one, which are called out.</param>
    /// <param name="power">The stars that fly to the cat.</param>
    /// <returns>The seconds to wait for it.</returns>
    public static float ComCell(HexCell? cell, IEnumerable<ICellView> ks, int level, int levelup, int power) =>
        ViewOf(cell)?.TakeIn([.. ks.OfType<kScript>()], level, levelup, power) ?? 0;

    /// <inheritdoc cref="kScript.PlayDefault"/>
    public static void PlayDefault(HexCell? cell) => ViewOf(cell)?.PlayDefault();

    /// <summary>Pushes the material of a place to one of the six sides.</summary>
    /// <param name="bs">How strong.</param>
    public static void Shake(HexCell? cell, int type, float bs) => ViewOf(cell)?.Shake(type, bs, PushedAlong, PushTicks);

    /// <inheritdoc cref="kScript.GetMovePx"/>
    public static Vector3 GetMovePx(int type) => kScript.GetMovePx(type);

    /// <inheritdoc cref="kScript.GetAngle"/>
    public static int GetAngle(Vector3 a, Vector3 b) => kScript.GetAngle(a, b);

    /// <summary>Sets the drawing order of a place's material among others of the same depth.</summary>
    public static void SetCellLayerTo2(HexCell cell, int order)
    {
        foreach (var part in ViewOf(cell)?.Object.GetAllBelow<Visual>() ?? [])
            if (part.Object.Name is "ss" or "st" or "gai") part.Order = order;
    }

    /// <summary>Shows materials to the cameras that see their board.</summary>
    public static void SetCellsLayerToParent(IEnumerable<HexCell> cells)
    {
        foreach (var cell in cells)
            if (ViewOf(cell) is { } view) VantorFunction.ResetAllLayer(view.Object, cell.Object.Parent!.Layer);
    }

    /// <summary>Shows all that belongs to an object to the cameras that see it.</summary>
    public static void SetChildLayerToParent(SceneObject parent) => VantorFunction.ResetAllChildLayer(parent, parent.Layer);

    private static kScript? ViewOf(HexCell? cell) => cell?.kuaiChild as kScript;
}
