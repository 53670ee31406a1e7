using System.Numerics;
using Engine;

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

    private static Camera CameraOf(Canvas canvas) => canvas.Camera.Alive() ?? canvas.World.DrawOrder.Overlay;
}
