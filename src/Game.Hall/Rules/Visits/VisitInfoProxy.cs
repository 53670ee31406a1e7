using static KVX.ResourceManager;

namespace ZodiziHouseScene;

/// <summary>
/// The two files with the visitors of the normal day: 1 is the day that is played, 2 the state to which a lost day returns.
/// </summary>
public sealed class VisitInfoProxy() : Proxy(nameof(VisitInfoProxy))
{
    [PublicAPI]
    public static void SaveVisitInfo(VisitInfo pInfo, int num)
    {
        if (GameStore.VisitPath(num) is { } path)
            WritePersistentFile(path, pInfo);
    }

    [PublicAPI]
    public static VisitInfo ReadVisitInfo(int num) =>
        GameStore.VisitPath(num) is { } path ? ReadPersistentFile<VisitInfo>(path) : new VisitInfo();

    [PublicAPI]
    public static void DeleteVisitInfoData(int num) => SaveVisitInfo(new VisitInfo(), num);

    [PublicAPI]
    public static bool IsVisitInfoExist(int num) => ReadVisitInfo(num).customers is { Count: > 0 };
}
