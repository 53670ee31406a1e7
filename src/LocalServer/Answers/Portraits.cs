/*
 * Draws a JPEG for each matching image path: the number in it picks the ground and the cat, so no
 * state is kept between requests here.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace LocalServer.Answers;

/// <summary>The heads of the robots: our cats, each before a colour of its own. A number always gives the same one.</summary>
internal sealed partial class Portraits : Feature
{
    private const int Size = 160, Face = 136;
    private const int Cats = 18;

    /// <summary>
    /// Seven grounds and 18 cats share no divisor, so a pair returns only after 126 numbers. Number
    /// 20 gets the last ground and Cat/3.
    /// </summary>
    private static readonly SKColor[] grounds =
        [new(0xfffbe3d6), new(0xffdcefe6), new(0xfffdf0c9), new(0xffe3e6f7), new(0xfff9dfe6), new(0xffe4f1f8), new(0xffe9f3d2)];

    public Portraits(Back back) : base(back) =>
        OnFile(path => HeadPath().Match(path) is { Success: true } match ? Paint(int.Parse(match.Groups[1].Value)) : null);

    private byte[] Paint(int number)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(grounds[number % grounds.Length]);
        var cat = Back.Pictures.Load($"Cat/{1 + (number % Cats)}");
        // One scale for both sides keeps the cat's proportions, and half of what is left on each
        // axis centres it.
        float scale = Face / Math.Max(cat.Width, cat.Height), width = cat.Width * scale, height = cat.Height * scale;
        cat.DrawShapes(surface.Canvas, SKRect.Create((Size - width) / 2, (Size - height) / 2, width, height));
        using var photo = surface.Snapshot();
        using var file = photo.Encode(SKEncodedImageFormat.Jpeg, 85);
        return file.ToArray();
    }

    /// <summary>
    /// Eight digits at most, so int.Parse can't overflow.
    /// </summary>
    [GeneratedRegex(@"^img/(?:nan|nv|tz)/([0-9]{1,8})\.jpg$")]
    private static partial Regex HeadPath();
}
