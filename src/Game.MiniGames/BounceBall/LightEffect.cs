/*
 * Sweeps a cloned child emitter from its object to endPos and then removes both; set endPos before
 * calling ShowEffset.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A beam of particles from its object to a place.</summary>
public sealed class LightEffect : Component
{
    private const float FlightTime = 0.3f;

    public Vector3 endPos;

    public void ShowEffset()
    {
        Object.ActiveSelf = true;
        Run(Fire());
        // These 0.9 seconds outlast the beam's flight (0.3) and its afterglow (0.3).
        Object.Destroy(afterSeconds: 3 * FlightTime);
    }

    private IEnumerator Fire()
    {
        var beam = Object.Need("万能射线").Clone(Object);
        var particles = beam.Get<Particles>()!;
        var back = Object.Position - endPos;
        particles.StartTurn = new Vector2(-float.RadiansToDegrees(MathF.Atan2(back.Y, back.X)));
        beam.ActiveSelf = true;
        yield return beam.MoveTo(endPos, FlightTime);
        // Stops new particles, while those already out get another 0.3 seconds.
        particles.Rate = 0;
        beam.Destroy(FlightTime);
    }
}
