using Gloabal;

namespace Davo3VScene;

/// <summary>The yard's buildings in the level table.</summary>
public static class Building
{
    public const string Pan = "1";
    public const string Pond = "2";
    public const string FlowerBox = "3";

    public static BuildingLevelSourceDataProxy Levels => ProxyCollection.GetFacade().InstanceProxy<BuildingLevelSourceDataProxy>();

    public static BuildingLevelSourceInfo FirstLevelOf(string building) =>
        Levels.GetInfoByBuildingIdLevel(building, 1) ?? new BuildingLevelSourceInfo();

    /// <summary>What a level brings an hour by today's table; 0 before the first one. Old saves may still hold less.</summary>
    internal static int OutputOf(string building, int level) => Levels.GetInfoByBuildingIdLevel(building, level)?.addProp ?? 0;
}
