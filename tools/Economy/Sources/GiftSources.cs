using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Economy.Sources;

/// <summary>What is there for the taking: adverts, the calendar, and the paid shop as long as nothing is charged.</summary>
internal static class GiftSources
{
    public static IEnumerable<Source> Of(KeptShop shop)
    {
        yield return new Source("gold packs", GoldOf(shop.AskForOffers(RMBShopType.Gift2)));
        yield return new Source("gift packs", GoldOf(shop.AskForOffers(RMBShopType.RmbGift)));
        if (KeptShop.IsOpen(UnlockEntranceType.RMBShop))
        {
            Yard.CheckBusiness();
            var gifts = Enumerable.Range(0, FreeRewards.AdvertGiftsLeft).SelectMany(_ => FreeRewards.AdvertGift);
            yield return new Source("advert gifts", Purse.GainFrom(gifts));
            var diamonds = Enumerable.Range(0, ProxyCollection.rmbShopProxy.data!.adFreeRemainCount).SelectMany(_ => FreeRewards.AdvertDiamonds);
            yield return new Source("adverts for diamonds", Purse.GainFrom(diamonds));
        }
        if (KeptShop.IsOpen(UnlockEntranceType.TV)) yield return new Source("television", Purse.GainFrom(Television()));
        if (KeptShop.IsOpen(UnlockEntranceType.Sign)) yield return new Source("calendar", Purse.GainFrom(Calendar(), days: 30));
    }

    /// <summary>
    /// Only gold, as it alone opens levels. Whoever buys other money for money knows what for.
    /// </summary>
    private static Dictionary<MoneyType, double> GoldOf(IEnumerable<RMBShopServerData> groups)
    {
        var onSale = from offers in groups
                     where offers.unlockLevel <= ShopUnlock.Level
                     from offer in offers.dataList
                     where GoldPacks.IsOnSale(offer, offers.dataList)
                     select TimesADay(offer) * Purse.GainFrom(offer.giftGoodsList.FindAll(IsGold))[MoneyType.Gold];
        return new() { [MoneyType.Gold] = onSale.Sum() };
    }

    private static int TimesADay(RMBShopServerItemData offer) =>
        offer.limitTimes >= 0 ? offer.limitTimes : GoldPacks.IsDaily(offer) ? 1 : Habits.TapsOnFreeOffer;

    private static bool IsGold(BigRewardOutput reward) => reward.type == GoodsBigType.Money && reward.id == $"{MoneyType.Gold:D}";

    private static IEnumerable<BigRewardOutput> Television() =>
        from advert in ProxyCollection.adSourceProxy.data!.datas
        where advert.shopType == ShopType.Zodizi
        from reward in Enumerable.Repeat(advert.reward, advert.limit)
        select BigRewardOutput.Parse(reward);

    private static IEnumerable<BigRewardOutput> Calendar() =>
        from day in Facade.GetInstance().InstanceProxy<SignInSourceDataProxy>().datas
        from reward in (string[])[$"{day.type},{day.reward}", $"{day.specialtype},{day.specialReward}"]
        where !reward.StartsWith('0')
        select BigRewardOutput.Parse(reward);
}
