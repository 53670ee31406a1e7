using System.Numerics;

namespace Engine;

/// <summary>
/// The top of an interface. It fills the view of its camera with 1080 x 1920 design pixels, or as many as are set; without a camera
/// it lies over all cameras. All below it is drawn at its order, later siblings over earlier ones.
/// </summary>
public sealed class Canvas : Component, INeedsRect
{
    private (int, float, Vector2) fittedTo;

    public Camera? Camera { get; set; }

    /// <summary>Its size in design pixels.</summary>
    public Vector2 Resolution { get; set; } = World.Screen;

    public int Order { get; set; }

    /// <summary>Stands in the world as placed, seen by every camera of its layer.</summary>
    public bool InWorld { get; set; }

    /// <summary>How far in front of the camera it lies, among sprites.</summary>
    public float Distance { get; set; } = 100;

    protected override void Enabled()
    {
        World.DrawOrder.Canvases.Add(this);
        Fit();
    }

    protected override void Disabled() => World.DrawOrder.Canvases.Remove(this);

    internal void Fit()
    {
        if (InWorld)
            return;

        var camera = Camera.Alive();
        if (camera != null && camera.Object.IsBelow(Object))
        {
            FitAround(camera);
            return;
        }

        if (camera != null)
            _ = camera.Object.Matrix;

        var to = camera == null ? (0, 0, Resolution) : (camera.Object.Moves + 1, camera.Size, Resolution);
        if (to == fittedTo && Object.Rect!.Size == Resolution)
            return;

        fittedTo = to;
        Object.MakeRect().SetAnchors(new Vector2(0.5f), new Vector2(0.5f));
        Object.Rect!.SetSize(Resolution);
        Object.Position = camera == null ? Vector3.Zero : camera.Object.Position + camera.Object.Forward * Distance;
        Object.Rotation = camera?.Object.Rotation ?? Quaternion.Identity;
        Object.Scale = new Vector3((camera?.Size ?? World.Screen.Y / World.PixelsPerUnit / 2) * 2 / Resolution.Y);
    }

    // A camera that hangs below its own canvas is brought before it, as the canvas can't follow what follows it.
    private void FitAround(Camera camera)
    {
        var to = (-1, camera.Size, Resolution);
        if (to == fittedTo && Object.Rect!.Size == Resolution)
            return;

        fittedTo = to;
        Object.Rect!.SetAnchors(new Vector2(0.5f), new Vector2(0.5f));
        Object.Rect.SetSize(Resolution);
        Object.Scale = new Vector3(camera.Size * 2 / Resolution.Y);
        camera.Object.Position = Object.Position - camera.Object.Forward * Distance;
    }
}
