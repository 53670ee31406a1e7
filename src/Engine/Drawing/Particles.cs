using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum ParticleSpace
{
    /// <summary>Particles go along with their emitter.</summary>
    Local,

    /// <summary>Particles stay where they were thrown out.</summary>
    World,

    /// <summary>Particles go along with <see cref="Particles.SpaceNode"/>.</summary>
    Node,
}

/// <summary>
/// Throws out small pictures. Their number is exact at any time. Lengths are design pixels; pairs are the lowest and the
/// highest value to draw from.
/// </summary>
public sealed partial class Particles : Visual
{
    /// <summary>What is thrown out, unless a picture is named.</summary>
    public ParticleShape Shape { get; set; } = ParticleShape.Soft;

    /// <summary>The path of a picture.</summary>
    public string Source { get; set; } = "";

    /// <summary>The colours of which each particle gets one. It is multiplied with the tint.</summary>
    public SKColor[] Colors { get; set; } = [SKColors.White];

    /// <summary>No more than these are alive at a time.</summary>
    public int Max { get; set; } = 200;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles for each 100 pixels that the emitter moves.</summary>
    public float RateOverDistance { get; set; }

    /// <summary>Particles at the start of each round.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds until the first round begins.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds of a round of throwing out; 0 goes on until stopped.</summary>
    public float Duration { get; set; }

    public bool Loop { get; set; }

    public bool PlayOnShow { get; set; } = true;

    /// <summary>Removes the object when all particles have gone.</summary>
    public bool DestroyAtEnd { get; set; }

    /// <summary>How many seconds a particle lives; 0 is for ever.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    public Vector2 Speed { get; set; } = new(100);

    /// <summary>The middle of the directions, in degrees from the right; 90 is up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>The whole angle over which directions vary.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>The width of a particle.</summary>
    public Vector2 Width { get; set; } = new(20);

    /// <summary>Size at the start and at the end of a life, as shares.</summary>
    public Vector2 Grow { get; set; } = Vector2.One;

    /// <summary>By how many degrees a particle is turned when it appears.</summary>
    public Vector2 StartTurn { get; set; }

    /// <summary>How fast a particle turns, in degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>How often a second a particle turns over, as paper and coins do.</summary>
    public Vector2 Flip { get; set; }

    /// <summary>Pulls, in pixels a second each second; up is positive.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>The share of the speed that is lost in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Swings from side to side: pixels, and times a second.</summary>
    public Vector2 Swing { get; set; }

    /// <summary>The size of the box in which particles appear.</summary>
    public Vector2 Area { get; set; }

    /// <summary>The radius of the disc in which particles appear.</summary>
    public float Radius { get; set; }

    /// <summary>Shares of the life in which particles come and go.</summary>
    public float FadeIn { get; set; }

    public float FadeOut { get; set; } = 0.3f;

    /// <summary>With a number, the same particles come each time; with 0 others.</summary>
    public int Seed { get; set; }

    /// <summary>What the particles hold on to. Those that live stay in place when it changes.</summary>
    public ParticleSpace Space
    {
        get;
        set
        {
            var before = count > 0 ? SpaceToWorld : default;
            field = value;
            if (count > 0)
                Rebase(before);
        }
    }

    public SceneObject? SpaceNode
    {
        get;
        set
        {
            var before = count > 0 ? SpaceToWorld : default;
            field = value;
            if (count > 0)
                Rebase(before);
        }
    }

    /// <summary>The particles that live now.</summary>
    public int Count => count;

    /// <summary>Whether more are to come.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Starts a round, here and below.</summary>
    public void Play()
    {
        foreach (var particles in Object.GetAllBelow<Particles>())
            particles.Begin();
    }

    /// <summary>Throws out no more, here and below. What lives, lives on.</summary>
    public void Stop()
    {
        foreach (var particles in Object.GetAllBelow<Particles>())
            particles.IsPlaying = false;
    }

    /// <summary>Removes what lives, here and below.</summary>
    public void Clear()
    {
        foreach (var particles in Object.GetAllBelow<Particles>())
            particles.count = 0;
    }

    /// <summary>Throws out some at once, playing or not.</summary>
    public void Emit(int number = 1)
    {
        Prepare();
        for (int i = 0; i < number; i++)
            Throw(Vector3.Zero);
    }

    protected override void Enabled()
    {
        if (PlayOnShow)
            Begin();
    }

    protected override void Disabled()
    {
        IsPlaying = false;
        count = 0;
    }

    protected override void LateTick()
    {
        float seconds = World.Time.Delta;
        if (seconds <= 0)
            return;

        Prepare();
        Live(seconds);
        if (IsPlaying)
            Give(seconds);

        lastPlace = Object.Position;
        if (DestroyAtEnd && hasPlayed && !IsPlaying && count == 0)
            Object.Destroy();
    }
}
