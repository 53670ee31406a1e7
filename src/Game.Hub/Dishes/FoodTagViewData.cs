using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>One quality of a dish.</summary>
public sealed class FoodTagViewData
{
    public int id;
    public string tagName = "";

    /// <summary>1 for the strongest quality of the dish, else 0.</summary>
    public int isMain;

    public long currentValueStr;

    public static List<FoodTagViewData> Of(FoodSourceInfo row, FoodOwnedInfo dish) => [.. dish.tagList
        .Select(tag => New(row, tag.id, tag.isMain, Calculate.GetFoodTagValue(row.exhibitType, tag.id, tag.totalValue, dish.star)))];

    /// <summary>The qualities that a dish begins with.</summary>
    public static List<FoodTagViewData> Of(FoodSourceInfo row)
    {
        string[] mains = ThisFunction.SplitComma(row.mainTag), powers = ThisFunction.SplitComma(row.basePower);
        return [.. ThisFunction.SplitComma(row.tag)
            .Select((tag, i) => New(row, Cell.Number(tag), Cell.NumberAt(mains, i), Cell.NumberAt(powers, i)))
            .OrderBy(tag => tag.id)];
    }

    private static FoodTagViewData New(FoodSourceInfo row, int id, int isMain, long value) => new()
    {
        id = id,
        tagName = FoodSourceDataProxy.TagNamesOf(row).GetValueOrDefault(id, ""),
        isMain = isMain,
        currentValueStr = value,
    };
}
