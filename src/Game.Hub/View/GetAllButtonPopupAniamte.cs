using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Lets a button pop up each time that it is shown.</summary>
public sealed partial class GetAllButtonPopupAniamte : Component
{
    private const float Hidden = 0.001f;

    public void ShowAnimate(float showTime, float delayTime)
    {
        showTime = showTime <= 0 ? 0.4f : showTime;
        Object.LocalScale = new Vector3(Hidden, Hidden, 1);
        Object.ScaleTo(1, showTime).After(Math.Max(delayTime, 0)).Ease(Ease.OutBack);
    }

    protected override void Enabled() => ShowAnimate(0, 1);
}
