using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Economy.Sources;

/// <summary>Draws, as many as cost nothing, and those for what a day brings of their tickets.</summary>
internal static class LuckSources
{
    private const int Days = 20;

    public static IEnumerable<Source> Of(KeptShop shop)
    {
        if (KeptShop.IsOpen(UnlockEntranceType.LuckyWheel))
        {
            int plays = 1 + FruitMachineRule.adCount + Habits.LotteryTickets;
            FruitMachineRule.CheckFruitMachineData();
            yield return new Source("fruit machine", Purse.GainFrom(() => Play(plays * Days), Days));
            int bought = (int)GiftSources.OnSale(shop.AskForOffers(RMBShopType.Lottery), MoneyType.LotteryTicket);
            yield return new Source("packs of lottery tickets", Purse.GainFrom(() => Play(bought * Days), Days));
        }

        if (KeptShop.IsOpen(UnlockEntranceType.CatLuck))
        {
            CatTreasureRule.CheckCatTreasureData();
            int draws = CatTreasureRule.adCount + Habits.ClawCoins;
            yield return new Source("cat treasure", Purse.GainFrom(() => CatTreasureRule.RandomCatTreasure(draws * Days), Days));
        }

        if (KeptShop.IsOpen(UnlockEntranceType.Treasure))
        {
            yield return new Source("free lucky boxes", Purse.GainFrom(OpenFreeBoxes, Days));
        }
    }

    /// <summary>One by one, as several at once never win the same twice.</summary>
    private static void Play(int times)
    {
        for (int play = 0; play < times; play++)
            FruitMachineRule.GetResultRewardList(1, isActivity: false);
    }

    private static void OpenFreeBoxes()
    {
        for (int day = 0; day < Days; day++)
            foreach (string box in (string[])["1", "2"])
                LuckyBox.Buy(LuckyBox.OpenLuckyBoxOne(box).rewardList);
    }
}
