/*
 * Springs a skirt's joint towards a tilt that follows its wearer's speed. Each LateTick measures
 * the movement since the one before, and disabling clears the position, tilt and swing carried
 * between frames.
 */
using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Lets a skirt trail behind its wearer and swing back when they stop.</summary>
public sealed class SkirtSpring : Component
{
    public const string Joint = "Girl01 qun04";

    private const float DegreesBySpeed = 2.2f, Widest = 14;
    private const float Stiffness = 70, Damping = 6;

    private Vector3? last;
    private Vector2 tilt;
    private Vector2 swing;

    protected override void Disabled()
    {
        last = null;
        tilt = default;
        swing = default;
        Object.LocalAngles = Vector3.Zero;
    }

    protected override void LateTick()
    {
        float delta = World.Time.Delta;
        if (delta == 0)
            return;

        var at = Object.Position;
        // Without a last position the velocity is 0, so the first frame gives no jerk.
        var velocity = (at - (last ?? at)) / delta;
        var ahead = Object.Parent!.Forward;
        last = at;

        var pull = new Vector2((velocity.X * ahead.X) + (velocity.Z * ahead.Z), (velocity.Z * ahead.X) - (velocity.X * ahead.Z));
        // A speed of 5 straight ahead asks for 11 degrees; 7 would give 15.4 and is held at 14.
        var rest = Vector2.Clamp(pull * DegreesBySpeed, new Vector2(-Widest), new Vector2(Widest));
        swing += (((rest - tilt) * Stiffness) - (swing * Damping)) * delta;
        tilt += swing * delta;
        Object.LocalAngles = new Vector3(tilt.X, 0, tilt.Y);
    }
}
