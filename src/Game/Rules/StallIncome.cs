using CookingScene;
using Engine;
using Gloabal;

namespace KVX.Rule;

/// <summary>What the player's stall in the tower earns by itself, and whether it can still be left for a better one.</summary>
public static class StallIncome
{
    private static readonly PerWorld<StallMatchSourceDataProxy> floors = new(() => new(StallMatchSourceDataProxy.NAME, null));

    private static UserProxy User => ProxyCollection.userProxy;

    public static StallMatchSourceDataProxy Floors => floors.Value;

    /// <summary>Whether the player's stall is on the last floor. Until somebody takes it, nobody can be challenged from there.</summary>
    public static bool IsOnTop
    {
        get
        {
            var tower = Facade.GetInstance().InstanceProxy<CookingSaveProxy>().data;
            bool isTaken = tower.PK_nexttime > 0 && tower.PK_nexttime < Time.current;
            return tower.PK_floor >= Floors.StallMatchSource_Data!.datas.Count && !isTaken;
        }
    }

    /// <summary>Seconds after which a stall that nobody looks after stops earning.</summary>
    public static int LongestEarning => (User.data != null && User.isVip ? 8 : 4) * Time.TIME_ONE_HOUR;

    /// <summary>
    /// The gold that a floor brings in an hour. It grows with the player's shop, as its prices do: whoever climbs slowly would soon find
    /// nothing in it.
    /// </summary>
    public static int PerHour(StallMatchSourceInfo floor) => (int)Math.Max(floor.inCome, Task.ReadAmount(floor.growing, digits: 3));
}
