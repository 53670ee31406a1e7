using System.Numerics;

namespace Engine;

/// <summary>
/// A box or sphere in the 3D scene that rays find and that reports what it overlaps. It follows its object's place, turn, scale and
/// layer, and pushes nothing.
/// </summary>
public abstract class Collider : Component
{
    public bool IsTrigger
    {
        get;
        set
        {
            field = value;
            Volume?.IsTrigger = value;
        }
    }

    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            Volume?.Centre = value;
        }
    }

    /// <summary>The volume in the physics; null while the object is hidden.</summary>
    public Volume? Volume { get; private set; }

    internal int SeenMoves { get; set; } = -1;

    internal bool Listens { get; set; }

    protected override void Enabled()
    {
        Volume = World.Physics.Volumes.Create();
        Volume.Collider = this;
        Volume.IsTrigger = IsTrigger;
        Volume.Centre = Centre;
        GiveExtent(Volume);
        SeenMoves = -1;
        Listens = false;
        World.Physics.VolumeLink.Add(this);
    }

    protected override void Disabled()
    {
        World.Physics.VolumeLink.Remove(this);
        Volume!.Destroy();
        Volume = null;
    }

    private protected abstract void GiveExtent(Volume volume);
}

public sealed class SphereCollider : Collider
{
    public float Radius
    {
        get;
        set
        {
            field = value;
            Volume?.Radius = value;
        }
    } = 0.5f;

    private protected override void GiveExtent(Volume volume) => volume.Radius = Radius;
}

/// <summary>
/// A component that is told when a collider of its object begins or ceases to overlap
/// another one. At least one of the two must be a trigger.
/// </summary>
public interface IOverlapHandler
{
    void OverlapEntered(Collider other);

    void OverlapLeft(Collider other);
}
