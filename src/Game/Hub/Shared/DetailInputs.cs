using Dialog3D;

namespace Davo3VScene;

/// <summary>Which cat its dialog shows, and how it can be bought.</summary>
public sealed class CatDetailInputData
{
    public string catId = "";
    public int status;
    public BuyGoodsInput? buyInput;
}

public sealed class FoodDetailInputData
{
    public string foodId = "";
    public BuyGoodsInput? buyInput;
}

public sealed class WaiterDetailInputData
{
    public string waiterId = "";
    public BuyGoodsInput? buyInput;
}
