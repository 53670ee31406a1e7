using System.Numerics;
using Engine;

/// <summary>
/// A number of up to four digits, as an object of the world. Its children "z1" to "z4" are the digits, beginning with the last one; "plus"
/// is a sign before them.
/// </summary>
public sealed class NumberTextScript : Component
{
    private const int MostDigits = 4;
    private const float DigitWidth = 2, PlusWidth = 2.6f, Appearing = 0.01f;

    /// <summary>The pictures of 0 to 9.</summary>
    public string[] Numbers { get; set; } = [];

    /// <summary>Half the distance between two digits.</summary>
    public float JianJu { get; set; } = 0.2f;

    [NotASetting]
    public int number { get; private set; }

    /// <param name="plus">Shows the sign before the number.</param>
    public void SetNunber(int value, bool plus)
    {
        number = value;
        string digits = Math.Clamp(value, 0, 9999).ToString(System.Globalization.CultureInfo.InvariantCulture);
        float last = (digits.Length - 1) * JianJu;
        for (int i = 0; i < MostDigits; i++)
        {
            if (Object.Find($"z{i + 1}") is not { } place)
                continue;

            place.ActiveSelf = i < digits.Length;
            if (!place.ActiveSelf)
                continue;

            place.LocalPosition = place.LocalPosition with { X = last - i * DigitWidth * JianJu };
            var digit = place.Get<Sprite>()!;
            digit.Source = Numbers[digits[^(i + 1)] - '0'];
            digit.FadeTo(1, Appearing);
        }

        if (Object.Find("plus") is not { } sign)
            return;

        sign.ActiveSelf = plus;
        sign.LocalPosition = new Vector3(-last - PlusWidth * JianJu, sign.LocalPosition.Y, sign.LocalPosition.Z);
    }
}
