using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A kind of thing that the hall gives away: where the pictures and the names of its members come from.</summary>
internal sealed class Ware(Func<string, Picture?> picture, Func<string, string?> name)
{
    public static readonly Ware Coin = new(_ => Function.Vantor.LoadSprite("Sprites/Common/coin"), _ => "金币");
    public static readonly Ware Star = new(_ => Function.Vantor.LoadSprite("Sprites/Common/star"), _ => "星星");
    public static readonly Ware Goods = new(GameStore.LoadGoodsPicture, id => GoodsRow(id)?.name);
    public static readonly Ware CatFood = new(GameStore.LoadFoodPicture, id => Row(id, s => s.CatFoodEditData, s => s.LoadCatFood())?.name);
    public static readonly Ware Snack = new(GameStore.LoadSnacksPicture, id => Row(id, s => s.CatSnacksEditData, s => s.LoadCatSnacks())?.name);
    public static readonly Ware Bait = new(GameStore.LoadYardFishFoodPicture, id => Row(id, s => s.FishFoodEditData, s => s.LoadFishFood())?.name);
    public static readonly Ware Fish = new(GameStore.LoadYardFishPicture, id => Row(id, s => s.FishEditData, s => s.LoadFish())?.name);
    public static readonly Ware Seed = new(GameStore.LoadYardSeedPicture, id => Row(id, s => s.VegetableSeedEditData, s => s.LoadVegetableSeed())?.name);
    public static readonly Ware Crop = new(GameStore.LoadYardFruitPicture, id => Row(id, s => s.VegetableEditData, s => s.LoadVegetable())?.name);
    public static readonly Ware Manure = new(GameStore.LoadShitPicture, id => Row(id, s => s.CatShitEditData, s => s.LoadCatShit())?.name);
    public static readonly Ware Clean = new(GameStore.LoadCatCleanPicture, id => Row(id, s => s.CatCleanEditData, s => s.LoadCatClean())?.name);
    public static readonly Ware Collection = new(GameStore.LoadCatCollectionPicture, id => Row(id, s => s.CatCollectionsEditData, s => s.LoadCatCollections())?.name);

    // These are only ever shown without a name.
    public static readonly Ware Toy = new(GameStore.LoadCatToyPicture4, _ => null);
    public static readonly Ware SpecialToy = new(GameStore.LoadSpecialToyPicture, _ => null);
    public static readonly Ware EndlessPower = new(GameStore.LoadMaxPowerPicture, _ => null);
    public static readonly Ware MasterBox = new(_ => GameStore.LoadBoxPicture($"{(int)BoxType.MasterChallenge}"), _ => null);

    public Picture? PictureOf(string id) => picture(id);

    public string NameOf(string id) => name(id) ?? "";

    public static GoodsProperty? GoodsRow(string id) => Row(id, s => s.GoodsEditData, s => s.LoadGoods());

    /// <summary>What a row of the mail rewards stands for; no ware when there is no such row.</summary>
    public static (Ware? Ware, string Id) OfMail(string rewardId)
    {
        var row = Row(rewardId, s => s.EmailRewardData, s => s.LoadEmailReward());
        var ware = row?.egtype switch
        {
            EmailRewardType.Goods or EmailRewardType.PowerBottle or EmailRewardType.TickoutTicket => Goods,
            EmailRewardType.Cat_Food => CatFood,
            EmailRewardType.Cat_Snacks => Snack,
            EmailRewardType.Fish_Food => Bait,
            EmailRewardType.Fish => Fish,
            EmailRewardType.Seed => Seed,
            EmailRewardType.Crop => Crop,
            EmailRewardType.Cat_Shit => Manure,
            EmailRewardType.Coin => Coin,
            EmailRewardType.Star => Star,
            EmailRewardType.MaxPower => EndlessPower,
            _ => null,
        };
        return (ware, $"{row?.egid}");
    }

    public static EmailRewardType MailTypeOf(string rewardId) =>
        Row(rewardId, s => s.EmailRewardData, s => s.LoadEmailReward())?.egtype ?? EmailRewardType.None;

    // Rewards are also shown where the hall was never entered, and so hasn't read its tables.
    private static T? Row<T>(string id, Func<ResourceManager, EditorData<T>?> table, Action<ResourceManager> load) where T : BaseProperty
    {
        if (table(Instance) == null) load(Instance);
        return Util.GetListDataById(id, table(Instance)!.datas);
    }
}
