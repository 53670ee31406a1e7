using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>An order on the takeout board, as it is saved.</summary>
[Serializable]
public class OwnedTakeoutInfo : BaseData
{
    public string orderId = "";
    public string childFoodId = ""; // the row of the order, which is its key
    public string foodId = ""; // the dish that is cooked
    public FoodExhibitType exhibitType = FoodExhibitType.Zodizi;
    public string foodName = "";
    public int foodStar;
    public string foodSprite = "";
    public string? buyerId;
    public string buyername = "";
    public int sendTime; // seconds
    public int rewardType; // 0 pays gold, others hearts
    public long orderMoney1; // for a perfect dish
    public long orderMoney2; // diamonds
    public long orderMoney3;
    public int status; // a TakeoutStatus
    public string makeTimestamp = "";
    public int score; // percent
    public string comment = "";
    public int isActivity;
}
