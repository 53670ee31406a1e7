using System.Globalization;
using Engine;
using KVX;
using SkiaSharp;

/// <summary>Saves pictures of what a camera sees, for developers.</summary>
[PublicAPI]
public static class LogFile
{
    private static readonly PerWorld<string> folder = new(() => $"screenshots/{World.Current.Time.Date:yyyyMMdd}");

    /// <summary>The folder of the pictures, below the player's folder. It is named by the day of the first picture.</summary>
    public static string sFilePath => folder.Value;

    public static void WriteLog(string text) { }

    public static void CaptureScreenshot(Camera camera) { }

    public static void CaptureScreenshotThread(object camera) =>
        CaptureCamera((Camera)camera, SKRectI.Create((int)World.Screen.X, (int)World.Screen.Y));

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

namespace Review
{
    /// <summary>Shows a message about the rules for minors.</summary>
    [PublicAPI]
    public sealed class IdCardMessagePopupDialog : BasePopupDialog;
}
