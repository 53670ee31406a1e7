using KVX.Define;

namespace Gloabal;

/// <summary>A dish. Its tags and their values are comma lists of one length.</summary>
[Serializable]
public class FoodSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type = 1;
    public ShopType shopType = ShopType.Zodizi;
    public string tag = "";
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
    public int showWeight;
    public int baseStar;
    public int baseSellCoin;
    public string Sprite = "";
}
