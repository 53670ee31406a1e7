namespace Engine;

public sealed class Button : Control
{
    public Signal Clicked { get; } = new();

    public override PointerKinds Wants => PointerKinds.Down | PointerKinds.Up | PointerKinds.Click;

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!IsRunning || !Answers) return;
        PlaySound();
        Clicked.Call();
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
}
