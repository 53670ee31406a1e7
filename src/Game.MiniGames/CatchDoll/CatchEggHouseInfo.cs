namespace CatchDollScene;

/// <summary>A house in which an egg ripens.</summary>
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
