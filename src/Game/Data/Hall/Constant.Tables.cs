namespace ClientDefine;

/// <summary>The tables among the constants: names, privileges, adverts, and which tasks a statistic counts for.</summary>
public static partial class Constant
{
    /// <summary>Days of each chapter.</summary>
    public static readonly int[] CHAPTER_DAYS = [60, 60, 60, 60, 60, 60];

    /// <summary>The goods of the five fragment kinds.</summary>
    public static readonly int[] GOODS_FRAGMENT = [18, 19, 20, 21, 22];

    /// <summary>Infinite power of the privilege's daily gift.</summary>
    public static readonly IReadOnlyDictionary<UserType, int> InfiniatePower_TimeLength = new Dictionary<UserType, int>
    {
        [UserType.normal] = 0,
        [UserType.month] = ZODIZI_HOUSE_INFINATE_POWER_TIME_USER_MONTH,
        [UserType.life] = ZODIZI_HOUSE_INFINATE_POWER_TIME_USER_LIFE,
    };

    public static readonly IReadOnlyDictionary<UserType, int> VIP_AD_SKIP_MAX = new Dictionary<UserType, int>
    {
        [UserType.normal] = 0,
        [UserType.month] = YARD_AD_SKIP_MAX_MONTH,
        [UserType.life] = YARD_AD_SKIP_MAX_LIFE,
    };

    /// <summary>Time points to refresh at each toy place.</summary>
    public static readonly IReadOnlyDictionary<CatToyPlace, int> YARD_PLACE_NEED_REFRESH_POINT_NUM =
        Enum.GetValues<CatToyPlace>().Where(place => place != CatToyPlace.NONE).ToDictionary(place => place, _ => 1);

    /// <summary>The cats that can do a work.</summary>
    public static readonly IReadOnlyDictionary<CatWorkType, string[]> CAT_WORK_FUNCTION = new Dictionary<CatWorkType, string[]>
    {
        [CatWorkType.Fishing] = ["16"],
        [CatWorkType.Gaming] = ["3", "4", "7"],
        [CatWorkType.Hidething] = ["9", "25"],
    };

    /// <summary>
    /// The tasks that make something appear on the ground. The daily ones, under 2, bring a mushroom, an earthworm and a locust in this
    /// order. Of the level ones, under 3, the first brings an earthworm or a locust, and the second a mushroom.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, string[]> GroundProduct_ForceAppare_Task = new Dictionary<int, string[]>
    {
        [2] = ["8", "9", "10"],
        [3] = ["6", "13"],
    };

    public static readonly IReadOnlyDictionary<MasterChallengeGrade, string> MASTER_CHALLENGE_GRADE_NAME =
        new Dictionary<MasterChallengeGrade, string>
        {
            [MasterChallengeGrade.BlackIron] = "黑铁",
            [MasterChallengeGrade.Bronze] = "青铜",
            [MasterChallengeGrade.Silver] = "白银",
            [MasterChallengeGrade.Gold] = "黄金",
            [MasterChallengeGrade.Platinum] = "铂金",
            [MasterChallengeGrade.Mithril] = "秘银",
            [MasterChallengeGrade.Crystle] = "水晶",
            [MasterChallengeGrade.Diamon] = "钻石",
            [MasterChallengeGrade.Honour] = "荣耀",
            [MasterChallengeGrade.Uncommon] = "超凡",
        };

    public static readonly IReadOnlyDictionary<ZodiziMaterialType, string> ZODIZI_MATERIAL_TYPE_NAME =
        new Dictionary<ZodiziMaterialType, string>
        {
            [ZodiziMaterialType.Zodizi] = "咖啡",
            [ZodiziMaterialType.Water] = "水",
            [ZodiziMaterialType.Milk] = "奶",
            [ZodiziMaterialType.IceCream] = "冰淇淋",
            [ZodiziMaterialType.IceCube] = "冰块",
            [ZodiziMaterialType.MilkFoam] = "奶泡",
            [ZodiziMaterialType.Chocolate] = "巧克力",
            [ZodiziMaterialType.Tea] = "茶",
            [ZodiziMaterialType.Cheese] = "奶酪",
        };

    /// <summary>What the dialogues call the roles that the player takes.</summary>
    public static readonly IReadOnlyDictionary<string, string> XML_LABEL_ROLESIDE_PLAYERS = new Dictionary<string, string>
    {
        [XML_LABEL_ROLESIDE_PLAYER] = "雪姐",
        ["C01"] = "雪姐",
        ["C02"] = "小吕",
    };

    private const string SharedAdSlot = "100000010";

    /// <summary>The slot of the advert service for each place; most places share one.</summary>
    public static readonly IReadOnlyDictionary<AdPlace, string> DIC_AD_ID = new Dictionary<AdPlace, string>
    {
        [AdPlace.TV] = "100000001",
        [AdPlace.Shelter] = "100000002",
        [AdPlace.Star] = "100000003",
        [AdPlace.AddStep] = "100000004",
        [AdPlace.Takeout] = "100000005",
        [AdPlace.FirstGift] = "100000006",
        [AdPlace.Daily] = "100000007",
        [AdPlace.FullScreen] = "100000008",
        [AdPlace.Winresult] = "100000009",
        [AdPlace.FastPurchase] = "100000011",
        [AdPlace.BuyPower] = "100000012",
        [AdPlace.ContinueSmallGame] = "100000012",
        [AdPlace.Match] = SharedAdSlot,
        [AdPlace.ResetEggspool] = SharedAdSlot,
        [AdPlace.BuySmallGameCoin] = SharedAdSlot,
        [AdPlace.RMBShop] = SharedAdSlot,
        [AdPlace.Fishing] = SharedAdSlot,
        [AdPlace.Plant] = SharedAdSlot,
        [AdPlace.TakeoutSend] = SharedAdSlot,
        [AdPlace.SaleShop] = SharedAdSlot,
        [AdPlace.CatTreasure] = SharedAdSlot,
        [AdPlace.FruitMachine] = SharedAdSlot,
        [AdPlace.Business] = SharedAdSlot,
        [AdPlace.StallGetIncome] = SharedAdSlot,
        [AdPlace.LimitAd] = SharedAdSlot,
        [AdPlace.StallAddStep] = SharedAdSlot,
        [AdPlace.FishingNew] = SharedAdSlot,
        [AdPlace.PlantNew] = SharedAdSlot,
        [AdPlace.LevelStartGame] = SharedAdSlot,
        [AdPlace.CompetitonLevelStartGame] = SharedAdSlot,
        [AdPlace.GuildActiveStartGame] = SharedAdSlot,
        [AdPlace.LoveActivity] = SharedAdSlot,
    };

    /// <summary>The picture of each task: main tasks by their id, daily ones with "D" before it, level ones with "M".</summary>
    public static readonly IReadOnlyDictionary<string, string> TASK_IMAGE_ID = new[]
    {
        TaskPictures("", 48,
            (14, 8), (15, 11), (18, 9), (19, 1), (20, 18), (21, 4), (22, 3), (23, 8), (24, 11), (25, 14), (26, 16), (27, 12),
            (28, 8), (29, 19), (30, 13), (31, 12), (32, 16), (33, 11), (34, 17), (35, 8), (36, 12), (37, 11), (38, 17), (39, 13),
            (40, 15), (41, 16), (42, 8), (43, 5), (44, 11), (45, 17), (46, 16), (47, 12), (48, 16)),
        TaskPictures("D", 16,
            (1, 7), (2, 4), (3, 8), (4, 16), (5, 3), (6, 1), (7, 9), (8, 18), (9, 20), (10, 6), (11, 21), (12, 10), (13, 5),
            (14, 12), (15, 22), (16, 23)),
        TaskPictures("M", 38,
            (9, 29), (19, 8), (23, 4), (24, 8), (27, 24), (28, 8), (29, 25), (30, 23), (31, 4), (32, 2), (33, 8), (34, 19),
            (35, 25), (36, 27), (37, 28), (38, 30)),
    }.SelectMany(pictures => pictures).ToDictionary();

    /// <summary>A task's picture has the task's own number, except for those in <paramref name="others"/>.</summary>
    private static IEnumerable<KeyValuePair<string, string>> TaskPictures(string kind, int count, params (int Task, int Picture)[] others)
    {
        var pictures = others.ToDictionary(other => other.Task, other => other.Picture);
        return Enumerable.Range(1, count).Select(task => KeyValuePair.Create($"{kind}{task}", $"{pictures.GetValueOrDefault(task, task)}"));
    }
}
