using CookingScene;
using Engine;
using Gloabal;

namespace KVX.Rule;

/// <summary>What the player's stall in the tower earns by itself, and whether there is a better one.</summary>
public static class StallIncome
{
    private static readonly PerWorld<StallMatchSourceDataProxy> floors = new(() => new(StallMatchSourceDataProxy.NAME, null));

    /// <summary>The tower's floors, as their table has them.</summary>
    public static StallMatchSourceDataProxy Floors => floors.Value;

    /// <summary>
    /// Whether the player can win another stall. Nobody sits above the last floor, but after a while rivals drive the player down from
    /// there.
    /// </summary>
    public static bool HasRival => Tower.PK_floor < Floors.StallMatchSource_Data!.datas.Count
        || (Tower.PK_nexttime > 0 && Tower.PK_nexttime < Time.current);

    private static CookingSaveData Tower => ProxyCollection.GetFacade().InstanceProxy<CookingSaveProxy>().data;

    private static UserProxy User => ProxyCollection.userProxy;

    /// <summary>Seconds after which a stall that nobody looks after stops earning.</summary>
    public static int LongestEarning => (User.data != null && User.isVip ? 8 : 4) * Time.TIME_ONE_HOUR;

    /// <summary>
    /// The gold that a floor brings in an hour. It grows with the player's shop, as its prices do: whoever climbs slowly would soon find
    /// nothing in it.
    /// </summary>
    public static int PerHour(StallMatchSourceInfo floor) => (int)Math.Max(floor.inCome, Task.ReadAmount(floor.growing, digits: 3));
}
