using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The yard's flower boxes: which crops wait in them, and which grow next.</summary>
public class OwnedPlantDataProxy : BaseFileDataProxy<OwnedPlantData>
{
    public const string FILE_PATH = "data/ownedPlant.json";

    private const int FirstCrops = 20;
    private const string CatGrass = "3001", Carrots = "3004";

    /// <summary>What a place of the box shows, see <see cref="OwnedPlantData.plantStatusArray"/>.</summary>
    private const char Seed = '1', Fruit = '3';

    public OwnedPlantDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Begin);

    /// <summary>Cat grass, tomatoes, pumpkins and carrots, by their ids among the cooking materials.</summary>
    public string[] plantArray { get; } = [CatGrass, "3002", "3003", Carrots];

    /// <summary>Adds crops that have grown. While the flower box is full, nothing grows.</summary>
    public void AddRewardList(int count, int carry = 0)
    {
        var box = data;
        count = Math.Clamp(count, 0, Math.Max(0, box.maxCapacity - box.rewards.Count));
        box.rewards.AddRange(box.randomRewards.Skip(box.randomIndex).Take(count));
        box.randomIndex += count;
        box.rewardTimestamp = Time.currentStamp;
        box.rewardCarry = carry;
        Save();
    }

    /// <summary>Any of the four: GetRandomNum can draw its upper end too.</summary>
    public List<string> RandomRewards(int count) => [.. Enumerable.Range(0, count).Select(_ => plantArray[Function.GetRandomNum(0, 3)])];

    /// <summary>Empties the flower box after a harvest. Crops that had not grown yet are the first of the next round.</summary>
    public void CleanReward()
    {
        var box = data;
        var left = box.randomRewards.Skip(box.randomIndex).Take(Math.Max(0, box.maxCapacity - box.rewards.Count)).ToList();
        left.AddRange(RandomRewards(Math.Max(0, box.maxCapacity - left.Count)));
        box.randomRewards = left;
        box.randomIndex = 0;
        box.isDefault = false;
        box.rewardCarry = 0;
        box.harvestTimestamp = box.rewardTimestamp = Time.currentStamp;
        box.rewards.Clear();
        box.plantStatusArray = box.plantStatusArray.Replace(Fruit, Seed);
        Save();
    }

    public void SaveStatus(string status)
    {
        data.plantStatusArray = status;
        Save();
    }

    public void UpdateOwnedPlantData(OwnedPlantData plant)
    {
        data = plant;
        Save();
    }

    /// <summary>
    /// A new box grows cat grass and carrots in turn. What it holds beyond the first twenty crops is tomatoes and pumpkins.
    /// </summary>
    private List<string> FirstSequence(int capacity) =>
    [
        .. Enumerable.Range(0, FirstCrops).Select(i => i % 2 == 0 ? CatGrass : Carrots),
        .. Enumerable.Range(0, Math.Max(0, capacity - FirstCrops)).Select(_ => plantArray[Function.GetRandomNum(1, 2)]),
    ];

    private void Begin()
    {
        Load();
        data.output = Math.Max(data.output, Building.OutputOf(Building.FlowerBox, data.level));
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
