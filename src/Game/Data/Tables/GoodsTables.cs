using Dialog3D;
using KVX.Define;

namespace Gloabal;

[Serializable]
public class MaterialSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public int quality;
    public string sellPlace = "";
    public string price = "";
    public int experience;
    public int sellWeight;
    public int outputWeight;
    public string Sprite = "";
    public string redirectType = "";
}

[Serializable]
public class UpgradeMaterialSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type = 1;
    public int weight = 1;
    public int quality;
    public string sellPlace = "";
    public string price = "";
    public int experience;
    public int sellWeight;
    public int outputWeight;
    public string Sprite = "";
    public string redirectType = "";
}

[Serializable]
public class MoneySourceInfo : BaseProperty
{
    public string name = "";
    public string text = "";
    public string sellType = "";
    public string price = "";
    public string Sprite = "";
}

[Serializable]
public class GoodsSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public string Sprite = "";
    public string sellPlace = "";
    public string price = "";
    public int showWeight;
}

/// <summary>One place of a goods shop, with a second draw for when the first finds nothing.</summary>
[Serializable]
public class GoodsShopSourceInfo : Property<string>
{
    public int shopType;
    public int place;
    public string goodsRate = "";
    public string countRange = "";
    public string goodsRate1 = "";
    public string countRange1 = "";
    public int ad;
}

[Serializable]
public class GoodsShopPropertyData : Property<string>
{
    public string tagName = "";
    public int shopType;
    public string price = ""; // one for each redraw
    public int refreshTime;
    public int unlockLevel = -1;
    public int moneyType;
}

[Serializable]
public class GiftBoxSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public int unlockLevel;
    public int discount;
    public int limitTime; // how often it may be bought
    public int appearTime;
    public int effectiveTime;
    public string rewards = ""; // kind,id,count, joined by "|"
    public string sellTypes = "";
    public string prices = "";
}

/// <summary>When a paid offer is shown. Conditions are key,number, joined by "|".</summary>
[Serializable]
public class GiftTipSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public RMBShopType type = new();
    public int probability; // percent
    public string condition = "";
    public string place = ""; // numbers, comma-separated
    public string hide = "";
    public int online;
}

[Serializable]
public class AdornSourceData : BaseProperty
{
    public string name = "";
    public int type; // 1 is owned from the start
    public int price;
    public string colors = ""; // those to choose from: "sugar", "icing" or hex numbers between commas
    public string tint = ""; // for a decoration that is drawn in white, its colour until the cook chooses another
}

[Serializable]
public class AdornRuleSourceData : BaseProperty
{
    public string name = "";
    public string sellType = "";
    public string price = "";
    public int power;
    public int output;
    public string Sprite = "";
}

[Serializable]
public class CookingMaterialSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public string sprite = "";
}

[Serializable]
public class EmailGoodsSourceData : BaseProperty
{
    public GoodsBigType egtype;
    public string egid = "";
}

[Serializable]
public class PurchaseSourceData
{
    public List<PurchaseSourceInfo> datas = [];
}

/// <summary>A restock route.</summary>
[Serializable]
public class PurchaseSourceInfo
{
    public string index = "";
    public string unlockLevel = "";
    public string price = "";
}

[Serializable]
public class CoinFundSourceData : BaseProperty
{
    public int level;
    public int coin;
    public string rewards1 = ""; // for everybody
    public string rewards2 = ""; // for owners of the fund's card
}

[Serializable]
public class AdSourceData : BaseProperty
{
    public string name = "";
    public int weight;
    public int limit; // plays a day
    public string reward = "";
    public ShopType shopType = ShopType.Zodizi;
}
