using Engine;
using KVX.Define;

namespace Gloabal;

/// <summary>An entry of the player's bag: the id of its table row, and how many.</summary>
[Serializable]
public class OwnedProperty : BaseProperty
{
    [NestedAs("displayValue")]
    public long count;
    public ShopType shopType = ShopType.Zodizi;
}

/// <summary>An entry that can be put to use in a shop.</summary>
[Serializable]
public class DesignedOwnedInfo : OwnedProperty
{
    public bool isUsed;
    public int designOrder; // 0 when not in use
    public bool isNew;
}

[Serializable]
public class CatOwnedInfo : DesignedOwnedInfo
{
    public string name = "";
    public int rarityLevel;
    public List<OwnedCatTagInfo> tagList = [];
    public int likable; // gathered towards the next level
    public int level = 1;
    public string clothId = "";

    /// <summary>What the cat brings while it is at work: 1 gold, 2 hearts, 3 dried fish. The value grows with each level.</summary>
    public int outputType;
    public double outputValue;

    /// <summary>By what the value is multiplied with each level. Dried fish grows by a fixed step instead.</summary>
    public double outputGrowUpNum;

    /// <summary>Whether the cat has something to say, and the id of its line in the table.</summary>
    public bool hasInteract;
    public string interactId = "";

    /// <summary>The id of the snack that it last wished for by name; empty before. Other lines leave it as it is.</summary>
    public string interactParam = "";

    public long buyTime;
}

[Serializable]
public class OwnedCatTagInfo
{
    public int id;

    /// <summary>1 for the property that the cat is known for.</summary>
    public int isMain;

    /// <summary>The cat's level from which the property counts.</summary>
    public int unlockLevel;

    public double baseValue;
    public int addPercent; // from the cloth it wears

    /// <summary>From the table. Growth goes by the rarity instead, so nothing reads it.</summary>
    public double growUpNum;
}

[Serializable]
public class FoodOwnedInfo : DesignedOwnedInfo
{
    public string name = "";
    public int rarityLevel;
    public List<OwnedFoodTagInfo> tagList = [];
    public int likable; // gathered towards the next level
    public int level = 1;
    public int star;

    /// <summary>Gold that a guest pays, before stars and staff add to it.</summary>
    public long price;

    /// <summary>Whether it can go on the menu: the player has cooked it once, or got it ready.</summary>
    public bool isDeveloped;
}

[Serializable]
public class OwnedFoodTagInfo
{
    public int id;

    /// <summary>As in OwnedCatTagInfo. All properties of a dish count from its first level on, so the level stays 0.</summary>
    public int isMain;
    public int unlockLevel;
    public double growUpNum;

    /// <summary>The value at the dish's level, before stars and staff add to it.</summary>
    public double totalValue;
}
