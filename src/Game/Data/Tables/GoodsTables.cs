using Dialog3D;
using KVX.Define;

namespace Gloabal;

/// <summary>A material that dishes are made of.</summary>
[Serializable]
public class MaterialSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>A GoodsSmallType.</summary>
    public int type;

    /// <summary>A QualityType.</summary>
    public int quality;

    public string sellPlace = "";
    public string price = "";

    /// <summary>What it gives a dish that is improved with it.</summary>
    public int experience;

    /// <summary>The weights when one is drawn: for a shop, and for a restock ticket.</summary>
    public int sellWeight;
    public int outputWeight;

    public string Sprite = "";
    public string redirectType = "";
}

/// <summary>A material that improves staff or dishes, or is meant for buildings; written like the others.</summary>
[Serializable]
public class UpgradeMaterialSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type = 1;

    /// <summary>Not in use.</summary>
    public int weight = 1;

    public int quality;
    public string sellPlace = "";
    public string price = "";
    public int experience;
    public int sellWeight;
    public int outputWeight;
    public string Sprite = "";
    public string redirectType = "";

    /// <summary>The first shop in which anybody needs it.</summary>
    public ShopType shopType = ShopType.Zodizi;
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

    /// <summary>
    /// What may stand there, as kind[,id],weight: "7,10|1,5" draws clothes twice as often as materials. The range is for the count.
    /// </summary>
    public string goodsRate = "";
    public string countRange = "";

    public string goodsRate1 = "";
    public string countRange1 = "";

    /// <summary>1 where the offer may be had for an advert. One of these is, each day.</summary>
    public int ad;
}

/// <summary>A shop, and what its redraws cost.</summary>
[Serializable]
public class GoodsShopPropertyData : Property<string>
{
    public string tagName = "";
    public int shopType;
    public string price = ""; // one for each redraw

    /// <summary>Not in use: all shops renew their offers at midnight.</summary>
    public int refreshTime;

    public int unlockLevel = -1;

    /// <summary>The money that its goods cost.</summary>
    public int moneyType;
}

[Serializable]
public class GiftBoxSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public int unlockLevel;

    /// <summary>Not in use.</summary>
    public int discount;

    public int limitTime; // how often it may be bought

    /// <summary>Not in use.</summary>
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

    /// <summary>All of these must hold. "1,8|4,1" is: from shop level 8 on, and an hour after the last time. See RMB.ShownFor.</summary>
    public string condition = "";

    public string place = ""; // numbers, comma-separated

    /// <summary>Each of these ends it. "1,5|2,1" is: closed five times, or bought once.</summary>
    public string hide = "";

    /// <summary>Not in use.</summary>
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

    /// <summary>The weight when one is drawn for a shop.</summary>
    public int power;

    /// <summary>Not in use.</summary>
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

/// <summary>Something that letters may contain. Nothing reads this table.</summary>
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

    /// <summary>Gold.</summary>
    public string price = "";
}

[Serializable]
public class CoinFundSourceData : BaseProperty
{
    /// <summary>The shop level that brings the rewards.</summary>
    public int level;

    /// <summary>The gold of rewards1. Nothing reads it.</summary>
    public int coin;

    public string rewards1 = ""; // for everybody
    public string rewards2 = ""; // for owners of the fund's card
}

[Serializable]
public class AdSourceData : BaseProperty
{
    public string name = "";

    /// <summary>Not in use: the television has all of them.</summary>
    public int weight;

    public int limit; // plays a day
    public string reward = "";
    public ShopType shopType = ShopType.Zodizi;
}
