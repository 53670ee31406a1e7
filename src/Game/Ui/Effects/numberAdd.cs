using System.Numerics;
using Dialog3D;
using Engine;

/// <summary>Counts a text up to a new amount, enlarged while it counts.</summary>
public sealed class numberAdd : Component
{
    private const float FramesASecond = 60;
    private const float SwellTime = 0.15f;

    /// <param name="format">Writes large numbers in short.</param>
    /// <param name="addText">Stands behind the number.</param>
    /// <param name="size">The scale of the text while it counts.</param>
    /// <param name="frames">How long it counts, in sixtieths of a second.</param>
    /// <param name="delay">Seconds before it begins.</param>
    public void playAdd(long from, long to, bool format, string addText, float size, int frames, Text text, float delay)
    {
        float time = frames / FramesASecond;
        text.Object.StopTweens();
        text.Object.ScaleTo(size, SwellTime).After(delay);
        World.Tweens.Value(0, 1, time, Write, text.Object).After(delay).Ease(Ease.Linear);
        text.Object.ScaleTo(Vector3.One, SwellTime).After(delay + time);

        void Write(float share)
        {
            long number = from + (long)((to - from) * (double)share);
            text.Text = (format ? MoneyCostOutput.ToText(number) : $"{number}") + addText;
        }
    }
}
