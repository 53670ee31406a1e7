namespace Engine;

/// <summary>Shows within the interface what an off-screen camera sees, such as a cat in its dialog.</summary>
public sealed class CameraPicture : Visual
{
    private readonly KeptPicture kept = new();

    public Camera? Camera { get; set; }

    public override void Draw(Painter painter)
    {
        if (Camera.Alive() is { } camera)
            kept.Draw(this, painter, camera);
    }

    protected override void Destroyed() => kept.Dispose();
}
