using Engine;

namespace Davo3VScene;

/// <summary>A toy's unseen twin. Its box lies deep below the ground, where it meets nothing but other ghosts.</summary>
public sealed class GroundVirtualToy : Component, IOverlapHandler
{
    public const string TAG_TOY = "GroundVirtualToy";

    private const float Depth = -10;

    private readonly HashSet<Collider> touched = [];

    public GroundToy groundScript { get; set; } = null!;

    public string toyId => groundScript.toyId;

    public int toyIndex => groundScript.toyIndex;

    /// <summary>Whether the toy would land on another one.</summary>
    public bool isVirtualCollision => touched.Count > 0;

    public void ReverseColliderRange(bool reverse) => Get<BoxCollider>()!.IsTrigger = !reverse;

    void IOverlapHandler.OverlapEntered(Collider other)
    {
        if (other.Object.Tag == TAG_TOY && touched.Add(other))
            groundScript.ShowCollision();
    }

    void IOverlapHandler.OverlapLeft(Collider other)
    {
        if (touched.Remove(other))
            groundScript.ShowCollision();
    }

    protected override void Created()
    {
        Get<YardToy3D>()?.Destroy();
        var box = Get<BoxCollider>()!;
        box.Centre = box.Centre with { Y = Depth };

        foreach (var part in Object.Children)
            part.ActiveSelf = false;
    }
}
