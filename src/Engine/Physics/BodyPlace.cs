using System.Numerics;

namespace Engine;

/// <summary>Where a body and its object last agreed to be.</summary>
internal sealed class BodyPlace(Body2D component)
{
    private readonly PhysicsBody body = component.Body!;
    private int seenMoves = component.Object.Moves;
    private Vector2 lastPosition = component.Body!.Position;
    private float lastAngle = component.Body!.Angle;

    public Body2D Component => component;

    public int Depth { get; private set; }

    public void MeasureDepth()
    {
        Depth = 0;
        for (var at = component.Object.Parent; at != null; at = at.Parent)
        {
            Depth++;
        }
    }

    public void BringToPhysics()
    {
        var at = component.Object;
        if (seenMoves == at.Moves)
            return;

        seenMoves = at.Moves;
        var position = new Vector2(at.Position.X, at.Position.Y);
        float angle = at.Angles.Z;
        if (Vector2.DistanceSquared(position, lastPosition) > 1e-10f || MathF.Abs(Turn(angle, lastAngle)) > 1e-3f)
        {
            body.Place(position, angle);
            lastPosition = body.Position;
            lastAngle = body.Angle;
        }
    }

    /// <summary>Only what the physics itself moved; the others go along with their parents.</summary>
    public void BringToScene()
    {
        var position = body.Position;
        float angle = body.Angle;
        if (position == lastPosition && angle == lastAngle)
            return;

        var at = component.Object;
        at.Position = new Vector3(position, at.Position.Z);
        if (angle != lastAngle)
        {
            at.Angles = at.Angles with { Z = angle };
        }

        // An object counts a further move only once its place has been read. Without this, one made by a contact handler is lost.
        _ = at.Matrix;
        lastPosition = position;
        lastAngle = angle;
        seenMoves = at.Moves;
    }

    private static float Turn(float a, float b) => MathF.IEEERemainder(a - b, 360);
}
