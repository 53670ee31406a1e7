using KVX.Define;

namespace Gloabal;

/// <summary>A dish. Its tags and their values are comma lists of one length.</summary>
[Serializable]
public class FoodSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>1 to 6: the group whose prices one talent of the staff raises.</summary>
    public int type = 1;

    public ShopType shopType = ShopType.Zodizi;
    public string tag = "";

    /// <summary>As in CatSourceInfo.</summary>
    public string mainTag = "";
    public string basePower = "";
    public string growUpNum = "";

    public string makeRule = ""; // material ids, comma-separated
    public string upStarRule = ""; // a set a star, joined by "&", of id,count joined by "#"
    public FoodExhibitType exhibitType = FoodExhibitType.Zodizi;
    public int rarityLevel;
    public string sellType = ""; // "0" for what no shop sells
    public string sellType2 = ""; // the number of another way to get it, see GainWay
    public string price = "";

    /// <summary>The weight when one is drawn for a shop.</summary>
    public int showWeight;

    public int baseStar;

    /// <summary>Gold that a guest pays on the first level.</summary>
    public int baseSellCoin;

    public string Sprite = "";
}
