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

[Serializable]
public class RMBBuyLimitData
{
    public string id = "";
    public long time;
    public int count;
    public int totalCount;
}
