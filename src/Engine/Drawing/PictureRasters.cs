using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws pictures through pixel images made in the size at which they appear on the screen, and keeps these images
/// within a limit of memory. Belongs to the thread that draws.
/// </summary>
public sealed class PictureRasters(long maxBytes = 96L << 20) : IDisposable
{
    // How much too large or too small an image may be while the size changes from frame to frame.
    private const float MostStretch = 2;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.None);
    private readonly Dictionary<Picture, List<PictureRaster>> images = [];
    private readonly LinkedList<PictureRaster> recent = new();

    /// <summary>What a frame may still make: a large image costs by its pixels, a rich picture by its shapes.</summary>
    private readonly RasterBudget budget = new();
    private readonly TextureCopies textures = new();
    private HashSet<(Picture Picture, int Width, int Height)> asked = [];
    private HashSet<(Picture Picture, int Width, int Height)> askedBefore = [];
    private int frame;

    public long Bytes { get; private set; }

    /// <summary>
    /// Whether a picture may look coarse at first, or come a frame later, where a frame has no time left to draw it finely. For those who
    /// draw frame after frame.
    /// </summary>
    public bool MakesDrafts { get; set; }

    /// <summary>How often a picture has been shown less finely than it will be once there is time.</summary>
    internal int Compromises { get; private set; }

    /// <summary>Takes the nearest pixel of textures instead of mixing colours.</summary>
    internal bool KeepsColors { get; set; }

    /// <summary>To be called when a frame begins. A size counts as resting when two frames in a row ask for it.</summary>
    public void NextFrame()
    {
        (asked, askedBefore) = (askedBefore, asked);
        asked.Clear();
        frame++;
        budget.Renew();
        textures.FreeUnused();
    }

    /// <summary>Lets go of all that the last frames didn't show; false when there was nothing.</summary>
    public bool DropUnused(int frames = 1)
    {
        long before = Bytes;
        while (recent.Last is { Value: var oldest } && oldest.LastFrame <= frame - frames)
            DropOldest();

        return Bytes < before;
    }

    /// <summary>Draws the picture into the rectangle; one with slices keeps its borders and stretches its middle.</summary>
    /// <param name="crisp">Takes the nearest pixels where the image has just the size and direction of the rectangle.</param>
    public void Draw(SKCanvas canvas, Picture picture, SKRect target, SKPaint? paint = null, bool crisp = false)
    {
        if (picture.IsDestroyed)
            return;

        if (picture.Texture is not null)
        {
            picture.Texture.Draw(canvas, target, paint, !KeepsColors, textures);
            return;
        }

        var matrix = canvas.TotalMatrix;
        var (scaleX, scaleY) = ScaleAt(matrix, target.MidX, target.MidY);
        if (picture.Slices.IsEmpty)
        {
            if (MakesDrafts && !budget.HasShapesForNew && !images.ContainsKey(picture))
            {
                Compromises++;
                return;
            }

            var (width, height) = (Pixels(target.Width * scaleX), Pixels(target.Height * scaleY));
            var image = Get(picture, width, height);
            bool fits = crisp && image.Width == width && image.Height == height && MathF.Abs(matrix.SkewX * matrix.ScaleX) < 1e-4f;
            canvas.DrawImage(image, target, fits ? SKSamplingOptions.Default : smooth, paint);
        }
        else
        {
            DrawSliced(canvas, picture, target, MathF.Max(scaleX, scaleY), paint);
        }
    }

    /// <summary>
    /// The picture as an image of about this size. While a size changes from frame to frame, a near one serves;
    /// the exact one is made as soon as the next frame asks for the same size.
    /// </summary>
    public SKImage Get(Picture picture, int width, int height)
    {
        (width, height) = Limit(width, height, picture.Finest);
        if (FindNearest(picture, width, height) is not { } nearest)
            return MakeDraft(picture, width, height);
        if (nearest.HasSize(width, height))
            return Touch(nearest);

        asked.Add((picture, width, height));
        bool isResting = askedBefore.Contains((picture, width, height));
        bool hasTime = !MakesDrafts || budget.HasShapes;
        if (isResting && hasTime && budget.HasPixels)
            return Make(picture, width, height);

        Compromises++;
        bool isNear = Stretch(nearest, width, height) <= MostStretch;
        return isNear || !hasTime ? Touch(nearest) : MakeDraft(picture, width, height);
    }

    public void Dispose()
    {
        textures.Dispose();
        while (recent.Last is not null)
        {
            DropOldest();
        }
    }

    /// <summary>How many pixels a unit along each axis takes near a point. Far things are small where the matrix has depth.</summary>
    private static (float X, float Y) ScaleAt(in SKMatrix m, float x, float y)
    {
        float depth = (m.Persp0 * x) + (m.Persp1 * y) + m.Persp2;
        if (depth <= 0)
            return (0, 0);

        var at = m.MapPoint(x, y);
        var right = new Vector2(m.ScaleX - (m.Persp0 * at.X), m.SkewY - (m.Persp0 * at.Y));
        var up = new Vector2(m.SkewX - (m.Persp1 * at.X), m.ScaleY - (m.Persp1 * at.Y));
        return (right.Length() / depth, up.Length() / depth);
    }

    /// <summary>Shrinks a size whose longer side exceeds the limit. A limit of 0 means none.</summary>
    private static (int Width, int Height) Limit(int width, int height, int longest)
    {
        int side = Math.Max(width, height);
        return longest <= 0 || side <= longest
            ? (width, height)
            : (Math.Max(1, width * longest / side), Math.Max(1, height * longest / side));
    }

    /// <summary>
    /// By what factor an image is too large or too small, along the worse axis: a picture that unfolds is flat at first, but wide.
    /// </summary>
    private static float Stretch(PictureRaster raster, int width, int height) =>
        MathF.Max(Ratio(raster.Image.Width, width), Ratio(raster.Image.Height, height));

    private static float Ratio(int one, int other) => (float)Math.Max(one, other) / Math.Min(one, other);

    private static int Pixels(float length) => Math.Clamp((int)MathF.Round(MathF.Abs(length)), 1, 4096);

    private void DrawSliced(SKCanvas canvas, Picture picture, SKRect target, float scale, SKPaint? paint)
    {
        // A target smaller than the borders shrinks them together.
        var s = picture.Slices;
        float fit = MathF.Min(1, MathF.Min(target.Width / (s.Left + s.Right + 1), target.Height / (s.Top + s.Bottom + 1)));
        var image = Get(picture, Pixels(picture.Width * scale * fit), Pixels(picture.Height * scale * fit));
        float unit = image.Width / picture.Width;

        // Of an image of few pixels, the borders may leave no middle.
        int left = Math.Min((int)MathF.Ceiling(s.Left * unit), image.Width - 1);
        int top = Math.Min((int)MathF.Ceiling(s.Top * unit), image.Height - 1);
        var middle = new SKRectI(
            left,
            top,
            Math.Clamp((int)MathF.Floor((picture.Width - s.Right) * unit), left + 1, image.Width),
            Math.Clamp((int)MathF.Floor((picture.Height - s.Bottom) * unit), top + 1, image.Height));
        float pixel = fit / unit;
        canvas.Save();
        canvas.Translate(target.Left, target.Top);
        canvas.Scale(pixel);
        canvas.DrawImageNinePatch(image, middle, SKRect.Create(target.Width / pixel, target.Height / pixel), SKFilterMode.Linear, paint);
        canvas.Restore();
    }

    /// <summary>The image of just this size, or else the one that is stretched least. Null for a picture that has none.</summary>
    private PictureRaster? FindNearest(Picture picture, int width, int height)
    {
        if (!images.TryGetValue(picture, out var own))
            return null;

        PictureRaster? nearest = null;
        foreach (var raster in own)
        {
            if (raster.HasSize(width, height))
                return raster;

            if (nearest is null || Stretch(raster, width, height) <= Stretch(nearest, width, height))
                nearest = raster;
        }

        return nearest;
    }

    private SKImage Touch(PictureRaster raster)
    {
        recent.Remove(raster.Node);
        recent.AddFirst(raster.Node);
        raster.LastFrame = frame;
        return raster.Image;
    }

    /// <summary>Makes the image in half the size where the frame has no time left for all its pixels.</summary>
    private SKImage MakeDraft(Picture picture, int width, int height)
    {
        if (!MakesDrafts || budget.HasPixelsFor(width, height))
            return Make(picture, width, height);

        Compromises++;
        return Make(picture, (width + 1) / 2, (height + 1) / 2);
    }

    private SKImage Make(Picture picture, int width, int height)
    {
        var raster = new PictureRaster(picture, picture.Rasterize(width, height)) { LastFrame = frame };
        if (!images.TryGetValue(picture, out var own))
            images[picture] = own = [];

        own.Add(raster);
        recent.AddFirst(raster.Node);
        Bytes += raster.Bytes;
        budget.Spend(width, height, picture.Shapes);

        while (Bytes > maxBytes && recent.Count > 1)
        {
            DropOldest();
        }

        return raster.Image;
    }

    private void DropOldest()
    {
        var raster = recent.Last!.Value;
        recent.RemoveLast();
        var own = images[raster.Picture];
        own.Remove(raster);
        if (own.Count == 0)
            images.Remove(raster.Picture);

        Bytes -= raster.Bytes;
        raster.Image.Dispose();
    }
}
