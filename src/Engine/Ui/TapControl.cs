namespace Engine;

/// <summary>
/// A control to tap: it gives way under the finger and springs back. It only looks so, and whatever else moves or measures it meets its
/// own size.
/// </summary>
public abstract class TapControl : Control
{
    private const float GivenWay = 0.93f;
    private const float SpringTime = 0.45f;

    private float size = 1;
    private Tween? squeeze;
    private Tween? spring;

    /// <summary>Whether it gets smaller while it is pressed.</summary>
    public bool Springs { get; set; } = true;

    public override PointerKinds Wants => PointerKinds.Down | PointerKinds.Up | PointerKinds.Click;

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

    protected override void Disabled() => EndSpring();

    private void GiveWay()
    {
        if (!Springs) return;
        if (squeeze is not { IsRunning: true }) squeeze = World.Tweens.Start(new Squeeze(Object, () => size)).Loop().RealTime();
        Spring(GivenWay, 0.06f);
    }

    private void SpringBack()
    {
        if (squeeze != null) Spring(1, SpringTime).Ease(Ease.OutElastic).Then(EndSpring);
    }

    /// <summary>Ends the movement before, which a quick tap would else leave running.</summary>
    private Tween Spring(float to, float seconds)
    {
        spring?.Stop();
        return spring = World.Tweens.Value(size, to, seconds, now => size = now, Object).RealTime();
    }

    private void EndSpring()
    {
        spring?.Stop();
        squeeze?.Stop();
        squeeze = null;
        size = 1;
    }
}
