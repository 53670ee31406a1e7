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

    /// <summary>The size of what the bubble hangs on, for which its own makes up. None until it has popped up.</summary>
    private Vector3? above;

    private Vector3 SizeAbove => Object.Parent?.Scale ?? Vector3.One;

    public void starplay()
    {
        above = null;
        Object.LocalScale = Vector3.Zero;
        After(Pause, () =>
        {
            var now = SizeAbove;
            Object.ScaleTo(Vector3.One / now, GrowTime).Ease(Ease.OutElastic).Then(() =>
            {
                above = now;
                Bob();
            });
        });
    }

    /// <summary>A cat grows on its way to the player. Its bubbles would grow along, and cover each other.</summary>
    protected override void LateTick()
    {
        var now = SizeAbove;
        if (above is not { } before || before == now)
            return;

        Object.LocalScale *= before / now;
        above = now;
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
