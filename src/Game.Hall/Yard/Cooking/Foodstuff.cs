using ClientDefine.Editor;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>A material or a dish: something that is put into the pan or taken out of it.</summary>
internal readonly record struct Foodstuff(int Kind, string Id)
{
    public const int Vegetable = GameRule.Cat.CookingVegetable, Fish = GameRule.Cat.CookingFish, CatFood = 2, Snack = 3;

    /// <summary>The name that recipes use for it.</summary>
    public string Key => $"{Kind},{Id}";

    public Ware Ware => Kind switch { Vegetable => Ware.Crop, Fish => Ware.Fish, CatFood => Ware.CatFood, _ => Ware.Snack };

    /// <summary>Whether no snack is left that the player could cook for the first time.</summary>
    public static bool KnowsAllSnacks =>
        ResourceManager.Instance.CookingEditData!.datas.TrueForAll(recipe => recipe.foodid is not ("" or "0") || IsKnown(recipe.id));

    private static PlayerBag Bag => ResourceManager.Instance.PlayerData!.bag;

    public static Foodstuff Of(string key) => key.Split(',') is [var kind, var id] ? new(QVFW.Cell.Number(kind), id) : default;

    public static Foodstuff In(CatPanOwnedInfo pan) => pan.foodCount2 != 0 ? new(Snack, pan.foodId2) : new(CatFood, pan.foodId1);

    /// <summary>The vegetables and then the fish in the bag, each with its record.</summary>
    public static IEnumerable<(Foodstuff Material, BaseOwnedProperty Owned)> InBag() =>
        Bag.ownedVegetables.Select(owned => (new Foodstuff(Vegetable, owned.id), (BaseOwnedProperty)owned))
            .Concat(Bag.ownedFishes.Select(owned => (new Foodstuff(Fish, owned.id), (BaseOwnedProperty)owned)));

    public static bool IsKnown(string recipeId) => Bag.ownedCookingRules.Exists(known => known.id == recipeId);

    public static CatPanOwnedInfo Cook(Foodstuff first, Foodstuff second, int portions) =>
        GameRule.Cat.CalculateCookingData([first.Key, second.Key], 0, portions)!;
}
