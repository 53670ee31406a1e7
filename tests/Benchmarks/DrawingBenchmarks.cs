/*
 * Draws the same cards, pictures and texts in two ways, by direct Skia calls and by the engine's
 * window, to compare their times. Fill builds the engine's scene and prepares the rasters and the
 * text for Skia. CardAt, PictureAt and TextAt give the places to both sides, so a change of layout
 * reaches both. Both draw on the same graphics context and end with the same Finish, and the world
 * isn't ticked, so the engine's time is that of drawing alone.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Desktop;
using Engine;
using SkiaSharp;

namespace Benchmarks;

/// <summary>40 cards, 300 pictures and 60 texts: at most 1.15 times as long as the same drawing written on Skia itself.</summary>
public class DrawingBenchmarks
{
    private const int Cards = 40, Pictures = 300, Texts = 60;
    private const float Scale = 720 / 1080f, FontSize = 32;

    private static readonly SKColor brown = new(0xff6e4226), edge = new(0xffa9601f);

    private readonly SKPaint plain = new() { IsAntialias = true };
    private readonly SKPaint outline = new()
    {
        IsAntialias = true,
        Color = edge,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 8,
        StrokeJoin = SKStrokeJoin.Round
    };
    private readonly SKPaint fill = new() { IsAntialias = true, Color = SKColors.White };
    private GraphicsContext graphics = null!;
    private GameWindow window = null!;
    private SKImage card = null!;
    private SKImage picture = null!;
    private SKTextBlob text = null!;
    private SKRectI middle;

    [GlobalSetup]
    public void Fill()
    {
        graphics = new GraphicsContext("drawing", 720, 1280, offscreen: true);
        window = new GameWindow(new World(ContentIndex.Locate()), graphics);
        var canvas = new SceneObject("canvas", null, window.World);
        canvas.Add<Canvas>();
        // Cards, then pictures, then texts: the order in which OnSkiaItself draws them.
        for (int i = 0; i < Cards; i++)
            Add<Image>(canvas, CardAt(i)).Source = "Ui/Row";
        for (int i = 0; i < Pictures; i++)
            Add<Image>(canvas, PictureAt(i)).Source = "Dish/1";

        for (int i = 0; i < Texts; i++)
        {
            var words = Add<Text>(canvas, TextAt(i));
            words.Text = "全部收取";
            words.FontSize = FontSize;
            words.Tint = SKColors.White;
            words.Outline = edge;
            words.OutlineWidth = 4;
        }

        var row = window.World.Pictures.Load("Ui/Row");
        card = row.Rasterize((int)(row.Width * Scale), (int)(row.Height * Scale));
        // The two by two pixels in the middle are the part that the nine-patch stretches, and the
        // borders around keep their size. A raster 100 wide gives 49 to 51.
        middle = new SKRectI(card.Width / 2 - 1, card.Height / 2 - 1, card.Width / 2 + 1, card.Height / 2 + 1);
        picture = window.World.Pictures.Load("Dish/1").Rasterize((int)(60 * Scale), (int)(60 * Scale));
        var face = SKFontManager.Default.MatchFamily("LXGW WenKai", SKFontStyle.Bold) ?? SKTypeface.Default;
        text = SKTextBlob.Create("全部收取", new SKFont(face, FontSize) { Subpixel = true, Hinting = SKFontHinting.None })!;
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [Benchmark(Baseline = true)]
    public void OnSkiaItself()
    {
        var canvas = graphics.Surface.Canvas;
        // The surface is used again for each call. Without the reset the scale would multiply,
        // from 2/3 to 4/9 and on.
        canvas.ResetMatrix();
        canvas.Clear(brown);
        canvas.Scale(Scale);

        for (int i = 0; i < Cards; i++)
        {
            var at = CardAt(i);
            canvas.Save();
            canvas.Translate(at.Left, at.Top);
            // Undoes the scale, as the card's raster already has the size of the screen's pixels.
            // Its borders are drawn one to one, and the target is scaled by hand: 250 wide becomes
            // about 167.
            canvas.Scale(1 / Scale);
            canvas.DrawImageNinePatch(card, middle, SKRect.Create(at.Width * Scale, at.Height * Scale), SKFilterMode.Linear, plain);
            canvas.Restore();
        }

        for (int i = 0; i < Pictures; i++)
            canvas.DrawImage(picture, PictureAt(i), new SKSamplingOptions(SKFilterMode.Linear), plain);

        for (int i = 0; i < Texts; i++)
        {
            var at = TextAt(i);
            // The stroke lies half inside the letters, where the fill then covers it. Of its width
            // of 8, 4 stay visible, the OutlineWidth of the engine's texts.
            canvas.DrawText(text, at.Left, at.MidY, outline);
            canvas.DrawText(text, at.Left, at.MidY, fill);
        }

        Finish();
    }

    [Benchmark]
    public void InTheEngine()
    {
        window.Draw();
        Finish();
    }

    private void Finish()
    {
        graphics.Finish();
    }

    /// <summary>
    /// The whole-number division gives the row: card 5 is the second of the second row, at 280,
    /// 200. Card 39, the last, ends at 1060, 1900.
    /// </summary>
    private static SKRect CardAt(int i) => SKRect.Create(i % 4 * 265 + 15, i / 4 * 190 + 10, 250, 180);

    private static SKRect PictureAt(int i) => SKRect.Create(i % 16 * 66 + 15, i / 16 * 100 + 20, 60, 60);

    private static SKRect TextAt(int i) => SKRect.Create(i % 4 * 265 + 40, i / 4 * 125 + 20, 200, 50);

    private static T Add<T>(SceneObject canvas, SKRect at) where T : Component, new()
    {
        var made = new SceneObject("thing", canvas);
        made.MakeRect().SetSize(new Vector2(at.Width, at.Height));
        // From a corner at the top left with y downwards to a centre origin with y upwards. On a
        // screen of 1080 x 1920, card 0 has its middle at 140, 100 and goes to -400, 860.
        made.LocalPosition = new Vector3(at.MidX - World.Screen.X / 2, World.Screen.Y / 2 - at.MidY, 0);
        return made.Add<T>();
    }
}
