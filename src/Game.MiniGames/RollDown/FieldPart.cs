using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>A component somewhere below the game's root.</summary>
public abstract class FieldPart : Component
{
    /// <summary>Pixels above the screen's lower edge from which a block counts as in view.</summary>
    protected const float ViewEdge = 5;

    protected static RollDownMgr State => RollDownMgr.Instance;

    protected Main main => field ??= Get<Main>() ?? Object.GetAbove<Main>()!;

    protected Camera _2dCamera => main._2dCamera;

    public Vector3 OnScreen => _2dCamera.WorldToScreen(Object.Position);

    public static Body2D? BallOf(in Contact contact) => contact.Other.Collider is { Object.Tag: Main.BallTag } ball ? ball.Body : null;
}

/// <summary>A block. It stands still and carries the tower until it comes into view; from then on it can fall and tumble.</summary>
public sealed class Kuai : FieldPart
{
    private const float Slippery = 0.2f;

    public int id; // its shape

    public Body2D rigidbody2d => field ??= Get<Body2D>()!;

    protected override void Started()
    {
        foreach (var frost in Object.Children[0].Children)
            frost.ActiveSelf = main.physicsMaterial2D.Friction < Slippery;
    }

    protected override void PhysicsTick()
    {
        if (rigidbody2d.Kind == BodyKind.Static && OnScreen.Y > ViewEdge)
            rigidbody2d.Kind = BodyKind.Dynamic;
    }
}
