/*
 * Keeps the claw machine's saved state, and the proxy that reads and writes it. The proxy's
 * constructor loads the archive and keeps it only if the pool has been filled before and the
 * houses have the ids 0 to 3 in that order; otherwise it stores a fresh default. The order matters
 * later, as a house is stored at the list index equal to its id. Changes to the archive, its
 * houses or its eggs stay in memory until Save is called.
 */
using QVFW;

namespace CatchDollScene;

[Serializable]
public sealed class CatchDollDataArchive : BaseData
{
    public const int Houses = 4;

    public long lastRefreshTime; // of the pool; 0 before the first
    public long eggcoin = 100;
    public List<CatchEggHouseInfo> eggHouseInfo = [];
    public List<CatchDollEgg> eggPoolInfo = [];
    public Dictionary<string, int> beCatchTimes = []; // how often each reward came, by its id

    public bool hasCaught; // an egg, ever

    /// <summary>When the next egg can be opened. A player who never caught one is invited at once.</summary>
    public long NextRipeTime
    {
        // Houses ripening at 500 and 300 give 300, and one whose time was set to 0 gives 0. With
        // no egg in any house the answer is 0 before the first catch and the largest long after
        // it.
        get
        {
            var hatching = eggHouseInfo.FindAll(house => house.eggTypeID != CatchEggHouseInfo.NoEgg);
            if (hatching.Count > 0) return hatching.Min(house => house.openTime);
            return hasCaught ? long.MaxValue : 0;
        }
    }

    public int GetBeCatchTimes(string key) => beCatchTimes.GetValueOrDefault(key);

    /// <summary>Removes the eggs whose kind is not in the table, and any in a locked house.</summary>
    public void DropEggsWithout(Predicate<int> isKnown)
    {
        eggPoolInfo.RemoveAll(egg => !isKnown(egg.eggTypeID));
        // Emptying leaves the lock as it is, so a locked house loses only its egg. A free house
        // holds -1 and, where that kind is unknown, is emptied again without effect.
        eggHouseInfo.FindAll(house => house.bLock || !isKnown(house.eggTypeID)).ForEach(house => house.Empty());
    }
}

[Serializable]
public sealed class CatchEggHouseInfo()
{
    public const int NoEgg = -1;

    public int houseID;
    public int eggTypeID;
    public long openTime;
    public bool bSpeedUp;
    public bool bLock;

    public CatchEggHouseInfo(int id) : this()
    {
        houseID = id;
        eggTypeID = NoEgg;
        bLock = true;
    }

    public void Empty()
    {
        eggTypeID = NoEgg;
        openTime = 0;
        bSpeedUp = false;
    }
}

[Serializable]
public sealed class CatchDollEgg()
{
    public string uuidn = "";
    public int eggTypeID;

    public CatchDollEgg(int typeId) : this()
    {
        uuidn = Guid.NewGuid().ToString("N");
        eggTypeID = typeId;
    }
}

public sealed class CatchDollArchiveProxy : BaseDataProxy
{
    public new const string NAME = nameof(CatchDollArchiveProxy);
    public const string PATH = "GameData//CatchDoll//gameData.json";

    public CatchDollArchiveProxy() : base(NAME)
    {
        m_serializePath = m_deserializePath = PATH;
        DeserializeData<CatchDollDataArchive>(useThread: false);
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

    /// <summary>
    /// The house constructor locks; the initializer runs after it and opens house 0, so a new
    /// player has one place for an egg.
    /// </summary>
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
        CatchDoll_Archive.eggHouseInfo[house.houseID] = house;
        // Takes out the first match alone, so with two eggs of one kind the other stays in the
        // pool.
        if (pool.Find(egg => egg.eggTypeID == house.eggTypeID) is { } taken) pool.Remove(taken);
        Save();
    }

    public void Save() => SerializeData(useThread: false);
}
