using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A kind of reward in the hall: its pictures, its texts, and how it is put into the bag.</summary>
internal sealed class Ware(Func<string, Picture?> picture, Func<string, (string Name, string Description)?> texts, Ware.Grant? grant)
{
    private const int HalfAnHour = 1800, AnHour = 3600;

    public static readonly Ware Coin = new(_ => Function.Vantor.LoadSprite("Sprites/Common/coin"), _ => ("金币", ""),
        (_, count, saves) => ClientDefineFunction.AddCoin(Instance.PlayerData!, count, saves));
    public static readonly Ware Star = new(_ => Function.Vantor.LoadSprite("Sprites/Common/star"), _ => ("星星", ""),
        (_, count, saves) => ClientDefineFunction.AddStar(Instance.PlayerData!, count, saves));

    // These kinds share a table, but each has its own list in the bag.
    public static readonly Ware Goods = OfGoods(GameStore.BuyGoods);
    public static readonly Ware Bottle = OfGoods(GameStore.BuyPowerBottle);
    public static readonly Ware Ticket = OfGoods((_, count, saves) => GameStore.BuyTickoutTicket(count, saves));

    public static readonly Ware CatFood = new(GameStore.LoadFoodPicture,
        Texts(s => s.CatFoodEditData, s => s.LoadCatFood(), r => (r.name, r.description)), GameStore.BuyCatFood);
    public static readonly Ware Snack = new(GameStore.LoadSnacksPicture,
        Texts(s => s.CatSnacksEditData, s => s.LoadCatSnacks(), r => (r.name, r.description)), GameStore.BuyCatSnacks);
    public static readonly Ware Bait = new(GameStore.LoadYardFishFoodPicture,
        Texts(s => s.FishFoodEditData, s => s.LoadFishFood(), r => (r.name, r.description)), GameStore.BuyFishFood);
    public static readonly Ware Fish = new(GameStore.LoadYardFishPicture,
        Texts(s => s.FishEditData, s => s.LoadFish(), r => (r.name, r.description)), GameStore.BuyFish);
    public static readonly Ware Seed = new(GameStore.LoadYardSeedPicture,
        Texts(s => s.VegetableSeedEditData, s => s.LoadVegetableSeed(), r => (r.name, r.description)), GameStore.BuySeeds);
    public static readonly Ware Crop = new(GameStore.LoadYardFruitPicture,
        Texts(s => s.VegetableEditData, s => s.LoadVegetable(), r => (r.name, r.description)), GameStore.BuyFruits);
    public static readonly Ware Manure = new(GameStore.LoadShitPicture,
        Texts(s => s.CatShitEditData, s => s.LoadCatShit(), r => (r.name, r.description)), GameStore.BuyShit);
    public static readonly Ware Clean = new(GameStore.LoadCatCleanPicture,
        Texts(s => s.CatCleanEditData, s => s.LoadCatClean(), r => (r.name, r.description)), GameStore.BuyCatClean);

    // These kinds can't be given here, as each has a rule of its own.
    public static readonly Ware Toy = new(GameStore.LoadCatToyPicture4,
        Texts(s => s.CatToyEditData, s => s.LoadCatToy(), r => (r.name, r.description)), null);
    public static readonly Ware SpecialToy = new(GameStore.LoadSpecialToyPicture,
        Texts(s => s.CatSpecialToyEditData, s => s.LoadCatSpecialToy(), r => (r.name, r.description)), null);
    public static readonly Ware Collection = new(GameStore.LoadCatCollectionPicture,
        Texts(s => s.CatCollectionsEditData, s => s.LoadCatCollections(), r => (r.name, r.description)), null);

    // These kinds are always shown without a name.
    public static readonly Ware MasterBox = new(_ => GameStore.LoadBoxPicture($"{(int)BoxType.MasterChallenge}"), _ => null, null);
    public static readonly Ware EndlessPower = new(GameStore.LoadMaxPowerPicture, _ => null,
        (id, _, _) => GameRule.Common.AddInifinatePowerTime(id == "1" ? HalfAnHour : AnHour));

    public delegate void Grant(string id, int count, bool saves);

    public Picture? PictureOf(string id) => picture(id);

    public string NameOf(string id) => texts(id)?.Name ?? "";

    public string DescriptionOf(string id) => texts(id)?.Description ?? "";

    /// <summary>What the player can do with it. The descriptions of goods say so, those of other things tell a story.</summary>
    public string UseOf(string id)
    {
        if (this == Goods)
            return DescriptionOf(id).TrimEnd('。');
        if (this == CatFood)
            return "倒进食盆，猫咪饿了会自己来吃";
        if (this == Snack)
            return "点点地毯上的猫，就能喂给它";

        return this == Clean ? "点点地毯上的猫，就能帮它梳洗" : "";
    }

    /// <summary>Gives the player a number of these things, and saves.</summary>
    public void Give(string id, int count) => grant?.Invoke(id, count, true);

    public static GoodsProperty? GoodsRow(string id) => Row(id, s => s.GoodsEditData, s => s.LoadGoods());

    /// <summary>The thing that a row of the mail rewards means. The ware is null when there is no such row.</summary>
    public static (Ware? Ware, string Id) OfMail(string rewardId)
    {
        var row = Row(rewardId, s => s.EmailRewardData, s => s.LoadEmailReward());
        var ware = row?.egtype switch
        {
            EmailRewardType.Goods => Goods,
            EmailRewardType.PowerBottle => Bottle,
            EmailRewardType.TickoutTicket => Ticket,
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

    /// <summary>
    /// Whether a row of the mail rewards is only sold. Endless power and tickets are never sent in a letter or won as a prize.
    /// </summary>
    public static bool IsOnlySold(string rewardId) => MailTypeOf(rewardId) is EmailRewardType.MaxPower or EmailRewardType.TickoutTicket;

    /// <summary>The row of the mail rewards that stands for a thing.</summary>
    public static string? MailRowOf(EmailRewardType type, string id)
    {
        if (Instance.EmailRewardData == null)
            Instance.LoadEmailReward();

        return Instance.EmailRewardData!.datas.Find(row => row.egtype == type && $"{row.egid}" == id)?.id;
    }

    public static EmailRewardType MailTypeOf(string rewardId) =>
        Row(rewardId, s => s.EmailRewardData, s => s.LoadEmailReward())?.egtype ?? EmailRewardType.None;

    private static Ware OfGoods(Grant grant) =>
        new(GameStore.LoadGoodsPicture, id => GoodsRow(id) is { } row ? (row.name, row.description) : null, grant);

    private static Func<string, (string, string)?> Texts<T>(
        Func<ResourceManager, EditorData<T>?> table, Action<ResourceManager> load, Func<T, (string, string)> read) where T : BaseProperty =>
        id => Row(id, table, load) is { } row ? read(row) : null;

    // Rewards are also shown to players who never entered the hall, so its tables may not be loaded yet.
    private static T? Row<T>(string id, Func<ResourceManager, EditorData<T>?> table, Action<ResourceManager> load) where T : BaseProperty
    {
        if (table(Instance) == null)
            load(Instance);

        return Util.GetListDataById(id, table(Instance)!.datas);
    }
}
