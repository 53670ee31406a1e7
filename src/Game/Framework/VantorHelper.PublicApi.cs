using System.Numerics;
using Engine;
using KVX;

namespace QVFW;

public static partial class VantorHelper
{
    [PublicAPI]
    public static Vector3 WorldPoint2ScreenPoint(Vector3 worldPoint) => VantorFunction.MainCamera.WorldToScreen(worldPoint) with { Z = 0 };

    /// <summary>Where a camera sees an object, from the middle of a rectangle that fills the screen.</summary>
    [PublicAPI]
    public static Vector2 Compute(SceneObject rectangle, Camera worldCamera, Camera uiCamera, SceneObject target) =>
        VantorFunction.WorldToUGUIPosition(rectangle, worldCamera, target.Position);

    /// <summary>A descendant by name: direct children first, then deeper ones child by child.</summary>
    [PublicAPI]
    public static SceneObject? FindTheChildNode(SceneObject parent, string childName) => parent.FindDeep(childName);

    [PublicAPI]
    public static SceneObject? DeepFindChild(SceneObject root, string childName) => root.FindDeep(childName);

    [PublicAPI]
    public static T? GetTheChildNodeComponetScripts<T>(SceneObject parent, string childName) where T : class =>
        parent.FindDeep(childName)?.Get<T>();

    /// <summary>The control of a named descendant; where it has none of that kind, a warning is logged.</summary>
    [PublicAPI]
    public static T? GetUIComponent<T>(SceneObject container, string UIName) where T : class
    {
        var found = container.FindDeep(UIName);
        var control = found?.Get<T>();
        if (found != null && control == null)
            Log.Warn($"元件[{UIName}]不是[{typeof(T).FullName}]");

        return control;
    }

    [PublicAPI]
    public static T? AddChildNodeCompnent<T>(SceneObject parent, string childName) where T : Component, new() =>
        parent.FindDeep(childName)?.Add<T>();

    /// <summary>Hangs an object below another, at its middle and unturned.</summary>
    [PublicAPI]
    public static void AddChildNodeToParentNode(SceneObject parent, SceneObject child) => Place(parent, child, Vector3.Zero);

    /// <summary>Hangs an object below another at a place, turned and sized as it is in the world.</summary>
    [PublicAPI]
    public static void Attach(SceneObject parent, SceneObject child, float x, float y, float z)
    {
        child.Parent = parent;
        child.LocalPosition = new Vector3(x, y, z);
    }

    /// <summary>Hangs an object below a named point of another.</summary>
    [PublicAPI]
    public static void AttachToRefPos(SceneObject parent, SceneObject child, string RefPointName, float x, float y, float z)
    {
        var points = ShownWithName(parent, RefPointName).ToList();
        for (int i = 1; i < points.Count; i++)
            Log.Warn($"物件[{parent.Name}]內有兩個以上的參考點[{RefPointName}]");

        if (points.Count > 0)
        {
            Place(points[0], child, new Vector3(x, y, z));
            return;
        }

        Log.Warn($"物件[{parent.Name}]內沒有參考點[{RefPointName}]");
        Attach(parent, child, x, y, z);
    }

    [PublicAPI]
    public static SceneObject? GetRootTransform(SceneObject? node) => node?.Root;

    [PublicAPI]
    public static List<SceneObject> GetAllChild(SceneObject parent) => [.. parent.Children];

    /// <summary>Destroys the children, the last first: at once or at the end of the frame.</summary>
    [PublicAPI]
    public static void DestoryAllChild(SceneObject parent, bool Immediate)
    {
        foreach (var child in parent.Children.Reverse().ToArray())
        {
            if (Immediate)
                child.DestroyNow();
            else
                child.Destroy();
        }
    }

    [PublicAPI]
    private static IEnumerable<SceneObject> ShownWithName(SceneObject node, string name)
    {
        if (!node.Active)
            return [];

        var below = node.Children.SelectMany(child => ShownWithName(child, name));
        return node.Name == name ? below.Prepend(node) : below;
    }

    private static void Place(SceneObject parent, SceneObject child, Vector3 position)
    {
        child.SetParent(parent, keepPlace: false);
        child.LocalPosition = position;
        child.LocalScale = Vector3.One;
        child.LocalAngles = Vector3.Zero;
    }
}
