using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>On a block's picture: removes the block once it has fallen out of view.</summary>
public sealed class Visible : FieldPart
{
    private const float FallingSpeed = 0.5f;

    private Body2D body = null!;
    private float reach; // pixels from the picture's middle to its corners, however it is turned

    protected override void Started()
    {
        var bounds = Get<Sprite>()!.Bounds;
        body = Object.Parent!.Get<Body2D>()!;
        reach = new Vector2(bounds.Width, bounds.Height).Length() / 2 / World.PixelsPerUnit * World.Screen.Y / (2 * _2dCamera.Size);
    }

    protected override void PhysicsTick()
    {
        if (body is not { Kind: BodyKind.Dynamic } || body.Velocity.Length() <= FallingSpeed)
            return;

        var at = OnScreen;
        if (at.Y >= -reach && at.X >= -reach && at.X <= World.Screen.X + reach)
            return;

        Log.Info("销毁:" + body.Velocity.Length());
        body.Object.ActiveSelf = false;
    }
}
