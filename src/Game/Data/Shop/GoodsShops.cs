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
    public int shopType;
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
    public int quality;
    public string qualityStr = "";
    public int price; // of all together
    public MoneyType moneyType;
    public string spriteName = "";
    public bool isBuy;
    public bool isAd; // an advert pays for it
}

[Serializable]
public class OwnedExchangeData : BaseData
{
    public string refreshTime = "";
    public int refreshCount;
    public List<OwnedGoodsShopInfo> goodsList = [];
}
