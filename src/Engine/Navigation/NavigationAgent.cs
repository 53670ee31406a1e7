using System.Numerics;

namespace Engine;

/// <summary>Walks its object over the floor to a destination, around the furniture.</summary>
public sealed class NavigationAgent : Component
{
    private const float PassingDistance = 1.4f;
    private const float LookAhead = 5;
    private const float SteepestStep = 0.7f;

    private readonly List<Vector3> corners = [];
    private Vector3? destination;
    private int plannedVersion;

    /// <summary>Units a second.</summary>
    public float Speed { get; set; } = 3.5f;

    /// <summary>It halts when only this much of the way is left.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>Whether it turns its object along the way.</summary>
    public bool TurnsWithPath { get; set; } = true;

    /// <summary>Degrees a second.</summary>
    public float TurnSpeed { get; set; } = 360;

    /// <summary>The names of the areas that it may walk on, with commas; all when empty.</summary>
    public string Areas { get; set; } = "";

    /// <summary>Whether it crosses links by itself. Otherwise it waits at a link until <see cref="CompleteLink"/>.</summary>
    public bool CrossesLinks { get; set; } = true;

    /// <summary>Whether others walk around it. Off for somebody who is carried, or who sits high above the floor.</summary>
    public bool IsObstacle { get; set; } = true;

    /// <summary>The middle of the body from its object, in x and z, for poses that reach to one side.</summary>
    public Vector2 ObstacleCentre { get; set; }

    public Vector2 ObstacleSize { get; set; } = Vector2.One;

    /// <summary>The radius of its body, 0 for none. Agents with a body walk around other bodies that stand still.</summary>
    public float BodyRadius { get; set; }

    /// <summary>It doesn't give way to walkers with a higher number.</summary>
    public int AvoidancePriority { get; set; } = 50;

    /// <summary>Holds it without forgetting the way.</summary>
    [NotASetting]
    public bool IsHalted { get; set; }

    /// <summary>Setting it finds the way at once, so that corners and remaining distance are right in the same tick.</summary>
    [NotASetting]
    public Vector3 Destination
    {
        get => destination ?? Object.Position;
        set
        {
            if (IsRunning)
            {
                destination = value;
                Plan();
            }
        }
    }

    /// <summary>The way still to go: first the agent's own place, last the end. A finished way keeps one corner.</summary>
    public IReadOnlyList<Vector3> Corners => corners;

    public bool HasPath => corners.Count > 0;

    /// <summary>Along the way, seen from above; infinite without one.</summary>
    public float RemainingDistance
    {
        get
        {
            if (!HasPath)
                return float.PositiveInfinity;

            float length = 0f;
            for (int i = 1; i < corners.Count; i++)
            {
                length += Flat(corners[i] - corners[i - 1]).Length();
            }

            return length;
        }
    }

    /// <summary>On the floor or so near that it can step onto it.</summary>
    public bool IsOnFloor => IsRunning && World.Navigation.TryFindNearest(Object.Position, NavigationMap.StepOnto, AreaBits, out _);

    [NotASetting]
    public Vector3 Velocity { get; private set; }

    /// <summary>The link at whose start it stands.</summary>
    public NavigationLink? CurrentLink { get; private set; }

    private uint AreaBits => World.Navigation.AreasOf(Areas);

    public void ClearPath()
    {
        destination = null;
        corners.Clear();
        CurrentLink = null;
        Velocity = Vector3.Zero;
    }

    /// <summary>Goes on from the far end of the current link, to which the caller has brought the object.</summary>
    public void CompleteLink()
    {
        if (CurrentLink != null)
        {
            Object.Position = corners[1];
            corners.RemoveAt(0);
            CurrentLink = null;
        }
    }

    protected override void Created() => World.Navigation.Agents.Add(this);

    /// <summary>Puts the object onto the floor, as people begin to walk from a chair or in a doorway.</summary>
    protected override void Enabled()
    {
        if (World.Navigation.TryFindNearest(Object.Position, NavigationMap.StepOnto, AreaBits, out var floor))
        {
            Object.Position = floor;
        }
    }

    protected override void Disabled() => ClearPath();

    protected override void Destroyed() => World.Navigation.Agents.Remove(this);

    protected override void PhysicsTick()
    {
        Velocity = Vector3.Zero;
        if (destination == null)
            return;

        if (CurrentLink == null && plannedVersion != World.Navigation.Refresh())
            Plan();

        float delta = World.Time.Delta;
        if (!HasPath || IsHalted || delta == 0 || (CurrentLink != null && !CrossesLinks))
            return;

        var from = Object.Position;
        float way = MathF.Min(Speed * delta, RemainingDistance - StoppingDistance);
        if (way > 0)
        {
            if (BodyRadius > 0 && CurrentLink == null)
                GoAroundStanding();

            Walk(way);
            Velocity = (Object.Position - from) / delta;
            Turn(Flat(Velocity), delta);
        }
    }

    private static Vector2 Flat(Vector3 v) => new(v.X, v.Z);

    private void Plan()
    {
        var map = World.Navigation;
        CurrentLink = null;
        map.FindPath(Object.Position, destination!.Value, AreaBits, corners);
        plannedVersion = map.Version;
        StartLink();
    }

    private void Walk(float way)
    {
        var place = Object.Position;
        float walked = way;

        while (corners.Count > 1 && way >= 0)
        {
            var leg = Flat(corners[1] - place);
            float length = leg.Length();
            if (length > way)
            {
                place = Vector3.Lerp(place, corners[1], way / length);
                break;
            }

            way -= length;
            place = corners[1];
            corners.RemoveAt(0);
            CurrentLink = null;
            StartLink();
            if (CurrentLink != null && !CrossesLinks)
                break;
        }

        if (CurrentLink == null)
        {
            place = SideStep(place, walked * 0.7f);
            float height = Object.Position.Y;
            float step = walked * SteepestStep;
            place.Y = Math.Clamp(World.Navigation.HeightAt(place), height - step, height + step);
        }

        corners[0] = place;
        Object.Position = place;
    }

    /// <summary>Adds a corner beside a body that stands on the next leg, on the nearer side if there is room.</summary>
    private void GoAroundStanding()
    {
        if (corners.Count < 2)
            return;

        var place = Object.Position;
        var leg = Flat(corners[1] - Object.Position);
        var ahead = Vector2.Normalize(leg);
        float reach = MathF.Min(leg.Length(), LookAhead);
        var right = new Vector3(ahead.Y, 0, -ahead.X);
        foreach (var other in World.Navigation.Agents)
        {
            if (!IsStanding(other))
                continue;

            var body = other.Object.Position with { Y = place.Y };
            float gap = BodyRadius + other.BodyRadius;
            float along = Vector2.Dot(Flat(body - place), ahead);
            float across = Vector3.Dot(body - place, right);

            // Somebody next to the goal can't be avoided.
            if (!(along > gap / 2 && along < reach) || MathF.Abs(across) > gap * 0.75f || Flat(corners[^1] - body).Length() < gap)
                continue;

            var aside = right * (across > 0 ? -gap : gap) * 1.05f;
            if (TryCorner(body + aside) || TryCorner(body - aside))
                return;
        }
    }

    private static bool IsStanding(NavigationAgent other) =>
        other is { BodyRadius: > 0, HasPath: false, IsObstacle: true, Object.Active: true };

    private bool TryCorner(Vector3 corner)
    {
        var map = World.Navigation;
        if (Flat(corner - corners[1]).Length() < BodyRadius / 2 || !map.IsOnFloor(corner, AreaBits))
            return false;

        foreach (var other in map.Agents)
        {
            if (IsStanding(other) && Flat(other.Object.Position - corner).Length() < BodyRadius + other.BodyRadius)
                return false;
        }

        if (!map.IsClear(Object.Position, corner, AreaBits) || !map.IsClear(corner, corners[1], AreaBits))
            return false;

        corners.Insert(1, corner);
        return true;
    }

    /// <summary>Walkers give way to others a little, to their right when in doubt.</summary>
    private Vector3 SideStep(Vector3 place, float most)
    {
        if (corners.Count < 2 || RemainingDistance < StoppingDistance + PassingDistance)
            return place;

        var leg = Flat(corners[1] - place);
        if (leg == Vector2.Zero)
            return place; // Rounding can end a step on the corner itself.

        var ahead = Vector2.Normalize(leg);
        var right = new Vector2(ahead.Y, -ahead.X);
        float push = 0f;
        foreach (var other in World.Navigation.Agents)
        {
            if (other == this || !other.IsObstacle || !other.Object.Active)
                continue;
            if (other.HasPath && other.AvoidancePriority > AvoidancePriority)
                continue;

            var away = Flat(place - other.Object.ToWorld(new Vector3(other.ObstacleCentre.X, 0, other.ObstacleCentre.Y)));
            float lack = PassingDistance + ((MathF.Max(other.ObstacleSize.X, other.ObstacleSize.Y) - 1) / 2) - away.Length();
            if (lack > 0)
                push += 2 * lack * (Vector2.Dot(away, right) > -0.05f ? 1 : -1);
        }

        if (push == 0)
            return place;

        var step = right * Math.Clamp(push, -1, 1) * most;
        var aside = place + new Vector3(step.X, 0, step.Y);

        // From there it goes straight on to its next corner, which must not lead through furniture.
        return World.Navigation.IsOnFloor(aside, AreaBits) && World.Navigation.IsClear(aside, corners[1], AreaBits) ? aside : place;
    }

    private void StartLink()
    {
        if (corners.Count > 1)
            CurrentLink = World.Navigation.LinkBetween(corners[0], corners[1]);
    }

    private void Turn(Vector2 way, float delta)
    {
        if (!TurnsWithPath || way.LengthSquared() < 1e-6f)
            return;

        float wanted = MathF.Atan2(way.X, way.Y) / Angle.ToRadians;
        var angles = Object.Angles;
        float missing = MathF.IEEERemainder(wanted - angles.Y, 360);
        Object.Angles = angles with { Y = angles.Y + Math.Clamp(missing, -TurnSpeed * delta, TurnSpeed * delta) };
    }
}
