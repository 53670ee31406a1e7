using System.Globalization;
using Engine;

/// <summary>A number made of pictures of digits. It can be set only once.</summary>
public sealed class NumberController : Component
{
    // The picture of the digit 1 is as wide as the others, so it needs less space beside it.
    private const float SpacingWithOne = -7;

    /// <summary>The pictures of 0 to 9.</summary>
    public string[] Numbers { get; set; } = [];

    public Template NumberPrefab { get; set; } = null!;

    public void SetNumber(int number)
    {
        string digits = number.ToString(CultureInfo.InvariantCulture);
        if (digits.Contains('1'))
            Get<HorizontalLayout>()?.Spacing = SpacingWithOne;
        foreach (char digit in digits)
            AddNumItem(digit - '0');
    }

    public void AddNumItem(int digit) => NumberPrefab.Make(Object).Get<Image>()!.Source = Numbers[digit];
}
