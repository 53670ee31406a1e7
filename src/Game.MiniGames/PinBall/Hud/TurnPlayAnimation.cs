using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>The spinning mark beside the side that is aiming.</summary>
public sealed class TurnPlayAnimation : Component
{
    public void Play()
    {
        Stop();
        Object.TurnTo(new Vector3(0, 0, -360), 1.5f).After(1).Ease(Ease.InOutQuad).Loop();
    }

    public void Stop()
    {
        Object.StopTweens();
        Object.LocalAngles = Vector3.Zero;
    }
}
