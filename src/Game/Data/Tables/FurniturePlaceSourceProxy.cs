using QVFW;

namespace Gloabal;

/// <summary>The places where furniture can stand, for each house.</summary>
public class FurniturePlaceSourceProxy : BaseProxy
{
    public FurniturePlaceSourceProxy() => Data = new Dictionary<ShopType, List<FurniturePlaceSourceData>>
    {
        [ShopType.Zodizi] = ReadTable<FurniturePlaceSourceData>(@"Davo3V\Config\furniturePlace"),
        [ShopType.Cold] = ReadTable<FurniturePlaceSourceData>(@"Davo3V\Config\furniturePlace_cold"),
    };

    public Dictionary<ShopType, List<FurniturePlaceSourceData>> data => (Dictionary<ShopType, List<FurniturePlaceSourceData>>)Data!;

    /// <summary>None for a house without places. Lists that are set are sorted.</summary>
    public List<FurniturePlaceSourceData> this[ShopType houseType]
    {
        get => data.GetValueOrDefault(houseType, []);
        set
        {
            value.Sort();
            data[houseType] = value;
        }
    }

    /// <summary>The shop that has a place, as no two have one of the same number.</summary>
    public ShopType? ShopOf(int place) =>
        data.Where(shop => shop.Value.Exists(row => row.place == place)).Select(shop => (ShopType?)shop.Key).FirstOrDefault();

    public FurniturePlaceSourceData? GetDataByPlace(ShopType houseType, int place) => this[houseType].Find(row => row.place == place);
}
