namespace LevelScene;

public partial class MapLevelDataArchiveProxy
{
    [PublicAPI]
    public void SaveArchive(MapLevelDataArchive archive) => Replace(archive);

    /// <summary>The entry of a map. For one that wasn't reached it is a new entry, which isn't stored.</summary>
    [PublicAPI]
    public MapBigLevelInfo GetMapInfo(int map) => FindMap(map) ?? new MapBigLevelInfo();

    [PublicAPI]
    public int GetBigestLevelInfo(int map) => GetMapInfo(map).bigLevelList.Count;

    [PublicAPI]
    public MapState GetMapState(int map) => FindMap(map)?.state ?? MapState.Lock;
}
