using Gloabal;

namespace Economy.Sources;

/// <summary>What a usual day looks like. The rules say what a thing brings; how often somebody does it is assumed here.</summary>
internal static class Habits
{
    /// <summary>As in the journey of the tests. Boards and chests that renew themselves every four hours are full at each.</summary>
    public const int Sittings = 4;

    public const int MinutesInTheCafe = 10 * Sittings;

    /// <summary>Of somebody who leaves the game running.</summary>
    public const int MinutesOfNight = 8 * 60;

    /// <summary>Cats that the player lifts onto the laps of guests.</summary>
    public const int CatsOnLaps = 10;

    /// <summary>Percent of an order's reward that an ordinary dish earns.</summary>
    public const int TakeoutScore = 90;

    public const int SeasonMatches = 3;

    /// <summary>Themes of the design contest that a player enters, and then ends among the good ones.</summary>
    public const int Designs = 1;

    /// <summary>Lottery tickets that go into the fruit machine, besides its free play and its adverts.</summary>
    public const int LotteryTickets = 3;

    /// <summary>Claw coins that go into the cat treasure, besides its adverts.</summary>
    public const int ClawCoins = 5;

    /// <summary>The dearer one of the two that gold buys.</summary>
    public const int LookOfFurniture = 2;

    /// <summary>Hours between a sitting and the one before: from half past nine to eight, and so on.</summary>
    public static readonly double[] HoursAway = [10.5, 4.5, 6, 3];

    /// <summary>The days that the shop is meant to stay at a level, from the aims in docs/economy.md.</summary>
    public static double DaysOfLevel(int level) => level switch
    {
        < 5 => 0.01,
        < 10 => 0.4,
        < 25 => 1.2,
        _ => 2,
    };

    /// <summary>Dishes are raised up to the shop's level, as they earn it back. The others follow at half the pace.</summary>
    public static int LevelOfCatsAndGuests(int shopLevel) => shopLevel / 2;

    public static string NameOf(MoneyType money) => money switch
    {
        MoneyType.SmallDriedFish => "Dried fish",
        MoneyType.GoldenDriedFish => "Golden dried fish",
        MoneyType.LotteryTicket => "Lottery ticket",
        MoneyType.Redemptionticket => "Game ticket",
        MoneyType.CommemorativeCoin => "Commemorative coin",
        MoneyType.CatClawCoin => "Cat claw coin",
        MoneyType.AutoTakeoutCard => "Takeout card",
        _ => money.ToString(),
    };
}
