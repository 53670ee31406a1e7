using Gloabal;

namespace Dialog3D;

/// <summary>A task as its list shows it.</summary>
[Serializable]
public class TaskOutput
{
    public TaskStyle taskStyle;

    /// <summary>A <see cref="TaskType"/>; -1 for none.</summary>
    public int taskType = -1;
    public string iconType = "";
    public string id = "";
    public string content = "";
    public string description = "";
    public string thanks = ""; // said once the task is done
    public long needNum;
    public long currentNum;
    public List<BigRewardOutput> rewards = [];
    public TaskState state;
    public string dailyRewardId = "";
    public RedirectInfo redirectInfo = new();
    public int unlockShopLevel; // the day, for the first seven days

    /// <summary>A <see cref="GuideType"/> that belongs to the task; 0 for none.</summary>
    public int extraType;
    public MainTaskHeadOutput? headInfo;
    public bool isLocked;
}

/// <summary>Where a row leads when it is tapped.</summary>
[Serializable]
public class RedirectInfo(RedirectionType type)
{
    /// <summary>As <see cref="placeType"/> of a way into the cafe or the yard: to a cat with something to say.</summary>
    public const int SpeakingCat = 1;

    /// <summary>As <see cref="placeType"/> of a way into the cafe: to a cat that a guest would hold.</summary>
    public const int AnyCat = 2;

    /// <summary>As <see cref="placeType"/> of a way into the cafe: to a cat that has hearts for the player.</summary>
    public const int CatWithHearts = 3;

    /// <summary>As <see cref="placeType"/> of a way to the tables: to the guests there, who do without the player.</summary>
    public const int GuestsAtTables = 5;

    /// <summary>As the first <see cref="placeType"/> of a way to the tables: to the coins of the shop whose number follows.</summary>
    public const int CoinsOfShop = 6;

    /// <summary>As <see cref="placeType"/> of a way to a dish: to the one whose next level takes least.</summary>
    public const int QuickestDish = 1;

    /// <summary>As <see cref="placeType"/> of a way into the yard: to the fish beside the toys.</summary>
    public const int FishAtToys = 4;

    public RedirectionType type = type;

    /// <summary>What exactly to show there. The meaning depends on the type.</summary>
    public List<int> placeType = [];

    /// <summary>On a way to coins: how much gold the player is to own in the end; 0 where that isn't known.</summary>
    public long wantedGold;

    public RedirectInfo()
        : this(RedirectionType.None)
    {
    }
}

/// <summary>Whom a main task is about.</summary>
[Serializable]
public class MainTaskHeadOutput : BigOutput
{
    public string name = "";
    public int level;
    public WaiterType waiterType = WaiterType.Deploy;
}
