using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>A flight path, written as its corners. It yields a point for every second tick.</summary>
public sealed class pathData : Component
{
    public string pathName = "000000";

    public Vector2[] Corners { get; set; } = [];

    /// <summary>World units a second, on average.</summary>
    public float Speed { get; set; } = 2;

    public IReadOnlyList<Vector2> PathPoints => field ??= [.. Corners.Zip(Corners.Skip(1), Leg).SelectMany(points => points)];

    private IEnumerable<Vector2> Leg(Vector2 from, Vector2 to)
    {
        int count = 1 + (int)(Vector2.Distance(from, to) / Speed * World.TicksPerSecond / Balloon.TicksPerPoint);
        return Enumerable.Range(1, count).Select(k => Vector2.Lerp(from, to, (1 - MathF.Cos(MathF.PI * k / count)) / 2));
    }
}

/// <summary>Carries a cat on a string along a path, and drops it when it bursts.</summary>
public sealed class Balloon : Component
{
    public const int TicksPerPoint = 2;

    private const float TremblingTime = 1.2f, TremblesPerSecond = 9;

    private static readonly Vector3 knot = new(0, -0.62f, 0);

    /// <summary>Without points the balloon stays where it is.</summary>
    private pathData? path;

    /// <summary>It bursts at the end of its path.</summary>
    public bool canFall = true;

    private int ticks;

    private static Main Root => Main.Instance;

    private Body2D body => field ??= Get<Body2D>()!;

    private DistanceJoint2D disCom => field ??= Get<DistanceJoint2D>()!;

    private Line Thread => field ??= Object.GetBelow<Line>()!;

    private Cat? Passenger => disCom.Other?.Object.GetAbove<Cat>();

    public static void ShowBurst(SceneObject gone)
    {
        var brokeEffect = gone.World.Templates.Make("CatGameScene/Prefabs/BrokenEffect", gone.Parent);
        brokeEffect.Position = gone.Position;
        brokeEffect.Destroy(afterSeconds: 1);
    }

    public void SetFall(bool falls) => canFall = falls;

    /// <summary>It trembles more and more in the last second before it bursts.</summary>
    public void ShowTimeLeft(float seconds)
    {
        float alarm = Math.Clamp(1 - (seconds / TremblingTime), 0, 1);
        float swell = 0.14f * alarm * MathF.Sin(seconds * TremblesPerSecond * MathF.Tau);
        Object.LocalScale = new Vector3(1 + swell, 1 - swell, 1);
    }

    public void balloonBroken()
    {
        if (!Object.ActiveSelf)
            return;

        ShowBurst(Object);
        Object.ActiveSelf = false;
        Hold(false);
        disCom.Other?.IsAwake = true;
        EventCenter.Instance.EventTrigger(EventName.BALLOON_FALL_EVENT);
        CatGameAudioMgr.Instance.PlayMusic(MusicType.Fall);
    }

    protected override void Created() => path = Get<pathData>();

    protected override void Enabled() => Hold(true);

    /// <summary>It is given the speed that takes it to the next point, so that its load swings instead of jerking.</summary>
    protected override void PhysicsTick()
    {
        if (path == null || Root.bPause)
            return;

        var (index, done) = Math.DivRem(ticks++, TicksPerPoint);
        bool isOver = index >= path.PathPoints.Count;
        var way = isOver ? Vector2.Zero : path.PathPoints[index] - Object.Position.AsVector2();
        Move(way / (TicksPerPoint - done));
        if (!canFall)
            return;

        ShowTimeLeft((path.PathPoints.Count - index) * TicksPerPoint / (float)World.TicksPerSecond);
        if (isOver)
            balloonBroken();
    }

    protected override void LateTick()
    {
        if (disCom.Other is not { } load)
            return;

        Thread.Clear();
        Thread.Add(knot);
        Thread.Add(Object.ToLocal(load.Object.Position));
    }

    /// <summary>The physics ends with the attempt. From then on the balloon carries its cat along by itself.</summary>
    private void Move(Vector2 step)
    {
        body.Velocity = step * World.TicksPerSecond;
        if (Root.Physics.Enabled)
            return;

        var way = new Vector3(step, 0);
        Object.Position += way;
        Passenger?.Object.Position += way;
    }

    private void Hold(bool holds) => Passenger?.IsHanging = holds;
}
