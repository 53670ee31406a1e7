namespace Gloabal;

/// <summary>Everything that the player owns.</summary>
public class BagData
{
    public readonly OwnedData<OwnedProperty> ownedFoodMaterial = New<OwnedProperty>(GoodsBigType.FoodMaterial, "material_food");
    public readonly OwnedData<OwnedProperty> ownedUpgradeMaterial = New<OwnedProperty>(GoodsBigType.UpgradeMaterial, "material_upgrade");
    public readonly OwnedData<OwnedProperty> ownedSnacks = New<OwnedProperty>(GoodsBigType.Snacks, "snacks");
    public readonly OwnedData<OwnedProperty> ownedCards = New<OwnedProperty>(GoodsBigType.ShoppingCard, "shoppingCard");
    public readonly OwnedData<OwnedProperty> ownedMoneys = New<OwnedProperty>(GoodsBigType.Money, "money");
    public readonly OwnedData<OwnedProperty> ownedCatFood = New<OwnedProperty>(GoodsBigType.CatFood, "cat_food");
    public readonly OwnedData<CatOwnedInfo> ownedCat = New<CatOwnedInfo>(GoodsBigType.Cat, "cats");
    public readonly OwnedData<CatClothOwnedInfo> ownedCatCloth = New<CatClothOwnedInfo>(GoodsBigType.CatCloth, "cat_cloth");
    public readonly OwnedData<FoodOwnedInfo> ownedFoodMenu = New<FoodOwnedInfo>(GoodsBigType.FoodMenu, "foodMenu");
    public readonly OwnedData<FoodRuleOwnedInfo> ownedFoodRule = New<FoodRuleOwnedInfo>(GoodsBigType.FoodRule, "foodRule");
    public readonly OwnedData<WaiterOwnedInfo> ownedWaiter = New<WaiterOwnedInfo>(GoodsBigType.Waiter, "waiter");
    public readonly OwnedData<CustomerOwnedInfo> ownedCustomer = New<CustomerOwnedInfo>(GoodsBigType.Customer, "customer");
    public readonly OwnedData<FurnitureOwnedInfo> ownedFurniture = New<FurnitureOwnedInfo>(GoodsBigType.Furniture, "furniture");
    public readonly OwnedData<OwnedProperty> ownedGoods = New<OwnedProperty>(GoodsBigType.Goods, "goods");
    public readonly OwnedData<CatToyOwnedInfo> ownedCatToy = New<CatToyOwnedInfo>(GoodsBigType.CatToy, "catToy");
    public readonly OwnedData<OwnedProperty> ownedAdornRule = New<OwnedProperty>(GoodsBigType.AdornRule, "adornRule");
    public readonly OwnedData<OwnedProperty> ownedAdorn = New<OwnedProperty>(GoodsBigType.Adorn, "adorn");
    public readonly OwnedData<CatBasinOwnedInfo> ownedCatBasin = New<CatBasinOwnedInfo>(GoodsBigType.CatBasin, "cat_basin");
    public readonly OwnedData<OwnedProperty> ownedCookingMaterial = New<OwnedProperty>(GoodsBigType.CookingMaterial, "cooking_material");
    public readonly OwnedData<OwnedProperty> ownedCollections = New<OwnedProperty>(GoodsBigType.Collections, "collections");
    public readonly OwnedData<OwnedProperty> ownedSmallGame = New<OwnedProperty>(GoodsBigType.SmallGame, "smallgame");

    public BagData() => All =
    [
        ownedFoodMaterial, ownedUpgradeMaterial, ownedSnacks, ownedCards, ownedMoneys, ownedCatFood, ownedCat, ownedCatCloth, ownedFoodMenu,
        ownedFoodRule, ownedWaiter, ownedCustomer, ownedFurniture, ownedGoods, ownedCatToy, ownedAdornRule, ownedAdorn, ownedCatBasin,
        ownedCookingMaterial, ownedCollections, ownedSmallGame,
    ];

    public IReadOnlyList<IOwnedData> All { get; }

    private static OwnedData<T> New<T>(GoodsBigType type, string file) where T : OwnedProperty, new() =>
        new() { bigType = type, filePath = $"GameData/bag/{file}.json" };
}

[Serializable]
public class CatClothOwnedInfo : OwnedProperty
{
    public int unUsedCount; // pieces that no cat wears
}

[Serializable]
public class FoodRuleOwnedInfo : OwnedProperty
{
    public int level = 1;
}

/// <summary>A member of staff.</summary>
[Serializable]
public class WaiterOwnedInfo : DesignedOwnedInfo
{
    /// <summary>Not in use: staff improves with materials alone.</summary>
    public int exp;

    public int level;

    /// <summary>What this person adds to the shop's score, before the staff's talents raise it.</summary>
    public int score;

    public long buyTime;
    public long useTime; // 0 when off work
}

[Serializable]
public class FurnitureOwnedInfo : OwnedProperty
{
    /// <summary>That of the place, as it was when the piece was bought. Nothing reads it.</summary>
    public int spriteType;

    public bool isUsed;
}

/// <summary>A regular customer.</summary>
[Serializable]
public class CustomerOwnedInfo : OwnedProperty
{
    public int level = 1;

    /// <summary>Gold that the guest leaves after a meal, and adds to what the cafe earns by itself.</summary>
    public long tip;

    /// <summary>Hearts that the guest leaves after playing with a cat, and adds to those that come by themselves.</summary>
    public long heart;

    /// <summary>Gathered towards the next level. What a meal gives beyond it counts for the one after.</summary>
    public long likable;

    public int eatHeart; // likability that a meal gives
    public long buyTime;
}

[Serializable]
public class CatBasinOwnedInfo : OwnedProperty
{
    public bool isUsed;
}
