using Dialog3D;

namespace Davo3VScene;

/// <summary>Which cat its dialog shows, and how it can be bought.</summary>
public sealed class CatDetailInputData
{
    public string catId = "";
    public int status;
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
    public List<string> rewardList = [];
    public int adCount;
    public int rewardType;
    public long refreshTime;
    public long ownedMoney;
}
