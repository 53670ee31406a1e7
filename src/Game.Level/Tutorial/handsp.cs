using System.Collections;
using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>The hand that shows a swap or a double tap on the board, over and over.</summary>
public sealed class handsp : Component
{
    private const float DragTime = 0.33f;

    /// <summary>Where the cell lies that the hand points at, as seen from the hand.</summary>
    private Vector3 cell;

    private SceneObject Hand => Object.Need("img");

    /// <summary>Shows within the ring what is dragged.</summary>
    private SceneObject Carried => Hand.Need("tip/lens");

    /// <summary>Shows what the dragged piece changes places with.</summary>
    private SceneObject Other => Hand.Need("other");

    /// <summary>Drags from -r to r.</summary>
    /// <param name="pieces">What lies there and changes places; nothing for a hand that drags alone.</param>
    public void dragXSprite(float r, params SceneObject?[] pieces) => Repeat(Drag(new Vector3(r, 0, 0), pieces));

    /// <summary>Drags from r to -r.</summary>
    /// <param name="pieces">What lies there and changes places; nothing for a hand that drags alone.</param>
    public void dragYSprite(float r, params SceneObject?[] pieces) => Repeat(Drag(new Vector3(0, -r, 0), pieces));

    public void doubleClick() => Repeat(TapTwice());

    protected override void Created() => cell = Other.LocalPosition;

    private static void Fill(SceneObject lens, SceneObject? piece)
    {
        lens.ActiveSelf = piece != null;
        var thing = lens.Need<Replica>("thing");
        thing.Of = piece;

        // A replica is as large as its thing only where nothing scales it, as the board does.
        thing.Object.Scale = Vector3.One;
    }

    private void Repeat(IEnumerator gesture)
    {
        StopRoutines();
        Hand.StopTweens();
        Other.StopTweens();
        Run(gesture);
    }

    private IEnumerator Drag(Vector3 end, SceneObject?[] pieces)
    {
        Fill(Carried, pieces.ElementAtOrDefault(0));
        Fill(Other, pieces.ElementAtOrDefault(1));
        while (true)
        {
            Hand.LocalPosition = -end;
            Other.LocalPosition = cell + (2 * end);
            Play("按下");
            yield return Wait.Seconds(0.5f);
            Hand.MoveLocalTo(end, DragTime).Ease(Ease.OutSine);

            // It moves with the hand, and comes the other way.
            Other.MoveLocalTo(cell - (2 * end), DragTime).Ease(Ease.OutSine);
            yield return Wait.Seconds(0.5f);
            Play("抬起");
            yield return Wait.Seconds(1);
        }
    }

    private IEnumerator TapTwice()
    {
        Hand.LocalPosition = Vector3.Zero;
        Fill(Carried, null);
        Fill(Other, null);
        while (true)
        {
            Play("双击");
            yield return Wait.Seconds(2);
        }
    }

    private void Play(string motion) => Hand.Get<Timeline>()!.Play(motion);
}
