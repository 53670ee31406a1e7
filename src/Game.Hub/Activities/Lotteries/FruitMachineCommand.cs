using Gloabal;
using KVX.Rule;
using QVFW;
using static KVX.Rule.FruitMachineRule;

namespace Davo3VScene;

public sealed class FruitMachineViewDataProxy : ViewDataProxy<FruitMachineViewData>
{
    public void UpdateFruitMachineViewData(FruitMachineViewData shown, string notification) => Show(shown, notification);
}

/// <summary>What the draws of the lucky wheel have in common: payment, the draw itself, and what the dialog is told.</summary>
public abstract class FruitMachineCommand : LoggedCommand
{
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private TopActivityProxy1 TopActivity => Facade.InstanceProxy<TopActivityProxy1>();

    protected static int Clovers => Bag.GetGoodsCount(GoodsType.Clover);

    protected bool IsActivity => TopActivity.GetActivityType() == ActivityType.Active;

    protected FruitMachineViewData Read()
    {
        var machine = CheckFruitMachineData();
        var shown = new FruitMachineViewData
        {
            refreshDiamond = refreshPrice,
            time = NextFreePlay,
            goodsList = machine.goodsList.ConvertAll(FruitMachineGoodsViewData.Of),
            luckyValue = machine.luckyValue,
            adCount = machine.adCount,
            adTime = AdvertDraws.Of(machine.adCount, adCount, machine.lastAdTime, waitMins).adTime,
            isActivity = IsActivity ? 1 : 0,
            clover = IsActivity ? Clovers : 0,
            isMax = Clovers < max ? 1 : 0,
        };
        shown.CountMoney();
        return shown;
    }

    protected void Send(FruitMachineViewData shown, string notification) =>
        Facade.InstanceProxy<FruitMachineViewDataProxy>().UpdateFruitMachineViewData(shown, notification);

    /// <param name="pay">Takes the price of the draws. Returns the way in which it was paid, or 0 if the player couldn't pay.</param>
    protected void Draw(int count, string notification, Func<FruitMachineViewData, int> pay)
    {
        var before = Read();
        if (!MayDraw() || pay(before) is not (> 0 and var costType))
        {
            Send(before, Define.Notify.FruitMachine_No_Random);
            return;
        }

        var prizes = GetResultRewardList(count, IsActivity).ConvertAll(FruitMachineGoodsViewData.Of);
        var after = Read();
        after.randomResult = prizes;
        after.goodsList = before.goodsList;
        after.costType = costType;
        Send(after, notification);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_OpenDestinyBox, count);
    }

    /// <summary>Takes the price in tickets, or in diamonds when there aren't enough tickets. The two are never mixed.</summary>
    protected bool Pay(int tickets, int diamonds)
    {
        if (Bag.Spend(MoneyConsumeType.FruitMachine, MoneyType.LotteryTicket, tickets)
            || Bag.Spend(MoneyConsumeType.FruitMachine, MoneyType.Diamond, diamonds))
        {
            return true;
        }

        if (!RMB.CheckGiftTip(GiftTipPlace.ClickButton_LuckWheel))
            MoneyNotEnoughCommand.ShowWaysToDraw(tickets, diamonds);

        return false;
    }

    private static bool MayDraw()
    {
        if (HasDrawsLeft)
            return true;

        PopuInitDataCommand.Show("今日抽奖次数已到达上线", sound: SoundAudio3DEnum.Popu_Init);
        return false;
    }
}

public sealed class FruitMachineInitCommand : FruitMachineCommand
{
    protected override void Run(INotification notification)
    {
        if (IsActivity)
            NetSyncCount(Clovers);

        Send(Read(), Define.Notify.FruitMachine_InitData);
        RMB.CheckGiftTip(GiftTipPlace.Open_LuckWheel);
    }
}

/// <summary>Lays out another board, for diamonds.</summary>
public sealed class FruitMachineRefreshCommand : FruitMachineCommand
{
    protected override void Run(INotification notification)
    {
        if (!ProxyCollection.bagProxy.Spend(MoneyConsumeType.FruitMachineRefresh, MoneyType.Diamond, refreshPrice))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, refreshPrice);
            return;
        }

        RefreshFruitMachineData();
        SendNotification(Define.Notify.FruitMachine_Refresh, null, "TypeUI");
    }
}
