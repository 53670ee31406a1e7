namespace Engine;

/// <summary>Which shape the pointer takes: a hand over what can be pressed, a bar over text.</summary>
internal static class PointerShapes
{
    /// <summary>The shape over an object, or over the nearest above it that answers to clicks.</summary>
    public static PointerShape Over(SceneObject? hit)
    {
        for (var o = hit; o != null; o = o.Parent)
        {
            for (int i = 0; i < o.Components.Count; i++)
                if (o.Components[i].IsRunning && Over(o.Components[i]) is { } shape)
                    return shape;
        }

        return PointerShape.Arrow;
    }

    private static PointerShape? Over(Component component) => component switch
    {
        InputField field => field.Answers ? PointerShape.Bar : PointerShape.Arrow,
        Control control => HandIf(control.Answers),
        IPressable thing => HandIf(thing.TakesPresses),
        // What covers the screen waits for a tap anywhere, as to close what lies on it.
        IPointerHandler handler when (handler.Wants & PointerKinds.Click) != 0 => HandIf(!CoversScreen(component.Object)),
        _ => null,
    };

    private static PointerShape HandIf(bool isPressable) => isPressable ? PointerShape.Hand : PointerShape.Arrow;

    public static bool CoversScreen(SceneObject o) =>
        o.Rect is { } rect && rect.Width * rect.Height > World.Screen.X * World.Screen.Y / 2;
}
