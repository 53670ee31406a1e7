using System.Collections;
using System.Numerics;
using Engine;

namespace CatchDollScene;

/// <summary>The grab button.</summary>
public sealed class zhua1 : Component, IPointerHandler
{
    public PointerKinds Wants => PointerKinds.Down;

    public void Handle(PointerEvent happening) => ShakingZhuaZi.Instance.OpenClaw();
}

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
        if (!World.Input.IsDown) heldUnder = null;
        var way = heldUnder == null ? Vector3.Zero : heldUnder.ScreenToWorld(World.Input.Position) - Object.Position;
        float lean = float.RadiansToDegrees(MathF.Atan2(way.X, MathF.Abs(way.Y)));
        coll.LocalAngles = new Vector3(0, 0, -Math.Clamp(lean, -WidestLean, WidestLean));
        if (MathF.Abs(way.X) * World.PixelsPerUnit >= 1) ShakingZhuaZi.Instance.MoveZhua(MathF.CopySign(Push, way.X), 0);
    }
}

/// <summary>The flap above the machine. It lets new eggs in, and frees the claw when they have settled.</summary>
public sealed class CatchDollTopDoor : Component, IContactHandler
{
    private Routine? cycle;

    public void ContactEntered(in Contact contact)
    {
        // One cycle for a whole pool: a second would free the claw in the middle of a catch.
        if (contact.Other.Collider?.Object.Tag == CatchDollSceneMain.EggTag && cycle is not { IsDone: false }) cycle = Run(CloseDoor());
    }

    private IEnumerator CloseDoor()
    {
        var box = Get<BoxCollider2D>()!;
        yield return Wait.Seconds(0.2f);
        box.IsOn = false;
        yield return Wait.Seconds(3);
        box.IsOn = CatchDollSceneMain.Instance.canClaw = true;
    }
}

/// <summary>The running lights; its children are the lamps.</summary>
public sealed class CatchDollMarquee : Component
{
    private const float waitTime = 0.25f;

    private static readonly string[] lightSprs = [.. Enumerable.Range(0, 4).Select(colour => $"CatchDollScene/Textures/light_{colour}")];

    private List<Sprite> lightR = [];
    private float nowTime;
    private int shift;

    protected override void Started()
    {
        lightR = Object.GetAllBelow<Sprite>();
        Light();
    }

    protected override void Tick()
    {
        nowTime += World.Time.Delta;
        if (nowTime <= waitTime) return;
        nowTime -= waitTime;
        shift = (shift + 1) % lightSprs.Length;
        Light();
    }

    private void Light()
    {
        for (int lamp = 0; lamp < lightR.Count; lamp++) lightR[lamp].Source = lightSprs[(lamp + shift) % lightSprs.Length];
    }
}
