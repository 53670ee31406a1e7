using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the physics move its object, together with the colliders on it and below it. Moves by code count as well:
/// they reach the physics before its next step or question.
/// </summary>
public sealed class Body2D : Component
{
    private PhysicsLink? link;

    /// <inheritdoc cref="PhysicsBody.Touching"/>
    public event ContactFilter? Touching;

    public BodyKind Kind
    {
        get;
        set
        {
            field = value;
            Body?.Kind = value;
        }
    }

    /// <summary>Whether the object takes part in the physics. When it doesn't, it still stays visible.</summary>
    public bool Simulated
    {
        get;
        set
        {
            field = value;
            Body?.Enabled = value;
        }
    } = true;

    [NotASetting]
    public Vector2 Velocity
    {
        get => Body?.Velocity ?? field;
        set
        {
            field = value;
            Body?.Velocity = value;
        }
    }

    /// <summary>Degrees a second.</summary>
    [NotASetting]
    public float Spin
    {
        get => Body?.Spin ?? field;
        set
        {
            field = value;
            Body?.Spin = value;
        }
    }

    public float Mass
    {
        get;
        set
        {
            field = value;
            Body?.Mass = value;
        }
    } = 1;

    public float GravityScale
    {
        get;
        set
        {
            field = value;
            Body?.GravityScale = value;
        }
    } = 1;

    /// <inheritdoc cref="PhysicsBody.Damping"/>
    public float Damping
    {
        get;
        set
        {
            field = value;
            Body?.Damping = value;
        }
    }

    public float SpinDamping
    {
        get;
        set
        {
            field = value;
            Body?.SpinDamping = value;
        }
    }

    public bool FixedRotation
    {
        get;
        set
        {
            field = value;
            Body?.FixedRotation = value;
        }
    }

    /// <inheritdoc cref="PhysicsBody.StopsAtWalls"/>
    public bool StopsAtWalls
    {
        get;
        set
        {
            field = value;
            Body?.StopsAtWalls = value;
        }
    } = true;

    /// <summary>A sleeping body rests until something touches or moves it.</summary>
    [NotASetting]
    public bool IsAwake
    {
        get => Body is { IsAwake: true };
        set => Body?.IsAwake = value;
    }

    /// <summary>The body in the physics; null while the object is hidden.</summary>
    public PhysicsBody? Body { get; private set; }

    public void AddForce(Vector2 force) => Body?.AddForce(force);

    protected override void Enabled()
    {
        link = World.Physics.LinkOf(Object);
        var position = Object.Position;
        var velocity = Velocity;
        float spin = Spin;
        Body = link.Physics.CreateBody(Kind, new Vector2(position.X, position.Y), Object.Angles.Z);
        Body.Component = this;
        Body.Enabled = Simulated;
        Body.Mass = Mass;
        Body.GravityScale = GravityScale;
        Body.FixedRotation = FixedRotation;
        Body.Damping = Damping;
        Body.SpinDamping = SpinDamping;
        Body.StopsAtWalls = StopsAtWalls;
        Body.Velocity = velocity;
        Body.Spin = spin;
        link.Add(this);
    }

    protected override void Disabled()
    {
        link!.Remove(this);
        Body!.Destroy();
        Body = null;
        Velocity = Vector2.Zero;
        Spin = 0;
    }

    internal bool Accepts(in Contact contact)
    {
        bool accepted = true;
        foreach (var filter in Delegate.EnumerateInvocationList(Touching))
        {
            accepted &= filter(contact);
        }

        return accepted;
    }
}
