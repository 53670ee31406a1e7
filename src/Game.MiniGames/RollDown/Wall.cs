using Engine;

namespace RollDownScene;

/// <summary>A zone of thorns. The run is lost as soon as a ball enters it.</summary>
public sealed class Wall : FieldPart, ITriggerHandler
{
    public void TriggerEntered(in Contact contact)
    {
        if (State.isGameOver || BallOf(contact) == null)
            return;

        main.Physics.Automatic = false;
        Log.Info("撞墙了游戏结束---");
        main.Gameover();
    }
}
