using Dialog3D;

namespace Davo3VScene;

/// <summary>A piece of furniture that a place of the house can have.</summary>
public class HousePuttingOutput
{
    public string id = "";
    public string name = "";
    public string description = "";
    public List<MoneyCostOutput> moneyList = [];
    public bool needBuy;
    public bool hasEnoughMoney;
    public bool isSelected;
    public float extraValue;
    public int score;
    public int order;
    public int placeType;
    public bool isFromShop;
}
