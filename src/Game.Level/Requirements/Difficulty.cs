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

    public static Difficulty Of(long required, long brought, long easyCount)
    {
        long count = brought == 0 ? 1 : Math.Max(1, required / brought);
        return new Difficulty(count, Math.Min(1, (double)easyCount / count));
    }
}
