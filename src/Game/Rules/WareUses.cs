using Davo3VScene;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Says in a line what goods do for the player, as their descriptions only tell what they are like.</summary>
public static class WareUses
{
    private static OwnedCookingData Pan => ProxyCollection.GetFacade().InstanceProxy<OwnedCookingDataProxy>().data;

    /// <summary>Empty for goods whose name or description says it.</summary>
    public static string Describe(GoodsBigType type, string id) => type switch
    {
        GoodsBigType.CatCloth => ClothBonuses.Describe(id),
        GoodsBigType.FoodMaterial => ProxyCollection.foodMaterialSourceProxy.GetData(id) is { } material
            ? $"餐品经验+{material.experience}"
            : "",
        GoodsBigType.UpgradeMaterial => ProxyCollection.updateMaterialSourceProxy.GetData(id) is { experience: > 0 } material
            ? $"餐品经验+{material.experience}"
            : "",
        GoodsBigType.Snacks => ProxyCollection.snacksSourceDataProxy.GetData(id) is { } snack ? $"猫咪经验+{Pan.ExpOf(snack)}" : "",
        GoodsBigType.ShoppingCard => ProxyCollection.shoppingCardSourceProxy.GetData(id) is { } card
            ? $"带回{string.Join('到', card.outputCount.Split(','))}件"
            : "",
        GoodsBigType.CatToy => ProxyCollection.catToySourceProxy.GetData(id) is { } toy ? Describe(toy) : "",
        GoodsBigType.CatBasin => ProxyCollection.catBasinSourceProxy.GetData(id) is { } basin ? $"能装{basin.capacity}份猫粮" : "",
        GoodsBigType.CatFood => ProxyCollection.catFoodSourceProxy.GetData(id) is { } food ? $"倒进盆里有{food.capacity}份" : "",
        GoodsBigType.Furniture => ProxyCollection.furnitureSourceProxy.GetData(id) is { } piece
            ? $"{ScoreOf(piece.score)}　{BonusOfFurniture(Cell.Decimal(piece.extraValue))}".TrimEnd()
            : "",
        _ => "",
    };

    public static string ScoreOf(int score) => $"店铺声望+{score}";

    /// <summary>What furniture adds to the tips in a nap. Empty for players who don't know naps yet.</summary>
    private static string BonusOfFurniture(double tips) => IdleIncome.KnowsNaps ? $"打盹小费+{tips:0.##}%" : "";

    private static string Describe(CatToySourceData toy) =>
        $"{ScoreOf(toy.score)}　{(CalculateIncome.BringsFish(toy.id) ? "猫咪会留下小鱼干" : "给猫咪睡觉用")}";
}
