using Dialog3D;
using Engine;

#pragma warning disable CS8981 // Templates name the type.

/// <summary>An amount of coins that counts up as it rises and fades.</summary>
public sealed class addmoney : Component
{
    public const string Template = "3d/Prefab/Tableware/addmoney";

    private const float CountingTime = 0.4f;
    private const int Steps = 4;

    /// <param name="countRate">Shows a badge when it is 2 or 3.</param>
    public void Play(long amount, float countRate = 1)
    {
        Object.ActiveSelf = true;
        var text = Object.Need<WorldText>("text");
        text.Object.Need<WorldText>("rate").Text = countRate is 2 or 3 ? "x" + countRate : "";
        int shown = 0;
        Count(1);
        World.Tweens.Value(1, Steps, CountingTime, Count, Object).Then(() => Count(Steps));
        Get<Timeline>()!.Replay();

        void Count(float step)
        {
            if ((int)step == shown)
                return;

            shown = (int)step;
            text.Text = "+" + MoneyCostOutput.ToText(amount - (amount / Steps * (Steps - shown)));
        }
    }
}
