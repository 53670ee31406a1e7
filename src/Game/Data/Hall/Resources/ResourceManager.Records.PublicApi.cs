/*
 * Writes a record handed in by the caller to its file. With pNeedReload the property then takes
 * the copy read back; otherwise Save returns null and the property keeps its present record.
 */
using static ClientDefine.Store;
using static Definition.Constant;

namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void SavePhoneData(Phone pPhone, bool pNeedReload) =>
        PhoneData = Save(FILE_PHONE, pPhone, pNeedReload) ?? PhoneData;

    [PublicAPI]
    public void SaveCatLogData(CatLog pCatLog, bool pNeedReload) =>
        CatLogData = Save(FILE_CAT_LOG, pCatLog, pNeedReload) ?? CatLogData;

    [PublicAPI]
    public void SaveLimitGoodsData(LimitGoodsData pLimitGoodsData, bool pNeedReload) =>
        LimitGoodsData = Save(FILE_PLAYER_LIMIT_GOODS, pLimitGoodsData, pNeedReload) ?? LimitGoodsData;

    /// <summary>
    /// Must use the WithLit form, as LoadPlayerCatRefreshData reads the file that way.
    /// </summary>
    [PublicAPI]
    public void SavePlayerCatRefreshData() => WritePersistentFileWithLit(FILE_PLAYER_CAT_REFRESH_PLACE_TIME_QUEUE, CatRefreshQueue);
}
