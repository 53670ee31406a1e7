using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>A figure that walks over the floors, turns to face the way its place asks for, and reports its arrival.</summary>
public abstract class Walker : Component
{
    /// <summary>The yaw of somebody who looks at the player.</summary>
    public const float ToViewer = 180;

    private const float Near = 0.15f, LastSteps = 1.5f, TooFar = 6;
    private const float Blend = 0.2f;
    private const float BodyRadius = 1;

    /// <summary>Degrees a second: on the spot, and during the last steps.</summary>
    private const float Turning = 180, TurningAhead = 200;

    /// <summary>The speed for which the steps of the walk clips are made.</summary>
    private const float Stride = 4.5f;

    private const float RepairDelay = 0.5f;
    private const int MostRepairs = 4;

    /// <summary>Who has moved less than this in a tick for so many seconds in all insists on their way.</summary>
    private const float Motionless = 0.02f, Patience = 10;

    private NavigationAgent navAgent = null!;
    private Action? arrived;
    private Action? turned;
    private float? facing;
    private Spot goal;
    private float noPathTime;
    private float motionless_Time;
    private int repairs;

    public Animator Body { get; private set; } = null!;

    /// <summary>While set, they neither arrive nor turn.</summary>
    [NotASetting]
    public bool isPause { get; set; }

    public bool IsWalking => arrived != null;

    /// <summary>The animator of a model whose template names none.</summary>
    protected abstract string Movements { get; }

    /// <summary>Their right of way once they have been held up; the lower number goes first.</summary>
    protected virtual int Rank => navAgent.AvoidancePriority;

    /// <summary>The yaw that the place of their walk asks for.</summary>
    public float? GetTargetRot() => goal.Yaw;

    public void StandAt(Spot spot)
    {
        Halt();
        (Object.LocalPosition, Object.LocalAngles) = (spot.Place, new Vector3(0, spot.Yaw ?? ToViewer, 0));
    }

    /// <summary>Turns on the spot, the shorter way.</summary>
    public void Face(float yaw, Action? then = null) => (facing, turned) = (yaw, then);

    /// <summary>Blends into a state of the animator.</summary>
    /// <param name="from">The share of the state that is left out.</param>
    public void Act(string state, float from = 0) => Body.Play(state, from, Blend);

    /// <summary>Makes a template a child of this figure.</summary>
    public SceneObject? Attach(string template, Vector3 at)
    {
        var made = VantorFunction.InstantiatePrefab(template);
        made?.SetParent(Object, keepPlace: false);
        made?.LocalPosition = at;
        return made;
    }

    /// <summary>Rises by <paramref name="y"/>.</summary>
    public Tween ChangePosHeight(float y, float time) => Object.MoveYTo(Object.LocalPosition.Y + y, time).Ease(Ease.Linear);

    /// <summary>Tilts forward by <paramref name="x"/> degrees.</summary>
    public Tween ChangeRotHeight(float x, float time) => Object.TurnTo(Object.LocalAngles + new Vector3(x, 0, 0), time).Ease(Ease.Linear);

    /// <summary>After a clip that has carried the model off: brings the figure to where its model is.</summary>
    public void ReSetPersonPOS()
    {
        var model = Body.Object;
        (Object.Position, Object.Rotation) = (model.Position, model.Rotation);
        (model.LocalPosition, model.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Lets them walk. Others step aside for them.</summary>
    public void navAgentOn() => (navAgent.IsOn, navAgent.IsObstacle) = (true, true);

    /// <summary>Lets them stand. Others walk around them.</summary>
    public void navAgentOff() => (navAgent.IsOn, navAgent.IsObstacle) = (false, true);

    /// <summary>Others pay no regard to them until they next walk or halt.</summary>
    public void navObstacleOff() => navAgent.IsObstacle = false;

    /// <summary>Any free point of a floor area; the origin when there is no such area.</summary>
    public Vector3 GetRandomLocation(string areaName) =>
        World.Navigation.TryFindRandom(areaName, World.Random, out var point) ? point : Vector3.Zero;

    /// <summary>Ends the walk or turn where they are; what was to follow doesn't.</summary>
    internal void Halt()
    {
        (arrived, facing, turned) = (null, null, null);
        navAgentOff();
    }

    /// <summary>The short way between the floor and a seat.</summary>
    internal Tween SlideTo(Spot spot, float seconds)
    {
        Halt();
        facing = spot.Yaw;
        return Object.MoveLocalTo(spot.Place, seconds).Ease(Ease.InOutSine);
    }

    /// <summary>How far they would have to turn to the right; negative to the left.</summary>
    protected float AngleTo(float yaw) => MathF.IEEERemainder(yaw - Object.LocalAngles.Y, 360);

    /// <param name="keep">How far before the place the way ends.</param>
    protected void Walk(Spot to, string gait, float speed, Action then, float keep = 0)
    {
        (arrived, facing, turned, goal, noPathTime, repairs) = (then, null, null, to, 0, 0);
        navAgentOn();
        (navAgent.TurnsWithPath, navAgent.Speed, navAgent.StoppingDistance) = (true, speed, keep);
        navAgent.Destination = to.Place;
        Act(gait);
    }

    /// <summary>The way has ended far from its goal. Returns whether they have turned to something else.</summary>
    protected virtual bool GiveUpWalk() => false;

    protected override void Created()
    {
        navAgent = Get<NavigationAgent>()!;
        navAgent.BodyRadius = BodyRadius;
        var model = Object.Need("model");
        if (model.Get<Animator>() == null) model.Add<Animator>().Controller = Movements;
        Body = model.Get<Animator>()!;
    }

    /// <summary>Hiding the figure cleared its path.</summary>
    protected override void Enabled()
    {
        if (IsWalking) navAgent.Destination = goal.Place;
    }

    protected override void Tick()
    {
        if (IsWalking) StepMatching();
        if (isPause) return;
        RotateAfterReach();
        if (!IsWalking) return;
        if (navAgent.HasPath) WhetherReachTarget(); else NavMeshNoPath();
    }

    private void StepMatching()
    {
        float speed = navAgent.Velocity.Length(), delta = World.Time.Delta;
        Body.SetFloat("walkSpeed", speed / Stride);
        if (speed * delta <= Motionless && (motionless_Time += delta) > Patience) (navAgent.AvoidancePriority, motionless_Time) = (Rank, 0);
    }

    private void WhetherReachTarget()
    {
        float left = navAgent.RemainingDistance - navAgent.StoppingDistance;
        if (left > Near)
        {
            if (left <= LastSteps && navAgent.Corners.Count == 2 && GetTargetRot() is { } yaw) CustomerPreRotBeforeReachTarget(yaw);
        }
        else if (Vector3.Distance(Object.Position, goal.Place) <= navAgent.StoppingDistance + TooFar)
        {
            Arrive();
        }
        else if (!GiveUpWalk())
        {
            NavMeshNoPath();
        }
    }

    /// <summary>Plans anew, as the floor may change. Who finds no way at all is put at the goal, or the cafe would wait for ever.</summary>
    private void NavMeshNoPath()
    {
        if ((noPathTime += World.Time.Delta) <= RepairDelay) return;
        noPathTime = 0;
        if (++repairs <= MostRepairs)
        {
            navAgent.Destination = goal.Place;
            return;
        }
        Object.Position = goal.Place;
        Arrive();
    }

    private void CustomerPreRotBeforeReachTarget(float yaw)
    {
        navAgent.TurnsWithPath = false;
        TurnTowards(yaw, TurningAhead);
    }

    private void Arrive()
    {
        navAgent.ClearPath();
        var then = arrived!;
        arrived = null;
        then();
    }

    /// <summary>One tick of a turn; true when it is complete.</summary>
    private bool TurnTowards(float yaw, float speed)
    {
        float missing = AngleTo(yaw), most = speed * World.Time.Delta;
        Object.LocalAngles += new Vector3(0, Math.Clamp(missing, -most, most), 0);
        return MathF.Abs(missing) <= most;
    }

    private void RotateAfterReach()
    {
        if (facing is { } yaw) CustomerPreRotAfterReachTarget(yaw);
    }

    private void CustomerPreRotAfterReachTarget(float yaw)
    {
        if (!TurnTowards(yaw, Turning)) return;
        var then = turned;
        (facing, turned) = (null, null);
        then?.Invoke();
    }
}
