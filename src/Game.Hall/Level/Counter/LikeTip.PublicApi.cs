/*
 * Shows the tip without an end: it grows from almost nothing while the bar moves, but unlike
 * AddLike this sets no text and starts no disappearance.
 */
using Engine;

public sealed partial class LikeTip
{
    [PublicAPI]
    public void ShowLikeTip(int fromValue, int toValue, int maxValue)
    {
        content.ActiveSelf = true;
        ShowAnimate(0);
        UpdateProcess(fromValue, toValue, maxValue, 0.1f);
    }

    [PublicAPI]
    public float ShowAnimate(float delayTime)
    {
        Object.FadeTo(1, ShowTime).Ease(Ease.OutBack).After(delayTime);
        Object.LocalScale = ownScale with { X = Smallest, Y = Smallest };
        Object.ScaleTo(ownScale, ShowTime).Ease(Ease.OutBack).After(delayTime);
        return ShowTime + delayTime;
    }
}
