using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedCookingData : BaseData
{
    public int level; // of the pan
    public int score;
    public int addExp; // percent, for every snack

    /// <summary>What a cat learns from a snack, with the pan's bonus.</summary>
    public int ExpOf(SnacksSourceInfo snack) => snack.exp + (snack.exp * addExp / 100);
}

public class OwnedCookingDataProxy : BaseFileDataProxy<OwnedCookingData>
{
    public const string FILE_PATH = "data/ownedCooking.json";

    public OwnedCookingDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Begin);

    public void UpdateOwnedCookingData(OwnedCookingData cooking)
    {
        data = cooking;
        Save();
    }

    private void Begin()
    {
        Load();
        if (data!.level == 0)
        {
            UpdateOwnedCookingData(new OwnedCookingData { level = 1, score = 10, addExp = Building.FirstLevelOf(Building.Pan).addProp });
        }
    }
}

[Serializable]
public class OwnedFishingData : BaseData
{
    public int level;
    public int score;
    public int output; // an hour
    public int maxCapacity;
    public string harvestTimestamp = "";
    public string rewardTimestamp = "";
    public List<string> rewards = []; // fish that wait
    public List<string> UnlockFish = [];
    public int doubleAdCount;
    public string resetAdTime = "";
    public int oneHourAdCount;
    public bool isDefault; // until the first harvest
    public int rewardCarry; // of the next item, what had grown at rewardTimestamp; 3600 make one
    public List<string> boughtRewards = []; // an hour's output that is paid for and not yet collected
}

public class OwnedFishingDataProxy : BaseFileDataProxy<OwnedFishingData>
{
    public const string FILE_PATH = "data/ownedFishing.json";

    public OwnedFishingDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Begin);

    /// <summary>Adds fish to the pond. Those that it has no room for are lost.</summary>
    public void AddReward(int count, int carry = 0)
    {
        var pond = data!;
        for (; count > 0 && pond.rewards.Count < pond.maxCapacity && pond.UnlockFish.Count > 0; count--)
        {
            pond.rewards.Add(Function.AnyOf(pond.UnlockFish));
        }
        pond.rewardTimestamp = Time.currentStamp;
        pond.rewardCarry = carry;
        Save();
    }

    public void CleanReward()
    {
        data!.harvestTimestamp = data.rewardTimestamp = Time.currentStamp;
        data.rewards.Clear();
        data.isDefault = false;
        data.rewardCarry = 0;
        Save();
    }

    public void UpdateOwnedFishingData(OwnedFishingData fishing)
    {
        data = fishing;
        Save();
    }

    private void Begin()
    {
        Load();
        data!.output = Math.Max(data.output, Building.OutputOf(Building.Pond, data.level));
        if (data.level == 0)
        {
            var row = Building.FirstLevelOf(Building.Pond);
            UpdateOwnedFishingData(new OwnedFishingData
            {
                level = 1,
                score = 10,
                output = row.addProp,
                maxCapacity = row.maxCapacity,
                harvestTimestamp = Time.currentStamp,
                UnlockFish = Building.Levels.GetUnlockFish(1),
                isDefault = true,
            });
        }
    }
}

[Serializable]
public class OwnedPlantData : BaseData
{
    public int level;
    public int score;
    public int output; // an hour
    public int maxCapacity;
    public string upgradeTimestamp = "";
    public string harvestTimestamp = "";
    public string rewardTimestamp = "";
    public List<string> rewards = []; // crops that wait
    public List<string> randomRewards = []; // what will grow, in order
    public int randomIndex; // of the next crop to grow
    public string plantStatusArray = "";
    public int doubleAdCount;
    public string resetAdTime = "";
    public int oneHourAdCount;
    public bool isDefault; // until the first harvest
    public int rewardCarry; // of the next item, what had grown at rewardTimestamp; 3600 make one
    public List<string> boughtRewards = []; // an hour's output that is paid for and not yet collected
}

public class OwnedPlantDataProxy : BaseFileDataProxy<OwnedPlantData>
{
    public const string FILE_PATH = "data/ownedPlant.json";

    private const int FirstCrops = 20;

    public OwnedPlantDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Begin);

    public string[] plantArray { get; } = ["3001", "3002", "3003", "3004"];

    /// <summary>Adds crops that have grown. While the flower box is full, nothing grows.</summary>
    public void AddRewardList(int count, int carry = 0)
    {
        var box = data!;
        count = Math.Clamp(count, 0, Math.Max(0, box.maxCapacity - box.rewards.Count));
        box.rewards.AddRange(box.randomRewards.Skip(box.randomIndex).Take(count));
        box.randomIndex += count;
        box.rewardTimestamp = Time.currentStamp;
        box.rewardCarry = carry;
        Save();
    }

    public List<string> RandomRewards(int count) => [.. Enumerable.Range(0, count).Select(_ => plantArray[Function.GetRandomNum(0, 3)])];

    /// <summary>Empties the flower box after a harvest. Crops that had not grown yet are the first of the next round.</summary>
    public void CleanReward()
    {
        var box = data!;
        var left = box.randomRewards.Skip(box.randomIndex).Take(Math.Max(0, box.maxCapacity - box.rewards.Count)).ToList();
        left.AddRange(RandomRewards(Math.Max(0, box.maxCapacity - left.Count)));
        box.randomRewards = left;
        box.randomIndex = 0;
        box.isDefault = false;
        box.rewardCarry = 0;
        box.harvestTimestamp = box.rewardTimestamp = Time.currentStamp;
        box.rewards.Clear();
        box.plantStatusArray = box.plantStatusArray.Replace('3', '1');
        Save();
    }

    public void SaveStatus(string status)
    {
        data!.plantStatusArray = status;
        Save();
    }

    public void UpdateOwnedPlantData(OwnedPlantData plant)
    {
        data = plant;
        Save();
    }

    private List<string> FirstSequence(int capacity) =>
    [
        .. Enumerable.Range(0, FirstCrops).Select(i => i % 2 == 0 ? "3001" : "3004"),
        .. Enumerable.Range(0, Math.Max(0, capacity - FirstCrops)).Select(_ => plantArray[Function.GetRandomNum(1, 2)]),
    ];

    private void Begin()
    {
        Load();
        data!.output = Math.Max(data.output, Building.OutputOf(Building.FlowerBox, data.level));
        if (data.level == 0)
        {
            var row = Building.FirstLevelOf(Building.FlowerBox);
            UpdateOwnedPlantData(new OwnedPlantData
            {
                level = 1,
                score = 10,
                output = row.addProp,
                maxCapacity = row.maxCapacity,
                upgradeTimestamp = Time.currentStamp,
                harvestTimestamp = Time.currentStamp,
                randomRewards = FirstSequence(row.maxCapacity),
                plantStatusArray = "1,1,1,1,1,1,1,1,1",
                isDefault = true,
            });
        }
    }
}

/// <summary>The yard's buildings in the level table.</summary>
public static class Building
{
    public const string Pan = "1";
    public const string Pond = "2";
    public const string FlowerBox = "3";

    public static BuildingLevelSourceDataProxy Levels => ProxyCollection.GetFacade().InstanceProxy<BuildingLevelSourceDataProxy>();

    public static BuildingLevelSourceInfo FirstLevelOf(string building) =>
        Levels.GetInfoByBuildingIdLevel(building, 1) ?? new BuildingLevelSourceInfo();

    /// <summary>What a level brings an hour by today's table; 0 before the first one. Old saves may still hold less.</summary>
    internal static int OutputOf(string building, int level) => Levels.GetInfoByBuildingIdLevel(building, level)?.addProp ?? 0;
}
