namespace Engine;

/// <summary>
/// A control to tap: it rises a little under the pointer, gives way under the finger and springs back. It only looks so, and whatever else
/// moves or measures it meets its own size.
/// </summary>
public abstract class TapControl : Control
{
    private const float GivenWay = 0.93f;
    private const float MostRaised = 0.05f;
    private const float RaisedPixels = 14;
    private const float RiseTime = 0.1f;
    private const float SpringTime = 0.45f;

    private float size = 1;
    private bool isRaised;
    private Tween? squeeze;
    private Tween? spring;

    /// <summary>Whether it rises under the pointer and gets smaller while it is pressed.</summary>
    public bool Springs { get; set; } = true;

    public override PointerKinds Wants => PointerKinds.Enter | PointerKinds.Exit | PointerKinds.Down | PointerKinds.Up | PointerKinds.Click;

    /// <summary>Its size under the pointer. A long one rises by no more pixels than others.</summary>
    private float Raised => 1 + MathF.Min(MostRaised, RaisedPixels / MathF.Max(Object.Rect!.Width, Object.Rect.Height));

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!IsRunning || !Answers)
            return;

        PlaySound();
        Tap();
    }

    public override void Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.Enter when Answers && World.Pointer.IsHovering && happening.Hit.Object.GetAbove<TapControl>() == this:
                Rise();
                break;
            case PointerKinds.Exit when isRaised:
                Sink();
                break;
            case PointerKinds.Down when Answers:
                GiveWay();
                break;
            case PointerKinds.Up:
                SpringBack();
                break;
            case PointerKinds.Click:
                Click();
                break;
        }
    }

    protected abstract void Tap();

    protected override void Disabled() => EndSpring();

    private void Rise()
    {
        if (!Springs || PointerShapes.CoversScreen(Object))
            return;

        isRaised = true;
        Begin();
        Spring(Raised, RiseTime);
    }

    private void Sink()
    {
        isRaised = false;
        if (squeeze != null)
            Spring(1, RiseTime).Then(EndSpring);
    }

    private void GiveWay()
    {
        if (!Springs)
            return;

        Begin();
        Spring(GivenWay, 0.06f);
    }

    private void SpringBack()
    {
        if (squeeze == null)
            return;

        if (isRaised)
            Spring(Raised, SpringTime).Ease(Ease.OutElastic);
        else
            Spring(1, SpringTime).Ease(Ease.OutElastic).Then(EndSpring);
    }

    private void Begin()
    {
        if (squeeze is not { IsRunning: true })
            squeeze = World.Tweens.Start(new Squeeze(Object, () => size)).Loop().RealTime();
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
        isRaised = false;
        size = 1;
    }
}
