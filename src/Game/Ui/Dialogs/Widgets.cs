using Engine;

/// <summary>Finds what a template must have.</summary>
public static class Widgets
{
    public static SceneObject Need(this SceneObject root, string path) =>
        root.Find(path) ?? throw new InvalidOperationException($"{root} has no \"{path}\"");

    public static T Need<T>(this SceneObject root, string path) where T : Component =>
        root.Need(path).Get<T>() ?? throw new InvalidOperationException($"{root} has no {typeof(T).Name} at \"{path}\"");
}
