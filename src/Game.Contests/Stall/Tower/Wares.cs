using Gloabal;
using QVFW;

namespace StallMatchScene;

/// <summary>A dish or cat as it is at some level.</summary>
internal sealed record Ware(int Id, int Rarity, WareTag[] Tags)
{
    private const int CountedTags = 4;

    public int ValueOf(int tag) => Array.Find(Tags, known => known.Id == tag)?.Value ?? 0;

    public static Ware Of(FoodOwnedInfo dish) => new(Cell.Number(dish.id), dish.rarityLevel,
        [.. dish.tagList.Take(CountedTags).Select(tag => new WareTag(tag.id, tag.isMain == 1, (int)tag.totalValue))]);

    public static Ware Of(CatOwnedInfo cat) => new(Cell.Number(cat.id), cat.rarityLevel,
        [.. cat.tagList.Take(CountedTags).Select(tag => new WareTag(tag.id, tag.isMain == 1, (int)tag.baseValue))]);
}

internal sealed record WareTag(int Id, bool IsMain, int Value);

/// <summary>What rivals can field: all dishes and cats of the tables, at any level. Worked out when first needed.</summary>
internal sealed class Wares(ShopType cats)
{
    public const int TopLevel = 49;

    private readonly Dictionary<(RequireType Kind, int Level), Ware[]> known = [];

    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;

    public Ware[] At(RequireType kind, int level)
    {
        if (!known.TryGetValue((kind, level), out var wares))
            known[(kind, level)] = wares = [.. List(kind, level)];

        return wares;
    }

    private IEnumerable<Ware> List(RequireType kind, int level) => kind switch
    {
        RequireType.Zodizi => FoodTable.GetZodiziListByLevel(level).Select(Ware.Of),
        RequireType.Food => FoodTable.GetSweetListByLevel(level).Select(Ware.Of),
        RequireType.Cold => FoodTable.GetColdListByLevel(level).Select(Ware.Of),
        _ => ProxyCollection.catSourceProxy.GetCatListByLevel(level, cats).Select(Ware.Of),
    };
}
