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

    /// <summary>
    /// Whether gestures aren't for this one: a popup is open, or it is a second controller in the scene. All controllers tell the same
    /// listeners, so each tap would count twice.
    /// </summary>
    private bool IsDeaf => Instance != this || IsExistDialogPopup();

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
        if (IsDeaf)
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
        if (!IsDeaf)
            listeners.Value.LongPress?.Invoke(at);
    }

    public void OnDrag(Vector2 at, DragPhase phase)
    {
        if (IsDeaf)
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
        World.Gestures.Tapped += OnTap;
        World.Gestures.LongPressed += OnLongPress;
        World.Gestures.Dragged += OnDrag;
        World.Gestures.Blocked ??= IsExistDialogPopup;
    }

    protected override void Disabled()
    {
        World.Gestures.Tapped -= OnTap;
        World.Gestures.LongPressed -= OnLongPress;
        World.Gestures.Dragged -= OnDrag;
        if (World.Gestures.Blocked?.Target == this)
            World.Gestures.Blocked = null;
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
