using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>A ball of either side. Its first child is its picture.</summary>
public sealed class Balls : TablePiece, IContactHandler
{
    /// <summary>With one step a tick the fastest ball would be deep inside its target before they part, and send it anywhere.</summary>
    public const int StepsPerTick = 3;

    public const float SleepTolerance = 0.01f;

    /// <summary>Damping alone never stops a ball. Below this speed the cloth does.</summary>
    public const float SlowestRoll = 0.25f;

    private const float FallTime = 1, FallDamping = 9;

    public bool isDead;

    /// <summary>How often bounce walls have driven the ball on since it last lay still.</summary>
    public int Kicks;

    private Body2D body = null!;
    private CircleCollider2D outline = null!;
    private Routine? fall;
    private float rollingDamping;

    private static AudioMgr Audio => AudioMgr.Instance;

    public bool IsAlive => !IsDestroyed && !isDead;

    public bool IsLive => IsAlive && Object.Active;

    public bool IsStill => Velocity.LengthSquared() <= SleepTolerance * SleepTolerance;

    public float Size => Object.LocalScale.X;

    public float Radius => outline.Radius * Size;

    public Vector2 Place => Object.Position.AsVector2();

    [NotASetting]
    public Vector2 Velocity
    {
        get => body.Velocity;
        set => body.Velocity = value;
    }

    private SceneObject Picture => Object.Children[0];

    public static Balls[] Below(SceneObject side) => [.. side.Children.Select(child => child.Get<Balls>()!)];

    /// <summary>One physics step of a table. The live one and its copy both take it, so a shot runs the same on both.</summary>
    public static void Roll(PhysicsWorld table, Balls[] oneSide, Balls[] otherSide)
    {
        table.Step(Clock.Step / StepsPerTick);
        foreach (var ball in oneSide)
            ball.Settle();
        foreach (var ball in otherSide)
            ball.Settle();
    }

    public void ResetBall()
    {
        isDead = false;
        Kicks = 0;
        outline.IsTrigger = false;
        body.Damping = rollingDamping;
        Velocity = Vector2.Zero;
        body.Spin = 0;
        body.IsAwake = false;
        if (fall == null)
            return;

        fall.Stop();
        fall = null;
        Picture.Get<Animator>()!.SetBool("run", false);
    }

    /// <summary>Pops up on a new map, from the middle of the table outwards.</summary>
    public void Appear()
    {
        Picture.LocalScale = Vector3.Zero;
        Picture.ScaleTo(1, 0.4f).After(Place.Length() * 0.1f).Ease(Ease.OutBack);
    }

    /// <summary>Takes the ball out of play at once.</summary>
    public void Vanish()
    {
        isDead = true;
        Object.ActiveSelf = false;
    }

    /// <summary>Takes the ball out of play and lets it fall off the table.</summary>
    public void PlayDead()
    {
        if (isInPreview)
        {
            Vanish();
            return;
        }

        // It must not push others on its way down: on the copy it is gone by now.
        isDead = true;
        outline.IsTrigger = true;
        body.Damping = FallDamping;

        var animator = Picture.Get<Animator>()!;
        animator.SetBool("run", true);
        fall = After(FallTime, () =>
        {
            animator.SetBool("run", false);
            Audio.PlayMusic(MusicType.FallDown);
            Vanish();
        });
    }

    public void ContactEntered(in Contact contact)
    {
        if (isInPreview || contact.Other.Collider?.Get<Balls>() == null)
            return;

        Audio.PlayMusic(
            Velocity.Length() switch { < 13 => MusicType.ColliderMin, < 26 => MusicType.ColliderMid, _ => MusicType.ColliderMax });
        float impact = Math.Min(1, contact.Approach.Length() / 26);
        Main.Instance.Spark(contact.Point, 1 + (int)(5 * impact));
        Picture.PunchScale(new Vector3(0.25f, -0.25f, 0) * impact, 0.3f, 5);
    }

    protected override void Created()
    {
        body = Get<Body2D>()!;
        outline = Get<CircleCollider2D>()!;
        rollingDamping = body.Damping;
    }

    private void Settle()
    {
        if (Velocity != Vector2.Zero && Velocity.LengthSquared() < SlowestRoll * SlowestRoll)
        {
            Velocity = Vector2.Zero;
            Kicks = 0;
        }
    }
}

/// <summary>On a ball's picture: takes a ball out of play that has got past the fall-off areas and stays off the screen.</summary>
public sealed class BallOutScreenCheck : TablePiece
{
    private const float Patience = 1.2f;

    private float unseenFor;

    protected override void Started() => IsOn = !isInPreview;

    protected override void Tick()
    {
        var ball = Object.Parent!.Get<Balls>()!;
        var beyond = Vector2.Abs(ball.Place) - (World.Screen / World.PixelsPerUnit / 2);
        unseenFor = Math.Max(beyond.X, beyond.Y) > ball.Radius ? unseenFor + World.Time.Delta : 0;
        if (unseenFor < Patience)
            return;

        ball.Vanish();
        GameMgr.Instance.SetLeftBalls();
    }
}
