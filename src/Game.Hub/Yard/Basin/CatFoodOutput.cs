using Dialog3D;

namespace Davo3VScene;

/// <summary>A cat food that the player owns.</summary>
public sealed class CatFoodOutput
{
    public string id = "";
    public string iconPath = "";
    public string title = "";
    public int num; // items in the bag
    public int foodCapacity; // units of one item
    public int slideValue; // items chosen
    public MoneyCostOutput price = new();
}
