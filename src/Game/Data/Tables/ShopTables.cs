using KVX.Define;

namespace Gloabal;

/// <summary>What a shop level opens.</summary>
[Serializable]
public class UnlockSourceData : BaseProperty
{
    public int shopLevel;

    /// <summary>
    /// The level that it had before an update moved it, 999 if no level had it. Saves that had reached that level keep it there.
    /// </summary>
    public int formerLevel;

    /// <summary>1 where the lists of what a level brings have it.</summary>
    public int show;

    /// <summary>"3,5" is the recipe of dish 5, "1,1,1011,4#36" four coffee beans and a place for a cat. See UnlockShopType.</summary>
    public string type = ""; // kind[,id[,count]] or kind,goods kind,id,count, joined by "#"

    /// <summary>How lists name it, and its picture.</summary>
    public string description = "";
    public string sprite = "";
}

/// <summary>A member of staff.</summary>
[Serializable]
public class WaiterSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public WaiterType waiterType = WaiterType.Deploy;
    public string Sprite = "";

    /// <summary>The talents: numbers of a WaiterTag, joined by "#". How much they add stands in the row of the level.</summary>
    public string tag = "";

    /// <summary>As in CatSourceInfo.</summary>
    public string sellType = "";
    public string sellType2 = "";

    public int rarityLevel;
    public string price = "";

    /// <summary>The weight when one is drawn for a shop.</summary>
    public int showWeight;

    /// <summary>What this person adds to the shop's score on the first level.</summary>
    public int score;

    public ShopType shopType = ShopType.Zodizi;

    /// <summary>What the chest may hold that this person has for the player now and then: kind,id,count,weight joined by "|".</summary>
    public string reward = "";
}

[Serializable]
public class WaiterLevelSourceInfo : Property<string>
{
    public string waiterId = "";
    public int level;
    public string materials = ""; // id,count, joined by "#"

    /// <summary>What each of the talents adds on this level: percent for most, points for some.</summary>
    public string value = "";

    /// <summary>What the step to the next level adds to the shop's score.</summary>
    public int addScore;
}

/// <summary>A level of the regulars.</summary>
[Serializable]
public class CustomerLevelSourceData
{
    public int id;
    public string name = "";

    /// <summary>What a guest must have gathered for the next level; 0 on the last. It isn't paid in hearts.</summary>
    public int heart;

    /// <summary>What the guest gathers with a meal.</summary>
    public int eatHeart;
}

[Serializable]
public class ShopLevelSourceInfo : Property<int>
{
    /// <summary>What the level adds to the shop's score.</summary>
    public int score;

    public long coin; // what the next level costs
}

/// <summary>A grade of the shop score, from score1 up to below score2.</summary>
[Serializable]
public class ShopScoreRewardSourceInfo : BaseProperty
{
    public int score1;
    public int score2;

    /// <summary>For everybody, and for owners of the treasure card.</summary>
    public string rewards1 = "";
    public string rewards2 = "";
}

[Serializable]
public class FurnitureSourceData : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>The place where it can stand; see FurniturePlaceSourceData.</summary>
    public int place;

    /// <summary>2 for furniture that raises tips and hearts, by extraValue percent.</summary>
    public int extraAttribute;
    public string extraValue = "";

    public int score;
    public string sellPlace = "";
    public string price = "";
    public int showWeight;
    public ShopType shopType = ShopType.Zodizi;
    public string prefabName = "";
    public int defaultWidget; // 1 comes with a new shop
    public string Sprite = "";

    /// <summary>Its turn among the pieces for the same place.</summary>
    public int sort;
}

[Serializable]
public class FurniturePlaceSourceData : BaseProperty
{
    public string name = "";

    /// <summary>The number by which saves and furniture name it. No two shops share one.</summary>
    public int place;

    public int unlockShopLevel;

    /// <summary>Not in use. The sprite type is only copied into the bag.</summary>
    public string placeName = "";
    public int spriteType;

    /// <summary>1 where the view has to rise to show the furniture.</summary>
    public int upCamera;

    /// <summary>1 for tables and chairs, which some tasks count.</summary>
    public int mainTaskDeskChair;
}

[Serializable]
public class FurnitureUnlockRuleData : BaseProperty
{
    public int unlockLevel;

    /// <summary>All that can be had from this shop level on: ids, comma-separated.</summary>
    public string furnitures = "";
}

[Serializable]
public class BuildingLevelSourceInfo : Property<string>
{
    public string buildingId = ""; // 1 pan, 2 pond, 3 flower box
    public int level;

    /// <summary>Gold for the next level.</summary>
    public int money;

    /// <summary>Items an hour; for the pan the percent by which snacks teach more.</summary>
    public int addProp;

    /// <summary>Items that wait until the player takes them; 0 for the pan.</summary>
    public int maxCapacity;

    /// <summary>The snack or fish that this level brings; empty for none.</summary>
    public string lockIds = "";
}

/// <summary>Something that guests say.</summary>
[Serializable]
public class GossipInfo : Property<string>
{
    public string Lines = "";

    /// <summary>Not in use.</summary>
    public string label = "";

    /// <summary>The occasion: the number of a CustMessageAction.</summary>
    public string action = "";

    /// <summary>The shop's levels at which somebody says it.</summary>
    public int fromLevel;
    public int toLevel = int.MaxValue;
}
