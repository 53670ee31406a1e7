/*
 * Lists the dishes of one group of kinds and works out their tags for a level. The three list
 * methods differ only in the kinds they hand to ListOf, which filters the table and passes each
 * row to GetFoodInfo. TagCells reckons the tag values from the row's comma lists.
 */
using QVFW;

namespace Gloabal;

/// <summary>The table of the dishes.</summary>
public class FoodSourceDataProxy() : TableProxy<FoodSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\FoodSource";

    public List<FoodOwnedInfo> GetZodiziListByLevel(int level) => ListOf(level, FoodExhibitType.Zodizi);

    public List<FoodOwnedInfo> GetSweetListByLevel(int level) => ListOf(level, FoodExhibitType.Donut, FoodExhibitType.CupCake);

    public List<FoodOwnedInfo> GetColdListByLevel(int level) => ListOf(level, FoodExhibitType.IceCream, FoodExhibitType.Snow);

    public static FoodOwnedInfo GetFoodInfo(FoodSourceInfo food, int level) => new()
    {
        id = food.id,
        name = food.name,
        rarityLevel = food.rarityLevel,
        tagList = [.. TagCells.AtLevel(food.tag, food.mainTag, food.basePower, food.rarityLevel, level)
            .Select(tag => new OwnedFoodTagInfo { id = tag.Id, isMain = tag.IsMain, totalValue = tag.Value })],
    };

    public string GetMainProperty(FoodSourceInfo food) => TagCells.Strongest(food.tag, food.basePower, TagNamesOf(food));

    /// <summary>
    /// Donut and CupCake fall to the last case, as does None or any kind added without a case of
    /// its own.
    /// </summary>
    public static IReadOnlyDictionary<int, string> TagNamesOf(FoodSourceInfo food) => food.exhibitType switch
    {
        FoodExhibitType.Zodizi => ProConst.DIC_ZODIZI_TAG_NAME,
        FoodExhibitType.IceCream or FoodExhibitType.Snow => ProConst.DIC_COLD_TAG_NAME,
        _ => ProConst.DIC_FOOD_TAG_NAME,
    };

    /// <summary>
    /// The level drops no dish; it only goes into the tag values.
    /// </summary>
    private List<FoodOwnedInfo> ListOf(int level, params FoodExhibitType[] types) =>
        [.. data.datas.Where(food => types.Contains(food.exhibitType)).Select(food => GetFoodInfo(food, level))];
}
