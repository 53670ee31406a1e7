using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>Spends a card on a perfect dish, which leaves at once.</summary>
public sealed class TakeoutAutoMakeCommand : TakeoutCommand
{
    private const int Perfect = 100;

    protected override void Run(object? body)
    {
        if (OrderOf(body) is not { status: TakeoutStatus.Open } order)
            return;

        if (!ProxyCollection.bagProxy.Spend(MoneyConsumeType.Takeout, MoneyType.AutoTakeoutCard, 1))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.AutoTakeoutCard, 1);
            return;
        }

        Board.UpdateStatus(order.childFoodId, TakeoutStatus.OnItsWay, PraiseOf(order.exhibitType), Perfect, Time.currentStamp);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Join_Delivery, 1);
        SendNotification(Define.Notify.Takeout_AutoMake, order, "TypeUI");
    }

    private static string PraiseOf(FoodExhibitType kind) => kind switch
    {
        FoodExhibitType.Zodizi => "这是我这辈子喝到的最美味的咖啡，没有之一",
        FoodExhibitType.Donut => "这是我这辈子吃到的最美味的甜甜圈，没有之一",
        FoodExhibitType.CupCake => "这是我这辈子吃到的最美味的纸杯蛋糕，没有之一",
        FoodExhibitType.IceCream => "这是我这辈子吃到的最美味的冰淇淋，没有之一",
        FoodExhibitType.Snow => "这是我这辈子吃到的最美味的雪糕，没有之一",
        _ => "",
    };
}
