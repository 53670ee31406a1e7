using Gloabal;

namespace Dialog3D;

/// <summary>The paid shop as the server last sent it, and what the player used of it.</summary>
[Serializable]
public class RMBShopData
{
    public List<RMBShopServerData> rmbShopGiftServerDataList = [];
    public List<RMBShopServerData> mainGiftServerDataList = [];
    public List<RMBShopServerData> limitGiftServerDataList = [];
    public List<RMBShopServerData> popupGiftServerDataList = [];
    public List<RMBShopServerData> activityGiftServerDataList = [];
    public RMBShopServerData? adCardServerData;
    public RMBShopServerData? adornCardServerData;
    public RMBShopServerData? treasureCardServerData;
    public RMBShopServerData? coinFundCardServerData;
    public long doubleDiamondResetTime;
    public List<string> boughtDiamondIds = []; // offers that have counted double since then
    public long discountCardStartTime; // 0 when it never started
    public string monthVipRewardTimestamp = "";
    public string lifeVipRewardTimestamp = "";
    public int adFreeRemainCount;
    public long adFreeResetTime;
    public long playCardTime; // when the hourly power was taken last, once for everybody and once for owners of the card
    public long playCardVipTime;
    public List<RMBBuyLimitData> activityGiftLimits = [];
}

/// <summary>A group of offers.</summary>
[Serializable]
public class RMBShopServerData
{
    public string id = "";
    public string rootTypeName = "";
    public RMBShopType shopType = RMBShopType.Gift;
    public List<RMBShopServerItemData> dataList = [];
    public int unlockLevel;
    public int effectiveTime; // hours
    public int appearTime = 999999999;
}

/// <summary>An offer. Prices are in hundredths.</summary>
[Serializable]
public class RMBShopServerItemData
{
    public string id = "";
    public string labelName = "";
    public string labelType = ""; // the card's kind, for cards
    public string discount = "";
    public string limitBeginTime = "";
    public string limitEndTime = "";
    public string limitParentId = "";
    public string goodsId = "";
    public string imgUrl = "";
    public string imgid = "0";
    public string giftId = "";
    public string productID = "";
    public string productID_apple = "";
    public int oldPrice;
    public int newPrice;
    public int limitTimes = -1;
    public int limitType;
    public int limitTimes1 = -1;
    public int starsadd;
    public int extraNum;
    public List<BigRewardOutput> giftGoodsList = [];
    public List<BigRewardOutput> vipCardRewards = [];
}

[Serializable]
public class RMBBuyLimitData
{
    public string id = "";
    public long time;
    public int count;
    public int totalCount;
}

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
