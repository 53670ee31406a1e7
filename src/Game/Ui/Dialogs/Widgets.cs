using Engine;

/// <summary>Finds what a template must have.</summary>
public static class Widgets
{
    /// <summary>
    /// Fills the public properties that stand for widgets. Each has the name of its object, unless the template says where it lies.
    /// One that may be null may be missing.
    /// </summary>
    public static void FindWidgets(this Component form) => form.FindWidgets(form);

    /// <summary>The same for a form that keeps its widgets in a holder.</summary>
    public static void FindWidgets(this Component form, object holder)
    {
        foreach (var widget in Setting.Of(holder.GetType()))
        {
            bool isObject = widget.Type == typeof(SceneObject);
            if ((isObject || widget.Type.IsSubclassOf(typeof(Component))) && widget.Get(holder) == null)
            {
                var found = form.Object.FindDeep(widget.Name);
                object? value = isObject ? found : found?.Components.FirstOrDefault(widget.Type.IsInstanceOfType);
                if (value == null && !widget.IsOptional)
                    throw new InvalidOperationException($"{form.Object} has no {widget.Type.Name} \"{widget.Name}\"");

                widget.Set(holder, value);
            }
        }
    }

    /// <summary>The widgets of a list's row, which stay with it while it shows one entry after another.</summary>
    public static T Holder<T>(this SceneObject row) where T : Component, new()
    {
        if (row.Get<T>() is { } known)
            return known;

        var holder = row.Add<T>();
        holder.FindWidgets();
        return holder;
    }

    public static SceneObject Need(this SceneObject root, string path) =>
        root.Find(path) ?? throw new InvalidOperationException($"{root} has no \"{path}\"");

    public static T Need<T>(this SceneObject root, string path) where T : Component =>
        root.Need(path).Get<T>() ?? throw new InvalidOperationException($"{root} has no {typeof(T).Name} at \"{path}\"");
}
