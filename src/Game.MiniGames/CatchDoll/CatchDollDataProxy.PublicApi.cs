namespace CatchDollScene;

public sealed partial class CatchDollDataProxy
{
    /// <summary>Moves an egg into the first free house, and lets it be seen flying there.</summary>
    [PublicAPI]
    public bool PutEggInHouse(string uuid)
    {
        bool isHoused = HouseEgg(uuid);
        if (isHoused)
            ShowCatch();

        return isHoused;
    }
}
