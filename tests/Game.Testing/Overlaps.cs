using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game.Testing;

/// <summary>Finds what a player can't touch or read because something else lies on it, or because it lies out of sight.</summary>
public sealed class Overlaps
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

    private readonly World world;
    private readonly Layers layers;

    private Overlaps(World world, Layers layers)
    {
        this.world = world;
        this.layers = layers;
    }

    /// <summary>What is still wrong when all that moves has come to rest, each with its path.</summary>
    public static IReadOnlyList<string> In(World world)
    {
        var found = Look(world);
        if (found.Count == 0)
            return found;

        world.Advance(LongestShow);
        return [.. Look(world).Intersect(found)];
    }

    private static List<string> Look(World world)
    {
        using var layers = new Layers(world);
        var overlaps = new Overlaps(world, layers);
        return [.. overlaps.LostButtons(), .. overlaps.SpoiltTexts()];
    }

    private IEnumerable<string> LostButtons()
    {
        for (int i = layers.Front; i < layers.All.Count; i++)
        {
            var layer = layers.All[i];
            var button = layer.Visual.Object;

            // A button that catches nothing is the picture of one, in a row that takes the taps.
            if (!layer.Visual.CatchesPointer || layer.Alpha < Faint || button.Get<TapControl>() is not { Answers: true })
                continue;
            if (tuckedAway.Any(button.FullPath.Contains))
                continue;

            var rect = button.Rect!;
            var whole = layer.ToScreen.MapRect(SKRect.Create(rect.Min.X, -rect.Max.Y, rect.Width, rect.Height));
            var shown = SKRect.Intersect(whole, layer.Clip);
            if (Layers.AreaOf(whole) < 1)
                continue;

            if (Layers.AreaOf(shown) < EnoughOfButton * Layers.AreaOf(whole))
            {
                if (button.GetAbove<ScrollView>() == null)
                    yield return $"{button.FullPath} lies out of sight";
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
                if (hits.Count == 0 || IsWithin(hits[0].Object, button))
                    continue;

                thief = hits[0].Object;
                taken++;
                if (row == Middle && column == Middle)
                    return thief;
            }
        }

        return taken > (1 - EnoughOfButton) * TouchesAcross * TouchesAcross ? thief : null;
    }

    private SceneObject? WhatHides(int index, SKRect area)
    {
        var button = layers.All[index].Visual;
        if (button.Tint.Alpha == 0)
            return null;

        for (int i = index + 1; i < layers.All.Count; i++)
        {
            var above = layers.All[i].Visual;
            if (above is TextVisual || IsWithin(above.Object, button.Object))
                continue;
            if (layers.OpacityOf(layers.All[i], area) > HidesButton)
                return above.Object;
        }

        return null;
    }

    private IEnumerable<string> SpoiltTexts()
    {
        var lines = new List<(int Index, SKRect Area)>();
        for (int i = layers.Front; i < layers.All.Count; i++)
        {
            if (layers.All[i].Visual is not TextVisual { Length: > 0 } text || layers.All[i].Alpha * text.Tint.Alpha < Readable)
                continue;

            foreach (var line in LinesOf(text))
            {
                var area = SKRect.Intersect(layers.All[i].ToScreen.MapRect(line), layers.All[i].Clip);
                if (area.Width < 4 || area.Height < 8)
                    continue;

                var (cover, share) = MostOver(i, area);
                if (share < HidesLine)
                    lines.Add((i, area));
                if (share is > SpoilsLine and < HidesLine)
                    yield return $"{Name(i)} is covered by {cover!.FullPath}";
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
        var list = layers.All[index].Visual.Object.GetAbove<ScrollView>()?.Object;
        for (int i = index + 1; i < layers.All.Count; i++)
        {
            var above = layers.All[i].Visual;
            if (above is TextVisual or Particles || list != null && !IsWithin(above.Object, list))
                continue;

            float share = layers.OpacityOf(layers.All[i], area);
            if (share > most.Share)
                most = (above.Object, share);
        }

        return most;
    }

    /// <summary>Whether the upper text or its outline hides characters of the lower one. Their boxes may meet.</summary>
    private bool Collide((int Index, SKRect Area) lower, (int Index, SKRect Area) upper)
    {
        var below = (TextVisual)layers.All[lower.Index].Visual;
        var above = (TextVisual)layers.All[upper.Index].Visual;

        // The same words twice are a text with its shadow.
        if (below == above || below.Text == above.Text)
            return false;

        var reach = upper.Area;
        reach.Inflate(above.OutlineWidth, above.OutlineWidth);
        var area = SKRect.Intersect(lower.Area, reach);
        if (area.Width < 2 || area.Height < 2)
            return false;

        float outline = below.OutlineWidth;
        below.OutlineWidth = 0;
        float hidden = layers.Shared(layers.All[lower.Index], layers.All[upper.Index], area);
        below.OutlineWidth = outline;
        return hidden > SpoilsCharacters;
    }

    private string Name(int index) => layers.All[index].Visual.Object.FullPath;

    private static IEnumerable<SKRect> LinesOf(TextVisual text)
    {
        var layout = text.Layout;
        int start = 0;
        for (int i = 1; i <= layout.Length; i++)
        {
            if (i < layout.Length && layout.LineOf(i) == layout.LineOf(start))
                continue;

            var line = text.BoxOf(start);
            line.Right = text.BoxOf(i - 1).Right;
            line.Inflate(0, -line.Height * (1 - Ink) / 2);
            yield return line;
            start = i;
        }
    }

    private static bool IsWithin(SceneObject? o, SceneObject outer)
    {
        for (; o != null; o = o.Parent)
        {
            if (o == outer)
                return true;
        }

        return false;
    }
}
