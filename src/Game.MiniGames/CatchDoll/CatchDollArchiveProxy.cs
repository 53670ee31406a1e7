/*
 * Loads the claw machine's archive when constructed, and offers the writes that the game needs. A
 * loaded archive survives the constructor only with a refresh time other than 0 and house ids
 * running 0, 1, 2, 3; anything else is replaced by defaults and saved. Later calls change that one
 * archive object in place, and Save writes it.
 */
using QVFW;

namespace CatchDollScene;

/// <summary>Saves the claw machine: its pool of eggs, and the houses in which eggs ripen.</summary>
public sealed class CatchDollArchiveProxy : BaseDataProxy
{
    public new const string NAME = nameof(CatchDollArchiveProxy);
    public const string PATH = "GameData//CatchDoll//gameData.json";

    public CatchDollArchiveProxy() : base(NAME)
    {
        m_serializePath = m_deserializePath = PATH;
        DeserializeData<CatchDollDataArchive>(useThread: false);

        // The pattern also fails when Data is null, which then leads to the defaults.
        if (Data is CatchDollDataArchive { lastRefreshTime: not 0, eggHouseInfo: var houses }
            && houses.Select(house => house.houseID).SequenceEqual(Enumerable.Range(0, CatchDollDataArchive.Houses)))
        {
            return;
        }

        SetDefault();
        Save();
    }

    public static CatchDollArchiveProxy Current => (CatchDollArchiveProxy)Facade.GetInstance().RetrieveProxy(NAME)!;

    public CatchDollDataArchive CatchDoll_Archive => (CatchDollDataArchive)Data!;

    public void SetDefault() => Data = new CatchDollDataArchive
    {
        eggHouseInfo = [.. Enumerable.Range(0, CatchDollDataArchive.Houses).Select(id => new CatchEggHouseInfo(id) { bLock = id > 0 })],
    };

    public void SaveResetEggspoolTime()
    {
        CatchDoll_Archive.lastRefreshTime = KVX.Rule.Time.current;
        Save();
    }

    /// <summary>Stores a house, and takes an egg of its kind from the pool.</summary>
    public void SaveEggHourseData(CatchEggHouseInfo house)
    {
        var pool = CatchDoll_Archive.eggPoolInfo;
        // The id serves as the index, which holds because the constructor accepts only ids equal
        // to their positions.
        CatchDoll_Archive.eggHouseInfo[house.houseID] = house;
        if (pool.Find(egg => egg.eggTypeID == house.eggTypeID) is { } taken)
            pool.Remove(taken);

        Save();
    }

    public void Save() => SerializeData(useThread: false);
}
