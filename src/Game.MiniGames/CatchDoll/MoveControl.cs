/*
 * Turns a press on the joystick into a push on the claw's carriage. Handle only notes the camera
 * of the press; Tick then follows the pointer until the input is released, even outside the
 * joystick.
 */
using System.Numerics;
using Engine;

namespace CatchDollScene;

/// <summary>The joystick: while it is held, it leans towards the pointer and pushes the carriage that way.</summary>
public sealed class MoveControl : Component, IPointerHandler
{
    private const float Push = 8, WidestLean = 30;

    private Camera? heldUnder;

    public SceneObject coll { get; set; } = null!;

    public PointerKinds Wants => PointerKinds.Down;

    public void Handle(PointerEvent happening) => heldUnder = happening.Hit.Camera;

    protected override void Tick()
    {
        if (!World.Input.IsDown)
            heldUnder = null;

        var way = heldUnder == null ? Vector3.Zero : heldUnder.ScreenToWorld(World.Input.Position) - Object.Position;
        // The height is taken without its sign, so a pointer below leans the stick like one above.
        // One unit right and one down gives 45 degrees, clamped to 30.
        float lean = float.RadiansToDegrees(MathF.Atan2(way.X, MathF.Abs(way.Y)));
        coll.LocalAngles = new Vector3(0, 0, -Math.Clamp(lean, -WidestLean, WidestLean));
        // Less than a pixel sideways gives no push, as CopySign would turn even a zero into full
        // force.
        if (MathF.Abs(way.X) * World.PixelsPerUnit >= 1)
            ShakingZhuaZi.Instance.MoveZhua(MathF.CopySign(Push, way.X), 0);
    }
}
