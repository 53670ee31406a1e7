using Engine;

namespace Aniamte;

/// <summary>Lets its object pop up, and vanish at once.</summary>
public sealed class PopupAniamte : Component
{
    private const float UsualTime = 0.4f;
    private const float Gone = 0.001f;

    /// <param name="showTime">Seconds; 0 and less stand for the usual time.</param>
    public void ShowAnimate(float showTime = -1, float delayTime = -1)
    {
        Object.StopTweens();
        Object.LocalScale = new(Gone, Gone, 1);
        Object.ScaleTo(1, showTime > 0 ? showTime : UsualTime).After(MathF.Max(0, delayTime)).Ease(Ease.OutBack);
    }

    public void CloseAnimate()
    {
        Object.StopTweens();
        Object.ScaleTo(new System.Numerics.Vector3(0, 0, 1), Gone).Ease(Ease.InBack);
    }
}
