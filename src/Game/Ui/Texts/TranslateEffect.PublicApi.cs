using System.Numerics;
using Engine;

public sealed partial class TranslateEffect
{
    /// <summary>
    /// The middle of a character, in pixels from the upper left corner of the text. Characters count from 1; for any other number it is
    /// zero.
    /// </summary>
    [PublicAPI]
    public static Vector3 GetPosAtText(TextLayout layout, string content, int index) =>
        index > 0 && index <= content.Length ? MiddleOf(layout.BoxOf(index - 1)) : Vector3.Zero;

    /// <summary>The same in the coordinates of a text that is shown.</summary>
    [PublicAPI]
    public static Vector3 GetPosAtText(Text text, int index) =>
        index > 0 && index <= text.Text.Length ? MiddleOf(text.BoxOf(index - 1)) : Vector3.Zero;

    /// <summary>The middle of a part of a text; zero when the text doesn't hold it.</summary>
    [PublicAPI]
    public static Vector3 GetPosAtText(Text text, string fragment)
    {
        int start = text.Text.IndexOf(fragment, StringComparison.Ordinal);
        return start < 0 ? Vector3.Zero : (GetPosAtText(text, start + 1) + GetPosAtText(text, start + fragment.Length)) / 2;
    }

    private static Vector3 MiddleOf(SkiaSharp.SKRect box) => new(box.MidX, -box.MidY, 0);
}
