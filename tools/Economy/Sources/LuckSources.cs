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
            yield return Draws("fruit machine", () => FruitMachineRule.GetResultRewardList(plays, isActivity: false));
        }
        if (KeptShop.IsOpen(UnlockEntranceType.CatLuck))
        {
            CatTreasureRule.CheckCatTreasureData();
            yield return Draws("cat treasure", () => CatTreasureRule.RandomCatTreasure(CatTreasureRule.adCount + Habits.ClawCoins));
        }
        if (KeptShop.IsOpen(UnlockEntranceType.Treasure))
        {
            yield return Draws("free lucky boxes", () =>
            {
                foreach (string box in (string[])["1", "2"]) LuckyBox.Buy(LuckyBox.OpenLuckyBoxOne(box).rewardList);
            });
        }
    }

    private static Source Draws(string name, Action dayOfDraws) => new(name, Purse.GainFrom(() =>
    {
        for (int day = 0; day < Days; day++) dayOfDraws();
    }, Days));
}
