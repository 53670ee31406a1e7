namespace StallMatchScene;

/// <summary>What the player has reached in the stall match. The tower itself is kept by <see cref="PKScript"/>.</summary>
[Serializable]
public class StallMatchDataArchive
{
    public StallMatchDataInfo stallMatchDataInfo = new();
    public int stallAdPlayTimes; // adverts watched today for more steps
    public string stallAdDayTimestamp = "";
    public int incomePlayTimes; // adverts watched today to double the income
    public string incomeDayTimestamp = "";
}

[Serializable]
public class StallMatchDataInfo
{
    public int maxLevel = 1; // the highest floor that was won
    public List<StallRewardStateInfo> rewardState = [];
}

/// <summary>A floor with a reward that the player has reached.</summary>
[Serializable]
public class StallRewardStateInfo
{
    public int level;
    public bool hadGot;
}
