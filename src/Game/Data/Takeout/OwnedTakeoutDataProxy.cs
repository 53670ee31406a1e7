namespace Davo3VScene;

/// <summary>The orders on the takeout board.</summary>
public class OwnedTakeoutDataProxy() : OwnedDataProxy<OwnedTakeoutData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedTakeout.json";

    public OwnedTakeoutInfo? GetTakeoutData(string childFoodId) => data.goodsList.Find(order => order.childFoodId == childFoodId);

    /// <summary>A dish that leaves the kitchen takes its comment, score and time along.</summary>
    public void UpdateStatus(string childFoodId, int status, string comment = "", int score = 0, string finishTimestamp = "")
    {
        data.isDefault = false;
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
