using Davo3VScene;
using Engine;

namespace Gloabal;

/// <summary>Names and numbers that several parts of the game need.</summary>
public static partial class ProConst
{
    public static readonly IReadOnlyDictionary<int, string> DIC_MATERIAL_TAG_NAME = new Dictionary<int, string>
    {
        [1] = "主料",
        [2] = "辅料",
        [3] = "配料",
        [4] = "其他",
        [5] = "雇员升级",
        [6] = "餐品升级",
        [7] = "建材",
        [101] = "全品类",
        [102] = "全品类",
        [103] = "全品类",
    };

    public static readonly IReadOnlyDictionary<ShopType, string> DIC_SHOP_NAME = new Dictionary<ShopType, string>
    {
        [ShopType.Zodizi] = "咖啡店",
        [ShopType.Cold] = "冷饮店",
        [ShopType.MilkTea] = "奶茶店",
        [ShopType.Pizza] = "披萨店",
        [ShopType.Tea] = "--",
        [ShopType.Sweet] = "--",
    };

    public static readonly IReadOnlyDictionary<int, string> DIC_CAT_RARITY_NAME = Names("凡品", "良品", "珍品", "极品", "传奇");

    public static readonly IReadOnlyDictionary<int, string> DIC_CAT_CLOTH_RARITY_NAME = Names("普通", "稀有", "罕见", "史诗");

    public static readonly IReadOnlyDictionary<int, string> DIC_WAITER_RARITY_NAME = Names("见习", "高级", "专家", "大师");

    /// <summary>The names of each <see cref="WaiterType"/>.</summary>
    public static readonly IReadOnlyDictionary<int, string> DIC_WAITER_JOB_NAME = Names("调配师", "甜品师", "促销员", "冷饮师");

    public static readonly IReadOnlyDictionary<int, string> DIC_FOOD_RARITY_NAME = Names("普通", "稀有", "罕见", "极品", "传奇");

    public static readonly IReadOnlyDictionary<int, string> DIC_QUALITY_MATERIAL_NAME = Names("普通", "极品", "普通 / 极品");

    /// <summary>The three incomes, by what a cat brings.</summary>
    public static readonly IReadOnlyDictionary<int, string> DIC_OUTPUTTYPE_NAME = Names("店铺金币产量", "顾客爱心产量", "后院小鱼干产量");

    /// <summary>The money whose icon stands for an income.</summary>
    public static readonly IReadOnlyDictionary<int, string> DIC_OUTPUTTYPE_IMG = Names("9", "10", "2");

    public static readonly IReadOnlyDictionary<int, string> DIC_MONEY_TYPE_NAME =
        Names("喵星石", "小鱼干", "银色小鱼干", "金色小鱼干", "摇奖券", "兑奖券", "纪念币", "猫爪币", "金币", "爱心");

    /// <summary>The shop level from which a place is offered.</summary>
    public static readonly IReadOnlyDictionary<RedirectType, int> DIC_Redirect_Level = new Dictionary<RedirectType, int>
    {
        [RedirectType.ShopUpgrade] = 1,
        [RedirectType.CatDesign] = 1,
        [RedirectType.MenuDesign] = 1,
        [RedirectType.GoodsShop] = 1,
        [RedirectType.FruitMachine] = 1,
    };

    /// <summary>What members of staff add, by <see cref="WaiterTag"/>.</summary>
    public static readonly IReadOnlyDictionary<int, string> DIC_WAITER_TAG_NAME = Names(
        "所有咖啡的口感属性增加", "所有咖啡的风味属性增加", "所有咖啡的外观属性增加", "所有咖啡的香气属性增加", "所有咖啡的工艺属性增加", "所有咖啡的人气属性增加", "所有猫咪的神秘属性增加",
        "所有猫咪的乖巧属性增加", "所有猫咪的机灵属性增加", "所有猫咪的优雅属性增加", "所有猫咪的呆萌属性增加", "所有猫咪的高冷属性增加", "咖啡售价提高", "甜甜圈售价提高", "纸杯蛋糕售价提高",
        "冰激凌售价提高", "奶茶售价提高", "布丁售价提高", "全部餐品售价提高", "全体店员评分提高", "餐品全属性提高", "猫咪全属性提高", "挂机爱心收益增加", "挂机金币收益增加", "小鱼干产量增加",
        "鱼塘产量增加", "盆栽产量增加", "所有甜品的口味属性增加", "所有甜品的品质属性增加", "所有甜品的色泽属性增加", "所有甜品的芳香属性增加", "所有甜品的创意属性增加", "所有甜品的造型属性增加");

    /// <summary>The same in short, to stand beside a number.</summary>
    public static readonly IReadOnlyDictionary<int, string> DIC_WAITER_TAG_NAME1 = Names(
        "口感", "风味", "外观", "香气", "工艺", "人气", "神秘", "乖巧", "机灵", "优雅", "呆萌", "高冷", "咖啡售价提高", "甜甜圈售价提高", "纸杯蛋糕售价提高",
        "冰激凌售价提高", "奶茶售价提高", "布丁售价提高", "餐品售价", "全体店员评分提高", "餐品全属性提高", "猫咪全属性提高", "挂机爱心收益增加", "挂机金币收益增加", "小鱼干产量增加",
        "鱼塘产量增加", "盆栽产量增加", "口味", "品质", "色泽", "芳香", "创意", "造型");

    public delegate void ItemSelectAction(object? item);

    public static Picture? LoadRankNumIcon(int number) => Rule.Load(@"Gloabal\Textures\RankNumicon\num", number.ToString());

    public static Picture? LoadCommonHeadIcon(string? name) =>
        Rule.Load(Rule.Heads, string.IsNullOrEmpty(name) ? "头像" : name) ?? Rule.Load(Rule.Heads, Rule.DefaultHead);

    public static class ConstValue
    {
        public const float MusicVolume_Max = 1;
        public const float SoundVolume_Max = 1;
    }

    public static class SmallGameTopLevel
    {
        public const int CatGame = 100;
        public const int RollDown = 100;
        public const int MatchMaster = 200;
        public const int HrdCat = 210;
        public const int BounceBall = 250;
    }
}
