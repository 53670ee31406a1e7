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
    public int chance;
}

[Serializable]
public class BlowBalloonSourceData_reward : BaseProperty
{
    public string rewards = "";
    public int weight;
}

[Serializable]
public class TreviFountainCostSourceInfo : Property<string>
{
    public int num;
    public int consume;
}

[Serializable]
public class TreviFountainRobotSourceInfo : Property<string>
{
    public int repeatCount;
    public int robotPower; // weight for the rivals
    public int power; // weight for the player
}

/// <summary>An offer of the fountain's shop or the bell shop.</summary>
[Serializable]
public class TreviFountainShoptSourceInfo : Property<string>
{
    public int unlockShopLevel;
    public string rewards = "";
    public int consume;
}

[Serializable]
public class TreviFountainSourceInfo : Property<string>
{
    public string rewards = "";
    public int weight;
}

[Serializable]
public class LuckyBoxGoodsSourceInfo : Property<string>
{
    public string name = "";
    public int line;
    public int sort;
    public int boxType;
    public string probability1 = "0"; // percent, until the group was missed limitValue times
    public int limitValue;
    public string probability2 = "0"; // percent from then on
    public int costValue = 1;
    public int group = 1;
    public string reward = "";
    public string growth = "";
}

[Serializable]
public class LuckyBoxTypeSourceInfo : BaseProperty
{
    public string name = "";
    public int probability;
    public int price;
    public int intervalTime;
}

[Serializable]
public class WheelSourceInfo : Property<int>
{
    public string rewards = "";
    public int weight;
}

[Serializable]
public class FruitMachineGoodsInfo : Property<string>
{
    public string rewardId = "";
    public string reward = "";
    public string growth = "";
}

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
    public int cost;
    public int recordType; // 1 counts the score
    public string description = "";
    public int sort;
}

[Serializable]
public class GameRewardSourceData : BaseProperty
{
    public string gameId = "";
    public int level;
    public string rewards = "";
}

[Serializable]
public class CollectionsSourceData
{
    public List<CollectionsSourceInfo> datas = [];
}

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
    public int group;
    public int limit;
    public string name = "";
    public string content = "";
    public string result = "";
}
