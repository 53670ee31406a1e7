/*
 * Collects what lies under a point, front to back, by walking the sorted cameras and each camera's
 * draw entries from last to first. A visual must pass all tests in AddVisuals before it is
 * appended; after a camera's visuals the providers add their own hits. Meets carries the point
 * back into the plane of a visual or a clip, for AddVisuals and IsClipped alike.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Looks for what lies under a point of the virtual screen, in the reverse order of drawing.</summary>
internal static class Hits
{
    // A face turned nearly on edge covers no pixel.
    private const float Edge = 1e-4f;

    /// <summary>
    /// Appends to hits without clearing it. With a canvas in only, other canvases are passed over
    /// and the providers aren't asked.
    /// </summary>
    public static void Add(World world, Vector2 point, Canvas? only, IReadOnlyList<IHitProvider> providers, List<PointerHit> hits)
    {
        var cameras = world.DrawOrder.SortedCameras;
        for (int i = cameras.Count - 1; i >= 0; i--)
        {
            var camera = cameras[i];
            // The point as a share of the screen, 0 to 1, as camera areas are measured. Their
            // edges count as inside, so a point on a shared border reaches both cameras.
            var share = point / World.Screen;
            if (share.X < camera.AreaMin.X || share.Y < camera.AreaMin.Y || share.X > camera.AreaMax.X || share.Y > camera.AreaMax.Y)
                continue;

            AddVisuals(world.DrawOrder, camera, point, only, hits);
            if (only != null)
                continue;

            for (int k = 0; k < providers.Count; k++)
                providers[k].AddHits(camera, point, hits);
        }
    }

    private static void AddVisuals(DrawOrder order, Camera camera, Vector2 point, Canvas? only, List<PointerHit> hits)
    {
        var entries = order.For(camera);
        for (int i = entries.Count - 1; i >= 0; i--)
        {
            var placed = entries[i].Placed;
            var visual = placed.Visual;
            if (!Catches(visual) || only != null && placed.Canvas != only || order.LetsPointerThrough(placed))
                continue;
            if (!Meets(visual.DrawingToWorld * camera.ToScreen, point, out var at) || !visual.Hits(at))
                continue;
            if (IsClipped(order, placed.Clips, camera, point))
                continue;
            if (visual.Get<IHitFilter>() is { } filter && !filter.Catches(point, camera))
                continue;
            // Compares with the last hit alone, so an object whose visuals are separated by
            // another hit can appear twice.
            if (hits.Count > 0 && hits[^1].Object == visual.Object)
                continue;

            hits.Add(new PointerHit(visual.Object, camera, placed.Canvas, Vector3.Transform(new Vector3(at, 0), visual.DrawingToWorld)));
        }
    }

    // A text is no obstacle, except where somebody waits for a tap on it.
    private static bool Catches(Visual visual) => visual.CatchesPointer || visual is TextVisual && visual.Get<IPointerHandler>() != null;

    private static bool IsClipped(DrawOrder order, int index, Camera camera, Vector2 point)
    {
        // Each clip names the one above it by index; the point must lie inside all of them up to
        // the end of the chain.
        for (var (clip, above) = order.ClipAt(index); clip != null; (clip, above) = order.ClipAt(above))
            if (!Meets(clip.DrawingToWorld * camera.ToScreen, point, out var at) || !clip.Area.Contains(at.X, at.Y))
                return true;

        return false;
    }

    private static bool Meets(in Matrix4x4 toScreen, Vector2 point, out Vector2 at)
    {
        var flat = Renderer.Flat(toScreen);
        at = default;
        // Tested before inverting: scales of 0.01 and 0.005 without skew give 0.00005, which is a
        // miss.
        if (MathF.Abs(flat.ScaleX * flat.ScaleY - flat.SkewX * flat.SkewY) < Edge || !flat.TryInvert(out var inverse))
            return false;

        var found = inverse.MapPoint(new SKPoint(point.X, point.Y));
        at = new Vector2(found.X, found.Y);

        // What lies behind the eye would otherwise answer for its mirror image.
        return flat.Persp0 * at.X + flat.Persp1 * at.Y + flat.Persp2 > 0;
    }
}
