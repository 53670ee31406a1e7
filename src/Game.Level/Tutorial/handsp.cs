using System.Collections;
using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>The hand that shows a swap or a double tap on the board, over and over.</summary>
public sealed class handsp : Component
{
    private SceneObject Hand => Object.Need("img");

    /// <summary>Drags from -r to r.</summary>
    public void dragXSprite(float r) => Repeat(Drag(new Vector3(r, 0, 0)));

    /// <summary>Drags from r to -r.</summary>
    public void dragYSprite(float r) => Repeat(Drag(new Vector3(0, -r, 0)));

    public void doubleClick() => Repeat(TapTwice());

    private void Repeat(IEnumerator gesture)
    {
        StopRoutines();
        Hand.StopTweens();
        Run(gesture);
    }

    private IEnumerator Drag(Vector3 end)
    {
        while (true)
        {
            Hand.LocalPosition = -end;
            Play("按下");
            yield return Wait.Seconds(0.5f);
            Hand.MoveLocalTo(end, 0.33f).Ease(Ease.OutSine);
            yield return Wait.Seconds(0.5f);
            Play("抬起");
            yield return Wait.Seconds(1);
        }
    }

    private IEnumerator TapTwice()
    {
        Hand.LocalPosition = Vector3.Zero;
        while (true)
        {
            Play("双击");
            yield return Wait.Seconds(2);
        }
    }

    private void Play(string motion) => Hand.Get<Timeline>()!.Play(motion);
}
