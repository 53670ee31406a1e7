using System.Collections;
using System.Numerics;
using Engine;

namespace KVX;

public partial class VantorFunction
{
    private static readonly PerWorld<List<PointerHit>> CanvasHits = new(() => []);

    /// <summary>The camera tagged "MainCamera"; without one, what lies over all cameras is seen by the overlay's.</summary>
    public static Camera MainCamera => World.Current.FindByTag("MainCamera")?.Get<Camera>() ?? World.Current.DrawOrder.Overlay;

    /// <summary>What lies under the pointer on one canvas, the topmost first. The list is good until the next call.</summary>
    public static IReadOnlyList<PointerHit> GetUIRaycastResult(SceneObject canvas)
    {
        World.Current.Pointer.HitsAt(TouchInput.touchPosition, CanvasHits.Value, canvas.Get<Canvas>());
        return CanvasHits.Value;
    }

    /// <summary>What lies under the pointer, the topmost first.</summary>
    public static IReadOnlyList<PointerHit> GetUIRaycastResult() => World.Current.Pointer.Hits;

    /// <summary>Whether the pointer is over more of a canvas than the graphics that always fill it.</summary>
    public static bool IsUIRaycast(SceneObject canvas, int pRootUINum) => GetUIRaycastResult(canvas).Count > pRootUINum;

    /// <summary>Whether the pointer is over more of the interface than the graphics that always fill it.</summary>
    public static bool IsUIRaycast(int pRootUINum) => World.Current.Pointer.UiHits > pRootUINum;

    public static bool IsTouchedUI() => World.Current.Pointer.IsOverUi;

    public static bool IsPointerOverUIObject() => World.Current.Pointer.IsOverUi;

    /// <summary>Where a point of the world is seen on a canvas, from the canvas's middle.</summary>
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

public static class TouchUtil
{
    public enum TouchState
    {
        None,
        Begin,
        Moved,
        Ended,
    }

    /// <summary>What the pressed pointer does in this tick; resting counts as nothing.</summary>
    public static TouchState GetTouchState() => World.Current.Input switch
    {
        { IsPressed: true } => TouchState.Begin,
        { IsReleased: true } => TouchState.Ended,
        { IsDown: true } input when input.Moved != Vector2.Zero => TouchState.Moved,
        _ => TouchState.None,
    };

    /// <summary>
    /// How far the pointer moved to the right in this tick, in the steps that all dragging in the 3D scene counts in.
    /// With this length the floor of the cafe and of the yard keeps up with the finger.
    /// </summary>
    public static float GetAxisX() => World.Current.Input.Moved.X / PixelsOfAxis;

    private const float PixelsOfAxis = 8;
}

public static partial class Function
{
    public static partial class Vantor
    {
        public delegate void CallDragMove(Vector3 position);

        /// <summary>
        /// A routine that lets an object follow the pointer until it is released, along one axis or two.
        /// A border of 0 is none; along one axis the object stops at it, along two it stays where it was.
        /// </summary>
        public static IEnumerator DragMove(
            SceneObject? target, bool pOneAxis, bool pAxis_X, float pBorderSize_x, float pBorderSize_y, CallDragMove? pCallback)
        {
            if (target == null)
            {
                yield break;
            }
            var offset = target.Position - PointerInWorld();
            while (true)
            {
                yield return null;
                if (!World.Current.Input.IsDown || target.IsDestroyed)
                {
                    yield break;
                }
                var now = target.Position;
                var wanted = PointerInWorld() + offset;
                target.Position = !pOneAxis ? DragBorders.OnPlane(now, wanted, pBorderSize_x, pBorderSize_y)
                    : pAxis_X ? DragBorders.OnAxis(now, wanted, 0, pBorderSize_x)
                    : DragBorders.OnAxis(now, wanted, 1, pBorderSize_y);
                pCallback?.Invoke(target.Position);
            }
        }

        private static Vector3 PointerInWorld() => VantorFunction.MainCamera.ScreenToWorld(World.Current.Input.Position);
    }
}
