using System.Numerics;

namespace Engine;

public enum DragPhase { Began, Moved, Ended }

/// <summary>
/// Recognises taps, long presses and drags anywhere on the screen. A second tap in time makes one double tap and no single one;
/// the secondary button is a double tap at once.
/// </summary>
public sealed class Gestures
{
    private const float Slack = 24;
    private const double LongPress = 0.5;
    private const double Gap = 0.25;

    private readonly World world;
    private Vector2 pressedAt;
    private Vector2 tappedAt;
    private double pressedSince;
    private double tappedSince;
    private int taps;
    private Touch touch;

    /// <summary>Whether the last touch was meant for a dialog, and so makes no gesture.</summary>
    private bool isForDialog;

    internal Gestures(World world) => this.world = world;

    /// <summary>What has become of the finger that is down. A held one can still drag, but makes no tap.</summary>
    private enum Touch { None, Pressed, Held, Dragging }

    /// <summary>A place on the virtual screen and the number of taps.</summary>
    public event Action<Vector2, int>? Tapped;

    /// <summary>The pointer was held in its place; a drag may follow with the same touch.</summary>
    public event Action<Vector2>? LongPressed;

    public event Action<Vector2, DragPhase>? Dragged;

    /// <summary>Asked when the finger comes down. Where it answers true, as for an open dialog, that touch makes no gesture.</summary>
    public Func<bool>? Blocked { get; set; }

    internal void Step()
    {
        var events = world.Input.Events;
        for (int i = 0; i < events.Count; i++)
        {
            switch (events[i])
            {
                case InputEvent.Press(var at):
                    Begin(at);
                    break;
                case InputEvent.Move(var at) when touch != Touch.None:
                    Move(at);
                    break;
                case InputEvent.Release { IsElsewhere: true } when touch != Touch.Dragging:
                    touch = Touch.None;
                    break;
                case InputEvent.Release(var at) when touch != Touch.None:
                    End(at);
                    break;
                case InputEvent.Secondary(var at):
                    isForDialog = IsBlocked;
                    Tap(at, 2);
                    break;
            }
        }

        double now = world.Time.Real;
        if (touch == Touch.Pressed && now - pressedSince >= LongPress)
        {
            touch = Touch.Held;
            if (!isForDialog)
                LongPressed?.Invoke(pressedAt);
        }

        if (taps > 0 && touch == Touch.None && now - tappedSince >= Gap)
            Tap(tappedAt, taps);
    }

    private bool IsBlocked => Blocked?.Invoke() == true;

    private void Begin(Vector2 at)
    {
        if (taps > 0 && Vector2.Distance(at, tappedAt) > 2 * Slack)
            Tap(tappedAt, taps);

        // The dialog may be gone before its tap is known to be a single one, and by the second half of a double tap.
        isForDialog = IsBlocked || world.Pointer.IsStray;
        touch = Touch.Pressed;
        pressedAt = at;
        pressedSince = world.Time.Real;
    }

    private void Move(Vector2 at)
    {
        bool isDragging = touch == Touch.Dragging;
        if (!isDragging && Vector2.Distance(at, pressedAt) < Slack)
            return;

        var phase = isDragging ? DragPhase.Moved : DragPhase.Began;
        touch = Touch.Dragging;
        if (!isForDialog)
            Dragged?.Invoke(phase == DragPhase.Began ? pressedAt : at, phase);
    }

    private void End(Vector2 at)
    {
        var ended = touch;
        touch = Touch.None;

        if (ended == Touch.Dragging)
        {
            if (!isForDialog)
                Dragged?.Invoke(at, DragPhase.Ended);
        }
        else if (ended == Touch.Pressed)
        {
            taps++;
            tappedAt = at;
            tappedSince = world.Time.Real;
            if (taps == 2)
                Tap(at, 2);
        }
    }

    private void Tap(Vector2 at, int count)
    {
        taps = 0;
        if (!isForDialog)
            Tapped?.Invoke(at, count);
    }
}
