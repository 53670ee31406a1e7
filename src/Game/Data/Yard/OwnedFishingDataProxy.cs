using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedFishingData : BaseData
{
    public int level;

    /// <summary>Not in use: the buildings add nothing to the shop's score.</summary>
    public int score;

    public int output; // an hour
    public int maxCapacity;

    /// <summary>Seconds as texts: when the player last took everything, and when the last item came.</summary>
    public string harvestTimestamp = "";
    public string rewardTimestamp = "";

    public List<string> rewards = []; // fish that wait
    public List<string> UnlockFish = [];

    /// <summary>
    /// Adverts that are left on the day of resetAdTime: those that double a harvest, and below those that bring an hour's output.
    /// </summary>
    public int doubleAdCount;
    public string resetAdTime = "";
    public int oneHourAdCount;

    public bool isDefault; // until the first harvest
    public int rewardCarry; // of the next item, what had grown at rewardTimestamp; 3600 make one
    public List<string> boughtRewards = []; // an hour's output that is paid for and not yet collected
}

/// <summary>The yard's pond: which fish wait in it.</summary>
public class OwnedFishingDataProxy : BaseFileDataProxy<OwnedFishingData>
{
    public const string FILE_PATH = "data/ownedFishing.json";

    public OwnedFishingDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Begin);

    /// <summary>Adds fish to the pond. Those that it has no room for are lost.</summary>
    public void AddReward(int count, int carry = 0)
    {
        var pond = data;
        for (; count > 0 && pond.rewards.Count < pond.maxCapacity && pond.UnlockFish.Count > 0; count--)
            pond.rewards.Add(Function.AnyOf(pond.UnlockFish));

        pond.rewardTimestamp = Time.currentStamp;
        pond.rewardCarry = carry;
        Save();
    }

    public void CleanReward()
    {
        data.harvestTimestamp = data.rewardTimestamp = Time.currentStamp;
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
        data.output = Math.Max(data.output, Building.OutputOf(Building.Pond, data.level));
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
