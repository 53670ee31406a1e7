/*
 * Picks the materials of one type and quality into a new list.
 */
namespace Gloabal;

public partial class MaterialSourceDataProxy
{
    [PublicAPI]
    public List<MaterialSourceInfo> GetMaterials(int goodsType, int qualityType) =>
        [.. data.datas.Where(row => row.type == goodsType && row.quality == qualityType)];
}
