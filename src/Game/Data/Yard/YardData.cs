using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The yard, and small states of the hub that are kept with it. Times are seconds.</summary>
[Serializable]
public class YardData
{
    public string catInteractWordTimestamp = "";
    public List<int> design_foodMenu_main_count = [];
    public int design_foodMenu_sweet_count;
    public List<int> design_cat_count = []; // the most cats that each shop has shown
    public List<int> design_employee_count = [];
    public string hangupTimestamp = ""; // the absence whose earnings still wait
    public long offlineCurrentLength;
    public long offlineSumLength;
    public long remainCatFoodTime;
    public long hangupMoney1; // gold
    public long hangupMoney2; // hearts
    public string earningsTimestamp = "";
    public int food_earningsTime;
    public long offline_coinMoney;
    public long offline_heartMoney;
    public long offline_Time;
    public long tvAdTimestamp;
    public long lastTvAdRandomTime;
    public int lastAdLevel;
    public List<TvAdOutput> tvAds = [];
    public List<TvAdLimitInfo> tvAdLimitList = [];
    public ShopType shopType = ShopType.Zodizi;
    public int adornAdCount; // adverts for decorations that are left on the day of adornResetCountTime
    public string adornResetCountTime = "";
    public long coinFund_canBuyTime; // 0 until the fund is offered
    public List<bool> coinFund_rewardStateList1 = []; // which rewards for everybody were taken
    public List<bool> coinFund_rewardStateList2 = []; // which of those for owners of the fund's card
}

[Serializable]
public class YardTimeData
{
    public string earningsTimestamp = "";
}

/// <summary>Its file is reserved; the game keeps the stamp in <see cref="YardData"/>.</summary>
public class YardTimeProxy : FileDataProxy<YardTimeData>
{
    public YardTimeProxy() : base("data/davo3v_time.json") => Load();
}
