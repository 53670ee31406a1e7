using QVFW;

namespace Gloabal;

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

    public static IReadOnlyDictionary<int, string> TagNamesOf(FoodSourceInfo food) => food.exhibitType switch
    {
        FoodExhibitType.Zodizi => ProConst.DIC_ZODIZI_TAG_NAME,
        FoodExhibitType.IceCream or FoodExhibitType.Snow => ProConst.DIC_COLD_TAG_NAME,
        _ => ProConst.DIC_FOOD_TAG_NAME,
    };

    private List<FoodOwnedInfo> ListOf(int level, params FoodExhibitType[] types) =>
        [.. data!.datas.Where(food => types.Contains(food.exhibitType)).Select(food => GetFoodInfo(food, level))];
}

public class FoodLevelSourceDataProxy() : RowTableProxy<FoodLevelSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\FoodLevelSource";

    private readonly RowIndex<int, FoodLevelSourceInfo> byLevel = new(row => row.id);

    /// <summary>A level above the last one of the table gets the last one.</summary>
    public FoodLevelRet GetLevelDataById(int level)
    {
        var last = datas.LastOrDefault();
        var row = byLevel.Find(datas, level) ?? (level > last?.id ? last : null);
        if (row == null)
        {
            return new FoodLevelRet();
        }
        return new FoodLevelRet { id = row.id, name = row.name, likable = row == last ? 0 : row.likable, isMax = row == last };
    }

    public int GetExpByLevel(int currentlevel, int shopLevel) =>
        datas.Where(row => row.id >= currentlevel && row.id <= shopLevel).Sum(row => row.likable);
}

public class FoodRuleSourceDataProxy() : TableProxy<FoodRuleSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\FoodRuleSource";
}

public class SnacksSourceDataProxy() : TableProxy<SnacksSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\SnacksSource";
}

public class SnacksRuleSourceDataProxy() : RecordTableProxy<SnacksRuleSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\SnacksRuleSource";
}

public class AutoSnackRuleProxy() : RowTableProxy<AutoSnackRuleData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\AutoSnackRule";
}

public class DisplayCabinetFoodDataProxy() : RowTableProxy<DisplayCabinetFoodData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\DisplayCabinetFood";
}

public class TakeoutFoodDataProxy() : RowTableProxy<TakeoutFoodData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TakeoutFood";
}

public class TakeoutBuyerDataProxy() : RowTableProxy<TakeoutBuyerData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TakeoutBuyer";

    /// <summary>All buyers, as everybody orders everything.</summary>
    public List<TakeoutBuyerData> GetTakeoutBuyerList(int cookingId, int level) => [.. datas];
}
