/*
 * Writes a given player straight to the file, without bounding the power, and takes the copy read
 * back as PlayerData only if asked.
 */
using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void SavePlayerData(Player pPlayer, bool pNeedReload) => PlayerData = Save(PlayerFile, pPlayer, pNeedReload) ?? PlayerData;
}
