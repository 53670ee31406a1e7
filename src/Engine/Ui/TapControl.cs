using System.Numerics;

namespace Engine;

/// <summary>A control to tap: it gives way under the finger and springs back.</summary>
public abstract class TapControl : Control
{
    private const float GivenWay = 0.93f;
    private const float SpringTime = 0.45f;

    private Vector3? restingScale;
    private Tween? spring;

    /// <summary>Whether it gets smaller while it is pressed.</summary>
    public bool Springs { get; set; } = true;

    public override PointerKinds Wants => PointerKinds.Down | PointerKinds.Up | PointerKinds.Click;

    /// <summary>The part of its size that is left while it is pressed.</summary>
    internal float GivenTo => restingScale is { X: not 0 } rest ? Object.LocalScale.X / rest.X : 1;

    /// <summary>Its scale while it isn't pressed.</summary>
    protected Vector3 RestingScale => restingScale ?? Object.LocalScale;

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!IsRunning || !Answers) return;
        PlaySound();
        Tap();
    }

    public override void Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.Down when Answers: GiveWay(); break;
            case PointerKinds.Up: SpringBack(); break;
            case PointerKinds.Click: Click(); break;
        }
    }

    protected abstract void Tap();

    protected override void Disabled()
    {
        if (restingScale is not { } rest) return;
        spring?.Stop();
        Object.LocalScale = rest;
        restingScale = null;
    }

    private void GiveWay()
    {
        if (!Springs) return;
        restingScale ??= Object.LocalScale;
        Spring(Object.ScaleTo(restingScale.Value * GivenWay, 0.06f));
    }

    private void SpringBack()
    {
        if (restingScale is not { } rest) return;
        Spring(Object.ScaleTo(rest, SpringTime).Ease(Ease.OutElastic).Then(() => restingScale = null));
    }

    /// <summary>Ends the movement before, which a quick tap would else leave running, also once the control is hidden.</summary>
    private void Spring(Tween movement)
    {
        spring?.Stop();
        spring = movement.RealTime();
    }
}
