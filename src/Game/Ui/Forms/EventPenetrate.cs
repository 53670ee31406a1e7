using System.Numerics;
using Engine;

namespace Gloabal;

/// <summary>Leaves a hole in an element: over its target touches reach what is behind.</summary>
[PublicAPI]
public sealed class EventPenetrate : Component, IHitFilter
{
    public SceneObject? target { get; set; }

    public void SetTarget(SceneObject? target) => this.target = target;

    public bool Catches(Vector2 screenPoint, Camera camera) =>
        target.Alive() is not { Rect: { } hole } open || !hole.Contains(camera.PointOn(open, screenPoint));
}
