using System.Collections;
using Engine;

public sealed partial class MatchNeed
{
    /// <summary>Fades a text between two percentages.</summary>
    [PublicAPI]
    public IEnumerator FadeAc(int start, int end, WorldText text, float time) =>
        Change(time, share => text.Tint = text.Tint.WithAlpha((byte)(float.Lerp(start, end, share) * 255 / 100)));
}
