using System.Globalization;
using Gloabal;

namespace Dialog3D;

/// <summary>An amount of one kind of money.</summary>
[Serializable]
public class MoneyCostOutput
{
    public MoneyType type;
    public long num;
    public string orgInfo = "";

    private static readonly (float Power, char Suffix)[] Steps = [(1e15f, 'P'), (1e12f, 'T'), (1e9f, 'G'), (1e6f, 'M'), (1e3f, 'K')];

    public MoneyCostOutput()
    {
    }

    public MoneyCostOutput(MoneyType type, long num)
    {
        this.type = type;
        this.num = num;
    }

    public string priceText => ToText(num);

    /// <summary>
    /// The amount in short: 1234 is "1.234K", 1234567 "1.23M". It is worked out in single precision, so a whole billion is still "1000M".
    /// </summary>
    public static string ToText(long amount)
    {
        string text = ToPassingText(amount, out bool isExact);
        if (!isExact)
            Log.Error($"money change text error: {amount}");

        return text;
    }

    /// <summary>The same for a number that a running counter only passes: nobody needs to hear that it was rounded.</summary>
    public static string ToPassingText(long amount, out bool isExact)
    {
        float x = amount;
        isExact = true;
        foreach (var (power, suffix) in Steps)
        {
            if (x > power - 1)
            {
                float shown = suffix == 'K' ? Thousands(x, out isExact) : MathF.Truncate(x / power * 100) / 100;
                return shown.ToString("G7", CultureInfo.InvariantCulture) + suffix;
            }
        }

        return amount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>For what players count one by one: in full up to six digits, and in short beyond.</summary>
    public static string ToCountText(long amount) =>
        amount < 1_000_000 ? amount.ToString(CultureInfo.InvariantCulture) : ToText(amount);

    [PublicAPI]
    public static string ToTextNoDecimal(long amount)
    {
        string text = ToText(amount);
        int point = text.IndexOf('.', StringComparison.Ordinal);
        return point < 0 ? text : text[..point] + text[^1];
    }

    /// <summary>Reads "type,amount"; anything else is no money at all.</summary>
    public void Parse(string text)
    {
        string[] parts = ThisFunction.SplitComma(text);
        bool isPair = parts.Length == 2;
        type = isPair ? (MoneyType)int.Parse(parts[0], CultureInfo.InvariantCulture) : MoneyType.CatClawCoin;
        num = isPair ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        orgInfo = text;
    }

    /// <summary>Two decimals where they are enough, and all where they aren't: 1230 is 1.23, but 1234 is 1.234.</summary>
    private static float Thousands(float x, out bool isExact)
    {
        float exact = x / 1000;
        float shown = MathF.Truncate(exact * 100) / 100;

        // In single precision, cutting off may end a hundredth too low.
        if (shown * 1000 != x)
            shown = MathF.Round(exact * 100) / 100;

        if (shown * 1000 != x)
            shown = exact;

        isExact = shown * 1000 == x;
        return shown;
    }
}
