using System.Text.RegularExpressions;
using SkiaSharp;

namespace LocalServer.Contest;

/// <summary>Keeps the photos that players have sent, and sees how much care is in them.</summary>
internal sealed partial class PhotoStore(Back back)
{
    private const int LargestFile = 4 << 20;
    private const int LongestSide = 4096;
    private const string Folder = "Designs/";

    public static string PathOf(OwnEntry entry) => $"photo/{entry.Room}/{entry.Player}-{entry.Changes}.jpg";

    public void Keep(OwnEntry entry, byte[] photo) => back.WriteFile(FileOf(PathOf(entry))!, photo);

    /// <summary>Null for what is no photo.</summary>
    public byte[]? Find(string path) => FileOf(path) is { } file ? back.ReadFile(file) : null;

    /// <summary>From 0 for an empty table to 1; null for what is no picture, or too large a one.</summary>
    public static double? Judge(byte[] photo)
    {
        if (photo.Length is 0 or > LargestFile) return null;
        using var data = SKData.CreateCopy(photo);
        using var codec = SKCodec.Create(data);
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide) return null;
        // An eighth is quick to read, and shows colours and shapes all the same.
        var size = codec.GetScaledDimensions(.125f);
        using var small = SKBitmap.Decode(codec, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        return small == null ? null : Judge(small.Pixels, small.Width);
    }

    private static double Judge(SKColor[] pixels, int width)
    {
        int edges = 0;
        var colors = new int[4096];
        for (int k = 0; k < pixels.Length; k++)
        {
            colors[((pixels[k].Red >> 4) << 8) | ((pixels[k].Green >> 4) << 4) | (pixels[k].Blue >> 4)]++;
            if (k % width > 0 && Distance(pixels[k], pixels[k - 1]) > 60) edges++;
            if (k >= width && Distance(pixels[k], pixels[k - width]) > 60) edges++;
        }
        int different = colors.Count(count => count > pixels.Length / 1500);
        return Math.Clamp((different / 100.0) + (edges / (double)pixels.Length), 0, 1);
    }

    private static int Distance(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);

    private static string? FileOf(string path) =>
        OwnPath().Match(path) is { Success: true } match ? $"{Folder}{match.Groups[1].Value}-{match.Groups[2].Value}.jpg" : null;

    [GeneratedRegex(@"^photo/([0-9]{1,8})/([0-9]{1,9}-[0-9]{1,4})\.jpg$")]
    private static partial Regex OwnPath();
}
