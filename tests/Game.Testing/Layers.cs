using Engine;
using Gloabal;
using SkiaSharp;

namespace Game.Testing;

/// <summary>A part of the interface as the screen shows it.</summary>
/// <param name="ToScreen">From the visual's drawing coordinates to the virtual screen.</param>
/// <param name="Clip">What masks and the screen's edges leave of it.</param>
/// <param name="Alpha">The opacity that groups leave to it.</param>
internal readonly record struct Layer(Visual Visual, SKMatrix ToScreen, SKRect Clip, float Alpha);

/// <summary>All that the interface shows, the lowest first.</summary>
internal sealed class Layers : IDisposable
{
    // Veils let what lies beneath show through.
    private const byte Opaque = 200;
    private const float Faint = 0.05f;

    // What covers less of an area isn't worth drawing.
    private const float Corner = 0.15f;

    /// <summary>What keeps touches from the forms beneath a dialog, even where it is clear.</summary>
    private static readonly string[] shades = ["_UIMaskPanel", "Overlay"];

    private static readonly SKRect screen = SKRect.Create(World.Screen.X, World.Screen.Y);

    private readonly PictureRasters rasters = new();
    private readonly Painter painter;
    private readonly SKBitmap coarse = NewSample(24, 12);

    // Fine enough for the strokes of small characters.
    private readonly SKBitmap fine = NewSample(160, 80);

    public Layers(World world)
    {
        painter = new Painter(rasters);
        var order = world.DrawOrder;
        foreach (var camera in order.SortedCameras)
        {
            foreach (var entry in order.For(camera))
            {
                if (entry.Placed.Canvas != null)
                    All.Add(LayerOf(order, entry.Placed, camera));
            }
        }

        Front = Math.Max(All.FindLastIndex(IsPage), 0);
    }

    public List<Layer> All { get; } = [];

    /// <summary>Where the topmost page begins. All before it waits beneath.</summary>
    public int Front { get; }

    public static float AreaOf(SKRect rect) => MathF.Max(rect.Width, 0) * MathF.Max(rect.Height, 0);

    public void Dispose()
    {
        coarse.Dispose();
        fine.Dispose();
        rasters.Dispose();
    }

    /// <summary>The share of an area of the screen that a visual hides, from 0 to 1.</summary>
    public float OpacityOf(in Layer layer, SKRect area)
    {
        if (layer.Alpha * layer.Visual.Tint.Alpha < Opaque)
            return 0;

        var part = SKRect.Intersect(SKRect.Intersect(layer.ToScreen.MapRect(layer.Visual.Bounds), layer.Clip), area);
        if (AreaOf(part) <= Corner * AreaOf(area))
            return 0;

        return (float)Draw(layer, area, coarse).Average(pixel => pixel.Alpha > Opaque ? 1 : 0);
    }

    /// <summary>How many square pixels of an area two visuals both hide.</summary>
    public float Shared(in Layer one, in Layer other, SKRect area)
    {
        var pixels = Draw(one, area, fine);
        int both = Draw(other, area, fine).Zip(pixels).Count(pair => pair.First.Alpha > Opaque && pair.Second.Alpha > Opaque);
        return both * AreaOf(area) / pixels.Length;
    }

    private static SKBitmap NewSample(int width, int height) =>
        new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));

    private static Layer LayerOf(DrawOrder order, Placed placed, Camera camera)
    {
        var clip = screen;
        for (var (mask, above) = order.ClipAt(placed.Clips); mask != null; (mask, above) = order.ClipAt(above))
        {
            clip.Intersect(Renderer.Flat(mask.DrawingToWorld * camera.ToScreen).MapRect(mask.Area));
        }

        var toScreen = Renderer.Flat(placed.Visual.DrawingToWorld * camera.ToScreen);
        return new Layer(placed.Visual, toScreen, clip, order.AlphaOf(placed));
    }

    /// <summary>Whether it takes the whole screen, like a page or the shade behind a dialog: what lies beneath is to wait.</summary>
    private static bool IsPage(Layer layer)
    {
        if (layer.Visual is GuideShade)
            return true;

        bool isClear = layer.Alpha * layer.Visual.Tint.Alpha < Faint * byte.MaxValue;
        if (!layer.Visual.CatchesPointer || isClear && !shades.Contains(layer.Visual.Object.Name))
            return false;

        var area = SKRect.Intersect(layer.ToScreen.MapRect(layer.Visual.Bounds), layer.Clip);
        return area.Width > 0.9f * screen.Width && area.Height > 0.85f * screen.Height;
    }

    /// <summary>Draws a visual alone, so that the sample shows this area of the screen.</summary>
    private SKColor[] Draw(in Layer layer, SKRect area, SKBitmap sample)
    {
        using var canvas = new SKCanvas(sample);
        canvas.Clear();
        canvas.Scale(sample.Width / area.Width, sample.Height / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.ClipRect(layer.Clip);
        canvas.Concat(layer.ToScreen);
        painter.Canvas = canvas;
        painter.Alpha = layer.Alpha;
        layer.Visual.Draw(painter);
        return sample.Pixels;
    }
}
