using SkiaSharp;

namespace LevelScene;

/// <summary>How many pieces a requirement takes with the chosen item, and how that compares to an easy count (1 is easy).</summary>
public readonly record struct Difficulty(long Count, double Ease)
{
    public (string Word, SKColor Color) Rating => Ease switch
    {
        >= 1 => ("简单", new SKColor(0, 105, 122)),
        > 0.85 => ("一般", new SKColor(18, 122, 0)),
        > 0.6 => ("困难", new SKColor(122, 5, 0)),
        _ => ("极难", new SKColor(122, 0, 97)),
    };

    /// <summary>An item that brings nothing counts as bringing 1, as it does on the board.</summary>
    public static Difficulty Of(long required, long brought, long easyCount)
    {
        long count = Math.Max(1, required / Math.Max(1, brought));
        return new Difficulty(count, Math.Min(1, (double)easyCount / count));
    }
}
