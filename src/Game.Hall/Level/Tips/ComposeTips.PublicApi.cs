using System.Numerics;
using Engine;
using GameScene;
using KVX;

namespace Review;

public sealed partial class ComposeTips
{
    private const float PushedAlong = 0.3f, PushTicks = 10;

    private RecipePanel Recipes => Object.Need<RecipePanel>("RecipePanel");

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

    /// <inheritdoc cref="RecipePanel.SwtichNumber"/>
    [PublicAPI]
    public void SwtichNumber(int tab) => Recipes.SwtichNumber(tab);

    /// <inheritdoc cref="RecipePanel.ScreenNumber"/>
    [PublicAPI]
    public void ScreenNumber(int level) => Recipes.ScreenNumber(level);

    /// <inheritdoc cref="RecipePanel.ScreenOff"/>
    [PublicAPI]
    public void ScreenOff() => Recipes.ScreenOff();
}
