using System.Numerics;
using Engine;

namespace KVX;

/// <summary>Cameras, and what lies under the pointer.</summary>
public partial class VantorFunction
{
    private static readonly PerWorld<List<PointerHit>> canvasHits = new(() => []);

    /// <summary>The camera tagged "MainCamera"; without one, what lies over all cameras is seen by the overlay's.</summary>
    public static Camera MainCamera => World.Current.FindByTag("MainCamera")?.Get<Camera>() ?? World.Current.DrawOrder.Overlay;

    /// <summary>What lies under the pointer on one canvas, the topmost first. The list is good until the next call.</summary>
    [PublicAPI]
    public static IReadOnlyList<PointerHit> GetUIRaycastResult(SceneObject canvas)
    {
        World.Current.Pointer.HitsAt(TouchInput.touchPosition, canvasHits.Value, canvas.Get<Canvas>());
        return canvasHits.Value;
    }

    /// <summary>What lies under the pointer, the topmost first.</summary>
    [PublicAPI]
    public static IReadOnlyList<PointerHit> GetUIRaycastResult() => World.Current.Pointer.Hits;

    /// <summary>Whether the pointer is over more of a canvas than the graphics that always fill it.</summary>
    [PublicAPI]
    public static bool IsUIRaycast(SceneObject canvas, int pRootUINum) => GetUIRaycastResult(canvas).Count > pRootUINum;

    /// <summary>Whether the pointer is over more of the interface than the graphics that always fill it.</summary>
    public static bool IsUIRaycast(int pRootUINum) => World.Current.Pointer.UiHits > pRootUINum;

    [PublicAPI]
    public static bool IsTouchedUI() => World.Current.Pointer.IsOverUi;

    public static bool IsPointerOverUIObject() => World.Current.Pointer.IsOverUi;

    /// <summary>Where a point of the world is seen on a canvas, from the canvas's middle.</summary>
    [PublicAPI]
    public static Vector2 WorldToUGUIPosition(SceneObject canvas, Camera camera, Vector3 point)
    {
        var share = camera.WorldToViewport(point);
        return (new Vector2(share.X, share.Y) - new Vector2(0.5f)) * canvas.Rect!.Size;
    }

    public static class TouchInput
    {
        public static Vector2 touchPosition => World.Current.Input.Position;
    }
}
