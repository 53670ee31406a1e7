using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The yard, and small states of the hub that are kept with it. Times are seconds.</summary>
[Serializable]
public class YardData
{
    /// <summary>When a cat last had something new to say.</summary>
    public string catInteractWordTimestamp = "";

    /// <summary>Not in use.</summary>
    public List<int> design_foodMenu_main_count = [];
    public int design_foodMenu_sweet_count;

    public List<int> design_cat_count = []; // the most cats that each shop has shown

    /// <summary>Not in use.</summary>
    public List<int> design_employee_count = [];

    public string hangupTimestamp = ""; // the absence whose earnings still wait

    /// <summary>Seconds that this absence lasted.</summary>
    public long offlineCurrentLength;

    /// <summary>Always 0: earnings are paid at once, so no absences add up.</summary>
    public long offlineSumLength;

    /// <summary>
    /// Seconds for which the basin was still filled at the return. A negative number says how long the cats had been hungry.
    /// </summary>
    public long remainCatFoodTime;

    public long hangupMoney1; // gold
    public long hangupMoney2; // hearts

    /// <summary>Until when the cafe's earnings are booked.</summary>
    public string earningsTimestamp = "";

    /// <summary>The seconds for which the basin was still filled then. Nothing reads it.</summary>
    public int food_earningsTime;

    /// <summary>Not in use.</summary>
    public long offline_coinMoney;
    public long offline_heartMoney;
    public long offline_Time;

    /// <summary>Set anew a day after it was set. Nothing else goes by it: the plays count anew at midnight.</summary>
    public long tvAdTimestamp;

    /// <summary>When the adverts were last renewed, and the shop's level then.</summary>
    public long lastTvAdRandomTime;
    public int lastAdLevel;

    public List<TvAdOutput> tvAds = [];

    /// <summary>The slots that count plays. Several adverts share one, see limitNo.</summary>
    public List<TvAdLimitInfo> tvAdLimitList = [];

    /// <summary>The shop that the player sees.</summary>
    public ShopType shopType = ShopType.Zodizi;

    public int adornAdCount; // adverts for decorations that are left on the day of adornResetCountTime
    public string adornResetCountTime = "";
    public long coinFund_canBuyTime; // 0 until the fund is offered
    public List<bool> coinFund_rewardStateList1 = []; // which rewards for everybody were taken
    public List<bool> coinFund_rewardStateList2 = []; // which of those for owners of the fund's card
}

[PublicAPI]
[Serializable]
public class YardTimeData
{
    public string earningsTimestamp = "";
}

/// <summary>Its file is reserved; the game keeps the stamp in <see cref="YardData"/>.</summary>
[PublicAPI]
public class YardTimeProxy : FileDataProxy<YardTimeData>
{
    public YardTimeProxy() : base("data/davo3v_time.json") => Load();
}
