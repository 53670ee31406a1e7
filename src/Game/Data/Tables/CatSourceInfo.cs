using KVX.Define;

namespace Gloabal;

/// <summary>A cat. Its tags and their values are comma lists of one length.</summary>
[Serializable]
public class CatSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public string greeting = ""; // what it calls to a player who comes back
    public int rarityLevel;
    public string tag = "";
    public string mainTag = "";
    public string growUpNum = "";
    public string unlockLevel = "";
    public string basePower = "";
    public int outputType;
    public int outputValue;
    public string outputGrowUpNum = ""; // a decimal number
    public int power; // weight when one is drawn
    public string sellType = ""; // "0" for what no shop sells
    public string sellType2 = ""; // the number of another way to get it, see GainWay
    public string price = "";
    public string Sprite = "";
    public int bodyType = 1;
    public int character;
    public ShopType shopType = ShopType.Zodizi;
}
