using QVFW;

namespace Gloabal;

/// <summary>The tags of a cat or dish and their values, which stand in the table as lists of one length.</summary>
public static class TagCells
{
    /// <summary>The tags with their values at a level.</summary>
    public static IEnumerable<(int Id, int IsMain, double Value)> AtLevel(
        string tag, string mainTag, string basePower, int rarityLevel, int level)
    {
        string[] ids = StringTool.Splite(tag, ','), mains = StringTool.Splite(mainTag, ','), powers = StringTool.Splite(basePower, ',');
        for (int i = 0; i < ids.Length; i++)
        {
            double power = Cell.Decimal(powers.ElementAtOrDefault(i));
            yield return (Cell.Number(ids[i]), Cell.NumberAt(mains, i), Grow(power, power, rarityLevel, level - 1));
        }
    }

    /// <summary>A tag's value one level on. The rarer a cat or dish, the faster its values grow.</summary>
    public static double Grow(double value, double basePower, int rarityLevel) =>
        Math.Round((basePower / (5 - (0.4 * rarityLevel))) + value);

    /// <summary>The same for the tag at a place in the table's list, some levels on.</summary>
    public static double Grow(double value, string? basePower, int place, int rarityLevel, int levels = 1) =>
        Grow(value, Cell.Decimal(ThisFunction.SplitComma(basePower).ElementAtOrDefault(place)), rarityLevel, levels);

    private static double Grow(double value, double basePower, int rarityLevel, int levels)
    {
        for (int grown = 0; grown < levels; grown++)
            value = Grow(value, basePower, rarityLevel);

        return value;
    }

    /// <summary>The name of the first of the strongest tags; "" when none has any power.</summary>
    public static string Strongest(string tag, string basePower, IReadOnlyDictionary<int, string> names)
    {
        int[] powers = [.. StringTool.Splite(basePower, ',').Select(Cell.Number)];
        int highest = powers.Max();
        if (highest <= 0)
            return "";

        int strongest = Cell.NumberAt(StringTool.Splite(tag, ','), Array.IndexOf(powers, highest));
        return names.GetValueOrDefault(strongest, "");
    }
}
