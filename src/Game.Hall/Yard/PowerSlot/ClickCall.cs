using Engine;

/// <summary>Lets a button call an operation by its name, on an object or on one of those above it.</summary>
public sealed class ClickCall : Component
{
    public string Operation { get; set; } = "";

    public SceneObject Receiver { get; set; } = null!;

    protected override void Created() => Object.Get<Button>()!.Clicked.Add(() => Receiver.CallUp(Operation));
}
