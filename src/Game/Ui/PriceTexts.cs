using System.Globalization;

/// <summary>How real money is written, in the hub and in the hall.</summary>
internal static class PriceTexts
{
    public static string Yuan(double hundredths) => (hundredths / 100).ToString("0.##", CultureInfo.InvariantCulture);

    public static string Of(double hundredths) => "￥" + Yuan(hundredths);
}
