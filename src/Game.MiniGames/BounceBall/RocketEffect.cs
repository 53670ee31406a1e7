/*
 * Steps towards the target each tick and runs the callback once on arrival. RocketEffectInit must
 * come first, since Tick idles without a callback.
 */
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A rocket that follows its target, or flies to where that last stood.</summary>
public sealed class RocketEffect : Component
{
    private const float FlySpeed = 0.22f;

    private SceneObject? targetKuai;
    private Action? endEvent;
    private Vector3 enPos;

    public void RocketEffectInit(SceneObject target, Action arrived)
    {
        targetKuai = target;
        endEvent = arrived;
        enPos = target.Position;
        var way = enPos - Object.Position;
        Object.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    protected override void Tick()
    {
        if (endEvent is not { } arrived || Main.Instance.bPause)
            return;

        // Remembers the last place, so the flight can still end after the target dies.
        enPos = targetKuai.Alive()?.Position ?? enPos;
        if (!Object.StepTowards(enPos, FlySpeed))
            return;

        // Cleared before the call, so later ticks cannot report arrival again.
        endEvent = null;
        arrived();
    }
}
