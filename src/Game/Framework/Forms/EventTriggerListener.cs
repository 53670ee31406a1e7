using Engine;

namespace QVFW;

/// <summary>Called with the object to which the pointer did something.</summary>
public delegate void VoidDelegate(SceneObject go);

/// <summary>
/// Calls one handler for each kind of pointer event on an object. Clicks less than half a second after the last are dropped, and a
/// button that is switched off takes none.
/// </summary>
public sealed class EventTriggerListener : Component, IPointerHandler
{
    private const float GuardTime = 0.5f;

    /// <summary>
    /// The game time until which clicks are dropped. While the object is hidden it holds the seconds that were left instead.
    /// </summary>
    private double guardedUntil;

    [NotASetting]
    public VoidDelegate? onClick { get; set; }

    [NotASetting]
    public VoidDelegate? onDown { get; set; }

    [NotASetting]
    public VoidDelegate? onEnter { get; set; }

    [NotASetting]
    public VoidDelegate? onExit { get; set; }

    [NotASetting]
    public VoidDelegate? onUp { get; set; }

    [NotASetting]
    public VoidDelegate? onSelect { get; set; }

    /// <summary>Called each tick while the object is selected.</summary>
    [NotASetting]
    public VoidDelegate? onUpdateSelect { get; set; }

    public PointerKinds Wants =>
        PointerKinds.Click | If(onDown, PointerKinds.Down) | If(onEnter, PointerKinds.Enter) | If(onExit, PointerKinds.Exit)
        | If(onUp, PointerKinds.Up) | If(onSelect, PointerKinds.Select)
        | If(onUpdateSelect, PointerKinds.Select | PointerKinds.StaySelected);

    public static EventTriggerListener Get(SceneObject go) => go.GetOrAdd<EventTriggerListener>();

    public static void Remove(SceneObject go) => go.Get<EventTriggerListener>()?.Destroy();

    /// <summary>Takes the place of an earlier handler for the same kind of event.</summary>
    public void SetEventTriggerDelegate(PointerKinds eventType, VoidDelegate handler)
    {
        switch (eventType)
        {
            case PointerKinds.Click:
                onClick = handler;
                break;
            case PointerKinds.Down:
                onDown = handler;
                break;
            case PointerKinds.Enter:
                onEnter = handler;
                break;
            case PointerKinds.Exit:
                onExit = handler;
                break;
            case PointerKinds.Up:
                onUp = handler;
                break;
            case PointerKinds.Select:
                onSelect = handler;
                break;
            case PointerKinds.StaySelected:
                onUpdateSelect = handler;
                break;
        }
    }

    public void Handle(PointerEvent happening)
    {
        if (happening.Kind is PointerKinds.Click or PointerKinds.Down && Get<Control>() is { Answers: false })
            return;

        switch (happening.Kind)
        {
            case PointerKinds.Click:
                Click();
                break;
            case PointerKinds.Down:
                onDown?.Invoke(Object);
                break;
            case PointerKinds.Enter:
                onEnter?.Invoke(Object);
                break;
            case PointerKinds.Exit:
                onExit?.Invoke(Object);
                break;
            case PointerKinds.Up:
                onUp?.Invoke(Object);
                break;
            case PointerKinds.Select:
                onSelect?.Invoke(Object);
                break;
            case PointerKinds.StaySelected:
                onUpdateSelect?.Invoke(Object);
                break;
        }
    }

    protected override void Enabled() => guardedUntil += World.Time.Now;

    protected override void Disabled() => guardedUntil -= World.Time.Now;

    private static PointerKinds If(VoidDelegate? handler, PointerKinds wanted) => handler == null ? PointerKinds.None : wanted;

    private void Click()
    {
        if (onClick == null || World.Time.Now < guardedUntil)
        {
            Log.ShowDebugLog("click fast", DebugLevel.Info, GetType());
            return;
        }

        guardedUntil = World.Time.Now + GuardTime;
        onClick(Object);
    }
}
