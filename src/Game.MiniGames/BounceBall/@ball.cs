using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>One ball of the stream.</summary>
public sealed class @ball : Component, IContactHandler
{
    private const float SoundGap = 0.2f;
    private const float AlongAnAxis = 0.05f;
    private const int HitsUntilTurned = 5;

    /// <summary>Time gathered towards the next sound, by all balls together.</summary>
    private static readonly PerWorld<double> totalInterval = new(() => 0);

    /// <summary>Passes through a cannon or splitter that are left in this flight.</summary>
    public int paoNum = 1;

    /// <summary>Passes through a black hole that are left in this flight.</summary>
    public int holeTime = 1;

    private int hitsAlongAxis;
    private double lastBounce;

    private static Main Root => Main.Instance;

    public Body2D body => field ??= Get<Body2D>()!;

    public void LaunchBall(Vector2 velocity)
    {
        body.Simulated = true;
        body.Velocity = velocity;
    }

    public void Reset()
    {
        body.Velocity = Vector2.Zero;
        body.GravityScale = 0;
        body.Simulated = false;
        hitsAlongAxis = 0;
        paoNum = 1;
        holeTime = 1;
    }

    /// <summary>Brings a flying ball to the round's speed.</summary>
    public void SpeedUp()
    {
        if (body.Velocity != Vector2.Zero)
            body.Velocity = Vector2.Normalize(body.Velocity) * Root.GetQiuSpeed;
    }

    public void ContactEntered(in Contact contact)
    {
        if (!body.Simulated)
            return;

        // A ball that meets two blocks in one step comes out of the solver too slow or too fast.
        SpeedUp();

        if (contact.Other.Layer == Field.WallLayer)
        {
            LeaveAxis();
            return;
        }

        hitsAlongAxis = 0;
        Sound();
        if (contact.Other.Layer == Field.BottomLayer)
            Land();
    }

    protected override void Tick()
    {
        if (body.Simulated && body.Velocity == Vector2.Zero)
            Land();
    }

    private void Land()
    {
        Reset();
        Root.MoveToStartPos(this);
    }

    /// <summary>Turns a ball that only goes to and fro between two walls.</summary>
    private void LeaveAxis()
    {
        var velocity = body.Velocity;
        hitsAlongAxis = MathF.Min(MathF.Abs(velocity.X), MathF.Abs(velocity.Y)) <= AlongAnAxis ? hitsAlongAxis + 1 : 0;
        if (hitsAlongAxis == HitsUntilTurned)
        {
            body.Velocity = new Vector2(-velocity.Y, velocity.X);
            hitsAlongAxis = 0;
        }
    }

    private void Sound()
    {
        totalInterval.Value += World.Time.Now - lastBounce;
        lastBounce = World.Time.Now;
        if (totalInterval.Value < SoundGap)
            return;

        totalInterval.Value = 0;
        BounceBallAudioMgr.Instance.PlayMusic(MusicType.Collide);
    }
}
