using System.Numerics;
using Engine;
using KVX;

/// <summary>Short ways to objects of the scene for the older screens.</summary>
public static partial class GameUtility
{
    public static void SetAllChildLayer(SceneObject root, string layerName) =>
        VantorFunction.ResetAllLayer(root, LayerNames.Number(layerName));

    /// <summary>Whether a flat object lies under a point of the screen.</summary>
    public static bool IsClicked(Vector3 screenPoint, SceneObject? target)
    {
        if (target == null)
            return false;

        // What stands on a canvas stays on the screen, wherever the cameras of the world look.
        var camera = target.GetAbove<Canvas>()?.Camera.Alive() ?? VantorFunction.MainCamera;
        var at = camera.ScreenToWorld(new Vector2(screenPoint.X, screenPoint.Y), screenPoint.Z);
        var colliders = new List<Collider2D>();
        target.World.Physics.AllAt(new Vector2(at.X, at.Y), colliders);
        return colliders.Exists(collider => collider.Object == target);
    }

    public static Vector3 ScreenPoint2WorldPoint(Vector3 screenPoint) =>
        VantorFunction.MainCamera.ScreenToWorld(new Vector2(screenPoint.X, screenPoint.Y), screenPoint.Z);

    public static Vector3 WorldPoint2ScreenPoint(Vector3 worldPoint) => VantorFunction.MainCamera.WorldToScreen(worldPoint) with { Z = 0 };

    public static void SetGameObjectActive(SceneObject target, bool active) => target.ActiveSelf = active;

    public static void EnableCollider(SceneObject target, bool enable) => target.Get<Collider2D>()?.IsOn = enable;
}
