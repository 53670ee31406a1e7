using System.Numerics;

namespace Engine;

/// <summary>Lets the pointer find objects by their colliders: flat ones where they are seen, the others along the line of sight.</summary>
internal sealed class ColliderHits(World world) : IHitProvider
{
    private readonly List<Collider2D> flat = [];
    private readonly List<VolumeHit> volumes = [];

    public void AddHits(Camera camera, Vector2 point, List<PointerHit> hits)
    {
        if (camera == world.DrawOrder.Overlay)
            return;

        var sight = camera.RayAt(point);

        // Flat games are seen without perspective.
        if (camera.Orthographic && MathF.Abs(sight.Way.Z) > 1e-4f)
        {
            var at = sight.At(-sight.Start.Z / sight.Way.Z);
            world.Physics.AllAt(new Vector2(at.X, at.Y), flat, camera.Layers);
            foreach (var collider in flat)
                Add(new PointerHit(collider.Object, camera, Point: at), hits);
        }

        world.Physics.Volumes.Cast(sight, camera.Far, volumes, camera.Layers);

        foreach (var hit in volumes)
            if (hit.Volume.Collider is { } collider)
                Add(new PointerHit(collider.Object, camera, Point: hit.Point), hits);
    }

    // Several colliders of one object, or several cameras that see it, make one hit.
    private static void Add(PointerHit found, List<PointerHit> hits)
    {
        if (!found.Camera.Sees(found.Object))
            return;
        if (found.Camera.OnlyCanvases && found.Object.GetAbove<Canvas>()?.Camera != found.Camera)
            return;

        foreach (var hit in hits)
            if (hit.Object == found.Object)
                return;

        hits.Add(found);
    }
}
