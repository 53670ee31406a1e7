using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>What a dish's page shows.</summary>
public sealed class FoodDetailViewData
{
    public const int NotOwned = 0, NotDeveloped = 1, Developed = 2;

    public string id = "";
    public Picture? img;
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public List<FoodTagViewData> tagList = [];
    public int likable; // experience within the level
    public int likableMax;
    public int level = 1;
    public string levelName = "1";
    public List<MaterialsViewData> materialsList = []; // what the next star takes
    public int star;
    public long price;
    public long gain; // what the next level adds to the price

    /// <summary><see cref="NotOwned"/>, <see cref="NotDeveloped"/> or <see cref="Developed"/>.</summary>
    public int status;

    public bool isOwned;
    public BuyGoodsOutput? buyGoodsOutput;
    public Action? RefreshReddot;
}
