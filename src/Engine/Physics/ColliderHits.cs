using System.Numerics;

namespace Engine;

/// <summary>Lets the pointer find objects by their colliders: flat ones through cameras without perspective, the others through all.</summary>
internal sealed class ColliderHits(Physics physics) : IHitProvider
{
    private const float Reach = 1000;

    private readonly List<Collider2D> _flat = [];
    private readonly List<VolumeHit> _volumes = [];

    public void AddHits(Camera camera, Vector2 point, List<PointerHit> hits)
    {
        if (camera == camera.World.DrawOrder.Overlay)
        {
            return; // it only looks at canvases
        }
        var ray = camera.RayAt(point);
        if (camera.Orthographic)
        {
            physics.AllAt(new Vector2(ray.Start.X, ray.Start.Y), _flat, camera.Layers);
            foreach (var collider in _flat)
            {
                hits.Add(new PointerHit(collider.Object, camera, Point: ray.Start with { Z = collider.Object.Position.Z }));
            }
        }
        physics.Volumes.Cast(ray, Reach, _volumes, camera.Layers);
        foreach (var hit in _volumes)
        {
            hits.Add(new PointerHit(hit.Volume.Collider!.Object, camera, Point: hit.Point));
        }
    }
}
