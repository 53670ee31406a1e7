using Gloabal;

namespace Dialog3D;

/// <summary>A row of the paid shop.</summary>
[Serializable]
public class RMBShopOutput
{
    public string id = "";
    public RMBShopType shopType = RMBShopType.Diamond;
    public string name = "";
    public int price;
    public string discount = "";
    public List<BigRewardOutput> goods = [];
    public string extraData = "";
    public string extraData2 = "";
}

[Serializable]
public class RMBShopCardOutput : RMBShopOutput
{
    public bool isSpecialCard;
    public VipCardType vipType;
    public SpecialCardType specialCardType = SpecialCardType.Play;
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
    public string extraData = "";
    public string extraData2 = ""; // the gift, when bought from one
}

public struct PaymentInput
{
    public PayData? payData;
    public Action? successCallback;
}
