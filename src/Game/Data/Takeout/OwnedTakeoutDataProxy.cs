using QVFW;

namespace Davo3VScene;

/// <summary>The board of takeout orders.</summary>
[Serializable]
public class OwnedTakeoutData : BaseData
{
    public string refreshTime = "";
    public int refreshCount; // renewals by hand that are left today
    public string resetCountTime = "";
    public bool isDefault; // the first orders, as long as nobody has touched them
    public bool isNew; // not looked at yet
    public int makeCount;
    public string rewardStatusArray = "0,0,0"; // of the three boxes: 0 closed, 1 can be opened, 2 opened
    public List<OwnedTakeoutInfo> goodsList = [];

    public bool HasBoxWaiting() => rewardStatusArray.Contains('1');
}

/// <summary>The orders on the takeout board.</summary>
public class OwnedTakeoutDataProxy() : OwnedDataProxy<OwnedTakeoutData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedTakeout.json";

    public OwnedTakeoutInfo? GetTakeoutData(string childFoodId) => data!.goodsList.Find(order => order.childFoodId == childFoodId);

    /// <summary>A dish that leaves the kitchen takes its comment, score and time along.</summary>
    public void UpdateStatus(string childFoodId, int status, string comment = "", int score = 0, string finishTimestamp = "")
    {
        data!.isDefault = false;
        if (GetTakeoutData(childFoodId) is { } order)
        {
            order.status = status;
            if (status == TakeoutStatus.OnItsWay)
            {
                order.comment = comment;
                order.score = score;
                order.makeTimestamp = finishTimestamp;
            }
        }

        Save();
    }
}
