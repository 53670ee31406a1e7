using Engine;

namespace PinBallScene;

/// <summary>A spring that sends a ball back much faster than it came.</summary>
public sealed class BounceWall : TablePiece, IContactHandler
{
    /// <summary>After so many kicks a ball only rebounds, or two springs could pass it to and fro for ever.</summary>
    private const int MostKicks = 6;

    private const float FlashTime = 0.25f;

    public float speedScale { get; set; } = 100000;

    public float speedMax { get; set; } = 39;

    /// <summary>The speed with which a ball leaves, by that of its plain rebound. A slow ball gets a weaker kick.</summary>
    public float KickFor(float speed)
    {
        float most = speedMax;
        if (speed <= 1)
            most = 3;
        else if (speed < speedMax / 2)
            most = (speedMax / 2) + 10;

        return Math.Min(Math.Min(speed * speedScale, speedMax), most);
    }

    public void ContactEntered(in Contact contact)
    {
        if (contact.Other.Collider?.Get<Balls>() is not { IsStill: false } ball || ball.Kicks >= MostKicks)
            return;

        ball.Kicks++;
        ball.Velocity = ball.Velocity.WithLength(KickFor(ball.Velocity.Length()));
        if (isInPreview)
            return;

        AudioMgr.Instance.PlayMusic(MusicType.Bounces);
        Main.Instance.Spark(contact.Point, 6);

        // The contact ends within the same tick, so the flash goes by time alone.
        var animator = Get<Animator>()!;
        animator.SetBool("run", true);
        StopRoutines();
        After(FlashTime, () => animator.SetBool("run", false));
    }
}
