using System.Numerics;
using Engine;

namespace PurchaseScene;

/// <summary>A part of the picture that moves while a lorry drives, and goes back to its place when it stops.</summary>
public abstract partial class TransportController : Component
{
    private Vector3 restAngles;

    /// <summary>Seconds since the lorry has set off; null while it stands.</summary>
    private float? time;

    protected Vector2 Rest { get; private set; }

    public void StartAnimate()
    {
        if (time == null)
        {
            time = 0;
            Rest = Object.Rect!.Offset;
            restAngles = Object.LocalAngles;
        }
    }

    protected abstract void Pose(float seconds);

    protected override void Tick()
    {
        if (time == null)
            return;

        time += World.Time.Delta;
        Pose(time.Value);
    }
}

public sealed class TransportCarController : TransportController
{
    private const float Swing = 0.3f, Lift = 3;

    protected override void Pose(float seconds)
    {
        float swings = seconds / Swing % 2;
        float share = Ease.InOutQuad.At(swings < 1 ? swings : 2 - swings);
        Object.Rect!.Offset = Rest + new Vector2(0, Lift * share);
        Object.LocalAngles = new Vector3(0, 0, share - 1);
    }
}

public sealed class TransportWheelController : TransportController
{
    private const float Round = 1.5f;

    protected override void Pose(float seconds) => Object.LocalAngles = new Vector3(0, 0, -360 * (seconds / Round % 1));
}

/// <summary>Scenery that passes by.</summary>
public sealed class TransportBGController : TransportController
{
    private const float Speed = 80, Left = -552, Right = 544;

    protected override void Pose(float seconds) =>
        Object.Rect!.Offset = Rest with { X = Right - ((Right - Rest.X + (Speed * seconds)) % (Right - Left)) };
}
