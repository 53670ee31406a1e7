using System.Numerics;
using Engine;
using Gloabal;

namespace CatchDollScene;

/// <summary>The claw. It hangs from the part that is lowered, which hangs from the carriage that the player steers.</summary>
public sealed class ShakingZhuaZi : QVFW.SingletonMono<ShakingZhuaZi>, ITriggerHandler
{
    private const float Top = 7.4f, SwingDegrees = 25, FingerDegrees = 60, GripTime = 1.2f;

    private static readonly Vector3 palm = new(0, -1.25f, 0);

    private readonly List<PhysicsShape> inReach = [];

    private Body2D claw = null!, carriage = null!;

    /// <summary>The part that is lowered.</summary>
    private SceneObject hoist = null!;
    private SceneObject? heldEgg;
    private Phase phase;

    /// <summary>How far the claw is in its swing, which is over at pi. The first one begins somewhere in between.</summary>
    private float swing = 45;

    private enum Phase { Swinging, Lowering, Closing, Lifting }

    public float downSpeed { get; set; } = 5.8f;

    public SceneObject control { get; set; } = null!;

    /// <summary>Hangs from the carriage, and is stretched down to the claw.</summary>
    public SceneObject Cable { get; set; } = null!;

    public Vector3 PalmPosition => Object.Position + palm;

    /// <summary>The claw is on its way down or up.</summary>
    public bool IsCatching => phase != Phase.Swinging;

    /// <summary>Starts a drop, unless the machine is busy.</summary>
    public bool OpenClaw()
    {
        var machine = CatchDollSceneMain.Instance;
        if (!machine.canClaw)
            return false;

        machine.canClaw = false;
        phase = Phase.Lowering;
        Object.LocalAngles = Vector3.Zero;
        carriage.Velocity = Vector2.Zero;
        carriage.Simulated = false;
        claw.Simulated = true;
        TurnFinger("left", -FingerDegrees, 1);
        TurnFinger("right", FingerDegrees, 1);
        CatchDollAudioMgr.Instance.PlayMusic(MusicType.FallDrag);
        return true;
    }

    public void MoveZhua(float x, float y)
    {
        if (carriage.Simulated)
            carriage.AddForce(new Vector2(x, y));
    }

    public void TriggerEntered(in Contact contact)
    {
        bool isSolid = contact.Other.Collider?.Object.Tag is CatchDollSceneMain.EggTag or CatchDollSceneMain.GroundTag;
        if (phase != Phase.Lowering || !isSolid)
            return;

        phase = Phase.Closing;
        TurnFinger("left", 0, 1);
        TurnFinger("right", 0, GripTime).Then(zhuaEnd);
        if (FindCatchEgg() is { } egg)
            moveToHand(egg);
    }

    // The button may be pressed before the first tick.
    protected override void Created()
    {
        claw = Get<Body2D>()!;
        hoist = Object.Parent!;
        carriage = hoist.Parent!.Get<Body2D>()!;
    }

    protected override void Tick()
    {
        switch (phase)
        {
            case Phase.Swinging:
                swing = (swing + World.Time.Delta) % MathF.PI;
                Object.LocalAngles = new Vector3(0, 0, SwingDegrees * MathF.Cos(2 * swing));
                break;
            case Phase.Lowering:
                Hoist(-downSpeed);
                break;
            case Phase.Lifting when hoist.Position.Y <= Top:
                Hoist(downSpeed);
                break;
            case Phase.Lifting:
                RoundReset();
                break;
        }

        ShowButton(CatchDollSceneMain.Instance.canClaw);
    }

    private void Hoist(float speed)
    {
        hoist.LocalPosition += new Vector3(0, speed * World.Time.Delta, 0);
        Cable.LocalScale = new Vector3(1, Cable.Position.Y - hoist.Position.Y, 1);
    }

    private Tween TurnFinger(string finger, float degrees, float seconds) =>
        Object.Need(finger).TurnTo(new Vector3(0, 0, degrees), seconds).Ease(Ease.OutExpo);

    /// <summary>Of the eggs in the catch area, the one nearest to the palm.</summary>
    private SceneObject? FindCatchEgg()
    {
        // The area only lends its outline: as a live collider it would belong to the carriage, which is out of the physics now.
        var catchArea = hoist.Get<BoxCollider2D>()!;
        World.Physics.WorldOf(Object).AllInBox(hoist.Position.AsVector2() + catchArea.Centre, catchArea.Size, 0, inReach);
        return inReach.Select(shape => shape.Collider!.Object).Where(found => found.Tag == CatchDollSceneMain.EggTag)
            .MinBy(egg => Vector3.Distance(egg.Position, PalmPosition));
    }

    private void moveToHand(SceneObject egg)
    {
        Log.Info("抓住蛋了:" + egg.Name);
        var held = egg.Get<Body2D>()!;
        held.Kind = BodyKind.Kinematic;
        held.Velocity = Vector2.Zero;
        held.Spin = 0;
        egg.Parent = Object;
        heldEgg = egg;
        CatchDollSceneMain.Instance.GripEgg(egg);
        egg.MoveLocalTo(palm, GripTime).Ease(Ease.OutExpo);
    }

    private void zhuaEnd()
    {
        heldEgg?.Get<Body2D>()!.Simulated = false;
        phase = Phase.Lifting;
    }

    private void RoundReset()
    {
        CatchDollSceneMain.Instance.CatchedEgg(heldEgg);
        heldEgg = null;
        claw.Simulated = false;
        carriage.Simulated = true;

        // The swing starts again from the upright, not with a jerk.
        phase = Phase.Swinging;
        swing = MathF.PI / 4;
    }

    /// <summary>The button is up only while it does something, so also not while eggs still fall in.</summary>
    private void ShowButton(bool isFree)
    {
        control.Need("zhua1").ActiveSelf = isFree;
        control.Need("zhua2").ActiveSelf = !isFree;
    }
}
