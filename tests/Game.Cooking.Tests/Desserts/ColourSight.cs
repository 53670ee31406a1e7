/*
 * Turns two hex colours into linear light, then into what each of four kinds of eyes makes of it,
 * and on to Lab, where the CIEDE2000 formula gives their distance. The public Difference takes the
 * smallest of the four, so a pair counts as distinct only if all of these eyes can tell it apart.
 */
using System.Numerics;

namespace Game.Tests.Desserts;

/// <summary>How far two colours lie apart for usual eyes, and for those that lack the red, green or blue cones.</summary>
internal static class ColourSight
{
    /// <summary>
    /// 25 to the seventh power, the point at which Share reaches the root of one half.
    /// </summary>
    private const float Pow7Of25 = 6103515625;

    // A row for each of red, green and blue, in linear light.
    private static readonly Vector3[][] eyes =
    [
        [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ],
        [new(0.152286f, 1.052583f, -0.204868f), new(0.114503f, 0.786281f, 0.099216f), new(-0.003882f, -0.048116f, 1.051998f)],
        [new(0.367322f, 0.860646f, -0.227968f), new(0.280085f, 0.672501f, 0.047413f), new(-0.01182f, 0.04294f, 0.968881f)],
        [new(1.255528f, -0.076749f, -0.178779f), new(-0.078411f, 0.930809f, 0.147602f), new(0.004733f, 0.691367f, 0.3039f)],
    ];

    /// <summary>The difference by CIEDE2000 for the eyes that see it worst. Below 10 small things look alike.</summary>
    public static float Difference(string one, string two) => eyes.Min(eye => Difference(Lab(one, eye), Lab(two, eye)));

    private static Vector3 Lab(string hex, Vector3[] eye)
    {
        // Expects six digits, with or without the sign: "#FF8000" gives 255, 128 and 0. Red is not
        // masked, so further digits in front would push it past 255.
        int colour = Convert.ToInt32(hex.TrimStart('#'), 16);
        var light = new Vector3(Linear(colour >> 16), Linear(colour >> 8 & 255), Linear(colour & 255));
        var answer = new Vector3(Vector3.Dot(eye[0], light), Vector3.Dot(eye[1], light), Vector3.Dot(eye[2], light));
        // The rows hold negative parts and parts above 1. Pure blue for the second eyes gives -0.2
        // red and 1.05 blue, which become 0 and 1.
        var seen = Vector3.Clamp(answer, Vector3.Zero, Vector3.One);
        // The divisors are the white point, so white gives 1 for x, y and z, and thus 100, 0, 0 in
        // Lab.
        float x = Response(Vector3.Dot(seen, new(0.4124564f, 0.3575761f, 0.1804375f)) / 0.95047f);
        float y = Response(Vector3.Dot(seen, new(0.2126729f, 0.7151522f, 0.072175f)));
        float z = Response(Vector3.Dot(seen, new(0.0193339f, 0.119192f, 0.9503041f)) / 1.08883f);
        return new(116 * y - 16, 500 * (x - y), 200 * (y - z));
    }

    private static float Linear(int level) =>
        level <= 10 ? level / 255f / 12.92f : MathF.Pow((level / 255f + 0.055f) / 1.055f, 2.4f);

    /// <summary>
    /// Near black the cube root would rise too steeply, so a straight line takes its place.
    /// </summary>
    private static float Response(float light) => light > 0.008856f ? MathF.Cbrt(light) : 7.787f * light + 16 / 116f;

    private static float Difference(Vector3 one, Vector3 two)
    {
        // Stretches the red-green axis by 1.5 for greys, falling towards 1 for vivid colours.
        float stretch = 1.5f - 0.5f * Share((new Vector2(one.Y, one.Z).Length() + new Vector2(two.Y, two.Z).Length()) / 2);
        var (chroma1, hue1) = Polar(one.Y * stretch, one.Z);
        var (chroma2, hue2) = Polar(two.Y * stretch, two.Z);
        // Takes the shorter way round: from 350 to 10 degrees is 20 and not -340, and the mean hue
        // becomes 360.
        float turn = MathF.IEEERemainder(hue2 - hue1, 360);
        float hue = hue1 + turn / 2;
        float chroma = (chroma1 + chroma2) / 2;
        float fromGrey = MathF.Pow((one.X + two.X) / 2 - 50, 2);

        float weight = 1 - 0.17f * Cos(hue - 30) + 0.24f * Cos(2 * hue) + 0.32f * Cos(3 * hue + 6) - 0.2f * Cos(4 * hue - 63);
        float lightness = (two.X - one.X) / (1 + 0.015f * fromGrey / MathF.Sqrt(20 + fromGrey));
        float saturation = (chroma2 - chroma1) / (1 + 0.045f * chroma);
        // Zero as soon as one colour is grey, so the meaningless hue of a grey has no effect.
        float tone = 2 * MathF.Sqrt(chroma1 * chroma2) * Sin(turn / 2) / (1 + 0.015f * chroma * weight);
        // The double remainder brings the hue into 0 to 360 first, as the distance from 275 does
        // not wrap by itself.
        float blueness = MathF.Exp(-MathF.Pow((((hue % 360) + 360) % 360 - 275) / 25, 2));
        float rotation = -2 * Share(chroma) * Sin(60 * blueness);
        return MathF.Sqrt(lightness * lightness + saturation * saturation + tone * tone + rotation * saturation * tone);
    }

    private static float Share(float chroma) => MathF.Sqrt(MathF.Pow(chroma, 7) / (MathF.Pow(chroma, 7) + Pow7Of25));

    private static (float Chroma, float Hue) Polar(float a, float b) =>
        (new Vector2(a, b).Length(), float.RadiansToDegrees(MathF.Atan2(b, a)));

    private static float Cos(float degrees) => MathF.Cos(float.DegreesToRadians(degrees));

    private static float Sin(float degrees) => MathF.Sin(float.DegreesToRadians(degrees));
}
