using Engine;

/// <summary>Finds parts of an object, and shows or hides them.</summary>
public static partial class ThisFunction
{
    public static void Show(SceneObject target, bool show) => target.ActiveSelf = show;

    /// <summary>The component of a child, which is found by its path.</summary>
    public static T? FindComponent<T>(SceneObject parent, string name) where T : class => parent.Find(name)?.Get<T>();

    /// <summary>The button of a child. A text that is given becomes its label.</summary>
    public static Button? FindButton(SceneObject parent, string name, string? buttonText = null)
    {
        var button = FindComponent<Button>(parent, name);
        if (button == null || string.IsNullOrEmpty(buttonText))
            return button;

        var label = button.Object.Find("Text") is { } child ? child.Get<Text>() : button.Object.GetBelow<Text>();
        label?.Text = buttonText;
        return button;
    }

    public static Text? FindText(SceneObject parent, string name) => FindComponent<Text>(parent, name);
}
