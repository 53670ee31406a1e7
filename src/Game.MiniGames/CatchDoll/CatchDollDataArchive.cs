using QVFW;

namespace CatchDollScene;

/// <summary>What is saved of the claw machine.</summary>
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
        get
        {
            var hatching = eggHouseInfo.FindAll(house => house.eggTypeID != CatchEggHouseInfo.NoEgg);
            if (hatching.Count > 0)
                return hatching.Min(house => house.openTime);

            return hasCaught ? long.MaxValue : 0;
        }
    }

    public int GetBeCatchTimes(string key) => beCatchTimes.GetValueOrDefault(key);

    /// <summary>Removes the eggs whose kind is not in the table, and any in a locked house.</summary>
    public void DropEggsWithout(Predicate<int> isKnown)
    {
        eggPoolInfo.RemoveAll(egg => !isKnown(egg.eggTypeID));
        eggHouseInfo.FindAll(house => house.bLock || !isKnown(house.eggTypeID)).ForEach(house => house.Empty());
    }
}

[Serializable]
public sealed class CatchDollEgg()
{
    /// <summary>Tells this egg from all others in the pool.</summary>
    public string uuidn = "";

    public int eggTypeID;

    public CatchDollEgg(int typeId) : this()
    {
        uuidn = Guid.NewGuid().ToString("N");
        eggTypeID = typeId;
    }
}
