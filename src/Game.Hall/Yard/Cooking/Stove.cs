using ClientDefine;
using KVX;

namespace Review;

/// <summary>The player's pan, when something has been cooked in it.</summary>
internal static class Stove
{
    private static ResourceManager Records => ResourceManager.Instance;

    private static Store.CatPanOwnedInfo Pan => Records.PlayerData!.bag.ownedCatPan;

    /// <summary>Whether the bag holds the two materials that a dish needs.</summary>
    public static bool CanCook => Foodstuff.InBag().Sum(stock => Math.Max(0, stock.Owned.count)) > 1;

    /// <summary>
    /// Puts the dish from the pan into the bag, and its recipe into the book. Returns null when the pan is empty.
    /// </summary>
    /// <returns>
    /// What the pan held, and whether it is a snack that the player has never cooked before. Cat food is nothing new to anybody.
    /// </returns>
    public static (Store.CatPanOwnedInfo Dish, bool IsNew)? TakeDish()
    {
        if (Pan.cookingRuleId.Length == 0)
            return null;

        var dish = Function.DeepCopy(Pan);
        var food = Foodstuff.In(dish);
        int count = Math.Max(dish.foodCount1, dish.foodCount2);
        bool isKnown = Foodstuff.IsKnown(dish.cookingRuleId);
        bool isNew = !isKnown && food.Kind == Foodstuff.Snack;
        Pan.Clear();
        if (!isKnown)
            ResourceManager.GameStore.BuyCookingRule(dish.cookingRuleId, pAutoSave: false);

        food.Ware.Give(food.Id, count);
        GameRule.Task.MakeStatistics(AchievementType.Count_Cook, 1);
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Cook_Product, count);

        if (food.Kind == Foodstuff.CatFood)
            GameRule.Task.MakeMaxStatistics(AchievementType.Count_MAX_Cook_Output_CatFood, count);
        else if (isNew || Foodstuff.KnowsAllSnacks)
            GameRule.Task.MakeStatistics(AchievementType.Count_Cooking_1, 1);

        return (dish, isNew);
    }
}
