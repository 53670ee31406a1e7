using Gloabal;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedSaleShopData : BaseData
{
    public List<OwnedGoodsShopData> shopList = [];
}

/// <summary>What a shop offers today.</summary>
[Serializable]
public class OwnedGoodsShopData : BaseData
{
    /// <summary>The number of a SellPlaceType.</summary>
    public int shopType;

    /// <summary>Seconds as a text: when the offers were drawn.</summary>
    public string refreshTime = "";

    public int refreshCount; // redraws by hand
    public List<OwnedGoodsShopInfo> goodsList = [];
}

[Serializable]
public class OwnedGoodsShopInfo : BaseData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public int count;
    public SellPlaceType shopType;
    public int place = 1;
    public string name = "";
    public string description = "";

    /// <summary>0 for what has no quality. The text is its name, such as "极品".</summary>
    public int quality;
    public string qualityStr = "";

    public int price; // of all together
    public MoneyType moneyType;
    public string spriteName = "";
    public bool isBuy;
    public bool isAd; // an advert pays for it
}

/// <summary>What the exchange offers today. The fields are those of OwnedGoodsShopData.</summary>
[Serializable]
public class OwnedExchangeData : BaseData
{
    public string refreshTime = "";
    public int refreshCount;
    public List<OwnedGoodsShopInfo> goodsList = [];
}
