using System.Numerics;

namespace Engine;

/// <summary>A touch of two shapes, seen from one of them.</summary>
/// <param name="Self">The receiver's shape.</param>
/// <param name="Other">The shape that it touches.</param>
/// <param name="IsTrigger">One of the two lets everything through.</param>
/// <param name="Point">Where they met; for triggers the middle of the receiver's body.</param>
/// <param name="Normal">Out of the other's surface, towards the receiver; zero for triggers.</param>
/// <param name="Approach">The receiver's speed seen from the other, before they pushed each other away.</param>
public readonly record struct Contact(
    PhysicsShape Self, PhysicsShape Other, bool IsTrigger, Vector2 Point, Vector2 Normal, Vector2 Approach)
{
    internal Contact Mirrored() => new(Other, Self, IsTrigger, Point, -Normal, -Approach);
}

public delegate void ContactHandler(in Contact contact);

/// <summary>Asked inside the step. False lets the two pass through each other for this step.</summary>
public delegate bool ContactFilter(in Contact contact);
