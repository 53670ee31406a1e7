/*
 * Scans the table on each call and returns a new list, empty without a match.
 */
namespace Gloabal;

public partial class UpgradeMaterialSourceDataProxy
{
    [PublicAPI]
    public List<UpgradeMaterialSourceData> GetMaterials(int goodsType, int qualityType) =>
        [.. data.datas.Where(row => row.type == goodsType && row.quality == qualityType)];
}
