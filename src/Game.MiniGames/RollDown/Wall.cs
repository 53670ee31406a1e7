using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>A zone of thorns. The run is lost as soon as a ball enters it.</summary>
public sealed class Wall : FieldPart, ITriggerHandler
{
    public void TriggerEntered(in Contact contact)
    {
        if (State.isGameOver || BallOf(contact) is not { } ball)
            return;

        main.Physics.Automatic = false;
        ShowPrick(ball.Object);
        Log.Info("撞墙了游戏结束---");
        main.Gameover();
    }

    /// <summary>All else stands still now, so the eye finds the ball that was pricked.</summary>
    private void ShowPrick(SceneObject ball)
    {
        ball.ShakePosition(new Vector3(0.15f, 0.08f, 0), 0.7f);
        ball.PunchScale(new Vector3(0.35f, 0.35f, 0), 0.5f, 4);
        World.Templates.Make("Effects/Scraps", main.Object).Position = ball.Position;
    }
}
