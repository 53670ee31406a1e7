using System.Numerics;
using SkiaSharp;

namespace CookingScene;

/// <summary>A particle of a topping, in drawing coordinates.</summary>
/// <param name="From">Where it starts to fall, seen from its place.</param>
/// <param name="Turn">By how much it is turned, in radians.</param>
/// <param name="Born">The time of the game at which it began to fall, in seconds.</param>
internal readonly record struct Mark(Vector2 At, Vector2 From, float Size, float Turn, SKColor Color, double Born)
{
    /// <summary>It throws a soft shadow on what lies there already.</summary>
    public bool IsShading { get; init; }

    /// <summary>It is a base on which particles lie, and no particle itself.</summary>
    public bool IsBase { get; init; }

    public static SKColor Mix(SKColor from, SKColor to, float share)
    {
        byte Part(byte a, byte b) => (byte)float.Lerp(a, b, Math.Clamp(share, 0, 1));

        return new SKColor(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), to.Alpha);
    }
}
