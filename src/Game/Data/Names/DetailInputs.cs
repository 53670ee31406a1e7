using Dialog3D;

namespace Davo3VScene;

/// <summary>Which cat its dialog shows, and how it can be bought.</summary>
public sealed class CatDetailInputData
{
    public string catId = "";

    /// <summary>0 for its plain page, 1 when it is to say what its bubble announces, 2 for its training.</summary>
    public int status;

    /// <summary>The offer that led here; null where the cat can't be bought.</summary>
    public BuyGoodsInput? buyInput;

    public Action? RefreshReddot;
}

public sealed class FoodDetailInputData
{
    public string foodId = "";
    public BuyGoodsInput? buyInput;
    public Action? RefreshReddot;
}

public sealed class WaiterDetailInputData
{
    public string waiterId = "";
    public BuyGoodsInput? buyInput;
    public Action? RefreshReddot;
}

/// <summary>What waits in the pond or in the flower box for the player to take.</summary>
public sealed class GetFishAndPlantInputData
{
    public int type; // 0 fish, 1 crops

    /// <summary>Ids of the fish or crops.</summary>
    public List<string> rewardList = [];

    /// <summary>Adverts for it that are left today.</summary>
    public int adCount;

    /// <summary>0 for what has grown, 1 for an hour's output that an advert or diamonds brought.</summary>
    public int rewardType;

    /// <summary>Seconds until there is more, and the player's diamonds. Only for the dialog that sells an hour's output.</summary>
    public long refreshTime;
    public long ownedMoney;
}
