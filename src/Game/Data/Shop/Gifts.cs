namespace Dialog3D;

[Serializable]
public class RMBGiftData
{
    public bool isFromLogon;
    public List<GiftTipData> giftTips = [];
    public List<GiftLocalData> giftLocals = [];
    public List<string> paidCodes = []; // gift codes whose goods the player has
}

[Serializable]
public class GiftServerData
{
    public string id = "";
    public RMBShopType shopType = RMBShopType.Gift;
    public string rootTypeName = "";
    public string labelType = "";
    public int unlockLevel;
    public int effectiveTime;
    public int appearTime;
    public int limitNum;
    public string labelName = "";
    public int price;
    public List<BigRewardOutput> rewards = [];
    public string imgid = "";
    public string giftId = "";
}

/// <summary>How often a gift was shown, closed and bought.</summary>
[Serializable]
public class GiftTipData
{
    public string giftId = "";
    public int buyCount;
    public int closeCount;
    public int lastShopLevel;
    public long showTime;
    public bool giftTipChecked; // not again today
    public long checkedTime;
}

[Serializable]
public class GiftLocalData
{
    public string giftId = "";
    public string itemId = "";
    public RMBShopType shopType = RMBShopType.Gift;
    public long startTime;
    public long endTime;
    public RMBBuyLimitData buyLimit = new();
}

[Serializable]
public class AdLocalData
{
    public List<AdStatisticsData> list = [];
}

/// <summary>What became of the adverts of one place.</summary>
[Serializable]
public class AdStatisticsData
{
    public int place;
    public int success;
    public int skip;
    public int failure;
    public int play;
    public int localSuccess;
    public int localSkip;
    public int localFailure;
    public int localPlay;
}
