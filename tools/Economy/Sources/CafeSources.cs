using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Economy.Sources;

/// <summary>What guests and cats bring while the cafe is open, and while it isn't.</summary>
internal static class CafeSources
{
    /// <summary>The cafe is played for so long and counts for the whole day's time in it.</summary>
    private const int MinutesPlayed = 10;

    private const int MinutesOfDay = 24 * 60;

    public static IEnumerable<Source> Of(KeptShop shop)
    {
        var ticket = Purse.GainFrom(() => ProxyCollection.bagProxy.BuyGoods(GoodsType.Hangup_Tickect), 1 / Habits.NapTickets);
        yield return new Source("nap tickets", ticket);
        yield return new Source("cats on laps", Purse.GainFrom(PutCatsOnLaps));
        yield return new Source("clerks' chests", Purse.GainFrom(ChestsOfClerks()));
        shop.KeepOpen(1); // the first guests sit down
        var earned = Purse.GainFrom(() => shop.KeepOpen(MinutesPlayed), (double)MinutesPlayed / Habits.MinutesInTheCafe);
        yield return new Source("guests and cats", earned);
    }

    private static void PutCatsOnLaps()
    {
        for (int lap = 0; lap < Habits.CatsOnLaps; lap++) CalculateIncome.UpdateIncomeExtra("Heart", -1);
    }

    private static IEnumerable<BigRewardOutput> ChestsOfClerks() =>
        from clerk in ProxyCollection.bagProxy.data!.ownedWaiter.datas.ToList()
        where clerk.isUsed
        from chest in Enumerable.Range(0, Habits.Sittings)
        select EmployeeDesignScrollAdapter.ParseTBoxReward(ProxyCollection.waiterSourceProxy.GetData(clerk.id)!.reward);

    /// <summary>What the same cafe would bring to somebody who never closes it.</summary>
    public static Source AllDay(Source guests) => new("cafe open day and night",
        guests.ADay.ToDictionary(entry => entry.Key, entry => entry.Value * MinutesOfDay / Habits.MinutesInTheCafe));
}
