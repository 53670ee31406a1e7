using System.Numerics;

namespace Engine;

/// <summary>Where a body and its object last agreed to be.</summary>
internal sealed class BodyPlace(Body2D component)
{
    private readonly PhysicsBody _body = component.Body!;
    private int _seenMoves = component.Object.Moves;
    private Vector2 _position = component.Body!.Position;
    private float _angle = component.Body!.Angle;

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
        if (_seenMoves == at.Moves)
        {
            return;
        }
        _seenMoves = at.Moves;
        var position = new Vector2(at.Position.X, at.Position.Y);
        var angle = at.Angles.Z;
        if (Vector2.DistanceSquared(position, _position) > 1e-10f || MathF.Abs(Turn(angle, _angle)) > 1e-3f)
        {
            _body.Place(position, angle);
            (_position, _angle) = (_body.Position, _body.Angle);
        }
    }

    /// <summary>Only what the physics itself moved; the others go along with their parents.</summary>
    public void BringToScene()
    {
        var (position, angle) = (_body.Position, _body.Angle);
        if (position == _position && angle == _angle)
        {
            return;
        }
        var at = component.Object;
        at.Position = new Vector3(position, at.Position.Z);
        if (angle != _angle)
        {
            at.Angles = at.Angles with { Z = angle };
        }
        (_position, _angle, _seenMoves) = (position, angle, at.Moves);
    }

    private static float Turn(float a, float b) => MathF.IEEERemainder(a - b, 360);
}
