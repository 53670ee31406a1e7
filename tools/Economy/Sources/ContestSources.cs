using Dialog3D;
using Gloabal;
using RareviZudiriMatchScene;
using ShopCompetitionScene;
using StallMatchScene;

namespace Economy.Sources;

/// <summary>The stall that earns while its owner is away, the guild's and the season's matches, and the design contest.</summary>
internal static class ContestSources
{
    private const int SecondsOfHour = 3600;
    private const int DaysOfWeek = 7;

    public static IEnumerable<Source> Of(KeptShop shop)
    {
        if (KeptShop.IsOpen(UnlockEntranceType.StallMatch))
        {
            yield return new Source("stall",
                new Dictionary<MoneyType, double> { [MoneyType.Gold] = StallIncome(shop.Level) }, NeedsSkill: true);
        }

        if (KeptShop.IsOpen(UnlockEntranceType.Union))
        {
            yield return new Source("guild match", Purse.GainFrom(GuildPrize(), DaysOfWeek), NeedsSkill: true);
        }

        if (KeptShop.IsOpen(UnlockEntranceType.GradeMatch))
        {
            yield return new Source("season",
                new Dictionary<MoneyType, double> { [MoneyType.CommemorativeCoin] = SeasonCoins() }, NeedsSkill: true);
        }

        if (KeptShop.IsOpen(UnlockEntranceType.SweetDesign) && shop.Themes is [var theme, ..])
        {
            var prizes = Prizes.Read(theme.ppa, shop.Level).Concat(Prizes.Read(theme.prizes4, shop.Level));
            yield return new Source("design contest", Purse.GainFrom(prizes, 1.0 / Habits.Designs), NeedsSkill: true);
        }
    }

    /// <summary>Of a guild in the middle.</summary>
    private static List<BigRewardOutput> GuildPrize()
    {
        var prizes = ServerTable.RewardsOf("GuildPrizes");
        return prizes[prizes.Count / 2];
    }

    /// <summary>On the highest floor where rivals have goods of the shop's level.</summary>
    private static double StallIncome(int shopLevel)
    {
        var floors = KVX.Rule.StallIncome.Floors.StallMatchSource_Data!.datas;
        int floor = Enumerable.Range(1, floors.Count - 1).Last(number => number == 1 || RivalMaker.ItemLevelOf(number) <= shopLevel);
        return Habits.HoursAway.Sum(hours =>
        {
            const long Left = SecondsOfHour;
            var absence = new Absence(floors, Left, Left + (long)(hours * SecondsOfHour), []);
            absence.Earn(floor);
            return absence.Income;
        });
    }

    /// <summary>In the middle of the grades, where every other match is won.</summary>
    private static double SeasonCoins()
    {
        const int Grade = 3, Won = 1, Lost = 0;
        new ShopCompetitionScene.StartGame().RegisterProxy();
        var awards = SeasonProxies.ResultAwards;
        return Habits.SeasonMatches * (awards.GetAwardNum(Grade, Won) + awards.GetAwardNum(Grade, Lost)) / 2.0;
    }
}
