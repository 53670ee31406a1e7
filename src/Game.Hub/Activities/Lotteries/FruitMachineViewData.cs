using Gloabal;
using static KVX.Rule.FruitMachineRule;

namespace Davo3VScene;

/// <summary>What the dialog of the lucky wheel shows: the prizes, the last draw, and what the next one costs.</summary>
public sealed class FruitMachineViewData
{
    /// <summary>Kinds of prices.</summary>
    public const int Diamonds = 0, Tickets = 1, Free = 2;

    /// <summary>The ways in which the last draw was paid.</summary>
    public const int ByAdvert = 1, ByFreeDraw = 2, ByMoney = 3, AsFive = 4;

    /// <summary>The price of another board, in diamonds.</summary>
    public long refreshDiamond;

    public long diamond;
    public long ticket;
    public long time; // of the next free draw; 0 while there is one

    /// <summary>The prizes of the last draw.</summary>
    public List<FruitMachineGoodsViewData> randomResult = [];

    public List<FruitMachineGoodsViewData> goodsList = []; // after a draw, the board that it was drawn from

    /// <summary>Draws since the last big prize.</summary>
    public int luckyValue;

    /// <summary>
    /// The kind of price of a single draw: <see cref="Diamonds"/>, <see cref="Tickets"/> or <see cref="Free"/>. <see cref="fiveCostType"/>
    /// is that of five draws, which are never free.
    /// </summary>
    public int oneCostType;

    public int fiveCostType;
    public bool isA; // the layout without adverts
    public int adCount; // advert draws left today
    public long adTime; // of the next advert draw; 0 while there is one
    public int isActivity; // 1 while draws give clovers too
    public long clover;

    /// <summary>The way in which the last draw was paid; 0 while nothing was drawn.</summary>
    public int costType;

    public int isMax; // 1 while the player may get more clovers

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>Counts the diamonds and tickets that the player has now, and works out what the next draws cost.</summary>
    public void CountMoney()
    {
        diamond = Bag.GetMoney(MoneyType.Diamond);
        ticket = Bag.GetMoney(MoneyType.LotteryTicket);
        oneCostType = time == 0 ? Free : PriceOf(1);
        fiveCostType = PriceOf(FruitMachineOpenFiveCommand.Draws);

        int PriceOf(int draws) => ticket >= draws ? Tickets : Diamonds;
    }
}

public sealed class FruitMachineOpenFiveCommand : FruitMachineCommand
{
    public const int Draws = 5;

    protected override void Run(INotification notification) =>
        Draw(Draws, Define.Notify.FruitMachine_OpenBoxFive, _ => Pay(Draws, fivePrice) ? FruitMachineViewData.AsFive : 0);
}
