using System.Numerics;
using Engine;

/// <summary>Lets a speech bubble pop up, once it is shown; then it bobs.</summary>
public sealed class starAC : Component
{
    private const float Pause = 0.2f;
    private const float GrowTime = 1;
    private const float BobWay = 0.15f;
    private const float BobTime = 0.8f;

    private float? rest;

    public void starplay()
    {
        Object.LocalScale = Vector3.Zero;
        After(Pause, () =>
        {
            var above = Object.Parent?.Scale ?? Vector3.One;
            Object.ScaleTo(Vector3.One / above, GrowTime).Ease(Ease.OutElastic).Then(Bob);
        });
    }

    private void Bob()
    {
        if (Object.Find("pop") is { } pop)
        {
            // From the same height each time, or it would rise away from the box that takes its taps.
            rest ??= pop.LocalPosition.Y;
            pop.StopTweens();
            pop.LocalPosition = pop.LocalPosition with { Y = rest.Value };
            pop.MoveYTo(rest.Value + BobWay, BobTime).Ease(Ease.InOutSine).Loop(mode: LoopMode.PingPong);
        }
    }
}
