/*
 * Hands its corners, shifted by Centre, to the physics shape as one polygon; assigning Corners
 * calls Reshape, writing into the array doesn't.
 */
using System.Numerics;

namespace Engine;

/// <summary>Any simple polygon, hollows allowed.</summary>
public sealed class PolygonCollider2D : Collider2D
{
    public Vector2[] Corners
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [];

    protected internal override void GiveOutline(PhysicsShape shape)
    {
        shape.MakePolygon([.. Corners.Select(c => c + Centre)]);
    }
}
