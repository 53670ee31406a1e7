namespace CatchDollScene;

/// <summary>What the form shows. Its two lists are those of the archive, so a change here only needs to be saved.</summary>
public sealed partial class CatchDollData
{
    public long lastResetTime;
    public long eggcoin;
    public long Diamond; // when the game was opened
    public List<CatchEggHouseInfo> eggHouseInfo = [];
    public List<CatchDollEgg> eggPoolInfo = [];
}
