using QVFW;

namespace Gloabal;

/// <summary>The tables about dishes and snacks, each with the questions that are asked of it.</summary>
public class FoodRuleSourceDataProxy() : TableProxy<FoodRuleSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\FoodRuleSource";
}

public class SnacksSourceDataProxy() : TableProxy<SnacksSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\SnacksSource";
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
