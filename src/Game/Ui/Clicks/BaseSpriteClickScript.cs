using System.Numerics;
using Engine;

/// <summary>Makes an object of the world clickable by its collider. What lies on the interface is not meant for it.</summary>
public class BaseSpriteClickScript : Component, IPressable
{
    /// <summary>How far the pointer may move on each axis during a click.</summary>
    public const float RANGE = 8;

    private static readonly PerWorld<bool[]> enabling = new(() => [true]);

    private CallSpriteClicked? pressDown;
    private CallSpriteClicked? pressUp;
    private CallSpriteClicked? clicked;
    private Vector2? pressedAt;

    public delegate void CallSpriteClicked();

    /// <summary>Switches all of them on or off.</summary>
    public static bool g_enableClick { get => enabling.Value[0]; set => enabling.Value[0] = value; }

    /// <summary>Takes touches also through the interface.</summary>
    public bool ignoreUI { get; set; }

    [NotASetting]
    public CallSpriteClicked OnSpritePressDown { set => pressDown = value; }

    /// <summary>Called when a press ends, also outside the object. Not called where a click handler is set.</summary>
    [NotASetting]
    public CallSpriteClicked OnSpritePressUp { set => pressUp = value; }

    [NotASetting]
    public CallSpriteClicked OnSpriteClick { set => clicked = value; }

    public bool TakesPresses => g_enableClick && (clicked ?? pressDown ?? pressUp) != null;

    private bool MayTake => g_enableClick && (ignoreUI || !World.Pointer.IsOverUi);

    private bool IsTouched
    {
        get
        {
            foreach (var hit in World.Pointer.Hits)
                if (hit.Canvas == null)
                    return hit.Object == Object;

            return false;
        }
    }

    protected override void Tick()
    {
        var input = World.Input;
        if (input.IsPressed && MayTake && !World.Pointer.IsSecondHalf && IsTouched)
        {
            pressedAt = input.Position;
            pressDown?.Invoke();
        }

        if (!input.IsReleased || pressedAt is not { } from)
            return;

        pressedAt = null;
        if (!MayTake)
            return;

        var way = Vector2.Abs(input.Position - from);

        // Whoever holds something must learn that it was let go, also when another window got the release.
        if (clicked == null)
            pressUp?.Invoke();
        else if (!input.IsReleasedElsewhere && way.X < RANGE && way.Y < RANGE)
            clicked();
    }
}
