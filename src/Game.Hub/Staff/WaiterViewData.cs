using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>A member of staff as the detail dialog shows them.</summary>
public sealed class WaiterViewData
{
    public string id = "";
    public string name = "";
    public Picture? imgSprite;
    public string description = "";
    public int rarityLevel;
    public List<WaiterTagViewData> tagList = [];
    public List<WaiterFoodViewData> zodiziList = []; // the dishes whose price the member raises
    public int level = 1;

    /// <summary>What the member adds to the shop's score.</summary>
    public int scoreValue;

    public List<MaterialsViewData> materialsList = []; // what the next level costs
    public bool isOwned;
    public BuyGoodsOutput? buyGoodsOutput;
    public Action? RefreshReddot;
}

/// <summary>A bonus that a member gives while at work.</summary>
public sealed class WaiterTagViewData
{
    public string id = "";
    public int lockDay; // the level that a locked bonus waits for
    public Picture? img;
    public bool isUnlock = true;
    public string name = "";
    public string addValue = ""; // with its unit
    public string nextAddValue = ""; // at the next level; empty at the last
    public string description = "";
}

public sealed class WaiterFoodViewData
{
    public string id = "";
    public int lockDay; // the shop level that brings the dish
    public Picture? img;
    public bool isUnlock;
    public int rarityLevel;
}

public sealed class WaiterViewDataProxy : ViewDataProxy<WaiterViewData>
{
    public void UpdateWaiterViewData(WaiterViewData waiter, string notification) => Show(waiter, notification);
}
