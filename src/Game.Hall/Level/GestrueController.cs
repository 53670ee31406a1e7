using System.Numerics;
using Engine;
using KVX;

public delegate void OnTapEvent(Vector2 screenPosition);
public delegate void OnMultiTapEvent(Vector2 screenPosition);
public delegate void OnLongPressEvent(Vector2 screenPosition);
public delegate void OnDragStartEvent(Vector2 screenPosition);
public delegate void OnDragUpdateEvent(Vector2 screenPosition);
public delegate void OnDragEndEvent(Vector2 screenPosition);

/// <summary>Raises events for taps, long presses and drags in a level, unless a popup is open.</summary>
public sealed class GestrueController : SingletonMonoScene<GestrueController>
{
    private const string PowerPopup = "GetPowerPopup";

    private static readonly PerWorld<Listeners> listeners = new(() => new Listeners());

    /// <summary>All controllers tell the same listeners, so with a second one in the scene each tap would count twice.</summary>
    private bool IsTheOne => Instance == this;

    public static event OnTapEvent? OnTapEventHandler
    {
        add => listeners.Value.Tap += value;
        remove => listeners.Value.Tap -= value;
    }

    public static event OnMultiTapEvent? OnMultiTapEventHandler
    {
        add => listeners.Value.MultiTap += value;
        remove => listeners.Value.MultiTap -= value;
    }

    /// <summary>
    /// Raised for a tap and, once, for a double tap. For all that doesn't tell them apart: a hasty player taps twice.
    /// </summary>
    public static event OnTapEvent? OnAnyTapEventHandler
    {
        add
        {
            listeners.Value.Tap += value;
            listeners.Value.HastyTap += value;
        }
        remove
        {
            listeners.Value.Tap -= value;
            listeners.Value.HastyTap -= value;
        }
    }

    public static event OnLongPressEvent? OnLongPressEventHandler
    {
        add => listeners.Value.LongPress += value;
        remove => listeners.Value.LongPress -= value;
    }

    public static event OnDragStartEvent? OnDragStartEventHandler
    {
        add => listeners.Value.DragStart += value;
        remove => listeners.Value.DragStart -= value;
    }

    public static event OnDragUpdateEvent? OnDragUpdateEventHandler
    {
        add => listeners.Value.DragUpdate += value;
        remove => listeners.Value.DragUpdate -= value;
    }

    public static event OnDragEndEvent? OnDragEndEventHandler
    {
        add => listeners.Value.DragEnd += value;
        remove => listeners.Value.DragEnd -= value;
    }

    public void OnTap(Vector2 at, int taps)
    {
        if (IsExistDialogPopup())
            return;

        // The board hears last, as with single taps. Otherwise a move that ends a step of a lesson would answer the next words, too.
        if (taps > 1)
        {
            listeners.Value.HastyTap?.Invoke(at);
            listeners.Value.MultiTap?.Invoke(at);
        }
        else
            listeners.Value.Tap?.Invoke(at);
    }

    public void OnLongPress(Vector2 at)
    {
        if (!IsExistDialogPopup())
            listeners.Value.LongPress?.Invoke(at);
    }

    public void OnDrag(Vector2 at, DragPhase phase)
    {
        if (IsExistDialogPopup())
            return;

        switch (phase)
        {
            case DragPhase.Began:
                listeners.Value.DragStart?.Invoke(at);
                break;
            case DragPhase.Moved:
                listeners.Value.DragUpdate?.Invoke(at);
                break;
            case DragPhase.Ended:
                listeners.Value.DragEnd?.Invoke(at);
                break;
        }
    }

    /// <summary>Whether an open popup blocks gestures in the level. While the popup for power is open, they are never blocked.</summary>
    public bool IsExistDialogPopup()
    {
        var popups = World.FindAllByTag(PopupManager.PopupTag);
        return popups.Count > 0 && !popups.Exists(popup => popup.Name == PowerPopup);
    }

    protected override void Enabled()
    {
        World.Gestures.Tapped += HearTap;
        World.Gestures.LongPressed += HearLongPress;
        World.Gestures.Dragged += HearDrag;
        World.Gestures.Blocked ??= IsExistDialogPopup;
    }

    protected override void Disabled()
    {
        World.Gestures.Tapped -= HearTap;
        World.Gestures.LongPressed -= HearLongPress;
        World.Gestures.Dragged -= HearDrag;
        if (World.Gestures.Blocked?.Target == this)
            World.Gestures.Blocked = null;
    }

    private void HearTap(Vector2 at, int taps)
    {
        if (IsTheOne)
            OnTap(at, taps);
    }

    private void HearLongPress(Vector2 at)
    {
        if (IsTheOne)
            OnLongPress(at);
    }

    private void HearDrag(Vector2 at, DragPhase phase)
    {
        if (IsTheOne)
            OnDrag(at, phase);
    }

    private sealed class Listeners
    {
        public OnTapEvent? Tap { get; set; }

        public OnMultiTapEvent? MultiTap { get; set; }

        public OnTapEvent? HastyTap { get; set; }

        public OnLongPressEvent? LongPress { get; set; }

        public OnDragStartEvent? DragStart { get; set; }

        public OnDragUpdateEvent? DragUpdate { get; set; }

        public OnDragEndEvent? DragEnd { get; set; }
    }
}
