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
