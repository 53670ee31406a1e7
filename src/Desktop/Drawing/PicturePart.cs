using System.Numerics;
using Engine;
using SkiaSharp;

namespace Desktop;

/// <summary>A part of a picture, for drawing no more than has changed.</summary>
/// <param name="Pixels">Counted from the picture's lower left corner.</param>
/// <param name="Camera">Shows only what lies in this part.</param>
internal readonly record struct PicturePart(SKRectI Pixels, Matrix4x4 Camera)
{
    /// <summary>Room for what reaches a little out of a model's box, and for soft borders of shadows.</summary>
    private const int Margin = 6;

    /// <summary>Beyond so many parts, one around all of them is quicker.</summary>
    private const int Most = 4;

    /// <summary>Finds the parts of a picture in which the given boxes lie. Those that touch become one.</summary>
    /// <param name="stray">By how many pixels things may stand beside their place.</param>
    public static void Find(List<PicturePart> parts, in Matrix4x4 camera, SKSizeI size, ReadOnlySpan<Bounds> boxes, int stray = 0)
    {
        parts.Clear();
        var whole = SKRectI.Create(size);
        Span<SKRectI> found = stackalloc SKRectI[Most];
        int count = 0;
        foreach (var box in boxes)
        {
            var pixels = SKRectI.Intersect(Around(box, camera, size, Margin + stray), whole);

            // Those that only touch share a line without width, which doesn't count as empty.
            if (pixels.Width == 0 || pixels.Height == 0)
                continue;

            for (int i = 0; i < count;)
            {
                if (count < Most && !found[i].IntersectsWithInclusive(pixels))
                {
                    i++;
                    continue;
                }

                pixels = SKRectI.Union(pixels, found[i]);
                found[i] = found[--count];

                // What it has grown over may lie before.
                i = 0;
            }

            found[count++] = pixels;
        }

        foreach (var pixels in found[..count])
            parts.Add(Of(pixels, camera, size));
    }

    public static PicturePart Of(SKRectI pixels, in Matrix4x4 camera, SKSizeI size) => new(pixels, camera * Crop(pixels, size));

    private static SKRectI Around(Bounds box, in Matrix4x4 camera, SKSizeI size, int margin)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < 8; i++)
        {
            var corner = new Vector3(
                (i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y, (i & 4) == 0 ? box.Min.Z : box.Max.Z);
            var place = Vector4.Transform(corner, camera);
            if (place.W < .01f)
                return Frustum.Sees(camera, box) ? SKRectI.Create(size) : SKRectI.Empty;

            var pixel = (new Vector2(place.X, place.Y) / place.W + Vector2.One) / 2 * new Vector2(size.Width, size.Height);
            low = Vector2.Min(low, pixel);
            high = Vector2.Max(high, pixel);
        }

        var beyond = new Vector2(2 * margin);
        low = Vector2.Clamp(low, -beyond, new Vector2(size.Width, size.Height) + beyond);
        high = Vector2.Clamp(high, -beyond, new Vector2(size.Width, size.Height) + beyond);
        return new SKRectI((int)low.X - margin, (int)low.Y - margin, (int)high.X + 1 + margin, (int)high.Y + 1 + margin);
    }

    /// <summary>Spreads a part of -1 to 1 over the whole of it.</summary>
    private static Matrix4x4 Crop(SKRectI pixels, SKSizeI size)
    {
        var scale = new Vector2((float)size.Width / pixels.Width, (float)size.Height / pixels.Height);
        var ends = new Vector2(pixels.Left + pixels.Right, pixels.Top + pixels.Bottom);
        var middle = ends / new Vector2(size.Width, size.Height) - Vector2.One;
        return new Matrix4x4(scale.X, 0, 0, 0, 0, scale.Y, 0, 0, 0, 0, 1, 0, -middle.X * scale.X, -middle.Y * scale.Y, 0, 1);
    }
}
