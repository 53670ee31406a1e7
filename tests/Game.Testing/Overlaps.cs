using System.Numerics;
using Engine;
using Gloabal;
using SkiaSharp;

namespace Game.Testing;

/// <summary>Finds what a player can't touch or read because something else lies on it, or because it lies out of sight.</summary>
public sealed class Overlaps : IDisposable
{
    private const double LongestShow = 6;

    // A button that shows less than this share can't be told from a mistake, and one that takes fewer of the touches feels broken.
    private const float EnoughOfButton = 0.6f;
    private const int TouchesAcross = 5;
    private const float HidesButton = 0.7f;

    // What covers less of a line is a corner of a badge or the edge of a picture; what covers more is a page over another one.
    private const float SpoilsLine = 0.15f;
    private const float HidesLine = 0.95f;

    // The characters fill this share of their line's height.
    private const float Ink = 0.66f;

    // A text is spoilt when another one hides more than these square pixels of its characters.
    private const float SpoilsCharacters = 12;

    // Veils let what lies beneath show through.
    private const byte Opaque = 200;
    private const byte Readable = 80;
    private const float Faint = 0.05f;

    /// <summary>What waits out of sight, or beneath something, on purpose.</summary>
    private static readonly string[] tuckedAway =
    [
        "/field_selection/", // The answers rise from below when a story asks.
        "/cookingMenuMode/", // Lies on the recipe book, which slides in.
        "/ButtonTool/panel/", // Drawers at the edge of the screen.
        "/Frame_Middle/Box/Panel/",
        "/NaviBar/Buttons/", // Folded beneath the pause button.
        "CustomerDialog(Clone)/ButtonPanel/Chapter", // The mark of the chosen tab lies on the tab and bears its name.
    ];

    /// <summary>What keeps touches from the forms beneath a dialog, even where it is clear.</summary>
    private static readonly string[] shades = ["_UIMaskPanel", "Overlay"];

    private static readonly SKRect screen = SKRect.Create(World.Screen.X, World.Screen.Y);

    private readonly World world;
    private readonly List<Sheet> sheets = [];
    private readonly PictureRasters rasters = new();
    private readonly SKBitmap coarse = NewSample(24, 12);

    // Fine enough for the strokes of small characters.
    private readonly SKBitmap fine = NewSample(160, 80);
    private readonly Painter painter;

    // The topmost page begins here. All before it waits beneath.
    private readonly int front;

    private Overlaps(World world)
    {
        this.world = world;
        painter = new Painter(rasters);
        foreach (var camera in world.DrawOrder.SortedCameras)
        {
            foreach (var entry in world.DrawOrder.For(camera))
            {
                if (entry.Placed.Canvas != null) sheets.Add(SheetOf(entry.Placed, camera));
            }
        }
        front = Math.Max(sheets.FindLastIndex(sheet => IsPage(sheet)), 0);
    }

    /// <summary>What is still wrong when all that moves has come to rest, each with its path.</summary>
    public static IReadOnlyList<string> In(World world)
    {
        var found = Look(world);
        if (found.Count == 0) return found;
        world.Advance(LongestShow);
        return [.. Look(world).Intersect(found)];
    }

    private static List<string> Look(World world)
    {
        using var overlaps = new Overlaps(world);
        return [.. overlaps.LostButtons(), .. overlaps.SpoiltTexts()];
    }

    public void Dispose()
    {
        coarse.Dispose();
        fine.Dispose();
        rasters.Dispose();
    }

    private static SKBitmap NewSample(int width, int height) =>
        new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));

    private Sheet SheetOf(Placed placed, Camera camera)
    {
        var order = world.DrawOrder;
        var clip = screen;
        for (var (mask, above) = order.ClipAt(placed.Clips); mask != null; (mask, above) = order.ClipAt(above))
        {
            clip.Intersect(Renderer.Flat(mask.DrawingToWorld * camera.ToScreen).MapRect(mask.Area));
        }
        var toScreen = Renderer.Flat(placed.Visual.DrawingToWorld * camera.ToScreen);
        return new Sheet(placed.Visual, toScreen, clip, order.AlphaOf(placed));
    }

    private IEnumerable<string> LostButtons()
    {
        for (int i = front; i < sheets.Count; i++)
        {
            var sheet = sheets[i];
            var button = sheet.Visual.Object;
            // A button that catches nothing is the picture of one, in a row that takes the taps.
            if (!sheet.Visual.CatchesPointer || sheet.Alpha < Faint || button.Get<TapControl>() is not { Answers: true }) continue;
            if (tuckedAway.Any(button.FullPath.Contains)) continue;
            var rect = button.Rect!;
            var whole = sheet.ToScreen.MapRect(SKRect.Create(rect.Min.X, -rect.Max.Y, rect.Width, rect.Height));
            var shown = SKRect.Intersect(whole, sheet.Clip);
            if (AreaOf(whole) < 1) continue;
            if (AreaOf(shown) < EnoughOfButton * AreaOf(whole))
            {
                if (button.GetAbove<ScrollView>() == null) yield return $"{button.FullPath} lies out of sight";
            }
            else if (WhatTakesTouchesOf(button, shown) is { } thief)
            {
                yield return $"{button.FullPath} can't be touched for {thief.FullPath}";
            }
            else if (WhatHides(i, shown) is { } cover)
            {
                yield return $"{button.FullPath} is hidden by {cover.FullPath}";
            }
        }
    }

    private SceneObject? WhatTakesTouchesOf(SceneObject button, SKRect area)
    {
        const int Middle = TouchesAcross / 2;
        var hits = new List<PointerHit>();
        SceneObject? thief = null;
        int taken = 0;
        for (int row = 0; row < TouchesAcross; row++)
        {
            for (int column = 0; column < TouchesAcross; column++)
            {
                float x = area.Left + area.Width * (column + 0.5f) / TouchesAcross;
                float y = area.Top + area.Height * (row + 0.5f) / TouchesAcross;
                world.Pointer.HitsAt(new Vector2(x, y), hits);
                if (hits.Count == 0 || IsWithin(hits[0].Object, button)) continue;
                thief = hits[0].Object;
                taken++;
                if (row == Middle && column == Middle) return thief;
            }
        }
        return taken > (1 - EnoughOfButton) * TouchesAcross * TouchesAcross ? thief : null;
    }

    private SceneObject? WhatHides(int index, SKRect area)
    {
        var button = sheets[index].Visual;
        if (button.Tint.Alpha == 0) return null;
        for (int i = index + 1; i < sheets.Count; i++)
        {
            var above = sheets[i].Visual;
            if (above is TextVisual || IsWithin(above.Object, button.Object)) continue;
            if (OpacityOf(sheets[i], area) > HidesButton) return above.Object;
        }
        return null;
    }

    private IEnumerable<string> SpoiltTexts()
    {
        var lines = new List<(int Index, SKRect Area)>();
        for (int i = front; i < sheets.Count; i++)
        {
            if (sheets[i].Visual is not TextVisual { Length: > 0 } text || sheets[i].Alpha * text.Tint.Alpha < Readable) continue;
            foreach (var line in LinesOf(text))
            {
                var area = SKRect.Intersect(sheets[i].ToScreen.MapRect(line), sheets[i].Clip);
                if (area.Width < 4 || area.Height < 8) continue;
                var (cover, share) = MostOver(i, area);
                if (share < HidesLine) lines.Add((i, area));
                if (share is > SpoilsLine and < HidesLine) yield return $"{Name(i)} is covered by {cover!.FullPath}";
            }
        }
        for (int i = 0; i < lines.Count; i++)
        {
            for (int k = i + 1; k < lines.Count; k++)
            {
                if (Collide(lines[i], lines[k]))
                    yield return $"{Name(lines[i].Index)} and {Name(lines[k].Index)} lie on each other";
            }
        }
    }

    /// <summary>What hides most of an area of something drawn earlier.</summary>
    private (SceneObject? Cover, float Share) MostOver(int index, SKRect area)
    {
        (SceneObject? Cover, float Share) most = default;
        // The rows of a list pass beneath what stands at its ends.
        var list = sheets[index].Visual.Object.GetAbove<ScrollView>()?.Object;
        for (int i = index + 1; i < sheets.Count; i++)
        {
            var above = sheets[i].Visual;
            if (above is TextVisual or Particles || list != null && !IsWithin(above.Object, list)) continue;
            float share = OpacityOf(sheets[i], area);
            if (share > most.Share) most = (above.Object, share);
        }
        return most;
    }

    /// <summary>Whether the upper text or its outline hides characters of the lower one. That the boxes around them meet is nothing.</summary>
    private bool Collide((int Index, SKRect Area) lower, (int Index, SKRect Area) upper)
    {
        var below = (TextVisual)sheets[lower.Index].Visual;
        var above = (TextVisual)sheets[upper.Index].Visual;
        // The same words twice are a text with its shadow.
        if (below == above || below.Text == above.Text) return false;
        var reach = upper.Area;
        reach.Inflate(above.OutlineWidth, above.OutlineWidth);
        var area = SKRect.Intersect(lower.Area, reach);
        if (area.Width < 2 || area.Height < 2) return false;
        float outline = below.OutlineWidth;
        below.OutlineWidth = 0;
        var characters = Draw(sheets[lower.Index], area, fine);
        below.OutlineWidth = outline;
        int hidden = Draw(sheets[upper.Index], area, fine).Zip(characters).Count(pair => pair.First.Alpha > Opaque && pair.Second.Alpha > Opaque);
        return hidden * AreaOf(area) / characters.Length > SpoilsCharacters;
    }

    private string Name(int index) => sheets[index].Visual.Object.FullPath;

    private static IEnumerable<SKRect> LinesOf(TextVisual text)
    {
        var layout = text.Layout;
        int start = 0;
        for (int i = 1; i <= layout.Length; i++)
        {
            if (i < layout.Length && layout.LineOf(i) == layout.LineOf(start)) continue;
            var line = text.BoxOf(start);
            line.Right = text.BoxOf(i - 1).Right;
            line.Inflate(0, -line.Height * (1 - Ink) / 2);
            yield return line;
            start = i;
        }
    }

    /// <summary>The share of an area of the screen that a visual hides, from 0 to 1.</summary>
    private float OpacityOf(in Sheet sheet, SKRect area)
    {
        if (sheet.Alpha * sheet.Visual.Tint.Alpha < Opaque) return 0;
        var part = SKRect.Intersect(SKRect.Intersect(sheet.ToScreen.MapRect(sheet.Visual.Bounds), sheet.Clip), area);
        if (AreaOf(part) <= SpoilsLine * AreaOf(area)) return 0;
        return (float)Draw(sheet, area, coarse).Average(pixel => pixel.Alpha > Opaque ? 1 : 0);
    }

    /// <summary>Draws a visual alone, so that the sample shows this area of the screen.</summary>
    private SKColor[] Draw(in Sheet sheet, SKRect area, SKBitmap sample)
    {
        using var canvas = new SKCanvas(sample);
        canvas.Clear();
        canvas.Scale(sample.Width / area.Width, sample.Height / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.ClipRect(sheet.Clip);
        canvas.Concat(sheet.ToScreen);
        painter.Canvas = canvas;
        painter.Alpha = sheet.Alpha;
        sheet.Visual.Draw(painter);
        return sample.Pixels;
    }

    /// <summary>Whether it takes the whole screen, as a page does and the shade behind a dialog: what lies beneath is meant to wait.</summary>
    private static bool IsPage(in Sheet sheet)
    {
        if (sheet.Visual is GuideShade) return true;
        bool isClear = sheet.Alpha * sheet.Visual.Tint.Alpha < Faint * byte.MaxValue;
        if (!sheet.Visual.CatchesPointer || isClear && !shades.Contains(sheet.Visual.Object.Name)) return false;
        var area = SKRect.Intersect(sheet.ToScreen.MapRect(sheet.Visual.Bounds), sheet.Clip);
        return area.Width > 0.9f * screen.Width && area.Height > 0.85f * screen.Height;
    }

    private static float AreaOf(SKRect rect) => MathF.Max(rect.Width, 0) * MathF.Max(rect.Height, 0);

    private static bool IsWithin(SceneObject? o, SceneObject outer)
    {
        for (; o != null; o = o.Parent)
        {
            if (o == outer) return true;
        }
        return false;
    }

    private readonly record struct Sheet(Visual Visual, SKMatrix ToScreen, SKRect Clip, float Alpha);
}
