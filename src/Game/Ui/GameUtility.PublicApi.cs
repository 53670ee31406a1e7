using Engine;

public static partial class GameUtility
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

    /// <summary>Does nothing: what is drawn first follows from the tree and the orders of the visuals.</summary>
    [PublicAPI]
    public static void SetAllChildSortingLayer(SceneObject root, string layerName) { }

    /// <inheritdoc cref="SetAllChildSortingLayer"/>
    [PublicAPI]
    public static void SetSortingGroupLayer(SceneObject root, string layerName) { }

    [PublicAPI]
    public static bool IsGameObjectAcitve(SceneObject target) => target.ActiveSelf;

    [PublicAPI]
    public static SceneObject? GetRootTransform(SceneObject? target) => target?.Root;

    /// <summary>A descendant by its path or name: direct children first, then what is below each in turn.</summary>
    [PublicAPI]
    public static SceneObject? DeepFindChild(SceneObject root, string name) => root.FindDeep(name);
}
