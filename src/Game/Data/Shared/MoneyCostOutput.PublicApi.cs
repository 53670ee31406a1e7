namespace Dialog3D;

public partial class MoneyCostOutput
{
    [PublicAPI]
    public static string ToTextNoDecimal(long amount)
    {
        string text = ToText(amount);
        int point = text.IndexOf('.', StringComparison.Ordinal);
        return point < 0 ? text : text[..point] + text[^1];
    }
}
