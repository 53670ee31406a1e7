/*
 * Answers what a building has unlocked up to a level, what is still locked, and which level
 * unlocks a given thing. The snack and fish methods only choose the building's id; the filtering
 * is shared and starts from the rows with a non-empty lockIds. A single level is looked up through
 * an index instead, which also finds rows that unlock nothing.
 */
using QVFW;

namespace Gloabal;

/// <summary>The table of the yard's buildings: what each level costs and unlocks.</summary>
public class BuildingLevelSourceDataProxy() : RowTableProxy<BuildingLevelSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\BuildingLevelSource";

    private const string Pan = "1";
    private const string Pond = "2";

    private readonly RowIndex<(string, int), BuildingLevelSourceInfo> byLevel = new(row => (row.buildingId, row.level));

    public BuildingLevelSourceInfo? GetInfoByBuildingIdLevel(string buildingId, int level) => byLevel.Find(datas, (buildingId, level));

    public List<string> GetUnlockSnack(int level) => GetUnlocked(Pan, level);

    public List<string> GetUnlockFish(int level) => GetUnlocked(Pond, level);

    /// <summary>What a building still has to unlock.</summary>
    public List<BuildingLevelSourceInfo> GetLockList(string buildingId, int level) =>
        [.. Unlocking(buildingId).Where(row => row.level > level)];

    public int GetLevelBySnackId(string snackId) => GetLevelOf(Pan, snackId);

    public int GetLevelByFishId(string fishId) => GetLevelOf(Pond, fishId);

    /// <summary>The level that unlocks something; 0 for what the building doesn't unlock.</summary>
    private int GetLevelOf(string buildingId, string id) => Unlocking(buildingId).FirstOrDefault(row => row.lockIds == id)?.level ?? 0;

    /// <summary>
    /// Cumulative: level 3 gives the lockIds of levels 1 to 3, in table order, each as the whole
    /// text of its row.
    /// </summary>
    private List<string> GetUnlocked(string buildingId, int level) =>
        [.. Unlocking(buildingId).Where(row => row.level <= level).Select(row => row.lockIds)];

    private IEnumerable<BuildingLevelSourceInfo> Unlocking(string buildingId) =>
        datas.Where(row => row.buildingId == buildingId && row.lockIds.Length > 0);
}
