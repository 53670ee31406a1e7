namespace CatchDollScene;

/// <summary>A house in which an egg ripens.</summary>
[Serializable]
public sealed class CatchEggHouseInfo()
{
    public const int NoEgg = -1;

    public int houseID;

    /// <summary>The kind of egg by its id in the table, or <see cref="NoEgg"/>.</summary>
    public int eggTypeID;

    /// <summary>When the egg can be opened, in Unix seconds.</summary>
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
