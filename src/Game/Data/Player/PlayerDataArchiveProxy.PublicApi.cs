namespace Gloabal;

public partial class PlayerDataArchiveProxy
{
    [PublicAPI]
    public void UpdateHungupCoinIncome(long value)
    {
        Archive.hungupCoinIncome = value;
        SaveData();
    }

    [PublicAPI]
    public void UpdateHungupHeartIncome(long value)
    {
        Archive.hungupHeartIncome = value;
        SaveData();
    }

    [PublicAPI]
    public void UpdateHungupFishIncome(long value)
    {
        Archive.hungupFishIncome = value;
        SaveData();
    }
}
