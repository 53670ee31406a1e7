using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>A hole that swallows normal balls. Its children "ball0dead" and "ball1dead" are the pictures of a sinking ball.</summary>
public class Hole : TablePiece, ITriggerHandler
{
    private const float TurnsPerSpeed = 0.15f;

    protected virtual bool IsSmall => false;

    public void TriggerEntered(in Contact contact)
    {
        if (BallOf(contact, IsSmall) is not { } ball)
            return;

        if (!isInPreview)
            Swirl(ball);

        ball.Vanish();
        if (!isInPreview)
            GameMgr.Instance.SetLeftBalls();
    }

    /// <summary>Makes the effect for a ball of that side. It keeps its own size, whatever the hole's.</summary>
    public SceneObject InstantiatePrefebs(int side)
    {
        var effect = Object.Need(side > 0 ? "ball1dead" : "ball0dead").Clone(Object);
        effect.Name = "sinking";
        effect.LocalScale = Vector3.One / Object.LocalScale;
        effect.ActiveSelf = true;
        return effect;
    }

    private void Swirl(Balls ball)
    {
        var effect = InstantiatePrefebs(ball.Object.Tag == Tags.RivalBall ? 1 : 0);
        var picture = effect.Need("ball");
        var inwards = (Object.Position.AsVector2() - ball.Place).WithLength(Get<CircleCollider2D>()!.Radius);
        picture.Position = Object.Position - new Vector3(inwards, 0);
        picture.LocalScale = ball.Object.LocalScale;

        float turns = TurnsPerSpeed * ball.Velocity.Length(), seconds = turns < 1 ? 6 : 2;
        float degrees = 360 * Math.Max(1, turns) * (ball.Velocity.Cross(inwards) > 0 ? 1 : -1);
        effect.TurnTo(new Vector3(0, 0, degrees), seconds).Ease(Ease.OutExpo).Then(effect.Destroy);
        picture.ScaleTo(picture.LocalScale / 2, 2).Ease(Ease.OutExpo);
        picture.FadeTo(0, 1).After(1).Ease(Ease.OutExpo);
        AudioMgr.Instance.PlayMusic(MusicType.FallInHole);
    }
}

/// <summary>A hole that swallows small balls.</summary>
public sealed class Hole1 : Hole
{
    protected override bool IsSmall => true;
}
