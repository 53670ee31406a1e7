using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The lottery wheel as its dialog draws it.</summary>
public sealed class WheelViewData
{
    public long money; // lottery tickets
    public long diamond;
    public int type; // 2 while the tickets pay for five draws, 1 while they pay for one, else 0

    /// <summary>The player's luck, which grows by 1 with each draw. None of the present prizes depends on it or costs any.</summary>
    public int luckyValue;

    public List<WheelGoodsViewData> goodsList = [];
    public List<WheelGoodsViewData> randomResult = [];
}

public sealed class WheelViewDataProxy : ViewDataProxy<WheelViewData>
{
    public void UpdateWheelViewData(WheelViewData shown, string notification) => Show(shown, notification);
}

/// <summary>Five draws of the lottery wheel, for tickets if the body is 0, else for diamonds.</summary>
public sealed class FiveWheelRandomCommand : LoggedCommand
{
    private const int Draws = 5;
    private const int Diamonds = 260;

    /// <summary>The type of places that can be won only once.</summary>
    private const int Once = 1;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    protected override void Run(INotification notification)
    {
        var proxy = Facade.InstanceProxy<WheelViewDataProxy>();
        var shown = proxy.data ?? new();
        var wheel = Wheel.CheckWheelData();
        shown.goodsList = wheel.goodsList.ConvertAll(WheelGoodsViewData.Of);
        shown.randomResult.Clear();

        if (!Pay(notification.Body is 0))
        {
            proxy.UpdateWheelViewData(shown, Define.Notify.Wheel_No_Random);
            return;
        }

        for (int draw = 0; draw < Draws && Wheel.Draw(wheel) is { } won; draw++)
        {
            var place = shown.goodsList[wheel.goodsList.IndexOf(won)];
            won.isBuy = won.type == Once;
            place.HasBuy = won.isBuy;
            wheel.luckyValue = Math.Max(0, wheel.luckyValue + 1 - won.costLucky);
            BigRewardCommand.GetReward(
                new BigRewardOutput { type = won.goodsType, id = won.goodsId, num = won.count }, useUnlockMenu: true);
            shown.randomResult.Add(place);
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Use_LuckyWheel, 1);
        }

        Facade.InstanceProxy<OwnedWheelDataProxy>().Save();
        shown.money = Bag.GetMoney(MoneyType.LotteryTicket);
        shown.diamond = Bag.GetMoney(MoneyType.Diamond);
        shown.type = shown.money >= Draws ? 2
            : shown.money > 0 ? 1
            : 0;
        shown.luckyValue = wheel.luckyValue;
        proxy.UpdateWheelViewData(shown, Define.Notify.Wheel_Five_Random);
    }

    private bool Pay(bool inTickets)
    {
        var (money, amount, refusal) = inTickets
            ? (MoneyType.LotteryTicket, Draws, "抽奖券不够")
            : (MoneyType.Diamond, Diamonds, "喵星石不够");
        if (Bag.Spend(MoneyConsumeType.Wheel, money, amount))
            return true;

        PopuInitDataCommand.Show(refusal);
        return false;
    }
}
