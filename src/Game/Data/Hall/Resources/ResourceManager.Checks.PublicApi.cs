/*
 * Empties the yard's save and the cat refresh queue, then restores the starting state.
 */
namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void ResetPlayerCatData()
    {
        PlayerCatData!.Clear();
        CheckPlayerCatData();
        CatRefreshQueue?.timePointQueue.Clear();
        SavePlayerCatRefreshData();
    }
}
