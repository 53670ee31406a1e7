using ClientDefine;
using KVX;
using KVX.Define;
using static ClientDefine.PetShopGoodsType;
using Listed = (string Id, ClientDefine.PetShopGoodsType Type);

namespace Review;

/// <summary>What the pet shop lists under each of its tags. Tag 0 stands for everything; a row is sold when its showInShop is 0.</summary>
internal static class PetShopShelves
{
    /// <summary>The tags of the installations that have a place in the house.</summary>
    public const int HousesTag = 1, BasinsTag = 2, ToysTag = 3, ToolsTag = 4;

    /// <summary>The tags among the consumable goods.</summary>
    public const int FoodTag = 1, SnacksTag = 2, BaitTag = 3, SeedsTag = 4, CleaningTag = 5;

    private const int ConsumableKinds = 5;

    private static ResourceManager Records => ResourceManager.Instance;

    private static IEnumerable<Listed> Toys => Records.CatToyEditData4!.datas.Where(row => row.showInShop == 0).As(toy);

    /// <summary>Whether a kind of goods can be used in the house, without the yard.</summary>
    public static bool IsForHouse(PetShopGoodsType type) =>
        type is PetShopGoodsType.cat or toy or CatHouse or CatBasin or Pan or PlantBox
            or food or snack or fishFood or seed or Clean;

    public static IEnumerable<Listed> Cats(int tag) =>
        Records.CatEditData!.datas.Where(row => row.showInShop == 0 && (tag == 0 || row.petType == tag)).As(PetShopGoodsType.cat);

    public static IEnumerable<Listed> Installations(int tag) => tag switch
    {
        0 =>
        [
            .. Furniture(type => type is not (CatHouse or CatBasin or SandBox)), .. Toys,
            .. Furniture(type => type is CatHouse or CatBasin or SandBox)
        ],
        HousesTag => Furniture(type => type is CatHouse),
        BasinsTag => Furniture(type => type is CatBasin),
        ToysTag => Toys,
        ToolsTag => Furniture(type => type is not (CatHouse or CatBasin)),
        _ => [],
    };

    public static IEnumerable<Listed> Consumables(int tag) => tag switch
    {
        0 => Enumerable.Range(1, ConsumableKinds).SelectMany(Consumables),
        FoodTag => Records.CatFoodEditData!.datas.As(food),
        SnacksTag => Records.CatSnacksEditData!.datas.Where(row => row.showInShop == 0).As(snack),
        BaitTag => Records.FishFoodEditData!.datas.As(fishFood),
        SeedsTag => Records.VegetableSeedEditData!.datas.As(seed),
        CleaningTag => Records.CatCleanEditData!.datas.As(Clean),
        _ => [],
    };

    private static IEnumerable<Listed> Furniture(Func<PetShopGoodsType, bool> fits) =>
        Records.CatSpecialToyEditData!.datas.Where(row => row.showInShop == 0 && fits((PetShopGoodsType)row.type))
            .Select(row => (row.id, (PetShopGoodsType)row.type));

    private static IEnumerable<Listed> As(this IEnumerable<BaseProperty> rows, PetShopGoodsType type) => rows.Select(row => (row.id, type));
}
