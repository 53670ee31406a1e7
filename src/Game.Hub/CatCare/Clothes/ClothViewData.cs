using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

public sealed class CatChangeClothViewData
{
    public string id = "";
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public List<CatTagViewData> tagList = [];
    public int level = 1;
    public string levelName = "1";
    public List<ClothViewData> clothList = [];
    public string leftCatId = "";
    public string rightCatId = "";
    public int tab; // the tag that the clothes are filtered by; 0 for all
    public string clothId = "";
}

/// <summary>A place on the wardrobe's shelves; an empty id fills up a row.</summary>
public sealed class ClothViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public string description = "";
    public List<ClothTagViewData> taglist = [];
    public int count;
    public int unUsedCount;
    public bool isCheck;
}

public sealed class CatChangeClothViewDataProxy : ViewDataProxy<CatChangeClothViewData>
{
    public void UpdateCatChangeClothViewData(CatChangeClothViewData cat, string notification) => Show(cat, notification);
}

internal static class ClothRows
{
    public static CatClothSourceInfo? Find(string id) => ProxyCollection.catClothSourceProxy.data!.datas.Find(row => row.id == id);

    /// <summary>The strongest bonus stands last, as cards show only that one.</summary>
    public static List<ClothTagViewData> TagsOf(CatClothSourceInfo row) =>
        [.. row.tags.Split(',', StringSplitOptions.RemoveEmptyEntries).Select((tag, i) => new ClothTagViewData
        {
            id = Cell.Number(tag),
            name = CatTagViewData.NameOf(Cell.Number(tag)),
            num = Cell.NumberAt(row.tagNums.Split(','), i),
        }).OrderBy(bonus => bonus.num)];

    /// <summary>The player's clothes with a tag, or all clothes for tag 0. Clothes that the table lacks are skipped.</summary>
    public static List<ClothViewData> Owned(int tag, string wornId) =>
    [
        .. from owned in ProxyCollection.bagProxy.data!.ownedCatCloth.datas
        let row = Find(owned.id)
        where row != null
        let tags = TagsOf(row)
        where tag == 0 || tags.Exists(bonus => bonus.id == tag)
        select new ClothViewData
        {
            id = row.id,
            imgSprite = Rule.LoadGoodsIcon(GoodsBigType.CatCloth, row.Sprite),
            name = row.name,
            description = row.description,
            taglist = tags,
            count = (int)owned.count,
            unUsedCount = owned.unUsedCount,
            isCheck = row.id == wornId,
        },
    ];
}
