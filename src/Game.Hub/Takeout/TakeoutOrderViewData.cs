using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>An order on the takeout board.</summary>
public sealed class TakeoutOrderViewData
{
    public string id = "";
    public string orderId = "";
    public int starCount;
    public string foodName = "";
    public Picture? simpleImg;

    /// <summary>0 for an order that pays gold, others pay hearts.</summary>
    public int rewardType;

    public string money1 = "0", money2 = "0"; // for a perfect dish

    /// <summary>A <see cref="TakeoutStatus"/>.</summary>
    public int status;

    public long sendLeftTime; // when the delivery ends; 0 once it has
    public string buyer = "";

    /// <summary>How well the dish was made, in percent.</summary>
    public int score;

    public string comment = "";
    public string realMoney1 = "0", realMoney2 = "0", realMoney3 = "0"; // earned

    /// <summary>1 for an order that also pays money of the takeout activity, else 0.</summary>
    public int isActivity;

    public bool isMissed; // expired before anybody made it

    public static TakeoutOrderViewData Of(OwnedTakeoutInfo order) => new()
    {
        id = order.childFoodId,
        orderId = order.orderId,
        starCount = order.foodStar,
        foodName = order.foodName,
        simpleImg = CupToGo(order) ?? Gloabal.Rule.LoadTakeoutSprite(order.childFoodId)
            ?? Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.FoodMenu, order.foodId),
        rewardType = order.rewardType,
        money1 = MoneyCostOutput.ToText(order.orderMoney1),
        money2 = MoneyCostOutput.ToText(order.orderMoney2),
        status = order.status,
        sendLeftTime = Takeout.GetLeftSendTime(order.makeTimestamp, order.sendTime),
        buyer = order.buyername,
        score = order.score,
        comment = order.comment,
        realMoney1 = MoneyCostOutput.ToText(Takeout.GetRealCount(order.orderMoney1, order.score)),
        realMoney2 = MoneyCostOutput.ToText(Takeout.GetRealCount(order.orderMoney2, order.score)),
        realMoney3 = order.makeTimestamp.Length == 0 ? "0" : $"{TakeoutFinishCommand.ActivityMoneyOf(order)}",
        isActivity = order.isActivity,
        isMissed = order.status == TakeoutStatus.Expired && order.makeTimestamp.Length == 0,
    };

    /// <summary>Coffee leaves the cafe in a paper cup. Null for all other dishes.</summary>
    private static Picture? CupToGo(OwnedTakeoutInfo order) =>
        order.exhibitType == FoodExhibitType.Zodizi ? World.Current.Pictures.Find($"Takeout/{order.foodId}") : null;
}
