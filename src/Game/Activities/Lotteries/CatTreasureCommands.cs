/*
 * Runs the cat treasure lottery: opening the board, drawing for coins or an advert, and replacing
 * the board. The drawing commands settle the price first and pass the outcome to Draw, which draws
 * and counts the draws, or reports that there was none. Tell then builds new view data from the
 * save and sends it through CatTreasureViewDataProxy under the given notification. The refresh
 * command stands apart and sends a bare notification, without view data.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using static KVX.Rule.CatTreasureRule;

namespace Davo3VScene;

public sealed record CatTreasureGoodsViewData(GoodsBigType goodsType, string id, long count, int place, bool isChecked)
    : BoardPrize(goodsType, id, count, place)
{
    /// <summary>
    /// Takes over the values one by one, so a later change to the saved prize doesn't reach what is
    /// on show.
    /// </summary>
    public static CatTreasureGoodsViewData Of(OwnedCatTreasureInfo prize) => new(prize.goodsType, prize.goodsId, prize.count, prize.place, prize.isChecked);
}

public sealed class CatTreasureViewData
{
    public long time; // when the board is replaced
    /// <summary>
    /// Only what this command drew; empty on opening the board and when no draw took place.
    /// </summary>
    public List<CatTreasureGoodsViewData> resultList = [];
    public List<CatTreasureGoodsViewData> goodsList = [];
    public AdvertDraws adverts;
}

public sealed class CatTreasureViewDataProxy : ViewDataProxy<CatTreasureViewData>
{
    public void UpdateCatTreasureViewData(CatTreasureViewData shown, string notification) => Show(shown, notification);
}

public abstract class CatTreasureCommand : BaseCommand
{
    protected OwnedCatTreasureDataProxy Save => Facade.InstanceProxy<OwnedCatTreasureDataProxy>();

    /// <summary>
    /// Worked out anew at each access, so Tell sees an advert that has just been counted. The saved
    /// adCount goes down with each advert; the other one comes from the rules.
    /// </summary>
    protected AdvertDraws Adverts => AdvertDraws.Of(Save.data!.adCount, adCount, Save.data.lastAdTime, waitMins);

    protected void Tell(string notification, List<OwnedCatTreasureInfo> drawn) =>
        Facade.InstanceProxy<CatTreasureViewDataProxy>().UpdateCatTreasureViewData(new CatTreasureViewData
        {
            time = GetRefreshTime(),
            resultList = drawn.ConvertAll(CatTreasureGoodsViewData.Of),
            goodsList = Save.data!.goodsList.ConvertAll(CatTreasureGoodsViewData.Of),
            adverts = Adverts,
        }, notification);

    /// <summary>
    /// The price is settled before this runs, as callers pass the result of Pay or CountAdvert as
    /// isPaid.
    /// </summary>
    protected void Draw(int count, string notification, bool isPaid)
    {
        if (!isPaid)
        {
            Tell(Define.Notify.CatTreasure_No_Random, []);
            return;
        }
        // The draw is an argument, so it is finished before Tell reads the board from the save.
        Tell(notification, RandomCatTreasure(count));
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Use_LuckyWheel, count);
    }

    /// <summary>
    /// On a refusal the player is told of the missing coins here, and Draw sends
    /// CatTreasure_No_Random after that.
    /// </summary>
    protected bool Pay(int coins)
    {
        if (ProxyCollection.bagProxy.Spend(MoneyConsumeType.Wheel, MoneyType.CatClawCoin, coins)) return true;
        SendInstanceCommand<MoneyNotEnoughCommand>(MoneyNotEnoughCommand.MoneyNotEnough_InitData, MoneyType.CatClawCoin);
        return false;
    }
}

public sealed class CatTreasureInitCommand : CatTreasureCommand
{
    public override void Execute(INotification notification)
    {
        // Comes before Tell, which reads the board from the save.
        CheckCatTreasureData();
        Tell(Define.Notify.CatTreasure_InitData, []);
    }
}

/// <summary>One draw, for as many claw coins as the body says; for none after an advert.</summary>
public sealed class CatTreasureRandomCommand : CatTreasureCommand
{
    /// <summary>
    /// A body of 3 pays three coins for the one draw. No body, 0 or anything but an int goes to the
    /// advert.
    /// </summary>
    public override void Execute(INotification notification) =>
        Draw(1, Define.Notify.CatTreasure_Random, notification.Body is int coins and > 0 ? Pay(coins) : CountAdvert());

    private bool CountAdvert()
    {
        // While adTime is above 0, nothing is counted and no draw follows.
        if (Adverts.adTime > 0) return false;
        (Save.data!.adCount, Save.data.lastAdTime) = (Save.data.adCount - 1, Time.currentStamp);
        // Saved before the draw begins, so the advert is used up whatever happens in the draw.
        Save.Save();
        return true;
    }
}

/// <summary>As many draws as the body says, for a claw coin each.</summary>
public sealed class CatTreasureRandomFiveCommand : CatTreasureCommand
{
    public override void Execute(INotification notification)
    {
        // The body must be an int; a missing one throws. It is both the number of draws and the
        // price, so 5 means five draws for five coins.
        int count = (int)notification.Body!;
        Draw(count, Define.Notify.CatTreasure_FiveRandom, Pay(count));
    }
}

public sealed class CatTreasureRefreshCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        // Replaces the board before the notification goes out, which has no body: listeners have
        // to fetch the new board themselves.
        RefreshCatTreasureData(isMust: true);
        SendNotification(Define.Notify.CatTreasure_Refresh, null, "TypeUI");
    }
}
