using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Fades and tints objects over time.</summary>
public static class Fading
{
    private static readonly Channel group = new(1, g => new Vector4(((Group)g).Alpha), (g, v) => ((Group)g).Alpha = v.X);
    private static readonly Channel alpha =
        new(1, x => new Vector4(((Visual)x).Tint.Alpha), (x, v) => ((Visual)x).Tint = ((Visual)x).Tint.WithAlpha(Byte(v.X)));
    private static readonly Channel colour =
        new(2, x => Numbers(((Visual)x).Tint),
            (x, v) => ((Visual)x).Tint = new SKColor(Byte(v.X), Byte(v.Y), Byte(v.Z), ((Visual)x).Tint.Alpha));

    /// <summary>Fades an object with all below it; 0 is gone, 1 is there.</summary>
    public static Tween FadeTo(this SceneObject o, float to, float seconds)
    {
        var all = o.GetOrAdd<Group>();
        return o.World.Tweens.Start(o, all, group, new Vector4(to), seconds);
    }

    public static Tween FadeTo(this Visual x, float to, float seconds) =>
        x.World.Tweens.Start(x.Object, x, alpha, new Vector4(to * 255), seconds);

    /// <summary>Changes the colour, and leaves the alpha to the fades.</summary>
    public static Tween TintTo(this Visual x, SKColor to, float seconds) => x.World.Tweens.Start(x.Object, x, colour, Numbers(to), seconds);

    internal static Vector4 Numbers(SKColor c) => new(c.Red, c.Green, c.Blue, c.Alpha);

    internal static byte Byte(float x) => (byte)Math.Clamp(MathF.Round(x), 0, 255);
}
