using SkiaSharp;

namespace MiniGames.Merge;

/// <summary>The clock of the run and the colours of the numbers.</summary>
public abstract class MergeCompanion
{
    public readonly string[] digClor =
        ["#476172FF", "#877667FF", "#71537FFF", "#49567EFF", "#977556FF", "#6B855BFF", "#7D6253FF", "#6D5295FF", "#525093FF", "#7F434AFF"];

    public int playTime;

    /// <param name="hex">Red, green, blue and perhaps alpha, after "#" or "0x".</param>
    public static SKColor HexToColorByString(string hex)
    {
        byte[] parts = Convert.FromHexString(hex.Replace("0x", "").Replace("#", ""));
        return new SKColor(parts[0], parts[1], parts[2], parts.Length == 4 ? parts[3] : byte.MaxValue);
    }

    public SKColor HexToColorByIndex(int index) => HexToColorByString(digClor[index]);
}
