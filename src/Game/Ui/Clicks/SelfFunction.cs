using Engine;

/// <summary>What screens and lists use to listen to taps.</summary>
public static class SelfFunction
{
    /// <summary>Makes an action the only one of a button, as the rows of a list are filled again and again.</summary>
    public static void AddClickListener(Button? button, Action action, string sound = "")
    {
        if (button == null) return;
        button.Clicked.Clear();
        button.AddClickMethod(action, system: false, sound.Length == 0 ? ClickSounds.Open : sound);
    }

    public static void SetOnClickListener(SceneObject target, Action action) => ButtonEvent.Get(target).OnClick(action);

    public static void SetOnLongPressDownListener(SceneObject target, Action action) => ButtonEvent.Get(target).OnLongPressDown(action);

    public static void SetOnLongPressUpListener(SceneObject target, Action action) => ButtonEvent.Get(target).OnLongPressUp(action);

    public static bool existClickListener(SceneObject target) => ButtonEvent.Get(target).hasClickEvent;
}
