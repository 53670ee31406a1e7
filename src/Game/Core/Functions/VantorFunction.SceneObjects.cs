using System.Runtime.CompilerServices;
using Engine;

namespace KVX;

/// <summary>Makes objects from templates, and finds them again.</summary>
public partial class VantorFunction
{
    /// <summary>The object template of a path, or null.</summary>
    public static SceneObject? LoadPrefab(string filePathName) => World.Current.Templates.Get(filePathName);

    /// <summary>A new instance of the template at a path, or null where there is none. The pool's template comes first.</summary>
    public static SceneObject? InstantiatePrefab(string filePathName, bool useOjectPool = false)
    {
        var template = useOjectPool ? PoolTool.Get(filePathName) : null;
        template ??= LoadPrefab(filePathName);
        if (useOjectPool)
            PoolTool.Add(filePathName, template);

        if (template != null)
            return InstantiatePrefab(template);

        Log.Error("prefab path name error:" + filePathName);
        return null;
    }

    public static SceneObject InstantiatePrefab(SceneObject template) => template.Clone();

    /// <summary>Destroys all descendants at once, the deepest first.</summary>
    public static void DestroyAllChild(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
        {
            DestroyAllChild(child);
            child.DestroyNow();
        }
    }

    public static void DestroyChildsImmediate(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
            child.DestroyNow();
    }

    public static SceneObject FindRoot(SceneObject child) => child.Root;

    /// <summary>Sets the layer of all descendants, but not of the object itself.</summary>
    public static void ResetAllChildLayer(SceneObject parent, int layer)
    {
        foreach (var child in parent.Children)
            ResetAllLayer(child, layer);
    }

    public static void ResetAllLayer(SceneObject root, int layer)
    {
        root.Layer = layer;
        ResetAllChildLayer(root, layer);
    }

    /// <summary>Sets the layer of an object and all below it, and the order of what they draw in the world.</summary>
    public static void ResetOrderAndLayer(SceneObject root, int layer, int order)
    {
        ResetAllLayer(root, layer);
        foreach (var visual in root.GetAllBelow<Visual>())
        {
            // Interface objects follow their place in the tree.
            if (visual.Object.Rect == null)
                visual.Order = order;
        }
    }

    /// <summary>The views that are open now, by class name.</summary>
    public static class Behaviour
    {
        private static readonly PerWorld<Dictionary<string, Component>> views = new(() => []);

        public static void Add(Component component) => Add(component.GetType().FullName!, component);

        public static void Add(string className, Component component) => views.Value[className] = component;

        public static void Remove(object view) => views.Value.Remove(view.GetType().FullName!);

        public static void Remove(string className, object view) => views.Value.Remove(className);

        public static Component? Get(object view) => Get(view.GetType().FullName!);

        public static Component? Get(string className) => views.Value.GetValueOrDefault(className).Alive();
    }

    public static class Widget
    {
        private static readonly ConditionalWeakTable<SceneObject, object> locked = [];

        /// <summary>
        /// Lets an object of the scene be clicked or not. 1 also locks it as it is then, 0 unlocks it;
        /// below 0 a locked object stays as it is.
        /// </summary>
        public static void EnableClick(SceneObject? target, bool enable, int uselock)
        {
            if (target == null || (uselock < 0 && locked.TryGetValue(target, out _)))
                return;

            (target.Get<BoxCollider>() ?? target.Get<Collider>())?.IsOn = enable;

            if (uselock == 1)
                locked.AddOrUpdate(target, target);
            else if (uselock == 0)
                locked.Remove(target);
        }

        /// <summary>Sets a text and returns its layout, so that callers can count its lines.</summary>
        public static TextLayout? SetSizeFitterText(SceneObject? pTextObj, string? sentence)
        {
            if (pTextObj?.Get<Text>() is not { } text)
                return null;

            text.Text = "";
            float emptyHeight = text.PreferredHeight;
            text.Text = sentence?.Trim() ?? "";
            float height = text.PreferredHeight;
            Log.Debug("heightBefore:" + emptyHeight);
            Log.Debug("sentenceText.preferredHeight:" + height);
            Log.Debug("lineCount:" + (int)(height / emptyHeight));
            return text.Layout;
        }
    }
}
