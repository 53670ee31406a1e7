using ClientDefine;
using Dialog3D;
using Gloabal;

namespace MiniGames;

/// <summary>The money of the game machine: what a run costs, and the advert that gives more.</summary>
public static class Tickets
{
    public const int PerAdvert = 5;

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static SmallGameMgr Host => SmallGameMgr.Instance;

    public static long Owned => Bag.GetMoney(MoneyType.Redemptionticket);

    /// <summary>The price of a run of the game that was started last.</summary>
    public static int Cost => SmallGameMgr.Row?.cost ?? 0;

    public static bool CanPay => Owned >= Cost;

    public static bool Pay() => Bag.UpdateMoney(MoneyType.Redemptionticket, -Cost);

    /// <summary>
    /// Takes the ticket for another run of the open game. A player without one is offered an advert for it, and leaves the game on
    /// declining.
    /// </summary>
    /// <param name="leavesOnFailure">Whether an advert that fails or is cut short ends the game too.</param>
    public static void PayForReplay(Action replay, bool leavesOnFailure = true)
    {
        if (CanPay)
            Begin();
        else
            OfferAdvert(Host.sceneName, AdPlace.BuySmallGameCoin, Begin, Leave, leavesOnFailure ? Leave : null);

        void Begin()
        {
            Pay();
            replay();
        }

        static void Leave() => Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_EndGame);
    }

    /// <param name="sceneName">The game whose cooldown counts.</param>
    /// <param name="rewarded">Runs when the tickets are in the bag.</param>
    public static void OfferAdvert(string sceneName, AdPlace place, Action rewarded, Action? declined = null, Action? failed = null)
    {
        Facade.GetInstance().SendInstanceCommand<OPenADTipDialogCommand>(OPenADTipDialogCommand.Show, new CommonADTipData
        {
            title = "游戏币用光了",
            describtion = $"观看广告增加{PerAdvert}个游戏币吧！",
            adPlace = place,
            cdtime = Host.GetAdCDTimes(sceneName),
            CloseCallBack = declined,
            AdPLayCallBack = result =>
            {
                QVFW.Log.Warn("jieguo:" + result);
                if (result != CommonADTipData.Watched)
                {
                    failed?.Invoke();
                    return;
                }

                Host.SaveAdCdtime(sceneName);
                Bag.UpdateMoney(MoneyType.Redemptionticket, PerAdvert);
                rewarded();
            },
        });
    }
}
