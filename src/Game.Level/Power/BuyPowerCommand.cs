using Dialog3D;
using Engine;
using Gloabal;
using static LevelScene.ProConst.ConstValue;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class BuyPowerData
{
    public int adPowerCount;
    public int buyPowerCount;
    public int costStarCount; // diamonds
    public int restoreTimes; // purchases made today
    public int cardLeftNum; // advert tickets
}

/// <summary>Sells power for an advert or for diamonds: once for each opening of the dialog, and ten times a day.</summary>
public sealed class BuyPowerCommand : LevelCommand
{
    private const float CloseDelay = 2;

    private static readonly PerWorld<bool> hadBuySuccess = new(() => false);

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static MoneyConsumeProxy Consumption => ProxyCollection.moneyConsumptionProxy;

    public static int DailyLimit => Rule.GetMaxAddPowerTimes(MaxAddPowerTimes);

    private static bool CanAddPower => LevelProxies.Player.addPowerTimes < DailyLimit;

    private static int AdTickets => Bag.GetGoodsCount(GoodsType.AD_Tickect);

    private static BuyPowerUIForm? Dialog => Forms.GetForm(ProConst.UIForm.BUYPOWER_FROMS) as BuyPowerUIForm;

    public static void Open() => Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_BuyPower, null, COMMAND_ShowBuyPower);

    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_ShowBuyPower)
        {
            hadBuySuccess.Value = false;
            Forms.ShowUIForms(ProConst.UIForm.BUYPOWER_FROMS);
            ShowOffers();
            PowerComponent.Announce();
            KVX.Rule.RMB.CheckGiftTip(GiftTipPlace.NoPower);
            return;
        }

        if (hadBuySuccess.Value || notification.Type is not (COMMAND_ADBuyPower or COMMAND_StarBuyPower))
            return;

        if (!CanAddPower)
            ShowTip("恢复体力次数不足，明天再来吧");
        else if (notification.Type == COMMAND_ADBuyPower)
            ShowAdTip();
        else
            BuyPowerWithStar();
    }

    /// <summary>Shows the offers of the day in the open dialog.</summary>
    public static void ShowOffers()
    {
        if (KVX.Rule.Time.IsNewDay(LevelProxies.Player.addPowerTimesTimestamp))
            ProxyCollection.playerProxy.UpdateAddPowerTimes(0);

        LevelProxies.Need<BuyPowerDataProxy>().UpdateBuyPowerData(new BuyPowerData
        {
            adPowerCount = Rule.GetAdPowerCount(AdPowerCount),
            buyPowerCount = BuyPowerCount,
            costStarCount = BuyPowerCostStarCount,
            restoreTimes = LevelProxies.Player.addPowerTimes,
            cardLeftNum = AdTickets,
        });
    }

    private void ShowAdTip() => AdTipInput.Offer(ClientDefine.AdPlace.BuyPower, ADBuyPower);

    private void ADBuyPower() => AddPowerAsync(Rule.GetAdPowerCount(AdPowerCount), "AD");

    private void BuyPowerWithStar()
    {
        if (!Bag.UpdateMoney(MoneyType.Diamond, -BuyPowerCostStarCount))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, BuyPowerCostStarCount);
            return;
        }

        Consumption.Record(GoodsBigType.Goods, GoodsType.PowerBottle, MoneyType.Diamond, BuyPowerCostStarCount);
        AddPowerAsync(BuyPowerCount, "Buy");
    }

    /// <param name="card">The offer of the dialog that the power flies out of.</param>
    private void AddPowerAsync(int points, string card)
    {
        hadBuySuccess.Value = true;
        Dialog?.ShowMoneyFly(card, LevelProxies.Player.power, points);
        SendCommand(ProConst.Notify.COMMAND_UpdatePower, points, COMMAND_BuyPower);
        var shown = LevelProxies.Find<BuyPowerDataProxy>();
        shown?.UpdateAddPowerTimes(LevelProxies.Player.addPowerTimes);
        shown?.UpdateADCardLeftCount(AdTickets);
        ShowTip("购买体力成功");

        // The form's own timer, so that a dialog which is opened anew in the meantime stays.
        Dialog?.AutoCloseUIForms(CloseDelay);
    }
}
