using KVX.Define;

namespace Gloabal;

/// <summary>A cat. Its tags and their values are comma lists of one length.</summary>
[Serializable]
public class CatSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public string greeting = ""; // what it calls to a player who comes back, joined by | for one day and the next
    public int rarityLevel;
    public string tag = "";

    /// <summary>1 for the tag that the cat is known for, 0 for the others: tag "2,5,8" with mainTag "0,1,0" is known for 5.</summary>
    public string mainTag = "";

    /// <summary>Copied into the bag, and read by nothing: growth goes by the rarity.</summary>
    public string growUpNum = "";

    /// <summary>The cat's level from which each tag counts.</summary>
    public string unlockLevel = "";

    /// <summary>The value of each tag on the first level.</summary>
    public string basePower = "";

    /// <summary>What the cat brings while it is at work: 1 gold, 2 hearts, 3 dried fish. The value is that of the first level.</summary>
    public int outputType;
    public int outputValue;

    public string outputGrowUpNum = ""; // a decimal number
    public int power; // weight when one is drawn
    public string sellType = ""; // "0" for what no shop sells
    public string sellType2 = ""; // the number of another way to get it, see GainWay
    public string price = "";
    public string Sprite = "";

    /// <summary>Which cut of clothes fits it.</summary>
    public int bodyType = 1;

    /// <summary>Which lines it says; the characterType of the lines' table.</summary>
    public int character;

    public ShopType shopType = ShopType.Zodizi;
}
