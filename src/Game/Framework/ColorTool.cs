using SkiaSharp;

namespace QVFW;

/// <summary>Colours as texts of 8 hexadecimal digits: red, green, blue, alpha.</summary>
[PublicAPI]
public static class ColorTool
{
    public static SKColor HexToColor(string hex)
    {
        byte[] channels = Convert.FromHexString(hex.AsSpan(0, 8));
        return new SKColor(channels[0], channels[1], channels[2], channels[3]);
    }

    public static string ColorToHex(SKColor color) => $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}{color.Alpha:X2}";
}
