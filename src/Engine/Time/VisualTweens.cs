using System.Numerics;

namespace Engine;

/// <summary>Tweens of what an image or a text shows. Colours are in <see cref="Fading"/>.</summary>
public static class VisualTweens
{
    // Bits beyond those of the colours, which belong to the same subjects.
    private static readonly Channel fill = new(4, static x => new Vector4(((Image)x).FillAmount), static (x, v) => ((Image)x).FillAmount = v.X);
    private static readonly Channel typed =
        new(8, static x => new Vector4(((TextVisual)x).VisibleCharacters), static (x, v) => ((TextVisual)x).VisibleCharacters = (int)v.X);

    public static Tween FillTo(this Image x, float to, float seconds) => x.World.Tweens.Start(x.Object, x, fill, new Vector4(to), seconds);

    /// <summary>Shows a text letter by letter. Tags count for nothing and stay whole; completing the tween shows all at once.</summary>
    public static Tween TypeOut(this TextVisual x, float charactersPerSecond = 20)
    {
        var length = x.Length;
        x.VisibleCharacters = 0;
        return x.World.Tweens.Start(x.Object, x, typed, new Vector4(length), length / charactersPerSecond)
            .From(0f).Ease(Ease.Linear).Then(() => x.VisibleCharacters = int.MaxValue);
    }
}
