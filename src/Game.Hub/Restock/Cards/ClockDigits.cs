using Engine;

namespace PurchaseScene;

/// <summary>Hours, minutes and seconds on six tiles.</summary>
public sealed class ClockDigits : Component
{
    private static readonly string[] tiles = ["Hour1/Text", "Hour2/Text", "Minute1/Text", "Minute2/Text", "Second1/Text", "Second2/Text"];

    public void Show(int seconds)
    {
        const int Longest = (100 * 3600) - 1;
        foreach (var (tile, digit) in tiles.Zip(TimeHelper.GetSecondString(Math.Clamp(seconds, 0, Longest)).Replace(":", "")))
            Object.Need<Text>(tile).Text = $"{digit}";
    }
}
