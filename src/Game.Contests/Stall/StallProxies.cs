using Gloabal;
using LevelScene;

namespace StallMatchScene;

/// <summary>Typed access to the proxies of the stall match, which are registered under their class names.</summary>
internal static class StallProxies
{
    public static StallMatchSourceDataProxy Floors => LevelProxies.Need<StallMatchSourceDataProxy>();

    /// <summary>Reads the floors anew, with what they bring in a shop of the player's level.</summary>
    public static StallMatchSourceDataProxy ReadFloors()
    {
        var table = new StallMatchSourceDataProxy(StallMatchSourceDataProxy.NAME, null);
        foreach (var floor in table.StallMatchSource_Data!.datas)
            floor.inCome = KVX.Rule.StallIncome.PerHour(floor);

        return table;
    }

    public static StallMatchRewardSourceDataProxy Rewards => LevelProxies.Need<StallMatchRewardSourceDataProxy>();

    public static StallMatchListDataProxy List => LevelProxies.Need<StallMatchListDataProxy>();

    public static StallMatchPrepareData Prepared => LevelProxies.Need<StallMatchPrepareDataProxy>().StallMatchPrepare_Data!;
}
