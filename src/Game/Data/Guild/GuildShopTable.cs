using KVX.Define;
using QVFW;

namespace Dialog3D;

/// <summary>Goods of the guild shop.</summary>
[Serializable]
public class GuildShopConfig : BaseProperty
{
    public int shopType; // the money that it costs
    public int place;
    public string goodsSold = ""; // kind,id,count
    public int price;
    public int quantity; // for sale in one period of the shop
}

public class GuildShopSouceProxy() : TableProxy<GuildShopConfig>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\MatchShop";
}
