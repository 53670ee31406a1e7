using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;

namespace LoginScene;

/// <summary>
/// Brings server and player up to date with each other, step by step, before the save is sent. A step that fails only costs its own
/// effect.
/// </summary>
internal sealed class FollowUpRequests
{
    private readonly ResqusetTool server = ResqusetTool.Instance;
    private readonly RMBShopProxy shopProxy = ProxyCollection.rmbShopProxy;

    private bool isAnswered;

    private RMBShopData Shop => shopProxy.data!;

    public IEnumerator Run()
    {
        yield return Await(() => server.RequestUserInfo((_, _) => Go(), false));
        yield return Await(() => server.RequestMoneyConsumeRecord((_, _) => Go()));
        yield return Await(() => server.ApplyEmails((_, _) => Go(), false));
        yield return FetchOffers();
        yield return FetchCards();
        yield return Await(() => server.RequestResetShopDiamondDouble((_, _) => Go()));
    }

    private IEnumerator FetchOffers()
    {
        yield return Offers(RMBShopType.Gift2, found => Shop.rmbShopGiftServerDataList = found);
        yield return Offers(RMBShopType.RmbGift, found => Shop.mainGiftServerDataList = found);
        yield return Offers(RMBShopType.LimitGift, found => Shop.limitGiftServerDataList = found);
        yield return Offers(RMBShopType.PopupGift, found => Shop.popupGiftServerDataList = found);
        yield return Offers(RMBShopType.Activity, found => Shop.activityGiftServerDataList = found);
    }

    private IEnumerator FetchCards()
    {
        yield return Card(server.RequestAdVipCard, found => Shop.adCardServerData = found);
        yield return Card(server.RequestAdornVipCard, found => Shop.adornCardServerData = found);
        yield return Card(server.RequestTreasureVipCard, found => Shop.treasureCardServerData = found);
        yield return Card(server.RequestCoinFundVipCard, found => Shop.coinFundCardServerData = found);
        shopProxy.Save();
    }

    private IEnumerator Offers(RMBShopType type, Action<List<RMBShopServerData>> keep) => Await(() => server.RequestRMB(type, (found, _) =>
    {
        if (found != null)
        {
            keep(found);
        }
        Go();
    }, false));

    private IEnumerator Card(Action<ResqusetTool.CallRequestRMBShop?, bool> request, Action<RMBShopServerData> keep) => Await(() => request((found, _) =>
    {
        if (found is [var first, ..])
        {
            keep(first);
        }
        Go();
    }, false));

    private void Go() => isAnswered = true;

    private IEnumerator Await(Action request)
    {
        isAnswered = false;
        request();
        while (!isAnswered)
        {
            yield return Wait.EndOfFrame;
        }
    }
}
