using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Somebody with a model who walks over the floors and shows what they do.</summary>
public abstract class Walker : Component
{
    /// <summary>The yaw of somebody who looks at the player.</summary>
    public const float ToViewer = 180;

    private const float Near = 0.15f;
    private const float Blend = 0.2f;

    private NavigationAgent agent = null!;
    private Action? arrived;
    private Action? turned;
    private float? facing;
    private Vector3 goal;

    public Animator Body { get; private set; } = null!;

    /// <summary>What the model moves by when its template doesn't say.</summary>
    protected abstract string Movements { get; }

    public void StandAt(Spot spot)
    {
        Halt();
        (Object.LocalPosition, Object.LocalAngles) = (spot.Place, new Vector3(0, spot.Yaw ?? ToViewer, 0));
    }

    /// <summary>Turns on the spot.</summary>
    public void Face(float yaw, Action? then = null) => (facing, turned) = (yaw, then);

    /// <param name="from">The share of the movement that is left out.</param>
    public void Act(string state, float from = 0) => Body.Play(state, from, Blend);

    /// <summary>Makes a thing that goes where this one goes.</summary>
    public SceneObject? Attach(string template, Vector3 at)
    {
        var made = VantorFunction.InstantiatePrefab(template);
        made?.SetParent(Object, keepPlace: false);
        made?.LocalPosition = at;
        return made;
    }

    /// <summary>Goes there, or stands there at once where no way leads.</summary>
    /// <param name="keep">How far before the place the way ends.</param>
    protected void Walk(Vector3 to, string gait, float speed, Action then, float keep = 0)
    {
        (arrived, facing, turned, goal) = (then, null, null, to);
        (agent.IsOn, agent.Speed, agent.StoppingDistance) = (true, speed, keep);
        agent.Destination = to;
        Act(gait);
    }

    /// <summary>The short way between the floor and a seat.</summary>
    protected void SlideTo(Spot spot, float seconds)
    {
        Halt();
        Object.MoveLocalTo(spot.Place, seconds).Ease(Ease.InOutSine);
        facing = spot.Yaw;
    }

    protected override void Created()
    {
        agent = Get<NavigationAgent>()!;
        var model = Object.Need("model");
        if (model.Get<Animator>() == null)
        {
            model.Add<Animator>().Controller = Movements;
        }
        Body = model.Get<Animator>()!;
    }

    /// <summary>Hiding took their way from them.</summary>
    protected override void Enabled()
    {
        if (arrived != null) agent.Destination = goal;
    }

    protected override void Tick()
    {
        if (facing is { } yaw) TurnTowards(yaw);
        if (arrived == null || (agent.HasPath && agent.RemainingDistance > agent.StoppingDistance + Near)) return;
        if (!agent.HasPath)
        {
            Object.Position = goal;
        }
        agent.ClearPath();
        var then = arrived;
        arrived = null;
        then();
    }

    private void TurnTowards(float yaw)
    {
        float now = Object.LocalAngles.Y, most = agent.TurnSpeed * World.Time.Delta;
        float missing = MathF.IEEERemainder(yaw - now, 360);
        Object.LocalAngles = new Vector3(0, now + Math.Clamp(missing, -most, most), 0);
        if (MathF.Abs(missing) > most) return;
        var then = turned;
        (facing, turned) = (null, null);
        then?.Invoke();
    }

    private void Halt()
    {
        (arrived, facing, turned) = (null, null, null);
        agent.IsOn = false;
    }
}
