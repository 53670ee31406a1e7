/*
 * Tick grabs the tank on a press, moves the joint's target while the pointer is down, and lets go
 * afterwards. The joint doubles as the state: it exists exactly while the tank is held. Main reads
 * IsHeld and IsPulled to decide when cats may fall, and LevelBase clears bCollision after a catch.
 */
using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>Lets the pointer pull the tank about. Let go, the tank stands still at once.</summary>
public sealed class DragTank : Component
{
    public static readonly Vector2 Lowest = new(-4.9f, -7);
    public static readonly Vector2 Highest = new(4.9f, -5.1f);

    private const float PickDistance = 200;
    private const float ForcePerMass = 30_000_000;

    /// <summary>A tap moves the pointer less than this.</summary>
    private const float ShortestPull = 0.3f;

    public Body2D tank = null!;

    /// <summary>The catch sound has played, and stays silent until a cat is caught.</summary>
    public bool bCollision;

    private readonly List<VolumeHit> hits = [];
    private MouseJoint? mouseJoint;
    private Vector2 touchPos;

    private Camera _2dCamera => field ??= World.FindByTag(SmallGameMgr.CameraTag)!.Get<Camera>()!;

    private Vector2 Pointer => _2dCamera.ScreenToWorld(World.Input.Position).AsVector2();

    public bool IsHeld => mouseJoint != null;

    /// <summary>The player drags the tank, and doesn't just tap it.</summary>
    public bool IsPulled => IsHeld && Vector2.Distance(GetMousePos(), tank.Object.Position.AsVector2()) > ShortestPull;

    /// <summary>
    /// The grab offset is taken off before clamping. A tank at (0, -6) gripped at (1, -6) has the
    /// offset (1, 0); with the pointer at (7, -6) the target is (6, -6), clamped to (4.9, -6).
    /// </summary>
    public Vector2 GetMousePos() => Vector2.Clamp(Pointer - touchPos, Lowest, Highest);

    protected override void Started() => tank.Touching += OnContact;

    protected override void Tick()
    {
        // A press over the UI is ignored, so using a button doesn't also grab a tank behind it.
        if (World.Input.IsPressed && mouseJoint == null && !World.Pointer.IsOverUi && PointsAtTank())
            Grab();
        if (mouseJoint == null)
            return;

        if (World.Input.IsDown)
        {
            mouseJoint.Target = GetMousePos();
            tank.IsAwake = true;
        }
        else
        {
            LetGo();
        }
    }

    private bool PointsAtTank()
    {
        World.Physics.Volumes.Cast(_2dCamera.RayAt(World.Input.Position), PickDistance, hits);
        return hits.Exists(hit => hit.Volume.Collider?.Object.Tag == "tank");
    }

    private void Grab()
    {
        var at = tank.Object.Position.AsVector2();
        touchPos = Pointer - at;
        // The joint can only move a dynamic body, so the kind changes before the joint is made;
        // LetGo turns it static again.
        tank.Kind = BodyKind.Dynamic;
        mouseJoint = new MouseJoint(tank.Body!, tank.Body!.Position) { MaxForce = tank.Mass * ForcePerMass };
    }

    private void LetGo()
    {
        mouseJoint!.Destroy();
        mouseJoint = null;
        tank.Velocity = Vector2.Zero;
        tank.Kind = BodyKind.Static;
    }

    private bool OnContact(in Contact contact)
    {
        if (bCollision)
            return true;

        bCollision = true;
        CatGameAudioMgr.Instance.PlayMusic(MusicType.Catch);
        Log.Info("检测猫的碰撞-------------");
        return true;
    }
}
