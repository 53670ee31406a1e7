using System.Numerics;

namespace Engine;

/// <summary>A box or sphere in the 3D scene that rays find and that reports which others it overlaps.</summary>
public sealed class Volume
{
    internal Volume(VolumeWorld world, int id)
    {
        World = world;
        Id = id;
        Update();
    }

    /// <summary>Another volume came in touch. At least one of the two is a trigger.</summary>
    public event Action<Volume>? Entered;

    public event Action<Volume>? Left;

    /// <summary>The component that stands for this volume in the scene.</summary>
    public Collider? Collider { get; internal set; }

    public int Layer { get; set; }

    public bool IsDestroyed { get; private set; }

    public bool IsTrigger
    {
        get;
        set => Set(ref field, value);
    }

    public bool Enabled
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Place, turn and scale in the scene.</summary>
    public Matrix4x4 Placement
    {
        get;
        set => Set(ref field, value);
    } = Matrix4x4.Identity;

    public Vector3 Centre
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Of a box.</summary>
    public Vector3 Size
    {
        get;
        set => Set(ref field, value);
    } = Vector3.One;

    /// <summary>Above 0 it is a sphere.</summary>
    public float Radius
    {
        get;
        set => Set(ref field, value);
    }

    internal VolumeWorld World { get; }

    internal int Id { get; }

    internal bool HasChanged { get; set; } = true;

    internal bool IsWatched => Entered != null || Left != null;

    internal VolumeBounds Bounds { get; private set; }

    public void Destroy()
    {
        if (!IsDestroyed)
        {
            IsDestroyed = true;
            Enabled = false;
            World.Forget(this);
        }
    }

    internal void Tell(bool entered, Volume other) => (entered ? Entered : Left)?.Invoke(other);

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Update();
        }
    }

    private void Update()
    {
        Bounds = VolumeBounds.Of(Placement, Centre, Size, Radius);
        HasChanged = true;
        World.HasChanged = true;
    }
}
