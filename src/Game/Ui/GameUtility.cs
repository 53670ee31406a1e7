using System.Numerics;
using Engine;
using KVX;

/// <summary>Short ways to objects of the scene for the older screens.</summary>
public static class GameUtility
{
    [PublicAPI]
    public static SceneObject? GetChild(SceneObject root, string path) => root.Find(path);

    [PublicAPI]
    public static T? GetChildComponent<T>(SceneObject root, string path) where T : class
    {
        var child = root.Find(path);
        if (child == null)
            Log.Warn(path + "not find");

        return child?.Get<T>();
    }

    public static void SetAllChildLayer(SceneObject root, string layerName) =>
        VantorFunction.ResetAllLayer(root, LayerNames.Number(layerName));

    /// <summary>Does nothing: what is drawn first follows from the tree and the orders of the visuals.</summary>
    [PublicAPI]
    public static void SetAllChildSortingLayer(SceneObject root, string layerName) { }

    /// <inheritdoc cref="SetAllChildSortingLayer"/>
    [PublicAPI]
    public static void SetSortingGroupLayer(SceneObject root, string layerName) { }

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

    [PublicAPI]
    public static bool IsGameObjectAcitve(SceneObject target) => target.ActiveSelf;

    public static void SetGameObjectActive(SceneObject target, bool active) => target.ActiveSelf = active;

    [PublicAPI]
    public static SceneObject? GetRootTransform(SceneObject? target) => target?.Root;

    public static void EnableCollider(SceneObject target, bool enable) => target.Get<Collider2D>()?.IsOn = enable;

    /// <summary>A descendant by its path or name: direct children first, then what is below each in turn.</summary>
    [PublicAPI]
    public static SceneObject? DeepFindChild(SceneObject root, string name) => root.FindDeep(name);
}
