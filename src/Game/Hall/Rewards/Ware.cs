/*
 * Gives pictures, names and descriptions for the things that the hall hands out, whatever table
 * they come from. A Ware is a set of lookup functions that take an id; most are built by Of, which
 * goes through Row to the table, and Row reads a table that isn't there yet. OfMail, MailRowOf and
 * MailTypeOf translate between rows of the mail rewards and the things they stand for, so that
 * dialogs can show a reward and the mail code can grant it.
 */
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A kind of thing that the hall gives away: where the pictures and the names of its members come from.</summary>
internal sealed class Ware(Func<string, Picture?> picture, Func<string, string?> name, Func<string, string?>? description = null)
{
    /// <summary>
    /// Coins and stars have no table: whatever the id, picture and name are the same.
    /// </summary>
    public static readonly Ware Coin = new(_ => Function.Vantor.LoadSprite("Sprites/Common/coin"), _ => "金币");
    public static readonly Ware Star = new(_ => Function.Vantor.LoadSprite("Sprites/Common/star"), _ => "星星");
    /// <summary>
    /// The four arguments are the picture by id, the table as it stands now, how to read it, and
    /// which texts of a row to use. The second and third must mean the same table, or Row would
    /// load one and then look into another.
    /// </summary>
    public static readonly Ware Goods =
        Of(GameStore.LoadGoodsPicture, s => s.GoodsEditData, s => s.LoadGoods(), r => (r.name, r.description));
    public static readonly Ware CatFood =
        Of(GameStore.LoadFoodPicture, s => s.CatFoodEditData, s => s.LoadCatFood(), r => (r.name, r.description));
    public static readonly Ware Snack =
        Of(GameStore.LoadSnacksPicture, s => s.CatSnacksEditData, s => s.LoadCatSnacks(), r => (r.name, r.description));
    public static readonly Ware Bait =
        Of(GameStore.LoadYardFishFoodPicture, s => s.FishFoodEditData, s => s.LoadFishFood(), r => (r.name, r.description));
    public static readonly Ware Fish =
        Of(GameStore.LoadYardFishPicture, s => s.FishEditData, s => s.LoadFish(), r => (r.name, r.description));
    public static readonly Ware Seed =
        Of(GameStore.LoadYardSeedPicture, s => s.VegetableSeedEditData, s => s.LoadVegetableSeed(), r => (r.name, r.description));
    public static readonly Ware Crop =
        Of(GameStore.LoadYardFruitPicture, s => s.VegetableEditData, s => s.LoadVegetable(), r => (r.name, r.description));
    public static readonly Ware Manure =
        Of(GameStore.LoadShitPicture, s => s.CatShitEditData, s => s.LoadCatShit(), r => (r.name, r.description));
    public static readonly Ware Clean =
        Of(GameStore.LoadCatCleanPicture, s => s.CatCleanEditData, s => s.LoadCatClean(), r => (r.name, r.description));
    public static readonly Ware SpecialToy =
        Of(GameStore.LoadSpecialToyPicture, s => s.CatSpecialToyEditData, s => s.LoadCatSpecialToy(), r => (r.name, r.description));
    public static readonly Ware Collection =
        Of(GameStore.LoadCatCollectionPicture, s => s.CatCollectionsEditData, s => s.LoadCatCollections(), r => (r.name, r.description));

    // These are only ever shown without a name.
    public static readonly Ware Toy = new(GameStore.LoadCatToyPicture4, _ => null);
    public static readonly Ware EndlessPower = new(GameStore.LoadMaxPowerPicture, _ => null);
    /// <summary>
    /// The id is ignored here: the picture is that of the MasterChallenge box, found by the number
    /// of its enum value.
    /// </summary>
    public static readonly Ware MasterBox = new(_ => GameStore.LoadBoxPicture($"{(int)BoxType.MasterChallenge}"), _ => null);

    public Picture? PictureOf(string id) => picture(id);

    /// <summary>
    /// An unknown id gives an empty name rather than null, so the result can go straight into a
    /// text.
    /// </summary>
    public string NameOf(string id) => name(id) ?? "";

    public string DescriptionOf(string id) => description?.Invoke(id) ?? "";

    public static GoodsProperty? GoodsRow(string id) => Row(id, s => s.GoodsEditData, s => s.LoadGoods());

    /// <summary>What a row of the mail rewards stands for; no ware when there is no such row.</summary>
    public static (Ware? Ware, string Id) OfMail(string rewardId)
    {
        // A row of type Fish with egid 7 gives (Fish, "7"): the id that comes back belongs to the
        // fish table, not to the mail rewards.
        var row = Row(rewardId, s => s.EmailRewardData, s => s.LoadEmailReward());
        // Power bottles and tickets take their picture and name from the goods, though GrantOf in
        // the mail code pays out a bottle by a method of its own and a ticket not at all.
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
        // Without a row the id is empty, not null. A row of a type not listed above keeps its id
        // but has no ware, so callers must check for that.
        return (ware, $"{row?.egid}");
    }

    /// <summary>Endless power and tickets are rows of the mail rewards too, but come neither in a letter nor as a prize.</summary>
    public static bool IsOnlySold(string rewardId) => MailTypeOf(rewardId) is EmailRewardType.MaxPower or EmailRewardType.TickoutTicket;

    /// <summary>The row of the mail rewards that stands for a thing.</summary>
    public static string? MailRowOf(EmailRewardType type, string id)
    {
        // Searches by type and egid, which Row can't do, and so has to see to the loading itself.
        if (Instance.EmailRewardData == null) Instance.LoadEmailReward();
        // The way back from OfMail. The type must match too, as the same egid may occur in several
        // tables; the first match counts, and null means that there is none.
        return Instance.EmailRewardData!.datas.Find(row => row.egtype == type && $"{row.egid}" == id)?.id;
    }

    /// <summary>
    /// A missing row counts as None, for which the mail code grants nothing and IsOnlySold is
    /// false.
    /// </summary>
    public static EmailRewardType MailTypeOf(string rewardId) =>
        Row(rewardId, s => s.EmailRewardData, s => s.LoadEmailReward())?.egtype ?? EmailRewardType.None;

    /// <summary>
    /// Only the functions are stored, and the row is looked up anew at each call. Creating the
    /// static wares therefore reads no table, and a table that is loaded again later is used at
    /// once.
    /// </summary>
    private static Ware Of<T>(Func<string, Picture?> picture, Func<ResourceManager, EditorData<T>?> table, Action<ResourceManager> load,
        Func<T, (string Name, string Description)> texts) where T : BaseProperty =>
        new(picture, id => Row(id, table, load) is { } row ? texts(row).Name : null, id => Row(id, table, load) is { } row ? texts(row).Description : null);

    // Rewards are also shown where the hall was never entered, and so hasn't read its tables.
    private static T? Row<T>(string id, Func<ResourceManager, EditorData<T>?> table, Action<ResourceManager> load) where T : BaseProperty
    {
        // The table is asked for again after loading, because load puts it into the
        // ResourceManager and returns nothing. A load that left it null would make the next line
        // throw.
        if (table(Instance) == null) load(Instance);
        return Util.GetListDataById(id, table(Instance)!.datas);
    }
}
