using KVX.Define;
using QVFW;

namespace Dialog3D;

/// <summary>An offer of the guild's shop.</summary>
[Serializable]
public class GuildShopConfig : BaseProperty
{
    public int shopType; // the money it costs, and the tab it stands on
    public int place;
    public string goodsSold = ""; // kind,id,count
    public int price;
    public int quantity; // how often it can be bought in a period
}

public class GuildShopSouceProxy() : TableProxy<GuildShopConfig>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\MatchShop";
}

[Serializable]
public class GuildShopTimeRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";
}

[Serializable]
public class GuildShopTimeResponse
{
    public GuildShopTime? STE;
}

/// <summary>A period of the shop. With the next one everything can be bought again.</summary>
[Serializable]
public class GuildShopTime
{
    public long stimes; // Unix seconds, like the end
    public long etimes;
}
