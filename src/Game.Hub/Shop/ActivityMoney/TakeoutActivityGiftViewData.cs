using Gloabal;

namespace Davo3VScene;

/// <summary>A gift of the takeout activity, which is had for activity money.</summary>
public sealed class TakeoutActivityGiftViewData
{
    public string id = "";
    public MoneyType montyType = MoneyType.ActivityMoney;
    public long montyCount; // owned
    public long montyNeedCount; // the price of one exchange
    public GoodsBigType giftType;
    public string giftId = "";
    public int giftCount;
    public int exchangeCount; // made so far
    public int limitCount;
    public ActivityType activityType;
    public int addCount; // how many exchanges the player asks for
}
