namespace Engine;

/// <summary>How a change begins and ends: softly, at once, or a little too far and back.</summary>
public static class Eases
{
    private const float Back = 1.70158f;

    /// <summary>Goes 3 % too far, where the usual one goes 10 %.</summary>
    private const float SoftBack = 0.9f;

    /// <summary>The share of the way at a share of the time.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad or Ease.Default => 1 - (1 - t) * (1 - t),
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10),
        Ease.InBack => t * t * ((Back + 1) * t - Back),
        Ease.InElastic => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * 2 * MathF.PI / 3),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.OutQuint => 1 - MathF.Pow(1 - t, 5),
        Ease.OutSoftBack => 1 - (1 - t) * (1 - t) * ((SoftBack + 1) * (1 - t) - SoftBack),
        Ease.OutBounce => Bounce(t),
        Ease.InBounce => 1 - Bounce(1 - t),
        Ease.OutCubic or Ease.OutQuart or Ease.OutExpo or Ease.OutBack or Ease.OutElastic or Ease.OutCirc => 1 - (ease - 1).At(1 - t),
        _ => t < 0.5f ? (ease - 2).At(2 * t) / 2 : 1 - (ease - 2).At(2 - 2 * t) / 2,
    };

    private static float Bounce(float t)
    {
        const float n = 7.5625f, d = 2.75f;
        if (t < 1 / d)
            return n * t * t;
        if (t < 2 / d)
            return n * (t -= 1.5f / d) * t + 0.75f;
        if (t < 2.5f / d)
            return n * (t -= 2.25f / d) * t + 0.9375f;

        return n * (t -= 2.625f / d) * t + 0.984375f;
    }
}
