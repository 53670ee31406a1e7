/*
 * Pulses the object's scale for as long as it runs: Started stores the resting scale, which Shake
 * grows from and returns to.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Lets a mark of a lesson grow and shrink again and again.</summary>
public sealed class GuideAnimate : Component
{
    private const float Growth = 0.1f, HalfTime = 0.5f;

    private Vector3 scale;

    public IEnumerator Shake()
    {
        while (true)
        {
            Object.StopTweens();
            Object.ScaleTo(scale + new Vector3(Growth, Growth, 0), HalfTime).Ease(Ease.InOutQuad);
            // Waits for the growth to end, so one round takes 0.5 + 0.5 = 1 second.
            Object.ScaleTo(scale, HalfTime).Ease(Ease.InOutQuad).After(HalfTime);
            yield return Wait.Seconds(2 * HalfTime);
        }
    }

    protected override void Started()
    {
        scale = Object.LocalScale;
        Run(Shake());
    }
}
