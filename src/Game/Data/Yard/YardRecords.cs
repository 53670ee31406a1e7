using Dialog3D;
using Gloabal;
using KVX.Define;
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
    public List<bool> coinFund_rewardStateList1 = [];
    public List<bool> coinFund_rewardStateList2 = [];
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

[Serializable]
public class CatFeedData
{
    public string pointTimestamp = ""; // from when the food is being eaten
    public int foodNum;
}

/// <summary>The food in the cats' basin.</summary>
public class CatFeedProxy() : FileDataProxy<CatFeedData>("data/cat_feed.json")
{
    private const string Yard = "Davo3VScene.YardMediator";
    private const int BasinFilled = 27;
    private const int BasinEmpty = 28;
    private const int Nothing = -999999999;

    /// <summary>Seconds until the basin is empty; far below 0 when nobody eats.</summary>
    public int GetRemainTime() => data!.pointTimestamp.Length == 0 ? Nothing
        : (int)((KVX.Rule.Yard.catConsumeUnit * (long)data.foodNum) + long.Parse(data.pointTimestamp) - KVX.Rule.Time.current);

    /// <summary>Adds food without saving.</summary>
    public void AddFoodNum(int num)
    {
        data!.foodNum += num;
        SendNotification("Notify_UpdateBasinFood");
        NotifyYard(num > 0, data.foodNum < 1);
    }

    /// <inheritdoc cref="AddFoodNum"/>
    public void SetFoodNum(int num)
    {
        bool isEmptied = num == 0 && data!.foodNum != 0;
        data!.foodNum = num;
        SendNotification("Notify_UpdateBasinFood");
        NotifyYard(num > 0, isEmptied);
    }

    /// <summary>The cats eat what is due since the last look. False when nothing was.</summary>
    public bool CheckBasinFood()
    {
        var feed = data!;
        if (feed.pointTimestamp.Length == 0)
        {
            if (feed.foodNum != 0)
            {
                SetFoodNum(0);
                Save();
            }
            return false;
        }
        int unit = KVX.Rule.Yard.catConsumeUnit;
        long begin = long.Parse(feed.pointTimestamp);
        long eaten = (KVX.Rule.Time.current - begin) / unit;
        if (eaten < 1)
        {
            return false;
        }
        if (feed.foodNum > eaten)
        {
            feed.pointTimestamp = (begin + (eaten * unit)).ToString();
            AddFoodNum((int)-eaten);
        }
        else
        {
            feed.pointTimestamp = "";
            SetFoodNum(0);
        }
        Save();
        return true;
    }

    private static void NotifyYard(bool isFilled, bool isEmpty)
    {
        if (isFilled)
        {
            KVX.MessageCenter.SendMessage(Yard, BasinFilled);
        }
        if (isEmpty)
        {
            KVX.MessageCenter.SendMessage(Yard, BasinEmpty);
        }
    }
}
