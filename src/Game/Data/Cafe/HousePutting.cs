using Dialog3D;

namespace Davo3VScene;

/// <summary>A piece of furniture that a place of the house can have.</summary>
public class HousePuttingOutput
{
    public string id = "";
    public string name = "";
    public string description = "";

    /// <summary>The prices, of which the player pays the first.</summary>
    public List<MoneyCostOutput> moneyList = [];
    public bool needBuy;
    public bool hasEnoughMoney;
    public bool isSelected;

    /// <summary>By how many percent it raises the tips while the cafe rests.</summary>
    public float extraValue;
    public int score;
    public int order;
    public int placeType;

    /// <summary>Whether it is had for tickets in a shop, and not here.</summary>
    public bool isFromShop;
}
