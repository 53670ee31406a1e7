using QVFW;

namespace Gloabal;

public static partial class ProConst
{
    public static readonly IReadOnlyDictionary<int, string> DIC_CAT_TAG_NAME =
        Names("神秘", "乖巧", "机灵", "优雅", "呆萌", "高冷", "傲娇", "活泼", "可爱");

    public static readonly IReadOnlyDictionary<int, string> DIC_ZODIZI_TAG_NAME = Names("口感", "外观", "香气", "风味", "工艺", "人气");

    public static readonly IReadOnlyDictionary<int, string> DIC_COLD_TAG_NAME = Names("香甜", "冰爽", "酥脆", "可口", "精致", "清新");

    public static readonly IReadOnlyDictionary<int, string> DIC_FOOD_TAG_NAME = Names("口味", "品质", "色泽", "芳香", "创意", "造型");

    private static Dictionary<int, string> Names(params string[] names) =>
        names.Index().ToDictionary(name => name.Index + 1, name => name.Item);
}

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
            double power = Cell.Decimal(powers.ElementAtOrDefault(i)), value = power;
            for (int grown = 1; grown < level; grown++)
            {
                value = Grow(value, power, rarityLevel);
            }
            yield return (Cell.Number(ids[i]), Cell.NumberAt(mains, i), value);
        }
    }

    /// <summary>A tag's value one level on. The rarer a cat or dish, the faster its values grow.</summary>
    public static double Grow(double value, double basePower, int rarityLevel) =>
        Math.Round((basePower / (5 - (0.4 * rarityLevel))) + value);

    /// <summary>The name of the first of the strongest tags; "" when none has any power.</summary>
    public static string Strongest(string tag, string basePower, IReadOnlyDictionary<int, string> names)
    {
        int[] powers = [.. StringTool.Splite(basePower, ',').Select(Cell.Number)];
        return powers.Max() <= 0 ? ""
            : names.GetValueOrDefault(Cell.NumberAt(StringTool.Splite(tag, ','), Array.IndexOf(powers, powers.Max())), "");
    }
}
