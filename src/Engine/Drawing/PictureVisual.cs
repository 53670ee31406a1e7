using SkiaSharp;

namespace Engine;

/// <summary>A visual that shows one picture.</summary>
public abstract class PictureVisual : Visual
{
    private string source = "";
    private Picture? picture;

    /// <summary>The path of the picture.</summary>
    public string Source
    {
        get => source;
        set
        {
            if (source == value)
                return;

            source = value;
            picture = null;
        }
    }

    [NotASetting]
    public Picture? Picture
    {
        get => picture ??= source.Length > 0 ? World.Pictures.Load(source) : null;
        set
        {
            picture = value;
            source = value?.Name ?? "";
        }
    }

    /// <summary>
    /// For tiles and pieces that fill a screen: unless it is turned or changes its size, it is copied pixel for pixel. That is sharper and
    /// takes a processor a third less time, but slow movements go in steps.
    /// </summary>
    public bool Crisp { get; set; }

    protected override void CopyFrom(Component original) => picture = ((PictureVisual)original).picture;

    private protected void DrawPicture(Painter painter, Picture shown, SKRect bounds)
    {
        var paint = painter.Tinted(Tint);
        paint.IsAntialias = !Crisp;
        painter.Rasters.Draw(painter.Canvas, shown, bounds, paint, Crisp);
    }
}
