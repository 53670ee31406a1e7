/*
 * Maps the tag numbers in the tables to names, with one dictionary for cats and one for each kind
 * of dish.
 */
namespace Gloabal;

public static partial class ProConst
{
    public static readonly IReadOnlyDictionary<int, string> DIC_CAT_TAG_NAME =
        Names("神秘", "乖巧", "机灵", "优雅", "呆萌", "高冷", "傲娇", "活泼", "可爱");

    public static readonly IReadOnlyDictionary<int, string> DIC_ZODIZI_TAG_NAME = Names("口感", "外观", "香气", "风味", "工艺", "人气");

    public static readonly IReadOnlyDictionary<int, string> DIC_COLD_TAG_NAME = Names("香甜", "冰爽", "酥脆", "可口", "精致", "清新");

    public static readonly IReadOnlyDictionary<int, string> DIC_FOOD_TAG_NAME = Names("口味", "品质", "色泽", "芳香", "创意", "造型");

    /// <summary>
    /// A name's number is its place counted from 1: "神秘" is 1, "可爱" 9. Inserting one shifts all
    /// behind it.
    /// </summary>
    private static Dictionary<int, string> Names(params string[] names) =>
        names.Index().ToDictionary(name => name.Index + 1, name => name.Item);
}
