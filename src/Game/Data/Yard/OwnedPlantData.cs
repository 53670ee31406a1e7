using QVFW;

namespace Davo3VScene;

/// <summary>The yard's flower boxes, as they are saved.</summary>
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
