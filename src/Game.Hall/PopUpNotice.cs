using System.Collections;
using System.Numerics;
using Engine;

namespace Review;

/// <summary>A short text that appears over a popup for a second and fades.</summary>
public sealed class PopUpNotice : Component
{
    /// <summary>The seconds after which the notice has disappeared.</summary>
    public const float Life = 2.6f;

    private const float PopUpTime = 0.3f, FadeOutTime = 1;

    public void Say(string text)
    {
        Object.ActiveSelf = true;
        Object.Write("Text", text);
        StopRoutines();
        Object.StopTweens();
        Run(StrPopUpAnimation());
    }

    private IEnumerator StrPopUpAnimation()
    {
        Object.LocalScale = Vector3.Zero;
        Object.GetOrAdd<Group>().Alpha = 1;
        Object.ScaleTo(1, PopUpTime).Ease(Ease.InCubic);
        yield return Wait.Seconds(PopUpTime + 1);
        Object.FadeTo(0, FadeOutTime).Ease(Ease.InCubic).Then(() => Object.ActiveSelf = false);
    }
}
