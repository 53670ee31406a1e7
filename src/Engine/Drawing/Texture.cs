using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that is read and written by the pixel, with exact bytes. The origin is the lower left corner, y goes up.
/// Sprites and images show it through <see cref="Picture"/>, and only what has changed goes to the GPU.
/// </summary>
public sealed class Texture : IDisposable
{
    // The uppermost row first, as everything that draws wants it.
    private readonly SKColor[] pixels;
    private SKRectI changed;

    public Texture(int width, int height)
    {
        (Width, Height) = (width, height);
        pixels = new SKColor[width * height];
        changed = SKRectI.Create(width, height);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Shows the texture with its middle on the owner's place.</summary>
    public Picture Picture => field ??= AsPicture(new Vector2(0.5f));

    public SKColor this[int x, int y]
    {
        get => Row(y)[x];
        set
        {
            Row(y)[x] = value;
            Changed(x, y, 1, 1);
        }
    }

    /// <summary>What the GPU shows. The renderer owns it, and frees it once the texture is gone or names it no more.</summary>
    internal TextureCopy? Copy { get; private set; }

    private SKImageInfo Info => new(Width, Height, SKColorType.Bgra8888, SKAlphaType.Unpremul);

    /// <summary>A row to read and write directly. After writing, mark the part with <see cref="Changed"/>.</summary>
    public Span<SKColor> Row(int y) => pixels.AsSpan((Height - 1 - y) * Width, Width);

    public void Changed(int x, int y, int width, int height)
    {
        var area = SKRectI.Intersect(SKRectI.Create(x, Height - y - height, width, height), SKRectI.Create(Width, Height));

        // Skia calls only 0, 0, 0, 0 empty, but can't copy a strip without height either.
        if (area.Width <= 0 || area.Height <= 0)
            return;

        changed = changed.IsEmpty ? area : SKRectI.Union(changed, area);
    }

    /// <summary>Copies a block out, its lowest row first.</summary>
    public SKColor[] Read(int x, int y, int width, int height)
    {
        var block = new SKColor[width * height];
        for (int row = 0; row < height; row++)
            Row(y + row).Slice(x, width).CopyTo(block.AsSpan(row * width));

        return block;
    }

    public SKColor[] Read() => Read(0, 0, Width, Height);

    /// <summary>Writes a block, its lowest row first.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<SKColor> block)
    {
        for (int row = 0; row < height; row++)
            block.Slice(row * width, width).CopyTo(Row(y + row)[x..]);

        Changed(x, y, width, height);
    }

    public void Fill(SKColor color)
    {
        pixels.AsSpan().Fill(color);
        changed = SKRectI.Create(Width, Height);
    }

    /// <param name="pivot">What stands on the owner's place: 0, 0 is the lower left corner.</param>
    public Picture AsPicture(Vector2 pivot) => new("", this) { Pivot = new SKPoint(pivot.X, pivot.Y) };

    public static Texture From(SKBitmap bitmap)
    {
        var texture = new Texture(bitmap.Width, bitmap.Height);
        using var source = bitmap.PeekPixels();
        texture.WithPixels(target => Demand(source.ReadPixels(target)));
        return texture;
    }

    /// <summary>Reads a PNG or JPEG file's bytes; null when they are no picture, or one with a longer side than allowed.</summary>
    public static Texture? Decode(byte[] file, int longestSide = int.MaxValue)
    {
        // Decoded as they are stored: colours multiplied with their alpha would not come back exactly.
        var info = file.Length == 0 ? SKImageInfo.Empty : SKBitmap.DecodeBounds(file);
        info.AlphaType = SKAlphaType.Unpremul;
        info.ColorType = SKColorType.Bgra8888;
        using var bitmap = info.IsEmpty || Math.Max(info.Width, info.Height) > longestSide ? null : SKBitmap.Decode(file, info);
        return bitmap == null ? null : From(bitmap);
    }

    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);

    public byte[] ToJpeg(int quality = 75) => Encode(SKEncodedImageFormat.Jpeg, quality);

    /// <summary>A copy of another size, with the colours between the pixels mixed.</summary>
    public Texture Resize(int width, int height)
    {
        var result = new Texture(width, height);
        WithPixels(source => result.WithPixels(target => Demand(source.ScalePixels(target, new SKSamplingOptions(SKFilterMode.Linear)))));
        return result;
    }

    /// <summary>Frees the GPU's copy before the next picture. Any thread may call it.</summary>
    public void Dispose() => Copy = null;

    /// <param name="copies">Where a copy may stay from one picture to the next.</param>
    internal void Draw(SKCanvas canvas, SKRect target, SKPaint? paint, bool smooth, TextureCopies? copies = null)
    {
        var sampling = new SKSamplingOptions(smooth ? SKFilterMode.Linear : SKFilterMode.Nearest);
        var context = canvas.Context;
        if (context != null && copies != null)
        {
            using var shown = Upload(context, copies).Snapshot();
            canvas.DrawImage(shown, target, sampling, paint);
            return;
        }

        WithPixels(all =>
        {
            // The GPU reads the pixels only later.
            using var image = context == null ? SKImage.FromPixels(all) : SKImage.FromPixelCopy(all);
            canvas.DrawImage(image, target, sampling, paint);
        });
    }

    private SKSurface Upload(GRRecordingContext context, TextureCopies copies)
    {
        if (Copy == null || !Copy.IsIn(context))
        {
            Copy = copies.Make(this, context);
            changed = SKRectI.Create(Width, Height);
        }

        var onGpu = Copy.Surface;
        if (changed.IsEmpty)
            return onGpu;

        WithPixels(all =>
        {
            using var part = all.ExtractSubset(changed);
            using var image = SKImage.FromPixelCopy(part);
            using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
            onGpu.Canvas.DrawImage(image, changed.Left, changed.Top, SKSamplingOptions.Default, paint);
        });
        changed = SKRectI.Empty;
        return onGpu;
    }

    private byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        byte[] file = [];
        WithPixels(all =>
        {
            using var data = all.Encode(format, quality);
            file = data?.ToArray() ?? [];
        });
        return file;
    }

    private static void Demand(bool done)
    {
        if (!done)
            throw new InvalidOperationException("The pixels can't be converted");
    }

    private unsafe void WithPixels(Action<SKPixmap> use)
    {
        fixed (SKColor* first = pixels)
        {
            using var all = new SKPixmap(Info, (nint)first, Info.RowBytes);
            use(all);
        }
    }
}
