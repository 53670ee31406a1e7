using KVX.Define;

namespace Gloabal;

[Serializable]
public class BlowBalloonSourceData
{
    public List<BlowBalloonSourceData_Explosionprobability> probabilitys = [];
    public List<BlowBalloonSourceData_reward> rewards = [];
}

/// <summary>How likely the balloon bursts at a pump; the id is the pump.</summary>
[Serializable]
public class BlowBalloonSourceData_Explosionprobability : BaseProperty
{
    /// <summary>Percent.</summary>
    public int chance;
}

[Serializable]
public class BlowBalloonSourceData_reward : BaseProperty
{
    public string rewards = "";
    public int weight;
}

/// <summary>What a wish costs.</summary>
[Serializable]
public class TreviFountainCostSourceInfo : Property<string>
{
    /// <summary>How many were made before it.</summary>
    public int num;

    public int consume;
}

/// <summary>An offer of the fountain's shop or the bell shop.</summary>
[Serializable]
public class TreviFountainShoptSourceInfo : Property<string>
{
    public int unlockShopLevel;
    public string rewards = "";

    /// <summary>The price in the shop's own money: crystals or bells.</summary>
    public int consume;
}

[Serializable]
public class TreviFountainSourceInfo : Property<string>
{
    public string rewards = "";
    public int weight;
}

/// <summary>A prize of the lucky boxes. A draw gives at most one of each group.</summary>
[Serializable]
public class LuckyBoxGoodsSourceInfo : Property<string>
{
    public string name = "";

    /// <summary>Where the list of prizes shows it: the row, and the place in it.</summary>
    public int line;
    public int sort;

    public int boxType;
    public string probability1 = "0"; // percent, until the group was missed limitValue times
    public int limitValue;
    public string probability2 = "0"; // percent from then on

    /// <summary>
    /// The group's count, which limitValue is compared with, rises by 1 less costValue with each prize. A draw without one leaves it.
    /// </summary>
    public int costValue = 1;

    public int group = 1;
    public string reward = "";

    /// <summary>For amounts that grow with the shop: base,factor,spread as Lot reads them. Empty for the amount in the reward.</summary>
    public string growth = "";
}

[Serializable]
public class LuckyBoxTypeSourceInfo : BaseProperty
{
    public string name = "";

    /// <summary>Not in use.</summary>
    public int probability;

    public int price;

    /// <summary>Not in use: a free box comes each day, and twice a day for VIPs.</summary>
    public int intervalTime;
}

[Serializable]
public class WheelSourceInfo : Property<int>
{
    public string rewards = "";
    public int weight;
}

/// <summary>A field of the fruit machine.</summary>
[Serializable]
public class FruitMachineGoodsInfo : Property<string>
{
    /// <summary>Rows of the same name draw from the same prizes.</summary>
    public string rewardId = "";

    /// <summary>Kind, id, count and weight of each prize, joined by "|".</summary>
    public string reward = "";

    /// <summary>For gold "40,1.25,20" as Lot reads it; for other money the amounts to draw from. Otherwise empty.</summary>
    public string growth = "";
}

/// <summary>
/// Prizes in the meadow: the first row has common ones, the second better ones, the third the treasure. They are written as for the fruit
/// machine.
/// </summary>
[Serializable]
public class CatTreasureGoodsInfo : Property<string>
{
    public string name = "";
    public string reward = "";
    public string growth = "";
}

/// <summary>A mini-game.</summary>
[Serializable]
public class GameSourceData : BaseProperty
{
    public string name = "";
    public int unlockLevel;

    /// <summary>Prize tickets for one game.</summary>
    public int cost;

    public int recordType; // 1 counts the score
    public string description = "";
    public int sort;
}

[Serializable]
public class GameRewardSourceData : BaseProperty
{
    public string gameId = "";

    /// <summary>The level, or the score, that brings it.</summary>
    public int level;

    public string rewards = "";
}

[Serializable]
public class CollectionsSourceData
{
    public List<CollectionsSourceInfo> datas = [];
}

/// <summary>A doll of the claw machine.</summary>
[Serializable]
public class CollectionsSourceInfo : BaseProperty
{
    public int page;
    public int egg; // the picture of the egg in which the claw machine has it
    public string name = "";
    public int level;
    public string Sprite = "";
    public string description = "";
}

[Serializable]
public class CollectionsSkillSourceData
{
    public List<CollectionsSkillSourceInfo> datas = [];
}

/// <summary>Three in a row make a page.</summary>
[Serializable]
public class CollectionsSkillSourceInfo : BaseProperty
{
    /// <summary>The page, and how many of its dolls the skill takes.</summary>
    public int group;
    public int limit;

    public string name = "";
    public string content = "";

    /// <summary>Skill and percent: "1,2" adds 2 percent to tips. See Dolls.</summary>
    public string result = "";
}
