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
    public int outputType;
    public double outputValue;
    public double outputGrowUpNum;
    public bool hasInteract;
    public string interactId = "";
    public string interactParam = "";
    public bool isHeard; // whether the player has answered what it says: a wish stays until it is fed
    public long buyTime;
}

[Serializable]
public class OwnedCatTagInfo
{
    public int id;
    public int isMain;
    public int unlockLevel;
    public double baseValue;
    public int addPercent; // from the cloth it wears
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
    public long price;
    public bool isDeveloped;
}

[Serializable]
public class OwnedFoodTagInfo
{
    public int id;
    public int isMain;
    public int unlockLevel;
    public double growUpNum;
    public double totalValue;
}
