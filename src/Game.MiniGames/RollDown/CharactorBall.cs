/*
 * Plays a thud when a ball lands. Each tick notes whether the ball moved more than 0.3 on the
 * screen, and a contact with a block or the base sounds only if it did and the last such contact
 * is over 0.3 seconds old.
 */
using Engine;

namespace RollDownScene;

/// <summary>A ball of wool, which thuds when it lands.</summary>
public sealed class CharactorBall : FieldPart, IContactHandler
{
    public const int LightMass = 5;

    private const float QuietTime = 0.3f, SmallestMove = 0.3f;

    public float mass = LightMass;

    private double lastContact;
    private float lastY;
    private bool isMoving;

    public void ContactEntered(in Contact contact)
    {
        if (contact.Other.Collider?.Object.Tag is not (Main.BlockTag or Main.BaseTag))
            return;

        bool isBig = Object.LocalScale.X >= 1 || mass > LightMass;
        if (isMoving && World.Time.Real - lastContact > QuietTime)
            RollDownAudio.Instance.PlayFallDownMusic(isBig);

        // Silent contacts count too, so a ball that keeps rattling stays quiet.
        lastContact = World.Time.Real;
    }

    protected override void Started()
    {
        Get<Body2D>()!.Mass = mass;
        lastContact = World.Time.Real;
        lastY = OnScreen.Y;
    }

    protected override void Tick()
    {
        float y = OnScreen.Y;
        isMoving = MathF.Abs(y - lastY) > SmallestMove;
        lastY = y;
    }
}
