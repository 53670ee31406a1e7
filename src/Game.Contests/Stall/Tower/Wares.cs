using Gloabal;

namespace StallMatchScene;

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
