using Gloabal;

namespace Dialog3D;

/// <summary>A row of the paid shop.</summary>
[Serializable]
public class RMBShopOutput
{
    public string id = "";
    public RMBShopType shopType = RMBShopType.Diamond;
    public string name = "";

    /// <summary>Hundredths of a yuan; so in all records of the paid shop.</summary>
    public int price;

    public string discount = "";
    public List<BigRewardOutput> goods = [];

    /// <summary>As in PayData, which takes both over.</summary>
    public string extraData = "";
    public string extraData2 = "";
}

[Serializable]
public class RMBShopCardOutput : RMBShopOutput
{
    /// <summary>Which of the two kinds of cards it is. Only the type that belongs to it counts.</summary>
    public bool isSpecialCard;
    public VipCardType vipType;
    public SpecialCardType specialCardType = SpecialCardType.Play;

    /// <summary>Only for the month card.</summary>
    public int leftDay;

    public List<string> descriptionList = [];
    public int oldPrice;
    public RMBShopCardStatus cardState;
    public List<BigRewardOutput> rewards = [];
}

/// <summary>One purchase.</summary>
[Serializable]
public class PayData
{
    public RMBShopType shopType = RMBShopType.Diamond;
    public string id = "";
    public string name = "";
    public int price;
    public List<BigRewardOutput> goods = [];

    /// <summary>
    /// For diamonds "0" when they count double, else "1". For cards the number of the card. For packs what is added to each count.
    /// </summary>
    public string extraData = "";

    public string extraData2 = ""; // the gift, when bought from one
}

public struct PaymentInput
{
    public PayData? payData;
    public Action? successCallback;
}
