/*
 * Recomputes the borders' place each tick from the camera's size, aspect and height, so they
 * follow both a sinking camera and a resized view.
 */
using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>Keeps two borders outside the view's edges, wherever the camera is.</summary>
public sealed class SideCollider : FieldPart
{
    private const float HalfColliderWidth = 0.5f, Margin = 3;

    private SceneObject leftBorderCollider = null!;
    private SceneObject rightBorderCollider = null!;

    protected override void Started()
    {
        leftBorderCollider = Object.Need("leftSide");
        rightBorderCollider = Object.Need("rightSide");
    }

    protected override void Tick()
    {
        float halfScreenWidth = _2dCamera.Size * _2dCamera.Aspect;
        // With a size of 5 and an aspect of 0.5, X is 2.5 + 0.5 + 3 = 6.
        var right = new Vector3(halfScreenWidth + HalfColliderWidth + Margin, _2dCamera.Object.Position.Y + Margin, 0);
        // The left border mirrors the right one, so comparing one is enough.
        if (rightBorderCollider.Position == right)
            return;

        leftBorderCollider.Position = right with { X = -right.X };
        rightBorderCollider.Position = right;
    }
}
