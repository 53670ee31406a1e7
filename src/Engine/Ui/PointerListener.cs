/*
 * Turns the pointer's calls into C# events, one per kind. Pointer reads Wants while it climbs from
 * the object that was hit, and the subscriptions of the moment decide whether it stops here;
 * Handle then raises the matching event through For.
 */
namespace Engine;

/// <summary>
/// Lets code listen to the pointer on any object that it can hit. Only what has listeners is taken; the rest goes on upwards.
/// </summary>
public sealed class PointerListener : Component, IPointerHandler
{
    public event Action<PointerEvent>? Entered;

    public event Action<PointerEvent>? Left;

    public event Action<PointerEvent>? Pressed;

    public event Action<PointerEvent>? Released;

    public event Action<PointerEvent>? Clicked;

    public event Action<PointerEvent>? DragBegan;

    /// <summary>
    /// A subscriber here alone still claims the drag: nobody passes DragBegin on, so the press
    /// loses its click.
    /// </summary>
    public event Action<PointerEvent>? Dragged;

    public event Action<PointerEvent>? DragEnded;

    public event Action<PointerEvent>? Scrolled;

    public event Action<PointerEvent>? Selected;

    public event Action<PointerEvent>? Deselected;

    public PointerKinds Wants
    {
        get
        {
            var wants = PointerKinds.None;
            // Doubles the flag from 1 up to 1024, so Touch and StaySelected are never wanted. With
            // Clicked and Scrolled subscribed the result is 16 + 256 = 272.
            for (var kind = PointerKinds.Enter; kind <= PointerKinds.Deselect; kind = (PointerKinds)((int)kind << 1))
                if (For(kind) != null)
                    wants |= kind;

            return wants;
        }
    }

    /// <summary>
    /// Callers for the same object share one component, so Clear drops the subscriptions of them
    /// all.
    /// </summary>
    public static PointerListener Of(SceneObject o) => o.GetOrAdd<PointerListener>();

    public void Handle(PointerEvent happening) => For(happening.Kind)?.Invoke(happening);

    /// <summary>Forgets all listeners.</summary>
    public void Clear()
    {
        Entered = Left = Pressed = Released = Clicked = DragBegan = Dragged = DragEnded = Scrolled = Selected = Deselected = null;
    }

    private Action<PointerEvent>? For(PointerKinds kind) => kind switch
    {
        PointerKinds.Enter => Entered,
        PointerKinds.Exit => Left,
        PointerKinds.Down => Pressed,
        PointerKinds.Up => Released,
        PointerKinds.Click => Clicked,
        PointerKinds.DragBegin => DragBegan,
        PointerKinds.Drag => Dragged,
        PointerKinds.DragEnd => DragEnded,
        PointerKinds.Scroll => Scrolled,
        PointerKinds.Select => Selected,
        PointerKinds.Deselect => Deselected,
        _ => null,
    };
}
