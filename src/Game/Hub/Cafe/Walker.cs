using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Somebody with a model who walks over the floors and shows what they do.</summary>
public abstract class Walker : Component
{
    private const float Near = 0.15f;
    private const float Blend = 0.2f;

    private NavigationAgent agent = null!;
    private Action? arrived;

    /// <summary>What the model moves by when its template doesn't say.</summary>
    protected abstract string Movements { get; }

    /// <summary>Walks there, or stands there at once where no way leads.</summary>
    public void Walk(Vector3 to, Action? then = null)
    {
        agent.IsOn = true;
        agent.Destination = to;
        arrived = () =>
        {
            Act("stand");
            then?.Invoke();
        };
        Act("walk");
    }

    public void StandAt(Vector3 place, float yaw)
    {
        arrived = null;
        agent.ClearPath();
        agent.IsOn = false;
        (Object.LocalPosition, Object.LocalAngles) = (place, new Vector3(0, yaw, 0));
    }

    public void Act(string state) => Object.Need<Animator>("model").Play(state, blend: Blend);

    protected override void Created()
    {
        agent = Get<NavigationAgent>()!;
        var model = Object.Need("model");
        if (model.Get<Animator>() == null)
        {
            model.Add<Animator>().Controller = Movements;
        }
    }

    protected override void Tick()
    {
        if (arrived == null || (agent.HasPath && agent.RemainingDistance > Near)) return;
        if (!agent.HasPath)
        {
            Object.Position = agent.Destination;
        }
        var then = arrived;
        arrived = null;
        then();
    }
}
