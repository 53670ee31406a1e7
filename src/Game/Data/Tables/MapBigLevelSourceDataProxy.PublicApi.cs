/*
 * Returns a chapter's unlockIndex, the shop score needed, or 0 without a row.
 */
namespace Gloabal;

public partial class MapBigLevelSourceDataProxy
{
    [PublicAPI]
    public int GetBigLevelUnlockLevel(int map, int bigLevel) => GetBigLevelInfo(map, bigLevel)?.unlockIndex ?? 0;
}
