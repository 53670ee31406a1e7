using System.Numerics;
using Engine;

namespace KVX;

/// <summary>Reads the pointer as the 3D scene needs it.</summary>
public static class TouchUtil
{
    public enum TouchState
    {
        None,
        Begin,
        Moved,
        Ended,
    }

    /// <summary>What the pressed pointer does in this tick; resting counts as nothing.</summary>
    public static TouchState GetTouchState() => World.Current.Input switch
    {
        { IsPressed: true } => TouchState.Begin,
        { IsReleased: true } => TouchState.Ended,
        { IsDown: true } input when input.Moved != Vector2.Zero => TouchState.Moved,
        _ => TouchState.None,
    };

    /// <summary>
    /// How far the pointer moved to the right in this tick, in the steps that all dragging in the 3D scene counts in.
    /// With this length the floor of the cafe and of the yard keeps up with the finger.
    /// </summary>
    public static float GetAxisX() => World.Current.Input.Moved.X / PixelsOfAxis;

    private const float PixelsOfAxis = 8;
}
