using System.Globalization;
using ClientDefine;
using Modules;
using QVFW;
using static ClientDefine.Store;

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
