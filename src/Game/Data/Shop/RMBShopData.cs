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

    /// <summary>When the first purchase of diamonds last began to count double anew.</summary>
    public long doubleDiamondResetTime;

    public List<string> boughtDiamondIds = []; // offers that have counted double since then
    public long discountCardStartTime; // 0 when it never started

    /// <summary>When the daily reward of the month card was last taken, and that of the card for life.</summary>
    public string monthVipRewardTimestamp = "";
    public string lifeVipRewardTimestamp = "";

    /// <summary>Free diamonds for adverts that are left on the day of adFreeResetTime.</summary>
    public int adFreeRemainCount;
    public long adFreeResetTime;

    public long playCardTime; // when the hourly power was taken last, once for everybody and once for owners of the card
    public long playCardVipTime;

    /// <summary>What was bought today, by offer. Its totalCount isn't in use.</summary>
    public List<RMBBuyLimitData> activityGiftLimits = [];
}

/// <summary>A group of offers.</summary>
[Serializable]
public class RMBShopServerData
{
    /// <summary>The id of its first offer.</summary>
    public string id = "";

    /// <summary>The name by which the server groups offers. Nobody sees it.</summary>
    public string rootTypeName = "";

    public RMBShopType shopType = RMBShopType.Gift;
    public List<RMBShopServerItemData> dataList = [];

    /// <summary>The shop level from which the group is offered.</summary>
    public int unlockLevel;

    public int effectiveTime; // hours

    /// <summary>Hours of rest before it comes again. Without an entry of the server, it comes once.</summary>
    public int appearTime = 999999999;
}

/// <summary>How often an offer was bought (count), when last, and how often it may be (totalCount).</summary>
[Serializable]
public class RMBBuyLimitData
{
    public string id = "";
    public long time;
    public int count;
    public int totalCount;
}
