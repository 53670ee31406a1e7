using Engine;

namespace PinBallScene;

/// <summary>A fall-off area for normal balls. It begins one radius beyond the edge, so a ball falls by its middle.</summary>
public class Table : TablePiece, ITriggerHandler
{
    private const float Teetering = 1, TippingSpeed = 2.5f;

    protected virtual bool IsSmall => false;

    public void TriggerEntered(in Contact contact)
    {
        if (BallOf(contact, IsSmall) is not { } ball)
            return;

        if (ball.Velocity.Length() < Teetering)
            ball.Velocity = ball.Velocity.WithLength(TippingSpeed);

        ball.PlayDead();
        if (!isInPreview)
            GameMgr.Instance.SetLeftBalls();
    }
}

/// <summary>A fall-off area for small balls.</summary>
public sealed class Table1 : Table
{
    protected override bool IsSmall => true;
}
