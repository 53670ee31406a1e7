using System.Numerics;
using Engine;

namespace Review;

/// <summary>The objects of the pond that the fishing games move. Positions are in world units.</summary>
public sealed class FishingScene(SceneObject root)
{
    /// <summary>The clips of the angler.</summary>
    internal const string Casts = "6.5", Waits = "2", HasBite = "3", Pulls = "4a", GivesWay = "4b", HoldsFish = "4c", LiftsLine = "5";
    private const float WireLength = 0.36f;

    public SceneObject Root { get; } = root;

    /// <summary>The place where the hooked fish pulls the float about.</summary>
    public SceneObject SprayLoop { get; } = root.Need("SprayLoop");

    public SceneObject SprayOnce { get; } = root.Need("SprayOnce");

    /// <summary>Holds the angler, and leans with each pull.</summary>
    public SceneObject FishGod0 { get; } = root.Need("ggg");

    public Skeleton FishGod { get; } = root.Need<Skeleton>("ggg/FishGod");

    /// <summary>The angler before the first cast.</summary>
    public SceneObject FishGod2 { get; } = root.Need("FishGod2");

    /// <summary>Holds the float, and carries it over the water.</summary>
    public SceneObject Float1 { get; } = root.Need("Float1");

    /// <summary>The float itself.</summary>
    public Sprite Float2 { get; } = root.Need<Sprite>("Float1/Float2");

    /// <summary>The end of the line at the float.</summary>
    public SceneObject WirePos1 { get; } = root.Need("Float1/Float2/WirePos1");

    /// <summary>The position to which the angler's movements carry the float.</summary>
    public SceneObject WirePos2 { get; } = root.Need("ggg/FishGod/bone32");

    /// <summary>The tip of the rod.</summary>
    public SceneObject WirePos3 { get; } = root.Need("ggg/FishGod/bone18/WirePos3");

    public SceneObject Wire { get; } = root.Need("Wire");

    public Animator Wave { get; } = root.Need<Animator>("Wave");

    /// <summary>The shadow of the fish on the hook.</summary>
    public Skeleton Hooked { get; } = root.Need<Skeleton>("SprayLoop/Hooked");

    /// <summary>The fish that the older game lets swim past its target.</summary>
    public Sprite FishToGet { get; } = root.Need<Sprite>("FishToGet");

    /// <summary>Whether the line is drawn again in each frame.</summary>
    public bool wireMove { get; set; }

    /// <summary>Whether the float follows the angler's movements.</summary>
    public bool float2FollowWire { get; set; }

    /// <summary>Whether the angler's movements also turn the float.</summary>
    public bool float2FollowWire2 { get; set; }

    /// <summary>Updates line and float after the angler's movements.</summary>
    public void Follow()
    {
        if (wireMove)
            MakeWire();
        if (!float2FollowWire)
            return;

        Float2.Object.Position = WirePos2.Position;
        if (float2FollowWire2)
            Float2.Object.Angles = WirePos2.Angles + new Vector3(0, 0, 90);
    }

    public static void Switch(SceneObject spray, bool isOn)
    {
        var particles = spray.Children[0].Get<Particles>()!;
        if (isOn)
            particles.Play();
        else
            particles.Stop();
    }

    public void SplashOnce()
    {
        SprayOnce.LocalPosition = new Vector3(0.5f, 0, 0);
        Switch(SprayOnce, true);
    }

    /// <summary>Lets the cat on the pier react to the end of a turn.</summary>
    public void React(bool isCaught)
    {
        if (Root.Need("m").Children.FirstOrDefault(cat => cat.ActiveSelf)?.Get<Skeleton>() is not { } cat)
            return;

        cat.Play(0, isCaught ? "joy" : "pity", loop: false);
        cat.Queue(0, "sit");
    }

    public void MakeWire() => Span(Wire, WirePos3.Position, WirePos1.Position);

    /// <summary>Stretches a piece of line between two points of the world.</summary>
    public static void Span(SceneObject wire, Vector3 from, Vector3 to)
    {
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        wire.Position = new Vector3((from.X + to.X) / 2, (from.Y + to.Y) / 2, from.Z);
        wire.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        wire.LocalScale = new Vector3(way.Length() / WireLength, 1, 1);
    }
}

/// <summary>The line while nothing pulls on it, from the tip of the rod to another object.</summary>
public sealed class FishingThread : Component
{
    public SceneObject To { get; set; } = null!;

    protected override void LateTick() => FishingScene.Span(Object, Object.Parent!.Position, To.Position);
}
