using System.Text.RegularExpressions;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests;

/// <summary>Prices the shop's levels: each costs what the player holds when its time has come.</summary>
internal static class Pace
{
    private const double MinutesOfDay = 24 * 60;

    private static readonly double[] minutes =
    [
        0, 0, 4.8, 10, 17, 25, 34, .1 * MinutesOfDay, .46 * MinutesOfDay, 1.35 * MinutesOfDay, 2.35 * MinutesOfDay
    ];

    /// <summary>Lets the shop rise, at a new price, when a player should get there.</summary>
    public static bool IsTimeToRise(JourneyPlayer player, DateTimeOffset begin)
    {
        int level = ShopUnlock.Level;
        var levels = Facade.GetInstance().InstanceProxy<ShopLevelSourceDataProxy>().datas;
        if ((player.World.Time.Date - begin).TotalMinutes < MinutesTo(level + 1)) return false;
        long price = Round(ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) * .95);
        if (price < (levels.Find(row => row.id == level - 1)?.coin ?? 0) * 1.06) return false;
        levels.Find(row => row.id == level)!.coin = price;
        Write(level, price);
        return true;
    }

    /// <summary>From the first start, nights included.</summary>
    private static double MinutesTo(int level)
    {
        if (level < minutes.Length) return minutes[level];
        double days = minutes[^1] / MinutesOfDay;
        for (int step = 0; step <= level - minutes.Length; step++) days += .545 + (.065 * step);
        return days * MinutesOfDay;
    }

    /// <summary>Two leading digits, so that players see round numbers.</summary>
    private static long Round(double value)
    {
        double step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(value)) - 1));
        return (long)(Math.Floor(value / step) * step);
    }

    private static void Write(int level, long price)
    {
        string path = Path.Combine(ContentIndex.Locate().Folder, "Davo3V/Config/ShopLevelSource.json");
        File.WriteAllText(path, Regex.Replace(File.ReadAllText(path), $"(\"id\": {level}, .*\"coin\": )\\d+", $"${{1}}{price}"));
    }
}
