using QVFW;

namespace Gloabal;

/// <summary>The table of the cats.</summary>
public class CatSourceDataProxy() : TableProxy<CatSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatSource";

    public CatSourceInfo? GetCatInfoLevel(string catId) => GetData(catId);

    /// <summary>The cats of a shop and of those before it, as they are at a level.</summary>
    public List<CatOwnedInfo> GetCatListByLevel(int level, ShopType pShopType) =>
        [.. data.datas.Where(cat => cat.shopType <= pShopType).Select(cat => GetCatInfo(cat, level))];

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
