using Engine;

namespace PinBallScene;

/// <summary>A piece of a map. On the rival's copy of the table it follows the same rules, but without effects, sounds or reports.</summary>
public abstract class TablePiece : Component
{
    protected bool isInPreview => Object.GetAbove<Preview>() != null;

    /// <summary>The ball that a contact is with, if it is still in play and of the size class that the piece acts on.</summary>
    protected static Balls? BallOf(in Contact contact, bool isSmall) =>
        contact.Other.Collider?.Get<Balls>() is { isDead: false } ball && (isSmall ? ball.Size <= 0.5f : ball.Size >= 0.5f) ? ball : null;
}
