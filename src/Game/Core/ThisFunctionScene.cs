/*
 * Switches scene objects on and off and fetches components of their children by path. The text and
 * image lookups go through FindComponent, which gives null when the path finds no child.
 */
using Engine;

public static partial class ThisFunction
{
    public static void Show(SceneObject target, bool show) => target.ActiveSelf = show;

    public static bool IsShow(SceneObject target) => target.ActiveSelf;

    /// <summary>The component of a child, which is found by its path.</summary>
    public static T? FindComponent<T>(SceneObject parent, string name) where T : class => parent.Find(name)?.Get<T>();

    public static Text? FindText(SceneObject parent, string name) => FindComponent<Text>(parent, name);

    public static Image? FindImage(SceneObject parent, string name) => FindComponent<Image>(parent, name);
}
