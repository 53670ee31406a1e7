using Davo3VScene;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>Foresees what cats and dishes are worth once trained, as far as the bag and the shop's level allow.</summary>
/// <param name="usesRare">Also with ingredients for dishes that the game asks about before it uses them.</param>
internal sealed class Training(bool usesRare)
{
    private readonly long snackExp = ProxyCollection.bagProxy.data.ownedSnacks.datas.Sum(owned =>
        ProxyCollection.snacksSourceDataProxy.GetData(owned.id) is { } snack ? owned.count * Pan.ExpOf(snack) : 0);

    private readonly long materialExp = FoodUpgradeInitCommand.UsableMaterials()
        .Where(material => usesRare || !material.IsRare).Sum(material => (long)material.count * material.exp);

    /// <summary>The rare ingredient that the player has; null for none.</summary>
    public static string? RareMaterial =>
        FoodUpgradeInitCommand.UsableMaterials().FirstOrDefault(material => material.IsRare && material.count > 0)?.name;

    private static CatLevelSourceDataProxy CatLevels => Facade.GetInstance().InstanceProxy<CatLevelSourceDataProxy>();

    private static FoodLevelSourceDataProxy FoodLevels => Facade.GetInstance().InstanceProxy<FoodLevelSourceDataProxy>();

    private static OwnedCookingData Pan => Facade.GetInstance().InstanceProxy<OwnedCookingDataProxy>().data;

    public CatOwnedInfo After(CatOwnedInfo cat)
    {
        int level = LevelWith(cat.likable + snackExp, cat.level, CatLevels.GetExpByLevel);
        if (ProxyCollection.catSourceProxy.GetData(cat.id) is not { } row)
            return cat;

        return new CatOwnedInfo
        {
            id = cat.id,
            name = cat.name,
            level = level,
            tagList = [.. cat.tagList.Select((tag, i) => new OwnedCatTagInfo
            {
                id = tag.id,
                unlockLevel = tag.unlockLevel,
                addPercent = tag.addPercent,
                baseValue = TagCells.Grow(tag.baseValue, row.basePower, i, row.rarityLevel, level - cat.level),
            })],
        };
    }

    public FoodOwnedInfo After(FoodOwnedInfo dish)
    {
        int level = LevelWith(dish.likable + materialExp, dish.level, FoodLevels.GetExpByLevel);
        if (ProxyCollection.foodSourceProxy.GetData(dish.id) is not { } row)
            return dish;

        return new FoodOwnedInfo
        {
            id = dish.id,
            level = level,
            star = dish.star,
            tagList = [.. dish.tagList.Select((tag, i) => new OwnedFoodTagInfo
            {
                id = tag.id,
                totalValue = TagCells.Grow(tag.totalValue, row.basePower, i, row.rarityLevel, level - dish.level),
            })],
        };
    }

    /// <summary>The experience from where a piece stands to the beginning of a level.</summary>
    public static long CostOf(OwnedInfo item, int level)
    {
        if (level <= item.level)
            return 0;

        return item.requireType == RequireType.Cat
            ? CatLevels.GetExpByLevel(item.level, level - 1) - ProxyCollection.bagProxy.data.ownedCat.GetData(item.id)!.likable
            : FoodLevels.GetExpByLevel(item.level, level - 1) - ProxyCollection.bagProxy.data.ownedFoodMenu.GetData(item.id)!.likable;
    }

    /// <summary>Whether there are ingredients for so much experience of dishes.</summary>
    public bool Allows(long exp) => materialExp >= exp;

    /// <param name="exp">All that counts from the beginning of the level on.</param>
    /// <param name="expThrough">What it takes from the beginning of a level to the end of another.</param>
    private static int LevelWith(long exp, int level, Func<int, int, int> expThrough)
    {
        int reached = level;
        while (reached < ShopUnlock.Level && exp >= expThrough(level, reached))
            reached++;

        return reached;
    }
}
