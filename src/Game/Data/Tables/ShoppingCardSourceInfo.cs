using KVX.Define;

namespace Gloabal;

/// <summary>A restock card. Prices are money,amount, one for each place that sells it, joined by "|"; so in all tables.</summary>
[Serializable]
public class ShoppingCardSourceInfo : BaseProperty
{
    public int cardType;
    public string cardTitle = "";
    public string cardDescription = "";
    public int outputType; // a GoodsSmallType
    public int outputQuality;
    public string outputProbability = "";
    public string sellPlace = ""; // shop numbers, comma-separated
    public int showWeight;
    public string price = "";
    public string outputCount = ""; // least and greatest, comma-separated
    public int time; // seconds
    public int showOrder;
    public string goodsId = "";
    public string Sprite = "";
    public string fixOutput = ""; // empty or "0", or kind,id,count joined by "#"
    public string redirectType = "";
}
