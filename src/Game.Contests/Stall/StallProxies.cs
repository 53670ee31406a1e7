using Gloabal;
using LevelScene;

namespace StallMatchScene;

/// <summary>Typed access to the proxies of the stall match, which are registered under their class names.</summary>
internal static class StallProxies
{
    public static StallMatchSourceDataProxy Floors => LevelProxies.Need<StallMatchSourceDataProxy>();

    public static StallMatchRewardSourceDataProxy Rewards => LevelProxies.Need<StallMatchRewardSourceDataProxy>();

    public static StallMatchListDataProxy List => LevelProxies.Need<StallMatchListDataProxy>();

    public static StallMatchPrepareData Prepared => LevelProxies.Need<StallMatchPrepareDataProxy>().StallMatchPrepare_Data!;
}
