using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>The panel of an income that went up: what it is now, and a count up to the rise.</summary>
public sealed class profitup : Component
{
    private const float CountTime = 0.9f;

    /// <summary>The pictures of the kinds of income, from 1 on.</summary>
    public string[] Icons { get; set; } = [];

    /// <summary>The names of the kinds of income, from 1 on.</summary>
    public string[] Kinds { get; set; } = [];

    /// <param name="value1">What the income is now.</param>
    /// <param name="value2">By how much it has risen.</param>
    /// <param name="type">Which income, from 1 on, as in <see cref="Icons"/>.</param>
    /// <param name="delay">Seconds until the panel appears.</param>
    public void Play(long value1, long value2, int type, float delay)
    {
        Object.Need<Image>("icon").Source = Icons.ElementAtOrDefault(type - 1) ?? Icons[0];
        Object.Need<Text>("kind").Text = Kinds.ElementAtOrDefault(type - 1) ?? "";
        Object.Need<Text>("value1").Text = MoneyCostOutput.ToText(value1);
        Run(Count(Object.Need<Text>("value2"), value2, delay));
    }

    private IEnumerator Count(Text rise, long to, float delay)
    {
        rise.Text = "+0";
        Object.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(delay);
        Object.ScaleTo(1, 0.35f).Ease(Ease.OutBack);

        for (float passed = 0; passed < CountTime; passed += World.Time.Delta)
        {
            rise.Text = "+" + MoneyCostOutput.ToText((long)(to * (passed / CountTime)));
            yield return null;
        }

        rise.Text = "+" + MoneyCostOutput.ToText(to);
        rise.Object.PunchScale(new Vector3(0.25f), 0.4f, 4);
    }
}
