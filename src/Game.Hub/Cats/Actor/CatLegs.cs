using System.Collections;
using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>How a cat goes to a place.</summary>
public enum CatPace
{
    Run = 1,

    /// <summary>The cat walks at first, and runs when the way is long.</summary>
    Stroll = 2,
    ChangeSide = 3,
}

/// <summary>Brings a cat from place to place: over the floor, up and down by jumps, and the last step onto a toy by a hop.</summary>
public sealed class CatLegs
{
    public const float cat_walk_speed = 1.2f, cat_run_speed = 6, cat_walk_time = 5;

    private const float Arrived = 0.2f, RepairTime = 0.5f, LongestLeap = 7, JumpArc = 1.6f;

    private readonly YardCat3D cat;
    private readonly NavigationAgent navAgent;

    /// <summary>The places over which the cat has climbed up, the floor first.</summary>
    private readonly Stack<Vector3> wayDown = [];
    private List<Vector3> wayUp = [];
    private Vector3 goal;
    private float noPathTime;
    private float? facing;
    private Slide? slide;

    internal CatLegs(YardCat3D cat, NavigationAgent agent)
    {
        this.cat = cat;
        navAgent = agent;
        agent.IsOn = false;
        agent.CrossesLinks = false;
    }

    public bool IsJumping { get; private set; }

    /// <summary>Whether the cat has climbed up somewhere and not come down yet.</summary>
    public bool IsUp => wayDown.Count > 0;

    private Vector3 Position { get => cat.Object.Position; set => cat.Object.Position = value; }

    /// <summary>Turns the cat on the spot.</summary>
    public void Face(float yaw) => facing = yaw;

    public void Face(Vector3 point) => facing = Spot.Facing(Position, point).Yaw;

    /// <summary>Halts the cat. Others walk around it if it is an obstacle.</summary>
    public void navAgentOff(bool isObstacle = true)
    {
        navAgent.IsOn = false;
        navAgent.IsObstacle = isObstacle;
        slide = null;
        cat.Poses.SetCapeOnOrOff(false);
    }

    public void navObstacleOff() => navAgent.IsObstacle = false;

    public void SetObstacle(Vector2 centre, Vector2 size)
    {
        navAgent.ObstacleCentre = centre;
        navAgent.ObstacleSize = size;
    }

    /// <summary>Moves the cat straight to a place near by. It jumps in an arc where that is more than a step.</summary>
    public void Hop(Vector3 to, float? yaw = null)
    {
        float way = Vector3.Distance(Position, to);
        slide = new Slide(Position, to, Math.Clamp(way / 5, 0.2f, 0.55f), way < 1 ? 0 : 1);
        facing = yaw ?? facing;
    }

    public Wait Glide(Vector3 to, float seconds)
    {
        slide = new Slide(Position, to, seconds, 0);
        return Wait.Seconds(seconds);
    }

    /// <summary>Stops moving the cat, because a guest or the player carries it from now on.</summary>
    public void LetGo()
    {
        navAgentOff(isObstacle: false);
        facing = null;
        IsJumping = false;
        wayDown.Clear();
    }

    internal void Head(Vector3 to)
    {
        navAgent.IsOn = true;
        navAgent.IsObstacle = true;
        facing = null;
        goal = to;
        navAgent.Destination = to;
    }

    internal IEnumerator CatMove(Vector3 target, CatPace mode)
    {
        cat.stopPos = target;
        navAgent.IsOn = false;
        cat.Poses.catAni.Speed = 1;
        yield return Wait.Seconds(0.2f);
        while (slide != null)
            yield return null;

        yield return GetDown();
        wayUp = cat is { actionState: CatState.ComeToClimber, cyc3D: { } director }
            ? CatClimbers.WayUp(director.Climber, cat.targetid, director.Spots.catClimber_InUse)
            : [];
        cat.Activity.TouchFloor();
        Head(wayUp.Count > 0 ? wayUp[0] : target);

        if (mode == CatPace.Stroll)
        {
            CatMoveState(cat_walk_speed);
            yield return Wait.Seconds(cat_walk_time);
        }

        CatMoveState(cat_run_speed);
        cat.Poses.SetCapeOnOrOff(true);
    }

    internal void Tick(float seconds)
    {
        if (facing is { } yaw)
            Turn(yaw, seconds);
        if (slide is { } now)
            Advance(now with { Passed = now.Passed + seconds });
        if (!navAgent.IsOn || IsJumping)
            return;

        if (!navAgent.HasPath)
            Repair(seconds);
        else if (navAgent.CurrentLink is { } link)
            Cross(link);
        else if (navAgent.RemainingDistance <= Arrived)
            Arrive();
    }

    private static float Share(float t, float from, float to) => Math.Clamp((t - from) / (to - from), 0, 1);

    private void CatMoveState(float speed)
    {
        navAgent.Speed = speed;
        if (!navAgent.IsOn || IsJumping)
            return;

        if (speed > cat_walk_speed)
            cat.run(cat.actionState == CatState.ComeToPlay ? 2 : 1);
        else
            cat.walk();
    }

    private void Turn(float yaw, float seconds)
    {
        float now = cat.Object.Angles.Y, most = navAgent.TurnSpeed * seconds, missing = MathF.IEEERemainder(yaw - now, 360);
        cat.Object.Angles = new Vector3(0, now + Math.Clamp(missing, -most, most), 0);
        if (MathF.Abs(missing) <= most)
            facing = null;
    }

    private void Advance(Slide now)
    {
        float t = Math.Min(now.Passed / now.Seconds, 1);
        Position = Vector3.Lerp(now.From, now.To, t) + new Vector3(0, now.Arc * MathF.Sin(t * MathF.PI), 0);
        slide = t < 1 ? now : null;
    }

    private void Repair(float seconds)
    {
        noPathTime += seconds;
        if (noPathTime <= RepairTime)
            return;

        noPathTime = 0;
        navAgent.Destination = goal;
    }

    private void Arrive()
    {
        navAgent.IsOn = false;
        cat.Poses.SetCapeOnOrOff(false);
        bool mustClimb = cat.actionState == CatState.ComeToClimber && wayUp.Count > 0
            && ((wayUp[0] - Position) with { Y = 0 }).Length() < LongestLeap;
        if (mustClimb)
            cat.Begin(ClimbUp());
        else
            cat.CatReachTarget();
    }

    private void Cross(NavigationLink link)
    {
        navAgent.CrossesLinks = link.Area == CatGround.YardArea;
        if (!navAgent.CrossesLinks)
            cat.Run(JumpLink());
    }

    private IEnumerator JumpLink()
    {
        yield return Jump(navAgent.Corners[1]);
        navAgent.CompleteLink();
        cat.Activity.TouchFloor();
        CatMoveState(navAgent.Speed);
    }

    private IEnumerator ClimbUp()
    {
        foreach (var perch in wayUp)
        {
            wayDown.Push(Position);
            yield return Jump(perch);
        }

        cat.CatReachTarget();
    }

    /// <summary>Brings the cat back to the floor from a perch, a toy or wherever it was put.</summary>
    internal IEnumerator GetDown()
    {
        IsJumping = false;
        while (wayDown.TryPop(out var below))
        {
            if (!IsOtherCatOn(below))
                yield return Jump(below);
        }

        if (cat.cyc3D == null)
            yield break;

        // The player can put a cat behind the bar or between perches, from where no way leads over the floor.
        var floor = cat.cyc3D.Ground.Reachable(Position, navAgent.Areas);
        bool isOnFloor = ((floor - Position) with { Y = 0 }).Length() < 0.01f && Position.Y < floor.Y + 0.6f;
        if (isOnFloor)
            yield break;

        yield return Vector3.Distance(Position, floor) < 1 ? Glide(floor, 0.15f) : Jump(floor);
    }

    private bool IsOtherCatOn(Vector3 perch) =>
        cat.cyc3D?.Cats.Any(other => other != cat && other.actionState == CatState.Climber && other.Object.Position == perch) == true;

    /// <summary>Jumps to a place. The clip says when the paws leave the ground and when they touch it again.</summary>
    private IEnumerator Jump(Vector3 end)
    {
        var start = Position;
        var body = cat.Poses.catAni;
        bool isDown = start.Y > end.Y;
        IsJumping = true;
        cat.action = CatAct.Run;
        cat.Activity.LeaveFloor();
        Face(end);
        cat.Poses.ani_jump(isDown ? CatPoses.Down : CatPoses.Up);

        // From the top of a full tree it is so far to the floor that the eye couldn't follow.
        body.Speed = Math.Min(1, LongestLeap / Vector3.Distance(start, end));
        do
        {
            yield return null;
            float u = isDown ? Share(body.StateTime, 0.36f, 0.7f) : Share(body.StateTime, 0.16f, 0.8f);
            var place = Vector3.Lerp(start, end, u);
            place.Y = isDown ? float.Lerp(start.Y, end.Y, u * u) : place.Y + (JumpArc * MathF.Sin(u * MathF.PI));
            if (body.State is "jump_1" or "jump_2" && !cat.Poses.IsChanging)
                Position = place;
        }
        while (body.State is "jump_1" or "jump_2" || cat.Poses.IsChanging);

        body.Speed = 1;
        Position = end;
        IsJumping = false;
    }

    private readonly record struct Slide(Vector3 From, Vector3 To, float Seconds, float Arc, float Passed = 0);
}
