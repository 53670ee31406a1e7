using Engine;
using QVFW;
using static ClientDefine.Store;
using static Definition.Constant;

namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void SavePlayerData(Player pPlayer, bool pNeedReload) => PlayerData = Save(PlayerFile, pPlayer, pNeedReload) ?? PlayerData;
}
