using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;
using static ClientDefine.PetShopGoodsType;
using static KVX.ResourceManager;

namespace Review;

/// <summary>One thing that the pet shop sells, whatever table it comes from.</summary>
public sealed record PetShopOffer(string name, string description, Picture? picture, int coins, int stars = 0)
{
    public string id { get; private init; } = "";

    public PetShopGoodsType type { get; private init; }

    /// <summary>The likability that a snack or toy brings.</summary>
    public int Liking { get; private init; }

    /// <summary>The day from which it is sold.</summary>
    public int Day { get; private init; }

    /// <summary>The table row, if this is a piece of the yard's furniture.</summary>
    public CatSpecialToyProperty? Special { get; private init; }

    public bool CostsStars => coins < 1;

    public int price => CostsStars ? stars : coins;

    public bool IsOwned => type switch
    {
        PetShopGoodsType.cat => Row(id, Player.bag.ownedCats)?.count > 0,
        toy => Row(id, Player.bag.ownedCatToys)?.count > 0,
        _ => Special != null && Player.bag.ownedCatSpecialToys.Contains(id),
    };

    public bool IsDayReached => Player.day_progress >= Day;

    /// <summary>Whether the player has to buy the level below first, as with pans, basins and sandboxes.</summary>
    public bool NeedsPredecessor => type is Pan or CatBasin or SandBox && Special?.level > 1;

    public CatSpecialToyProperty? Predecessor =>
        NeedsPredecessor
            ? Instance.CatSpecialToyEditData!.datas.Find(row => row.type == Special!.type && row.level == Special.level - 1)
            : null;

    public bool OwnsPredecessor => Predecessor is { } row && Player.bag.ownedCatSpecialToys.Contains(row.id);

    public bool IsLocked => !IsOwned && (!IsDayReached || NeedsPredecessor && !OwnsPredecessor);

    private static Store.Player Player => Instance.PlayerData!;

    /// <exception cref="ArgumentException">The kind's table has no such row.</exception>
    public static PetShopOffer Of(string id, PetShopGoodsType type) =>
        Find(id, type) ?? throw new ArgumentException($"The pet shop has no {type} {id}");

    /// <summary>As <see cref="Of"/>, but null for a thing that the kind's table doesn't have.</summary>
    public static PetShopOffer? Find(string id, PetShopGoodsType type) =>
        (Consumable(id, type) ?? Lasting(id, type)) is { } found ? found with { id = id, type = type } : null;

    /// <summary>Puts the thing into the bag and saves. The number only counts for consumable goods.</summary>
    public void Grant(int number)
    {
        switch (type)
        {
            case PetShopGoodsType.cat:
                GameStore.BuyCat(id, pAutoSave: true);
                break;
            case toy:
                GameStore.BuyCatToy(id, pAutoSave: true);
                break;
            case food:
                GameStore.BuyCatFood(id, number, pAutoSave: true);
                break;
            case snack:
                GameStore.BuyCatSnacks(id, number, pAutoSave: true);
                break;
            case fishFood:
                GameStore.BuyFishFood(id, number, pAutoSave: true);
                break;
            case seed:
                GameStore.BuyVegetableSeed(id, number, pAutoSave: true);
                break;
            case Clean:
                GameStore.BuyCatClean(id, number, pAutoSave: true);
                break;
            case Fertilizers:
                GameStore.BuyFlowerFood(number, pAutoSave: true);
                break;
            default:
                GameStore.BuyFurniture(type, id);
                break;
        }
    }

    private static PetShopOffer? Consumable(string id, PetShopGoodsType type) => type switch
    {
        food when Row(id, Instance.CatFoodEditData?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadFoodPicture(id), row.price),
        snack when Row(id, Instance.CatSnacksEditData?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadSnacksPicture(id), row.price) { Liking = row.baseLike },
        fishFood when Row(id, Instance.FishFoodEditData?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadYardFishFoodPicture(id), row.price),
        seed when Row(id, Instance.VegetableSeedEditData?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadYardSeedPicture(id), row.price),
        Clean when Row(id, Instance.CatCleanEditData?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadCatCleanPicture(id), row.price),
        Fertilizers when Ware.GoodsRow(id) is { } row => new(row.name, row.description, GameStore.LoadGoodsPicture(id), row.price),
        _ => null,
    };

    // Toys and cat houses are sold from the first day on, whatever day their rows name.
    private static PetShopOffer? Lasting(string id, PetShopGoodsType type) => type switch
    {
        PetShopGoodsType.cat when GameRule.Cat.GetCatRow(id) is { } row =>
            new(GameRule.Cat.GetCatName(id), row.description, GameStore.LoadCatGroupPicture(id, isBg: false), 0, row.price2)
            {
                Day = row.unlockDay
            },
        toy when Row(id, Instance.CatToyEditData4?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadCatToyPicture4(id), row.price1, row.price2) { Liking = row.baseLikable },
        <= SandBox or Translator or FlowerBox when Row(id, Instance.CatSpecialToyEditData?.datas) is { } row =>
            new(row.name, row.description, GameStore.LoadSpecialToyPicture(id), row.price, row.price2)
            {
                Special = row,
                Day = type == CatHouse ? 0 : row.day,
            },
        _ => null,
    };

    private static T? Row<T>(string id, List<T>? rows) where T : BaseProperty => Util.GetListDataById(id, rows);
}
