using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests;

/// <summary>
/// Prices the shop's levels: each costs what the player holds when its time has come. The tables whose gold is a part of those prices
/// follow.
/// </summary>
internal sealed class Pace
{
    private const double MinutesOfDay = 24 * 60;

    /// <summary>Up to this level the tasks set the price: who has done them can pay after so many minutes.</summary>
    private const int LastHastyLevel = 6;
    private const double Patience = .75;

    /// <summary>The part of the purse that a level takes.</summary>
    private const double Spent = .95;

    /// <summary>
    /// How many times the price before a price is: at least, at most, and as a rule. Between the first evening and the third day it may
    /// leap, as the first nights and takeouts bring more than all before. It must stay in sight of who has just done a level's tasks.
    /// </summary>
    private const double LeastGrowth = 1.1, MostGrowth = 1.4, UsualGrowth = 1.2, Leap = 4.5;
    private const int FirstSteadyLevel = 10;

    /// <summary>How much longer than planned a level may take, in whole sittings, before its gold counts only in part.</summary>
    private const double Tolerance = 1.5;

    /// <summary>After a delay, levels take at least this share of their planned time until the plan is caught up with.</summary>
    private const double Haste = .6;

    private static readonly double[] minutes =
    [
        0, 0, 4.8, 10, 17, 25, 34, 45, 60, .46 * MinutesOfDay, 1.35 * MinutesOfDay
    ];

    private readonly JourneyPlayer player;
    private readonly DateTimeOffset begin;
    private int level;
    private double risen, tasksDone;

    /// <param name="begin">When the player first started the game.</param>
    public Pace(JourneyPlayer player, DateTimeOffset begin)
    {
        this.player = player;
        this.begin = begin;
        risen = Math.Min(Now, MinutesTo(ShopUnlock.Level));
    }

    private double Now => (player.World.Time.Date - begin).TotalMinutes;

    private static List<ShopLevelSourceInfo> Levels => Facade.GetInstance().InstanceProxy<ShopLevelSourceDataProxy>().datas;

    /// <summary>
    /// To be asked while the player has done all tasks of a level. Lets the shop rise, at a new price, when a player should.
    /// </summary>
    public bool IsTimeToRise()
    {
        if (level != ShopUnlock.Level)
        {
            level = ShopUnlock.Level;
            tasksDone = Now;
        }

        double planned = MinutesTo(level + 1) - MinutesTo(level);
        double due = level <= LastHastyLevel ? tasksDone + Patience : Math.Max(MinutesTo(level + 1), risen + (Haste * planned));
        if (Now < due)
            return false;

        double held = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) * Spent;

        // A task that has kept the player waiting for days must not make the level dear.
        double earned = level <= LastHastyLevel ? held : held * Math.Min(1, Tolerance * planned / (Now - risen));
        if (PriceOf(level - 1) is > 0 and var before)
        {
            double least = level <= LastHastyLevel ? 1 : LeastGrowth;
            earned = Math.Clamp(earned, before * least, before * (level < FirstSteadyLevel ? Leap : MostGrowth));
        }

        if (earned > held)
            return false;

        SetPrice(level, earned);
        SetPrice(level + 1, earned * UsualGrowth);
        risen = Now;
        return true;
    }

    /// <summary>From the first start, nights included.</summary>
    private static double MinutesTo(int level)
    {
        if (level < minutes.Length)
            return minutes[level];

        double days = minutes[^1] / MinutesOfDay;
        for (int step = 0; step <= level - minutes.Length; step++)
            days += .6 + (.065 * step);

        return days * MinutesOfDay;
    }

    private static long PriceOf(int level) => Levels.Find(row => row.id == level)?.coin ?? 0;

    /// <summary>Changes a price in the running game and in the tables, which the game reads anew at each start.</summary>
    private static void SetPrice(int level, double price)
    {
        if (Levels.Find(row => row.id == level) is not { } row)
            return;

        double change = Round(price) / (double)row.coin;
        row.coin = Round(price);
        Edit("ShopLevelSource", $"(?<=\"id\": {level}, .*\"coin\": )\\d+", _ => row.coin);

        // A building is at most as high as the shop, so that its next level comes with the shop's.
        Edit("BuildingLevelSource", $"(?<=\"level\": {level - 1}, \"money\": )\\d+", old => Round(old * change));
        Edit("coinsfund", $"(?<=\"level\": {level}, .*(\"coin\": |5,9,))\\d+", old => Round(old * change));
    }

    private static void Edit(string table, string numbers, Func<long, long> change)
    {
        string path = Path.Combine(ContentIndex.Locate().Folder, $"Davo3V/Config/{table}.json");
        string text = File.ReadAllText(path);
        File.WriteAllText(path, Regex.Replace(text, numbers,
            number => $"{change(long.Parse(number.Value, CultureInfo.InvariantCulture))}"));
    }

    /// <summary>Two leading digits, so that players see round numbers.</summary>
    private static long Round(double value)
    {
        double step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(1, value))) - 1));
        return (long)(Math.Floor(value / step) * step);
    }
}
