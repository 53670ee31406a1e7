using Engine;

/// <summary>Reports short, double and long presses of an object.</summary>
public sealed partial class ButtonEvent : Component, IPointerHandler
{
    private const double DoubleClickTime = 0.2;

    private Action? click;
    private Action? doubleClick;
    private Action? longPressDown;
    private Action? longPressUp;
    private Action? pressDown;
    private Action? pressUp;
    private double? pressedAt;
    private double? firstClickAt;
    private bool isLong;

    /// <summary>The seconds that make a press a long one.</summary>
    public float delay { get; set; } = 0.2f;

    public bool hasClickEvent => click != null;

    public bool hasDoubleClickEvent => doubleClick != null;

    public bool hasLongPressDownEvent => longPressDown != null;

    public bool hasLongPressUpEvent => longPressUp != null;

    public bool hasPressDownEvent => pressDown != null;

    public bool hasPressUpEvent => pressUp != null;

    // The release tells of a click. The click itself is only asked for so that the pointer knows whom the press would click.
    PointerKinds IPointerHandler.Wants => PointerKinds.Down | PointerKinds.Up | PointerKinds.Exit
        | (hasClickEvent || hasDoubleClickEvent ? PointerKinds.Click : PointerKinds.None);

    public static ButtonEvent Get(SceneObject target) => target.GetOrAdd<ButtonEvent>();

    public void OnClick(Action callback) => click = callback;

    public void OnLongPressDown(Action callback) => longPressDown = callback;

    public void OnLongPressUp(Action callback) => longPressUp = callback;

    void IPointerHandler.Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.Down:
                pressedAt = World.Time.Now;
                pressDown?.Invoke();
                break;
            case PointerKinds.Exit:
                pressedAt = null;
                break;
            case PointerKinds.Up:
                Release(happening.CanClick);
                break;
        }
    }

    protected override void Enabled()
    {
        // Something must be there to touch.
        if (Object.Rect != null && Get<Visual>() == null)
            Object.Add<Image>().Tint = SkiaSharp.SKColors.Transparent;
    }

    protected override void Tick()
    {
        if (isLong || World.Time.Now - pressedAt is not { } held || held <= delay)
            return;

        isLong = true;
        longPressDown?.Invoke();
    }

    private void Release(bool canClick)
    {
        bool wasLong = isLong;
        pressedAt = null;
        isLong = false;
        pressUp?.Invoke();

        if (wasLong)
        {
            firstClickAt = null;
            longPressUp?.Invoke();
            return;
        }

        if (!canClick)
            return;

        if (doubleClick != null)
            CountClick();

        click?.Invoke();
    }

    private void CountClick()
    {
        double now = World.Time.Real;
        double? first = firstClickAt;
        firstClickAt = first == null ? now : null;
        if (now - first < DoubleClickTime)
            doubleClick!();
    }
}
