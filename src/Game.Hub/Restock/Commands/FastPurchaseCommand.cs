using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;
using static PurchaseScene.ProConst.UIForm;

namespace PurchaseScene;

/// <summary>Hurries a lorry. For diamonds it is home at once, for an advert it comes three hours earlier.</summary>
public sealed partial class FastPurchaseCommand : PurchaseCommand
{
    private const int AdvertSeconds = 10800, AdvertsOfDay = 10;

    private static readonly PerWorld<int> price = new(() => 0);

    /// <summary>The price in diamonds that the dialog shows.</summary>
    public static int FastPurchaseWithStarCount
    {
        get => price.Value;
        set => price.Value = value;
    }

    /// <summary>Opens the dialog that hurries a lorry: the usual one, or the guide's.</summary>
    /// <param name="hurry">Names the route and the adverts; the rest is filled in here.</param>
    public static void Show(string form, FastPurchaseData hurry)
    {
        if (!IsOnTheRoad(hurry.index))
            return;

        var route = PurchaseInfo.Of(hurry.index);
        hurry.diamondCount = Bag.GetMoney(MoneyType.Diamond);
        hurry.time = route.totalTime;
        hurry.leftTime = route.SecondsLeft;
        hurry.title = Rule.CardOf(route.cardId) is { } card ? Rule.LabelOf(card) : "";
        Open<FastPurchaseDataProxy>(form).UpdateFastPurchaseData(hurry);
    }

    protected override void Run(string? type, object? body)
    {
        if (body is not int number)
            return;

        switch (type)
        {
            case COMMAND_ShowFastPurchase:
                Archive.SaveTimeArchive();
                Show(FastTransport_FROMS, new()
                {
                    index = number,
                    fastTime = AdvertSeconds,
                    adPlayTimes = Archive.Purchase_DataArchive.playTimes,
                    maxAdPlayTimes = AdvertsOfDay,
                });
                break;
            case COMMAND_FinishCostUpdate:
                FastPurchaseWithStarCount = number;
                break;
            case COMMAND_FastPurchaseWithStar:
                HurryForDiamonds(number);
                break;
            case COMMAND_FastPurchaseWithAD:
                int seconds = Find<FastPurchaseDataProxy>()?.FastPurchase_Data.fastTime ?? AdvertSeconds;
                AdTipInput.Offer(AdPlace.FastPurchase, () => HurryForAdvert(number, seconds), () => IsOnTheRoad(number));
                break;
        }
    }

    private void HurryForDiamonds(int route)
    {
        int cost = FastPurchaseWithStarCount;
        if (!IsOnTheRoad(route) || !Pay(MoneyType.Diamond, cost))
            return;

        ProxyCollection.moneyConsumptionProxy.Record(GoodsBigType.Goods, Gloabal.GoodsType.FastPurchase, MoneyType.Diamond, cost);
        BringHome(route);
        if (GuideCommand.GetCurrentGuide() == GuideType.None)
            KVX.Rule.RMB.CheckGiftTip(GiftTipPlace.Success_Purchase);
    }

    private void BringHome(int route)
    {
        Close(FastTransport_FROMS);
        SendCommand(COMMAND_PurchaseTimeout, route);
    }

    /// <summary>Hurries a lorry after an advert, even if the return of another lorry has closed the dialog meanwhile.</summary>
    /// <param name="seconds">What the dialog has promised.</param>
    private void HurryForAdvert(int route, int seconds)
    {
        ShowTip("广告播放成功");
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Watch_AD, 1);

        // The lorry may have come home during the advert.
        if (IsOnTheRoad(route))
        {
            Archive.UpdatePurchaseTimeInfo(route, Archive.GetPurchaseTimeInfo(route)!.starTimeStamp - seconds);
            ShowRoute(route);
            int watchedToday = Archive.SavePlayTimesArchive();
            if (Find<FastPurchaseDataProxy>() is { FastPurchase_Data: var shown } dialog && shown.index == route)
            {
                shown.leftTime = PurchaseInfo.Of(route).SecondsLeft;
                shown.diamondCount = Bag.GetMoney(MoneyType.Diamond);
                dialog.UpdateAdPlayTimes(watchedToday);
            }
        }

        KVX.Rule.RMB.CheckGiftTip(GiftTipPlace.Success_Purchase);
    }
}
