using QVFW;

namespace Gloabal;

/// <summary>The table of the dishes' levels.</summary>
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
            return new FoodLevelRet();

        return new FoodLevelRet { id = row.id, name = row.name, likable = row == last ? 0 : row.likable, isMax = row == last };
    }

    public int GetExpByLevel(int currentlevel, int shopLevel) =>
        datas.Where(row => row.id >= currentlevel && row.id <= shopLevel).Sum(row => row.likable);
}
