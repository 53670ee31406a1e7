using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>A figure that walks to a place, turns to the direction that the place asks for, and reports its arrival.</summary>
public abstract partial class Walker : Component
{
    /// <summary>The yaw of somebody who looks at the player.</summary>
    public const float ToViewer = 180;

    private const float Near = 0.15f, LastSteps = 1.5f, TooFar = 6;
    private const float Blend = 0.2f;
    private const float BodyRadius = 1;

    /// <summary>Degrees a second of a turn on the spot, and of a turn during the last steps.</summary>
    private const float Turning = 180, TurningAhead = 200;

    /// <summary>The speed for which the steps of the walk clips are made.</summary>
    private const float Stride = 4.5f;

    private const float RepairDelay = 0.5f;
    private const int MostRepairs = 4;

    /// <summary>
    /// A walker who moves less than this distance in a frame is held up. After so many seconds of that in all, they get the right of way.
    /// </summary>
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

    /// <summary>Whether the figure is halted, so that it neither arrives nor turns.</summary>
    [NotASetting]
    public bool isPause { get; set; }

    public bool IsWalking => arrived != null;

    /// <summary>The animator of a model whose template names none.</summary>
    protected abstract string Movements { get; }

    /// <summary>The right of way of a walker who has been held up for long. The lower number goes first.</summary>
    protected virtual int Rank => navAgent.AvoidancePriority;

    /// <summary>The direction that the goal of the present walk asks for.</summary>
    public float? GetTargetRot() => goal.Yaw;

    public void StandAt(Spot spot)
    {
        Halt();
        Object.LocalPosition = spot.Place;
        Object.LocalAngles = new Vector3(0, spot.Yaw ?? ToViewer, 0);
    }

    /// <summary>Turns the figure on the spot, by the shorter way.</summary>
    public void Face(float yaw, Action? then = null)
    {
        facing = yaw;
        turned = then;
    }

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

    /// <summary>Lifts the figure by <paramref name="y"/>.</summary>
    public Tween ChangePosHeight(float y, float time) => Object.MoveYTo(Object.LocalPosition.Y + y, time).Ease(Ease.Linear);

    /// <summary>Makes the figure a walker, which others avoid by stepping aside.</summary>
    public void navAgentOn()
    {
        navAgent.IsOn = true;
        navAgent.IsObstacle = true;
    }

    /// <summary>Makes the figure an obstacle, around which others plan their ways.</summary>
    public void navAgentOff()
    {
        navAgent.IsOn = false;
        navAgent.IsObstacle = true;
    }

    /// <summary>Ends the present walk or turn at once. What was to follow it doesn't happen.</summary>
    internal void Halt()
    {
        arrived = null;
        facing = null;
        turned = null;
        navAgentOff();
    }

    /// <summary>Moves the figure between the floor and a seat.</summary>
    internal Tween SlideTo(Spot spot, float seconds)
    {
        Halt();
        facing = spot.Yaw;
        return Object.MoveLocalTo(spot.Place, seconds).Ease(Ease.InOutSine);
    }

    /// <summary>By how many degrees the figure would have to turn to the right; negative for a turn to the left.</summary>
    protected float AngleTo(float yaw) => MathF.IEEERemainder(yaw - Object.LocalAngles.Y, 360);

    /// <param name="keep">How far before the place the way ends.</param>
    protected void Walk(Spot to, string gait, float speed, Action then, float keep = 0)
    {
        arrived = then;
        facing = null;
        turned = null;
        goal = to;
        noPathTime = 0;
        repairs = 0;
        navAgentOn();
        navAgent.TurnsWithPath = true;
        navAgent.Speed = speed;
        navAgent.StoppingDistance = keep;
        navAgent.Destination = to.Place;
        Act(gait);
    }

    /// <summary>Called when a walk has ended far from its goal. Returns whether the figure does something else instead.</summary>
    protected virtual bool GiveUpWalk() => false;

    protected override void Created()
    {
        navAgent = Get<NavigationAgent>()!;
        navAgent.BodyRadius = BodyRadius;
        var model = Object.Need("model");
        if (model.Get<Animator>() == null)
            model.Add<Animator>().Controller = Movements;

        Body = model.Get<Animator>()!;
    }

    /// <summary>A figure that was hidden has lost its path, and needs a new one.</summary>
    protected override void Enabled()
    {
        if (IsWalking)
            navAgent.Destination = goal.Place;
    }

    protected override void Tick()
    {
        if (IsWalking)
            StepMatching();
        if (isPause)
            return;

        RotateAfterReach();
        if (!IsWalking)
            return;

        if (navAgent.HasPath)
            WhetherReachTarget();
        else
            NavMeshNoPath();
    }

    private void StepMatching()
    {
        float speed = navAgent.Velocity.Length(), delta = World.Time.Delta;
        Body.SetFloat("walkSpeed", speed / Stride);

        if (speed * delta > Motionless)
            return;

        motionless_Time += delta;
        if (motionless_Time > Patience)
        {
            navAgent.AvoidancePriority = Rank;
            motionless_Time = 0;
        }
    }

    private void WhetherReachTarget()
    {
        float left = navAgent.RemainingDistance - navAgent.StoppingDistance;
        if (left > Near)
        {
            if (left <= LastSteps && navAgent.Corners.Count == 2 && GetTargetRot() is { } yaw)
                CustomerPreRotBeforeReachTarget(yaw);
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

    /// <summary>
    /// Looks for a new path, as the floor may have changed. After several attempts the figure is put at the goal, because others may be
    /// waiting for it.
    /// </summary>
    private void NavMeshNoPath()
    {
        noPathTime += World.Time.Delta;
        if (noPathTime <= RepairDelay)
            return;

        noPathTime = 0;
        repairs++;
        if (repairs <= MostRepairs)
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

    /// <summary>Turns the figure a little further. Returns true when the turn is complete.</summary>
    private bool TurnTowards(float yaw, float speed)
    {
        float missing = AngleTo(yaw), most = speed * World.Time.Delta;
        Object.LocalAngles += new Vector3(0, Math.Clamp(missing, -most, most), 0);
        return MathF.Abs(missing) <= most;
    }

    private void RotateAfterReach()
    {
        if (facing is { } yaw)
            CustomerPreRotAfterReachTarget(yaw);
    }

    private void CustomerPreRotAfterReachTarget(float yaw)
    {
        if (!TurnTowards(yaw, Turning))
            return;

        var then = turned;
        facing = null;
        turned = null;
        then?.Invoke();
    }
}
