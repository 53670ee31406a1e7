using System.Globalization;
using Engine;
using KVX;
using SkiaSharp;

public static partial class LogFile
{
    [PublicAPI]
    public static void WriteLog(string text) { }

    [PublicAPI]
    public static void CaptureScreenshot(Camera camera) { }

    [PublicAPI]
    public static void CaptureScreenshotThread(object camera) =>
        CaptureCamera((Camera)camera, SKRectI.Create((int)World.Screen.X, (int)World.Screen.Y));

    [PublicAPI]
    public static SKBitmap CaptureCamera(Camera camera, SKRectI rect)
    {
        var picture = camera.World.Renderer.Capture(camera, rect.Width, rect.Height);
        string time = camera.World.Time.Date.ToString("yyyy-MM-dd HH-mm-ss-ffff", CultureInfo.InvariantCulture);
        string path = $"{sFilePath}/{time}-Screenshot.png";
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        FileUtil.WriteBytes(path, file.ToArray());
        Log.Info($"截屏了一张照片: {path}");
        return picture;
    }
}
