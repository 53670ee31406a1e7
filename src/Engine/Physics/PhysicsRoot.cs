using System.Numerics;

namespace Engine;

/// <summary>Gives everything below its object a 2D world and settings of its own. They go with the object.</summary>
public sealed class PhysicsRoot : Component
{
    public PhysicsWorld Physics { get; } = new();

    public Vector2 Gravity
    {
        get => Physics.Gravity;
        set => Physics.Gravity = value;
    }

    /// <inheritdoc cref="PhysicsWorld.Automatic"/>
    public bool Automatic
    {
        get => Physics.Automatic;
        set => Physics.Automatic = value;
    }

    /// <inheritdoc cref="PhysicsWorld.FixedStep"/>
    public float FixedStep
    {
        get => Physics.FixedStep;
        set => Physics.FixedStep = value;
    }

    /// <inheritdoc cref="PhysicsWorld.SlowestBounce"/>
    public float SlowestBounce
    {
        get => Physics.SlowestBounce;
        set => Physics.SlowestBounce = value;
    }

    /// <inheritdoc cref="PhysicsWorld.AngularSleepTolerance"/>
    public float AngularSleepTolerance
    {
        get => Physics.AngularSleepTolerance;
        set => Physics.AngularSleepTolerance = value;
    }

    protected override void Destroyed() => World.Physics.Drop(Physics);
}
