using QVFW;

namespace Gloabal;

public class CatSourceDataProxy() : TableProxy<CatSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatSource";

    public CatSourceInfo? GetCatInfoLevel(string catId) => GetData(catId);

    /// <summary>The cats of a shop and of those before it, as they are at a level.</summary>
    public List<CatOwnedInfo> GetCatListByLevel(int level, ShopType pShopType) =>
        [.. data!.datas.Where(cat => cat.shopType <= pShopType).Select(cat => GetCatInfo(cat, level))];

    public static CatOwnedInfo GetCatInfo(CatSourceInfo cat, int level) => new()
    {
        id = cat.id,
        name = cat.name,
        rarityLevel = cat.rarityLevel,
        tagList = [.. TagCells.AtLevel(cat.tag, cat.mainTag, cat.basePower, cat.rarityLevel, level)
            .Select(tag => new OwnedCatTagInfo { id = tag.Id, isMain = tag.IsMain, baseValue = tag.Value })],
    };

    public string GetMainProperty(CatSourceInfo cat) => TagCells.Strongest(cat.tag, cat.basePower, ProConst.DIC_CAT_TAG_NAME);
}

public class CatLevelSourceDataProxy() : RecordTableProxy<CatLevelSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatLevelSource";

    private readonly RowIndex<int, CatLevelSourceInfo> byLevel = new(row => row.id);

    /// <summary>A level above the last one of the table gets the last one.</summary>
    public CatLevelRet GetLevelDataById(int level)
    {
        var rows = data!.datas;
        var last = rows.LastOrDefault();
        var row = byLevel.Find(rows, level) ?? (level > last?.id ? last : null);
        if (row == null)
        {
            return new CatLevelRet();
        }
        return row == last
            ? new CatLevelRet { id = row.id, name = row.name, isMax = true }
            : new CatLevelRet { id = row.id, name = row.name, likable = row.likable, heart = row.heart };
    }

    public int GetExpByLevel(int currentlevel, int shopLevel) =>
        data!.datas.Where(row => row.id >= currentlevel && row.id <= shopLevel).Sum(row => row.likable);
}

public class CatClothSourceDataProxy() : RecordTableProxy<CatClothSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatClothSource";
}

public class CatFoodSourceProxy() : TableProxy<CatFoodSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatFoodSource";
}

public class CatBasinSourceProxy() : TableProxy<CatBasinSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatBasinSource";
}

public class CatToySourceProxy() : TableProxy<CatToySourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\cat_toy";
}

public class InteractSourceProxy : RowTableProxy<InteractSourceData>
{
    public const string FILE_PATH = @"Davo3V\Config\cat_interact_word";

    public InteractSourceProxy() : base(FILE_PATH) => CatInteractWordDic = datas.Where(row => row.hide == 1)
        .GroupBy(row => row.interactType)
        .ToDictionary(type => type.Key, type => type.GroupBy(row => row.characterType)
            .ToDictionary(character => character.Key, character => character.ToList()));

    /// <summary>The lines in use, by what they answer and by the cat's character.</summary>
    public Dictionary<CatInteractType, Dictionary<int, List<InteractSourceData>>> CatInteractWordDic { get; }
}
