using QVFW;

namespace Davo3VScene;

[Serializable]
public class CatFeedData
{
    public string pointTimestamp = ""; // from when the food is being eaten
    public int foodNum;
    public bool isFine; // whether foodNum counts in today's units, which are smaller than the first ones
}

/// <summary>The food in the cats' basin.</summary>
public class CatFeedProxy() : FileDataProxy<CatFeedData>("data/cat_feed.json")
{
    private const string Yard = "Davo3VScene.YardMediator";
    private const int BasinFilled = 27;
    private const int BasinEmpty = 28;
    private const int Nothing = -999999999;

    /// <summary>As many of today's units bring as much fish as one of the first.</summary>
    private const int FineUnits = 12;

    /// <summary>Seconds until the basin is empty; far below 0 when nobody eats.</summary>
    public int GetRemainTime()
    {
        if (data.pointTimestamp.Length == 0)
            return Nothing;

        long emptyAt = long.Parse(data.pointTimestamp) + (KVX.Rule.Yard.catConsumeUnit * (long)data.foodNum);
        return (int)(emptyAt - KVX.Rule.Time.current);
    }

    /// <summary>Counts the food of an old save in today's units, once.</summary>
    public void CountFinely()
    {
        if (data.isFine)
            return;

        data.foodNum *= FineUnits;
        data.isFine = true;
        Save();
    }

    /// <summary>Adds food without saving.</summary>
    public void AddFoodNum(int num)
    {
        data.foodNum += num;
        SendNotification("Notify_UpdateBasinFood");
        NotifyYard(num > 0, data.foodNum < 1);
    }

    /// <inheritdoc cref="AddFoodNum"/>
    public void SetFoodNum(int num)
    {
        bool isEmptied = num == 0 && data.foodNum != 0;
        data.foodNum = num;
        SendNotification("Notify_UpdateBasinFood");
        NotifyYard(num > 0, isEmptied);
    }

    /// <summary>The cats eat what is due since the last look. False when nothing was.</summary>
    public bool CheckBasinFood()
    {
        var feed = data;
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
            return false;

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
            KVX.MessageCenter.SendMessage(Yard, BasinFilled);

        if (isEmpty)
            KVX.MessageCenter.SendMessage(Yard, BasinEmpty);
    }
}
