using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using static KVX.Rule.FruitMachineRule;

namespace Davo3VScene;

public sealed record FruitMachineGoodsViewData(GoodsBigType goodsType, string id, long count, int place)
    : BoardPrize(goodsType, id, count, place)
{
    /// <summary>The strongest quality of a cat or dish.</summary>
    public string maxTag => goodsType switch
    {
        GoodsBigType.Cat => ProxyCollection.catSourceProxy.GetMainProperty(ProxyCollection.catSourceProxy.GetData(id)!),
        GoodsBigType.FoodMenu => ProxyCollection.foodSourceProxy.GetMainProperty(ProxyCollection.foodSourceProxy.GetData(id)!),
        _ => "",
    };

    public bool IsNewcomer => goodsType is GoodsBigType.Cat or GoodsBigType.FoodMenu;

    public static FruitMachineGoodsViewData Of(OwnedFruitMachineInfo prize) =>
        new(prize.goodsType, prize.goodsId, prize.count, prize.place);
}

public sealed class FruitMachineViewData
{
    /// <summary>Kinds of prices.</summary>
    public const int Diamonds = 0, Tickets = 1, Free = 2;

    /// <summary>The ways in which the last draw was paid.</summary>
    public const int ByAdvert = 1, ByFreeDraw = 2, ByMoney = 3, AsFive = 4;

    public long refreshDiamond;
    public long diamond;
    public long ticket;
    public long time; // of the next free draw; 0 while there is one
    public List<FruitMachineGoodsViewData> randomResult = [];
    public List<FruitMachineGoodsViewData> goodsList = []; // after a draw, the board that it was drawn from
    public int luckyValue;
    public int oneCostType;
    public int fiveCostType;
    public bool isA; // the layout without adverts
    public int adCount; // advert draws left today
    public long adTime; // of the next advert draw; 0 while there is one
    public int isActivity; // 1 while draws give clovers too
    public long clover;
    public int costType;
    public int isMax; // 1 while the player may get more clovers

    /// <summary>Counts the diamonds and tickets that the player has now, and works out what the next draws cost.</summary>
    public void CountMoney()
    {
        diamond = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        ticket = ProxyCollection.bagProxy.GetMoney(MoneyType.LotteryTicket);
        oneCostType = time == 0 ? Free : PriceOf(1);
        fiveCostType = PriceOf(FruitMachineOpenFiveCommand.Draws);

        int PriceOf(int draws) => ticket >= draws ? Tickets : Diamonds;
    }
}

public sealed class FruitMachineViewDataProxy : ViewDataProxy<FruitMachineViewData>
{
    public void UpdateFruitMachineViewData(FruitMachineViewData shown, string notification) => Show(shown, notification);
}

public abstract class FruitMachineCommand : LoggedCommand
{
    private const int MostDrawsOfDay = 1000;

    protected static int Clovers => ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Clover);

    protected bool IsActivity => Facade.InstanceProxy<TopActivityProxy1>().GetActivityType() == ActivityType.Active;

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
        if (!HasDrawsLeft() || pay(before) is not (> 0 and var costType))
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
        if (ProxyCollection.bagProxy.Spend(MoneyConsumeType.FruitMachine, MoneyType.LotteryTicket, tickets)
            || ProxyCollection.bagProxy.Spend(MoneyConsumeType.FruitMachine, MoneyType.Diamond, diamonds))
        {
            return true;
        }
        if (!RMB.CheckGiftTip(GiftTipPlace.ClickButton_LuckWheel)) ShowTooFewDiamonds();
        return false;
    }

    protected void ShowTooFewDiamonds() =>
        SendInstanceCommand<MoneyNotEnoughCommand>(MoneyNotEnoughCommand.MoneyNotEnough_InitData, MoneyType.Diamond);

    private bool HasDrawsLeft()
    {
        if (CheckFruitMachineData().dailyCount < MostDrawsOfDay) return true;
        PopuInitDataCommand.Show("今日抽奖次数已到达上线", sound: SoundAudio3DEnum.Popu_Init);
        return false;
    }
}

public sealed class FruitMachineInitCommand : FruitMachineCommand
{
    protected override void Run(INotification notification)
    {
        if (IsActivity) NetSyncCount(Clovers);
        Send(Read(), Define.Notify.FruitMachine_InitData);
        RMB.CheckGiftTip(GiftTipPlace.Open_LuckWheel);
    }
}

/// <summary>One draw: for an advert if the body is 0, else the free one of the day or a paid one.</summary>
public sealed class FruitMachineOpenOneCommand : FruitMachineCommand
{
    protected override void Run(INotification notification) => Draw(1, Define.Notify.FruitMachine_OpenBoxOne, now =>
    {
        var save = Facade.InstanceProxy<OwnedFruitMachineDataProxy>();
        bool isAdvert = notification.Body is 0;
        if (isAdvert)
        {
            if (now.adTime > 0) return 0;
            save.data!.adCount--;
            save.data.lastAdTime = Time.currentStamp;
        }
        else if (now.time == 0)
        {
            save.data!.lastFreeTime = Time.currentStamp;
        }
        else
        {
            return Pay(1, price) ? FruitMachineViewData.ByMoney : 0;
        }
        save.Save();
        return isAdvert ? FruitMachineViewData.ByAdvert : FruitMachineViewData.ByFreeDraw;
    });
}

public sealed class FruitMachineOpenFiveCommand : FruitMachineCommand
{
    public const int Draws = 5;

    protected override void Run(INotification notification) =>
        Draw(Draws, Define.Notify.FruitMachine_OpenBoxFive, _ => Pay(Draws, fivePrice) ? FruitMachineViewData.AsFive : 0);
}

/// <summary>Lays out another board, for diamonds.</summary>
public sealed class FruitMachineRefreshCommand : FruitMachineCommand
{
    protected override void Run(INotification notification)
    {
        if (!ProxyCollection.bagProxy.Spend(MoneyConsumeType.FruitMachineRefresh, MoneyType.Diamond, refreshPrice))
        {
            ShowTooFewDiamonds();
            return;
        }
        RefreshFruitMachineData();
        SendNotification(Define.Notify.FruitMachine_Refresh, null, "TypeUI");
    }
}
