using KVX.Define;

namespace Gloabal;

/// <summary>A restock card. Prices are money,amount, one for each place that sells it, joined by "|"; so in all tables.</summary>
[Serializable]
public class ShoppingCardSourceInfo : BaseProperty
{
    /// <summary>2 for all. Nothing reads it.</summary>
    public int cardType;

    public string cardTitle = "";
    public string cardDescription = "";
    public int outputType; // a GoodsSmallType

    /// <summary>A QualityType that the player reads. What comes goes by goodsId.</summary>
    public int outputQuality;

    /// <summary>Not in use.</summary>
    public string outputProbability = "";

    public string sellPlace = ""; // shop numbers, comma-separated
    public int showWeight;
    public string price = "";
    public string outputCount = ""; // least and greatest, comma-separated
    public int time; // seconds
    public int showOrder;

    /// <summary>The materials that it can bring, comma-separated; "0" for any of its output type.</summary>
    public string goodsId = "";

    public string Sprite = "";
    public string fixOutput = ""; // empty or "0", or kind,id,count joined by "#"
    public string redirectType = "";
}
