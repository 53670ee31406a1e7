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

    public int show;
    public string type = ""; // kind[,id[,count]] or kind,goods kind,id,count, joined by "#"
    public string description = "";
    public string sprite = "";
}

[Serializable]
public class WaiterSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public WaiterType waiterType = WaiterType.Deploy;
    public string Sprite = "";
    public string tag = "";
    public string sellType = "";
    public string sellType2 = "";
    public int rarityLevel;
    public string price = "";
    public int showWeight;
    public int score;
    public ShopType shopType = ShopType.Zodizi;
    public string reward = "";
}

[Serializable]
public class WaiterLevelSourceInfo : Property<string>
{
    public string waiterId = "";
    public int level;
    public string materials = ""; // id,count, joined by "#"
    public string value = "";
    public int addScore;
}

[Serializable]
public class CustomerLevelSourceData
{
    public int id;
    public string name = "";
    public int heart;
    public int eatHeart;
}

[Serializable]
public class ShopLevelSourceInfo : Property<int>
{
    public int score;
    public long coin; // what the next level costs
    public long thanks; // what a guest leaves besides price and tip, before cats, furniture and staff add to it
}

/// <summary>A grade of the shop score, from score1 up to below score2.</summary>
[Serializable]
public class ShopScoreRewardSourceInfo : BaseProperty
{
    public int score1;
    public int score2;
    public string rewards1 = "";
    public string rewards2 = "";
}

[Serializable]
public class FurnitureSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int place;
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
    public int sort;
}

[Serializable]
public class FurniturePlaceSourceData : BaseProperty
{
    public string name = "";
    public int place;
    public int unlockShopLevel;
    public string placeName = "";
    public int spriteType;
    public int upCamera;
    public int mainTaskDeskChair;
}

[Serializable]
public class FurnitureUnlockRuleData : BaseProperty
{
    public int unlockLevel;
    public string furnitures = "";
}

[Serializable]
public class BuildingLevelSourceInfo : Property<string>
{
    public string buildingId = ""; // 1 pan, 2 pond, 3 flower box
    public int level;
    public int money;
    public int addProp;
    public int maxCapacity;
    public string lockIds = "";
}

[Serializable]
public class PlantSourceData
{
    public List<PlantSourceInfo> datas = [];
}

[Serializable]
public class PlantSourceInfo
{
    public string id = "";
    public string name = "";
    public string description = "";
    public int output;
    public int time;
}

[Serializable]
public class GossipInfo : Property<string>
{
    public string Lines = "";
    public string label = "";
    public string action = "";

    /// <summary>The shop's levels at which somebody says it.</summary>
    public int fromLevel;
    public int toLevel = int.MaxValue;
}
