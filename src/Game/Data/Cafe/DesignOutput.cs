using Gloabal;

namespace Dialog3D;

/// <summary>An item, or an empty place for one, on the lists where the player puts cats, dishes and staff to work.</summary>
public class DesignOutput : DesignedOwnedInfo, IComparable<DesignOutput>
{
    public GoodsBigType type;
    public bool isUnlocked = true;
    public int unlockLevel = 1;
    public bool enableEmptyAndLocked; // the place can take an item
    public string name = "";
    public int level;
    public int quality;
    public string qualityText = "";
    public int star = 1;

    /// <summary>What a dish is sold for.</summary>
    public MoneyCostOutput money = new();
    public DesignToggleOperateType operateType;

    /// <summary>Whether the place shakes, as all are taken and the player has to choose one for the new item.</summary>
    public bool isNeedShake;

    /// <summary>The new item that takes this place when it is tapped.</summary>
    public string usedId = "";
    public bool isNewEmpty; // never filled before
    public bool isNewContent;
    public bool showReddot;
    public bool isOwned;
    public int talent;
    public bool isManager;
    public WaiterType waiterType = WaiterType.Deploy;
    public List<EmployeeDesignTagsOutput> tags = [];
    public string reward = "";

    /// <summary>The shops that sell it, as numbers of <see cref="SellPlaceType"/>, comma-separated; "0" for none.</summary>
    public string sellType = "";
    public string sellType2 = "";

    public int CompareTo(DesignOutput? other) => designOrder.CompareTo(other?.designOrder ?? 0);
}

public record struct EmployeeDesignTagsOutput(string iconPath, int percent);
