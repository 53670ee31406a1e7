using System.Globalization;
using Gloabal;

namespace Dialog3D;

/// <summary>An amount of one kind of money.</summary>
[Serializable]
public partial class MoneyCostOutput
{
    public MoneyType type;
    public long num;

    /// <summary>The text that it was read from.</summary>
    public string orgInfo = "";

    /// <summary>From here on even what players count one by one is written in short.</summary>
    public const long Million = 1_000_000;

    private const long Thousand = 1000;

    private static readonly (long Power, char Suffix)[] steps =
        [(1_000_000_000_000_000, 'P'), (1_000_000_000_000, 'T'), (1_000_000_000, 'G'), (Million, 'M'), (Thousand, 'K')];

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
    /// The amount in short. Thousands are exact: 1234 is "1.234K". Larger amounts are cut to two decimals and never rounded up: 1239999 is
    /// "1.23M".
    /// </summary>
    public static string ToText(long amount)
    {
        foreach (var (power, suffix) in steps)
        {
            if (amount >= power)
            {
                long smallestShown = power == Thousand ? 1 : power / 100;
                decimal shown = (decimal)(amount / smallestShown * smallestShown) / power;
                return shown.ToString("0.###", CultureInfo.InvariantCulture) + suffix;
            }
        }

        return amount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>For what players count one by one: in full up to six digits, and in short beyond.</summary>
    public static string ToCountText(long amount) =>
        amount < Million ? amount.ToString(CultureInfo.InvariantCulture) : ToText(amount);

    /// <inheritdoc cref="Parse"/>
    public static MoneyCostOutput Of(string text)
    {
        var money = new MoneyCostOutput();
        money.Parse(text);
        return money;
    }

    /// <summary>Reads "type,amount"; anything else is no money at all.</summary>
    public void Parse(string text)
    {
        string[] parts = ThisFunction.SplitComma(text);
        bool isPair = parts.Length == 2;
        type = isPair ? (MoneyType)int.Parse(parts[0], CultureInfo.InvariantCulture) : MoneyType.CatClawCoin;
        num = isPair ? long.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        orgInfo = text;
    }
}
