/*
 * Shows a bar with a value and a rising text with its change, then destroys its own object.
 * Created hides the content and stores the original scale, which the growing and shrinking start
 * from or return to. The steps are chained by time alone: UpdateProcess returns when its movement
 * ends, and AddLike uses that to delay DestroyAnimate.
 */
using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>Shows above a visitor how much more or less they like the shop now.</summary>
public sealed partial class LikeTip : Component
{
    private const float Smallest = 0.01f;

    private SceneObject content = null!;
    private Vector3 ownScale;

    /// <summary>The seconds that each movement of the tip takes.</summary>
    public float ShowTime { get; set; } = 0.4f;

    /// <summary>Shows the value and how much it changes, then disappears.</summary>
    /// <returns>The seconds until the tip has disappeared.</returns>
    public float AddLike(int fromValue, int toValue, int maxValue)
    {
        content.ActiveSelf = true;
        int change = toValue - fromValue;
        // A negative number brings its own sign, so only the others get one. No change shows as
        // +0.
        UpdateText((change < 0 ? "" : "+") + change.ToString(CultureInfo.InvariantCulture));
        // With a ShowTime of 0.4, the bar stops after 1.4 seconds, the tip starts to vanish at 1.7
        // and is gone at 2.1.
        return DestroyAnimate(UpdateProcess(fromValue, toValue, maxValue, 1) + 0.3f);
    }

    public float UpdateProcess(int fromValue, int toValue, int maxValue, float delayTime)
    {
        var bar = content.Need("Like/Process/LikeProcessMask");
        // Without the cast, whole-number division would give 0 for values below the maximum. 30 of
        // 120 makes 0.25.
        bar.LocalScale = bar.LocalScale with { X = fromValue / (float)maxValue };
        bar.ScaleTo(bar.LocalScale with { X = toValue / (float)maxValue }, ShowTime).Ease(Ease.Linear).After(delayTime);
        return ShowTime + delayTime;
    }

    public void UpdateText(string text)
    {
        var change = content.Need<WorldText>("Like/Text");
        change.Text = text;
        change.Object.MoveYTo(0.6f, 1).Relative().Ease(Ease.OutCubic).After(ShowTime);
        change.Object.FadeTo(0, 1).Ease(Ease.Linear).After(ShowTime);
    }

    public float DestroyAnimate(float delayTime)
    {
        Object.FadeTo(0, ShowTime).Ease(Ease.OutBack).After(delayTime);
        Object.ScaleTo(ownScale with { X = Smallest, Y = Smallest }, ShowTime).Ease(Ease.OutBack).After(delayTime).Then(Object.Destroy);
        return ShowTime + delayTime;
    }

    protected override void Created()
    {
        content = Object.Need("Content");
        ownScale = Object.LocalScale;
        content.Need<WorldText>("Like/Text").Text = "";
        content.ActiveSelf = false;
    }

    protected override void Destroyed() => Object.StopTweens();
}
