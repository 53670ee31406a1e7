/*
 * Hands out the record's own lists, not copies, so callers' edits change it.
 */
namespace CatchDollScene;

public sealed partial class CatchDollData
{
    [PublicAPI]
    public List<CatchEggHouseInfo> GetEggshouseInfo() => eggHouseInfo;

    [PublicAPI]
    public List<CatchDollEgg> GetEggspoolInfo() => eggPoolInfo;
}
