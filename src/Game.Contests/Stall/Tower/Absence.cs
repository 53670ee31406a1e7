using Gloabal;

namespace StallMatchScene;

/// <summary>What the player's stall earned and suffered while the player was away, with a log of three lines for each event.</summary>
internal sealed class Absence(List<StallMatchSourceInfo> floors, long since, long now, List<string> log)
{
    private const int Hour = 3600;
    private const int ShortestEarning = 600, RaidlessEnd = 1800; // seconds

    private long? raid;

    public long Income { get; private set; }

    /// <summary>Seconds of earlier absences that no visit has paid.</summary>
    public long Unpaid { get; set; }

    /// <summary>When the running time on the player's present floor began.</summary>
    private long Last => raid ?? since;

    private static int LongestEarning => KVX.Rule.StallIncome.LongestEarning;

    /// <summary>A rival takes the stall at some moment, and with it a part of what it had earned.</summary>
    /// <param name="held">The floor of the stall.</param>
    /// <param name="floor">The one that the player falls to. From the top that is two floors down.</param>
    public void Raid(int held, int floor)
    {
        var random = Engine.World.Current.Random;
        string raider = RivalNames.Draw(random);
        long away = Math.Clamp(now - since, 0, LongestEarning);
        raid = since + (long)(random.NextSingle() * (away >= RaidlessEnd ? away - RaidlessEnd : away));
        long earning = Last - since, gain = IncomeOf(held) * earning / Hour, lost = gain * random.Next(300, 500) / 1000;
        Income += gain - lost;

        string ago = Ago(now - Last);
        log.AddRange(
        [
            $"你在竞争摊位时败给了<color=#0093b3>{raider}</color>", ago,
            $"ta拿走了你的<color=#f6563c>{lost}</color>金币，你掉到了<color=#f6563c>{floor}层</color>",
            Earned(held, earning), ago, $"获得了<color=#f6563c>{gain - lost}</color>金币",
        ]);
    }

    public void Earn(int floor)
    {
        if (since == 0)
            return;

        long passed = now - Last;
        if (passed + Unpaid <= ShortestEarning)
        {
            Unpaid += Math.Max(0, passed);
            return;
        }

        long counted = now - since > LongestEarning ? since + LongestEarning - Last : passed;
        long gain = IncomeOf(floor) * (counted + Unpaid) / Hour;
        Income += gain;
        log.AddRange(
            [Earned(floor, counted + Unpaid), Ago(passed - counted), $"获得了<color=#f6563c>{gain}</color>金币"]);
        Unpaid = 0;
    }

    private static string Earned(int floor, long seconds) =>
        $"你在<color=#f6563c>{floor}层</color>挂机了<color=#0093b3>{seconds / Hour}小时{seconds % Hour / 60}分钟</color>";

    private static string Ago(long seconds) => seconds >= 2 * Hour ? $"{seconds / Hour}小时前" : $"{seconds / 60}分钟前";

    /// <summary>A stall earns what its sign promises.</summary>
    private long IncomeOf(int floor) => floors[Math.Clamp(floor, 1, floors.Count) - 1].inCome;
}
