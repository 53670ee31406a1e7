using QVFW;

namespace Gloabal;

/// <summary>The tables about staff, guests and the shop's levels, each with the questions that are asked of it.</summary>
public class WaiterSourceDataProxy() : TableProxy<WaiterSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\WaiterSource";

    /// <summary>For a dish that comes with a member of staff: who, and from which level on.</summary>
    public Dictionary<string, (string WaiterId, int Level)> foodWaiterPairDic { get; } = [];
}

public class WaiterLevelSourceDataProxy() : RowTableProxy<WaiterLevelSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\WaiterLevelSource";

    private readonly RowIndex<(string, int), WaiterLevelSourceInfo> byLevel = new(row => (row.waiterId, row.level));

    public WaiterLevelSourceInfo? GetInfoByWaiterIdLevel(string waiterId, int level) => byLevel.Find(datas, (waiterId, level));
}

public class CustomerSourceDataProxy() : TableProxy<CustomerSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CustomerSource";
}

public class CustomerLevelSourceDataProxy() : RowTableProxy<CustomerLevelSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CustomerLevelSource";

    private readonly RowIndex<int, CustomerLevelSourceData> byLevel = new(row => row.id);

    public CustomerLevelSourceData GetLevelDataById(int level) => byLevel.Find(datas, level) ?? new CustomerLevelSourceData();
}

public class ShopLevelSourceDataProxy() : RowTableProxy<ShopLevelSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\ShopLevelSource";
}

public partial class ShopScoreRewardSourceDataProxy() : TableProxy<ShopScoreRewardSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\Treasure";

    /// <summary>The grade of a shop score. A score above all grades has the last one, any other without a grade has 1.</summary>
    public int GetLevel(long shopScore)
    {
        var grades = data.datas;
        var grade = grades.Find(row => row.score1 <= shopScore && shopScore < row.score2)
            ?? (shopScore >= grades.LastOrDefault()?.score2 ? grades[^1] : null);
        return grade == null ? 1 : Cell.Number(grade.id);
    }
}

public class FurnitureSourceProxy : TableProxy<FurnitureSourceData>
{
    /// <summary>The <see cref="FurnitureSourceData.sort"/> of the series that shops of the last level save for.</summary>
    public const int GrandSeries = 5;

    public FurnitureSourceProxy() : base(@"Davo3V\Config\furniture", @"Davo3V\Config\furniture2") =>
        shopDic = data.datas.GroupBy(row => row.shopType).ToDictionary(shop => shop.Key, shop => shop.ToList());

    public Dictionary<ShopType, List<FurnitureSourceData>> shopDic { get; }

    public List<FurnitureSourceData> GetDatasByPlace(ShopType shopType, int place) =>
        [.. shopDic.GetValueOrDefault(shopType, []).Where(row => row.place == place)];
}

public class FurnitureUnlockRuleProxy() : TableProxy<FurnitureUnlockRuleData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\furnitureUnlockRule";

    /// <summary>The furniture that a shop level unlocks, or null. Levels above the table get its highest one.</summary>
    public string? GetFurnitureByLevel(int level)
    {
        int top = data.datas.Select(row => row.unlockLevel).Append(0).Max();
        return data.datas.Find(row => row.unlockLevel == Math.Min(level, top))?.furnitures;
    }
}

public class GossipDataProxy() : RowTableProxy<GossipInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\gossip";
}
