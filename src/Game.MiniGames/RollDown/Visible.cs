using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>On a block's picture: removes the block once it has fallen out of view.</summary>
public sealed class Visible : FieldPart
{
    private const float FallingSpeed = 0.5f;

    private Body2D r2d = null!;
    private float reach; // pixels from the picture's middle to its corners, however it is turned

    protected override void Started()
    {
        var bounds = Get<Sprite>()!.Bounds;
        r2d = Object.Parent!.Get<Body2D>()!;
        reach = new Vector2(bounds.Width, bounds.Height).Length() / 2 / World.PixelsPerUnit * World.Screen.Y / (2 * _2dCamera.Size);
    }

    protected override void PhysicsTick()
    {
        if (r2d is not { Kind: BodyKind.Dynamic } || r2d.Velocity.Length() <= FallingSpeed)
            return;

        var at = OnScreen;
        if (at.Y >= -reach && at.X >= -reach && at.X <= World.Screen.X + reach)
            return;

        Log.Info("销毁:" + r2d.Velocity.Length());
        r2d.Object.ActiveSelf = false;
    }
}
