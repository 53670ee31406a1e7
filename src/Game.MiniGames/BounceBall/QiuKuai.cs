using System.Numerics;

namespace BounceBallScene;

/// <summary>One more ball: it falls when it is hit, and rolls to the others at the round's end.</summary>
public sealed class QiuKuai : TriggerKuai
{
    private const float Step = 0.2f;

    private bool moveEnd;

    private static Main Root => Main.Instance;

    public override void MoveDown()
    {
        if (!bCollision)
            base.MoveDown();
    }

    protected override void Entered(ball entering)
    {
        if (bCollision)
            return;

        bCollision = true;

        // It no longer stands in its cell, nor near the bottom line.
        meshPos = new Vector2(-1, Field.TopRow);
        BounceBallAudioMgr.Instance.PlayMusic(MusicType.Fall);
    }

    protected override void EndOfRound()
    {
        if (!bCollision || moveEnd)
            return;

        moveEnd = true;
        Root.AddQiu();
    }

    protected override void Tick()
    {
        if (!bCollision)
            return;

        if (!moveEnd)
            Object.StepTowards(Object.Position with { Y = Main.ScreenBottom }, Step);
        else if (Object.StepTowards(Root.GetBallEndPosition, Step))
            Vanish();
    }
}
