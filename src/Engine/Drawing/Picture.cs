using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>The fixed borders of a picture that stretches only in its middle, in design pixels.</summary>
public readonly record struct PictureSlices(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}

/// <summary>One picture of the content: a drawing or a photo, sharp at any size. Only one that shows a texture ever changes.</summary>
public sealed class Picture : IMortal
{
    /// <summary>Into how many columns and rows a picture is divided to find its empty margin.</summary>
    private const int InkedGrid = 64;

    /// <summary>The opacity, of 255, from which on a pixel counts as drawn. Soft shadows stay below.</summary>
    private const byte Visible = 96;

    // Thousands are kept and few are drawn from their shapes at a time. Packed they take a third of the memory, and unpacking
    // one costs next to nothing beside drawing it.
    private byte[]? drawing;
    private SKImage? image;
    private SKRect? inked;
    private readonly SKRect source;

    internal Picture(string name, SKPicture drawing, SKRect source, SKSize size)
        : this(name, size)
    {
        using var packed = drawing.Serialize();
        this.drawing = packed.ToArray();
        this.source = source;
        Shapes = drawing.GetApproximateOperationCount(includeNested: true);
    }

    public Picture(string name, SKImage image)
        : this(name, new SKSize(image.Width, image.Height))
    {
        this.image = image;
        source = SKRect.Create(image.Width, image.Height);
    }

    internal Picture(string name, Texture texture)
        : this(name, new SKSize(texture.Width, texture.Height))
    {
        Texture = texture;
        source = SKRect.Create(texture.Width, texture.Height);
    }

    private Picture(string name, SKSize size)
    {
        Name = name;
        Size = size;
    }

    public string Name { get; }

    /// <summary>Natural size in design pixels.</summary>
    public SKSize Size { get; }

    /// <summary>
    /// The part without the empty margin, in shares of width and height from the top left corner. A picture that can change counts as full.
    /// </summary>
    public SKRect Inked => Texture != null || IsDestroyed ? SKRect.Create(1, 1) : inked ??= FindInked();

    public float Width => Size.Width;

    public float Height => Size.Height;

    /// <summary>The point that stands on the owner's position: (0, 0) is bottom left, (1, 1) top right.</summary>
    public SKPoint Pivot { get; internal init; } = new(.5f, .5f);

    public PictureSlices Slices { get; internal init; }

    /// <summary>The pixels of the longer side that are enough for a soft picture, however large it appears; 0 for a sharp one.</summary>
    public int Finest { get; internal init; }

    /// <summary>True for the striped card that stands for a missing or broken picture.</summary>
    public bool IsStandIn { get; internal init; }

    /// <summary>Nothing is drawn of it any more, wherever it still hangs.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>About how many shapes it is drawn of.</summary>
    internal int Shapes { get; } = 1;

    /// <summary>The pixels that it shows, when they can change.</summary>
    internal Texture? Texture { get; }

    /// <summary>
    /// Draws the whole picture from its shapes into the rectangle. For one frame after another, use <see cref="PictureRasters"/>.
    /// </summary>
    public void DrawShapes(SKCanvas canvas, SKRect target)
    {
        canvas.Save();
        canvas.Translate(target.Left, target.Top);
        canvas.Scale(target.Width / source.Width, target.Height / source.Height);
        canvas.Translate(-source.Left, -source.Top);

        if (drawing is not null)
        {
            using var shapes = SKPicture.Deserialize(drawing);
            canvas.DrawPicture(shapes);
        }
        else if (Texture is not null)
        {
            Texture.Draw(canvas, source, null, smooth: true);
        }
        else if (image is not null)
        {
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        canvas.Restore();
    }

    /// <summary>A pixel image of the whole picture in the given size.</summary>
    public SKImage Rasterize(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear();
        DrawShapes(surface.Canvas, SKRect.Create(width, height));
        return surface.Snapshot();
    }

    private SKRect FindInked()
    {
        using var pixels = Rasterize(InkedGrid, InkedGrid);
        using var map = SKBitmap.FromImage(pixels);
        var found = SKRectI.Empty;
        for (int y = 0; y < InkedGrid; y++)
        {
            for (int x = 0; x < InkedGrid; x++)
            {
                if (map.GetPixel(x, y).Alpha >= Visible)
                    found = found.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(found, SKRectI.Create(x, y, 1, 1));
            }
        }

        if (found.IsEmpty)
            return SKRect.Create(1, 1);

        const float Cell = 1f / InkedGrid;
        return new SKRect(found.Left * Cell, found.Top * Cell, found.Right * Cell, found.Bottom * Cell);
    }

    /// <summary>Lets go of a picture that came with a bundle.</summary>
    internal void Destroy()
    {
        IsDestroyed = true;
        drawing = null;
        image = null;
    }

    public override string ToString() => Name;

    internal static SKPoint ReadPivot(IReadOnlyDictionary<string, string> values, string file) =>
        values.TryGetValue("pivot", out string? text) && ReadNumbers(text, 2, file) is var n
            ? new SKPoint(n[0], n[1])
            : new SKPoint(.5f, .5f);

    internal static PictureSlices ReadSlices(IReadOnlyDictionary<string, string> values, string file) =>
        values.TryGetValue("slice", out string? text) && ReadNumbers(text, 4, file) is var n
            ? new PictureSlices(n[0], n[1], n[2], n[3])
            : default;

    internal static int ReadFinest(IReadOnlyDictionary<string, string> values, string file) =>
        values.TryGetValue("finest", out string? text) ? (int)ReadNumbers(text, 1, file)[0] : 0;

    internal static float[] ReadNumbers(string text, int count, string file)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            if (parts.Length != count || !float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
            {
                throw new ContentException(file, 1, $"'{text}' should be {count} numbers");
            }
        }

        return numbers;
    }

    internal static Picture StandIn(string name)
    {
        var size = new SKSize(100, 100);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(size));
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xffff5fa8) };
        canvas.DrawRoundRect(SKRect.Create(4, 4, 92, 92), 16, 16, paint);
        paint.Color = new SKColor(0xff3a2418);
        paint.StrokeWidth = 10;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.DrawLine(28, 28, 72, 72, paint);
        canvas.DrawLine(72, 28, 28, 72, paint);
        using var shapes = recorder.EndRecording();
        return new Picture(name, shapes, SKRect.Create(size), size) { IsStandIn = true };
    }
}
