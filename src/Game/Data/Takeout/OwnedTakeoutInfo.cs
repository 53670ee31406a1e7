using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>An order on the takeout board, as it is saved.</summary>
[Serializable]
public class OwnedTakeoutInfo : BaseData
{
    /// <summary>The number that players read. What tells orders apart is childFoodId.</summary>
    public string orderId = "";

    public string childFoodId = ""; // the row of the order, which is its key
    public string foodId = ""; // the dish that is cooked
    public FoodExhibitType exhibitType = FoodExhibitType.Zodizi;
    public string foodName = "";

    /// <summary>1 to 3. More stars pay more.</summary>
    public int foodStar;

    public string foodSprite = "";
    public string? buyerId;
    public string buyername = "";
    public int sendTime; // seconds
    public int rewardType; // 0 pays gold, others hearts
    public long orderMoney1; // for a perfect dish
    public long orderMoney2; // diamonds

    /// <summary>Not in use.</summary>
    public long orderMoney3;

    public int status; // a TakeoutStatus

    /// <summary>Seconds as a text: when the dish left the kitchen.</summary>
    public string makeTimestamp = "";

    public int score; // percent
    public string comment = "";

    /// <summary>1 when it also pays the takeout activity's coins, as orders do that are open while the activity runs.</summary>
    public int isActivity;
}
