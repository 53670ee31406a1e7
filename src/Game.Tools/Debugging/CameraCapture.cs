/*
 * Renders a camera into a PNG whose file name is the world's date as a file time. Enabling the
 * component takes a picture, and so does each click on a button of the same object. Without a
 * living camera it only logs an error.
 */
using Engine;
using KVX;

/// <summary>Saves what a camera sees as a picture, each time that it is switched on, or tapped if it lies on a button.</summary>
public sealed class CameraCapture : Component
{
    private const string Folder = "截图输出";

    public Camera? targetCamera { get; set; }

    public int width { get; set; } = 1600;

    public int height { get; set; } = 2300;

    public void CameraCapture1()
    {
        if (targetCamera.Alive() is not { } camera)
        {
            Log.Error($"{Name} has no camera to take a picture with");
            return;
        }

        using var shot = World.Renderer.Capture(camera, width, height);
        using var picture = Texture.From(shot);
        long time = World.Time.Date.ToFileTime();
        // An existing picture is not overwritten: if 500.png is there, 501.png is tried next.
        while (FileUtil.IsExists(PathOf(time)))
            time++;
        if (SharpZipExtension.Try("The picture cannot be written: ", () => FileUtil.WriteBytes(PathOf(time), picture.ToPng())))
            Log.Info($"Saved {FileUtil.GetFullPath(PathOf(time))}");
    }

    protected override void Created() => Get<Button>()?.Clicked.Add(CameraCapture1);

    protected override void Enabled()
    {
        // A camera that was set beforehand goes before the one on this object.
        targetCamera ??= Get<Camera>();
        CameraCapture1();
    }

    private static string PathOf(long time) => $"{Folder}/{time}.png";
}
