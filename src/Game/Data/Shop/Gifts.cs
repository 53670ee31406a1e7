namespace Dialog3D;

[Serializable]
public class RMBGiftData
{
    /// <summary>Always false: Logon knows whether anybody has signed in.</summary>
    public bool isFromLogon;

    public List<GiftTipData> giftTips = [];
    public List<GiftLocalData> giftLocals = [];
    public List<string> paidCodes = []; // gift codes whose goods the player has
}

/// <summary>An offer with what it needs of its group, as the dialogs for gifts show it.</summary>
[Serializable]
public class GiftServerData
{
    /// <summary>The offer's own id. giftId is that of its row in the table of gift tips.</summary>
    public string id = "";

    public RMBShopType shopType = RMBShopType.Gift;
    public string rootTypeName = "";
    public string labelType = "";

    /// <summary>The shop level from which it is offered.</summary>
    public int unlockLevel;

    /// <summary>Hours for which it is on sale, and hours of rest before it comes again.</summary>
    public int effectiveTime;
    public int appearTime;

    /// <summary>How often it may be bought; -1 for any number of times.</summary>
    public int limitNum;

    public string labelName = "";

    /// <summary>Hundredths of a yuan.</summary>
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

    /// <summary>The shop's level, and the second, when it was last suggested.</summary>
    public int lastShopLevel;
    public long showTime;

    public bool giftTipChecked; // not again today

    /// <summary>When the player chose that.</summary>
    public long checkedTime;
}

/// <summary>How long an offer runs here, and how often it was bought.</summary>
[Serializable]
public class GiftLocalData
{
    /// <summary>The row in the table of gift tips, and the server's offer. One of them may be empty, until both are known.</summary>
    public string giftId = "";
    public string itemId = "";

    public RMBShopType shopType = RMBShopType.Gift;

    /// <summary>Only for limited gifts; 0 for others.</summary>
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
    /// <summary>The number of an AdPlace.</summary>
    public int place;

    public int success;
    public int skip;
    public int failure;

    /// <summary>How often an advert was asked for. The others say how that ended.</summary>
    public int play;

    /// <summary>Always 0. The report to the server has places for them.</summary>
    public int localSuccess;
    public int localSkip;
    public int localFailure;
    public int localPlay;
}
