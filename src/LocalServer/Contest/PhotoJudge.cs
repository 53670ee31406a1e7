using SkiaSharp;

namespace LocalServer.Contest;

/// <summary>
/// Sees how much care is in a photo. Decorations, toppings and a plate that goes with them bring colours, so a dish is judged by how many
/// it has and how evenly they are spread. The backdrop doesn't count, nor does the size of the dish.
/// </summary>
internal static class PhotoJudge
{
    private const int LargestFile = 4 << 20;
    private const int LongestSide = 4096;
    private const int Coffee = 1;
    private const int Border = 4;
    private const int Hues = 12;
    private const float Pale = 25;

    /// <summary>From 0 for a bare dish to 1; null for what is no picture, or too large a one.</summary>
    public static double? Judge(byte[] photo, int kitchen)
    {
        if (photo.Length is 0 or > LargestFile)
            return null;

        using var data = SKData.CreateCopy(photo);
        using var codec = SKCodec.Create(data);
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;

        // A quarter of the size is faster to decode and has the same colours.
        var size = codec.GetScaledDimensions(.25f);
        using var small = SKBitmap.Decode(codec, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        if (small == null)
            return null;

        var (hues, spread) = Look(small.Pixels, small.Width, small.Height);

        // Coffee is brown, and all the art is in the foam and the cup.
        double care = kitchen == Coffee ? .2 + ((hues - 3) * .15) + ((spread - 4.6) * .9) : .15 + ((hues - 2) * .1) + ((spread - 4) * .15);
        return Math.Clamp(care, 0, 1);
    }

    /// <summary>The hues that fill more than a hundredth of the dish, and the entropy of its colours in bits.</summary>
    private static (int Hues, double Spread) Look(SKColor[] pixels, int width, int height)
    {
        bool[] backdrop = new bool[1 << 12];
        for (int k = 0; k < pixels.Length; k++)
        {
            var (x, y) = (k % width, k / width);
            if (Math.Min(Math.Min(x, width - 1 - x), Math.Min(y, height - 1 - y)) < Border)
                backdrop[ShadeOf(pixels[k])] = true;
        }

        int[] shades = new int[1 << 12];
        int[] hues = new int[Hues + 1];
        foreach (var pixel in pixels)
        {
            if (backdrop[ShadeOf(pixel)])
                continue;

            shades[ShadeOf(pixel)]++;
            pixel.ToHsv(out float hue, out float saturation, out _);
            hues[saturation < Pale ? Hues : (int)(hue * Hues / 360) % Hues]++;
        }

        double dish = Math.Max(1, shades.Sum());
        return (hues.Count(count => count > dish / 100),
            shades.Where(count => count > 0).Sum(count => -count / dish * Math.Log2(count / dish)));
    }

    private static int ShadeOf(SKColor color) => ((color.Red >> 4) << 8) | ((color.Green >> 4) << 4) | (color.Blue >> 4);
}
