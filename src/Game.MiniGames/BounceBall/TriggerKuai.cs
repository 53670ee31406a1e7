using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A block that balls pass through. One that was used goes at the round's end.</summary>
public abstract class TriggerKuai : Kuai, ITriggerHandler
{
    protected bool bCollision;

    public void TriggerEntered(in Contact contact)
    {
        if (contact.Other.Collider?.Get<ball>() is { body.Simulated: true } entering)
            Entered(entering);
    }

    public virtual void TriggerLeft(in Contact contact) { }

    protected abstract void Entered(ball entering);

    protected override void EndOfRound()
    {
        if (bCollision)
            Vanish();
    }

    /// <summary>Sends a ball from a place in the direction in which a mark lies from this block's centre.</summary>
    protected void Shoot(ball shot, Vector3 from, SceneObject forword)
    {
        shot.paoNum--;
        shot.Object.Position = from;
        shot.LaunchBall(Vector2.Normalize((forword.Position - Object.Position).AsVector2()) * Main.Instance.GetQiuSpeed);
    }
}

/// <summary>The entrance of a black hole. A ball comes out of the exit as it went in, once a flight.</summary>
public sealed class BlackHoleKuai : TriggerKuai
{
    public Kuai? holeOutObj;

    protected override void Entered(ball entering)
    {
        if (entering.holeTime < 1 || holeOutObj == null)
            return;

        bCollision = true;
        entering.holeTime--;
        entering.Object.Position = Field.PlaceOf(holeOutObj.meshPos);
    }

    protected override void EndOfRound()
    {
        if (bCollision)
            holeOutObj.Alive()?.Vanish();

        base.EndOfRound();
    }
}

/// <summary>A cannon. It shoots each ball out of its muzzle, once a flight, and stays for the whole level.</summary>
public sealed class PaoKuai : TriggerKuai
{
    protected override void Entered(ball entering)
    {
        var forword = Object.Children[0].Children[0];
        if (entering.paoNum > 0)
            Shoot(entering, forword.Position, forword);
    }
}

/// <summary>A splitter. It sends each ball towards one of its first three children.</summary>
public sealed class FenSanKuai : TriggerKuai
{
    public override void TriggerLeft(in Contact contact) => contact.Other.Collider?.Get<ball>()?.paoNum = 1;

    protected override void Entered(ball entering)
    {
        if (entering.paoNum < 1)
            return;

        bCollision = true;
        Shoot(entering, Object.Position, Object.Children[World.Random.Next(3)]);
    }
}
