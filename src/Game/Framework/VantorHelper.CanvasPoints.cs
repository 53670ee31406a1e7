using System.Numerics;
using Engine;
using KVX;

namespace QVFW;

/// <summary>Points of the screen and the world in a canvas's own coordinates.</summary>
public static partial class VantorHelper
{
    /// <summary>A point of the screen in the canvas's own coordinates.</summary>
    public static Vector2 ScreenPointToLocalPoint(Canvas canvas, Vector2 screenPoint) =>
        CameraOf(canvas).PointOn(canvas.Object, screenPoint);

    /// <summary>The point of a canvas that lies where a camera sees a point of the world.</summary>
    public static Vector2 WorldPointToLocalPoint(Camera worldCamera, Vector3 worldPosition, Canvas canvas)
    {
        var share = worldCamera.WorldToViewport(worldPosition);
        var camera = CameraOf(canvas);
        var onScreen = camera.WorldToScreen(camera.ViewportToWorld(new Vector2(share.X, share.Y), canvas.Distance));
        return ScreenPointToLocalPoint(canvas, new Vector2(onScreen.X, onScreen.Y));
    }

    [PublicAPI]
    public static Vector3 WorldPoint2ScreenPoint(Vector3 worldPoint) => VantorFunction.MainCamera.WorldToScreen(worldPoint) with { Z = 0 };

    /// <summary>Where a camera sees an object, from the middle of a rectangle that fills the screen.</summary>
    [PublicAPI]
    public static Vector2 Compute(SceneObject rectangle, Camera worldCamera, Camera uiCamera, SceneObject target) =>
        VantorFunction.WorldToUGUIPosition(rectangle, worldCamera, target.Position);

    private static Camera CameraOf(Canvas canvas) => canvas.Camera.Alive() ?? canvas.World.DrawOrder.Overlay;
}
