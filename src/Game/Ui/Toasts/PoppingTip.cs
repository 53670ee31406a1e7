using System.Numerics;
using Engine;
using QVFW;

/// <summary>A small thing that pops up over a screen, stays a while and pops away again.</summary>
public abstract class PoppingTip : Component, INeedsRect
{
    private const float Sinking = -0.6f;
    private const float Time = 0.5f;
    private const float LeavingTime = 0.2f;
    private const float Margin = 24;

    public void DoShowAnimate()
    {
        Object.LocalScale = new Vector3(0.01f);
        Object.GetOrAdd<Group>().Alpha = 0;
        Object.FadeTo(1, Time).Ease(Ease.OutCubic);
        Object.ScaleTo(Vector3.One, Time).Ease(Ease.OutBack);
        Object.MoveTo(new Vector3(0, Sinking, 0), Time).Relative().Ease(Ease.OutBack);
    }

    public void DoDestroyAnimate()
    {
        Object.FadeTo(0, LeavingTime);
        Object.ScaleTo(Vector3.Zero, Time).Ease(Ease.OutBack);
    }

    /// <summary>Pops up, and away again after some seconds; below 0 it stays.</summary>
    protected void Live(float destroyTime)
    {
        DoShowAnimate();
        if (destroyTime < 0)
            return;

        After(destroyTime, DoDestroyAnimate);

        // A screen that opens over it ends its own routines, and it must be gone all the same.
        if (Get<AutoDestroy>() != null)
            Object.Destroy(destroyTime + LeavingTime);
    }

    /// <summary>Moves sideways as far as it would leave the screen.</summary>
    protected void KeepOnScreen(float width)
    {
        if (Object.GetAbove<Canvas>() is not { } canvas)
            return;

        float room = MathF.Max(0, (canvas.Object.Rect!.Width - width) / 2 - Margin);
        var at = canvas.Object.ToLocal(Object.Position);
        Object.Position = canvas.Object.ToWorld(at with { X = Math.Clamp(at.X, -room, room) });
    }
}
