using QVFW;

namespace Davo3VScene;

/// <summary>The yard's flower boxes, as they are saved.</summary>
[Serializable]
public class OwnedPlantData : BaseData
{
    public int level;

    /// <summary>Not in use: the buildings add nothing to the shop's score.</summary>
    public int score;

    public int output; // an hour
    public int maxCapacity;

    /// <summary>When the box was made. Nothing reads it.</summary>
    public string upgradeTimestamp = "";

    /// <summary>Seconds as texts: when the player last took everything, and when the last item came.</summary>
    public string harvestTimestamp = "";
    public string rewardTimestamp = "";

    public List<string> rewards = []; // crops that wait
    public List<string> randomRewards = []; // what will grow, in order
    public int randomIndex; // of the next crop to grow

    /// <summary>Of the nine places: 1 a seed, 2 half grown, 3 with fruit. "3,1,1,2,1,1,1,1,1" has fruit in the first.</summary>
    public string plantStatusArray = "";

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
