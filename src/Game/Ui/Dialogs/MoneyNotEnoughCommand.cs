using Davo3VScene;
using Definition;
using Dialog3D;
using Engine;
using KVX;
using QVFW;
using Define = Dialog3D.Define;

namespace Gloabal;

public sealed class LinkViewData
{
    public const string Soon = "再经营一会儿，就会有新的办法";

    public List<LinkViewInfo> list { get; set; } = [];

    public string title { get; set; } = "金币不足";

    /// <summary>How much the player lacks; 0 where that isn't known.</summary>
    public long missing { get; set; }

    public MoneyNotEnoughFrom from { get; set; }

    /// <summary>Where there will be more. Stands in place of the list while no way is open.</summary>
    public string later { get; set; } = Soon;
}

/// <summary>Shows that the player lacks a kind of money, and the features where more can be earned.</summary>
public sealed class MoneyNotEnoughCommand : LoggedCommand
{
    public const string MoneyNotEnough_InitData = "MoneyNotEnough_InitData";

    /// <summary>Each round of the guild match is about one of its moneys.</summary>
    private const string InGuildMatch = "公会挑战赛轮到它时就能收集";

    /// <summary>Where a money that belongs to one activity comes from.</summary>
    private static readonly Dictionary<MoneyType, string> activities = new()
    {
        [MoneyType.Crystal] = "许愿就能捞到",
        [MoneyType.Bell] = "吹气球就能攒到",
        [MoneyType.ActivityMoney] = "每送到一单外卖都会有",
        [MoneyType.SugarBean] = InGuildMatch,
        [MoneyType.Strawberry] = InGuildMatch,
        [MoneyType.PassionFruit] = InGuildMatch,
        [MoneyType.Watermelon] = InGuildMatch,
        [MoneyType.SpunSugar] = InGuildMatch,
    };

    private static readonly PerWorld<long> wantedDiamonds = new(() => 0);

    /// <summary>The lottery tickets that would do in place of these diamonds.</summary>
    private static readonly PerWorld<long> wantedTickets = new(() => 0);

    private static readonly Dictionary<MoneyType, (string Title, Way[] Ways)> listed = new()
    {
        [MoneyType.Gold] = ("金币不足",
        [
            new(RedirectionType.StallMatch, "41", "争夺摊位", "可以获得大量金币！", RedirectionType.StallMatch),
            OfPacks(MoneyType.Gold),
            new(RedirectionType.Delivery, "16", "完成外卖任务", "获取金币", RedirectionType.Delivery,
                Worth: () => KVX.Rule.Takeout.SumFor(MoneyType.Gold), WorthLine: worth => $"获取金币{TextOf(worth)}"),
            .. OfTasks(MoneyType.Gold),
            new(RedirectionType.ZodiziHouse_desk, "32", "收取桌面小费", "获取金币",
                WorthLine: _ => GoldOnTables > 0 ? $"获取金币{TextOf(GoldOnTables)}" : "获取金币"),
        ]),
        [MoneyType.Heart] = ("爱心不足",
        [
            OfPacks(MoneyType.Heart),
            new(RedirectionType.Delivery, "8", "完成外卖任务", "赚取爱心", RedirectionType.Delivery,
                Worth: () => KVX.Rule.Takeout.SumFor(MoneyType.Heart), WorthLine: worth => $"赚取爱心{TextOf(worth)}"),
            .. OfTasks(MoneyType.Heart),
            new(RedirectionType.ZodiziHouse_desk, "9", "收取猫咪爱心", "赚取爱心", FromLevel: 2,
                Hint: () => KVX.Rule.CatHearts.AreWaiting ? "点猫咪头上的爱心，就能收下" : "猫咪们正在攒爱心，过一会儿就有",
                Place: RedirectInfo.CatWithHearts),
        ]),
        [MoneyType.SmallDriedFish] = ("鱼干不足",
        [
            OfPacks(MoneyType.SmallDriedFish),
            new(RedirectionType.ColdYard, "3", "去后院", "收取小鱼干", RedirectionType.ColdYard, HasSome: () => KVX.Rule.FedCats.HaveLeftFish),
            .. OfTasks(MoneyType.SmallDriedFish),
        ]),
        [MoneyType.GoldenDriedFish] = ("金色小鱼干不足",
        [
            new(RedirectionType.DestinyBox, "40", "转幸运转盘", "有时能转到", RedirectionType.DestinyBox, HasSome: KVX.Rule.CheckDot.IsLuckyBox),
            OfPacks(MoneyType.GoldenDriedFish),
            .. OfShelvesAndTasks(MoneyType.GoldenDriedFish),
        ]),
        [MoneyType.CommemorativeCoin] = ("纪念币不足",
        [
            new(RedirectionType.GradeGame, "13", "参加店铺大赛", "每场都有，赢了更多", RedirectionType.GradeGame,
                HasSome: () => Bag.GetGoodsCount(GoodsType.Match_Tickect) > 0),
            OfPacks(MoneyType.CommemorativeCoin),
            .. OfShelvesAndTasks(MoneyType.CommemorativeCoin),
        ]),
        [MoneyType.LotteryTicket] = ("摇奖券不足", OfShelvesAndTasks(MoneyType.LotteryTicket)),
        [MoneyType.Redemptionticket] = ("兑奖券不足", OfShelvesAndTasks(MoneyType.Redemptionticket)),
        [MoneyType.CatClawCoin] = ("猫爪币不足",
        [
            .. OfShelvesAndTasks(MoneyType.CatClawCoin),
            new(RedirectionType.RmbShop_3, "39", "看看会员卡", "开卡就送猫爪币", RedirectionType.RmbShop_3,
                HasSome: () => !ProxyCollection.userProxy.isVip),
        ]),
        [MoneyType.AutoTakeoutCard] = ("自动外卖卡不足",
        [
            .. OfShelvesAndTasks(MoneyType.AutoTakeoutCard),
            new(RedirectionType.WaiterDesign, "12", "打开店员宝箱", "运气好就能开到", RedirectionType.WaiterDesign,
                HasSome: () => KVX.Rule.Design.HasChestWith(MoneyType.AutoTakeoutCard)),
        ]),
    };

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static IncomeData Income => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;

    /// <summary>What guests have left in the shop that has more of it. The way there leads to that one.</summary>
    private static long GoldOnTables =>
        Math.Max(Income.GetStoreSurplusOfStoreId((int)ShopType.Zodizi), Income.GetStoreSurplusOfStoreId((int)ShopType.Cold));

    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;

    /// <param name="Needs">What the shop's level must have opened.</param>
    /// <param name="HasSome">Whether any money is there now. Without it there always is some to earn.</param>
    /// <param name="Worth">How much is there now, where that is known.</param>
    /// <param name="IsWhole">Whether it only helps who needs no more than it is worth.</param>
    /// <param name="WorthLine">Says in place of the line how much is there. It is told 0 where no worth is known.</param>
    /// <param name="Hint">What to do there.</param>
    /// <param name="Place">What the camera goes to there; 0 for nothing special.</param>
    private sealed record Way(
        RedirectionType To, string Picture, string Name, string Line, RedirectionType Needs = RedirectionType.None, int FromLevel = 0,
        Func<bool>? HasSome = null, Func<string>? Hint = null, int Place = 0, Func<long>? Worth = null, bool IsWhole = false,
        Func<long, string>? WorthLine = null)
    {
        public bool IsOpen(int shopLevel, long missing) => shopLevel >= FromLevel
            && (Needs == RedirectionType.None || (Global.g_UnlockRedirection.TryGetValue(Needs, out int level) && shopLevel >= level))
            && HasSome?.Invoke() != false
            && (Worth == null || Worth() >= Math.Max(1, IsWhole ? missing : 0));

        public bool PaysAll(long missing) => missing > 0 && Worth?.Invoke() >= missing;

        public string Describe() => WorthLine?.Invoke(Worth?.Invoke() ?? 0) ?? Line;
    }

    /// <summary>A pack of the paid shop. There is one of each money a day, so a small one is no way to a large sum.</summary>
    private static Way OfPacks(MoneyType money) => new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop,
        HasSome: () => KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.RMBShop),
        Worth: () => KVX.Rule.DailyPacks.LargestToday(money), IsWhole: true);

    /// <summary>The tasks that pay in a money, those of the day and those of the shop.</summary>
    private static Way[] OfTasks(MoneyType money) =>
    [
        new(RedirectionType.DailyTask, "23", "做每日任务", "", RedirectionType.DailyTask,
            Worth: () => KVX.Rule.Task.SumPaidIn(money, KVX.Rule.Task.GetDailyTask()), WorthLine: worth => $"今天还能得{TextOf(worth)}"),
        new(RedirectionType.ShopInfo, "23", "做店铺任务", "",
            Worth: () => KVX.Rule.Task.SumPaidIn(money, KVX.Rule.Task.GetShopTask(exceptReceived: true)),
            WorthLine: worth => $"这一级还送{TextOf(worth)}"),
    ];

    private static string TextOf(long amount) => KVX.Rule.Calculate.TextOfGiven(amount);

    /// <summary>The shelves of the goods shop that have some of a money today, and the tasks that pay in it.</summary>
    private static Way[] OfShelvesAndTasks(MoneyType money)
    {
        return
        [
            OfShelf(SellPlaceType.DiamondShop),
            OfShelf(SellPlaceType.RankGame),
            OfShelf(SellPlaceType.SmallDriedFishShop),
            .. OfTasks(money),
        ];

        Way OfShelf(SellPlaceType shelf) => new(RedirectionType.DiamondShop, "17", "去杂货铺", "",
            HasSome: () => KVX.Rule.GoodsShop.HasToday((int)shelf, money), Place: (int)shelf,
            WorthLine: _ => KVX.Rule.GoodsShop.NameOf((int)shelf) + "今天有卖");
    }

    /// <summary>Shows where to get the money for a price that the player can't pay, and how much is missing.</summary>
    public static void ShowWaysToPay(MoneyType type, long price, MoneyNotEnoughFrom from = MoneyNotEnoughFrom.Normal) =>
        Facade.GetInstance().SendInstanceCommand<MoneyNotEnoughCommand>(
            MoneyNotEnough_InitData, new CommandValue(type, from, price - Bag.GetMoney(type)));

    /// <summary>The same for draws of the lucky wheel, which cost tickets, or diamonds when there aren't enough tickets.</summary>
    public static void ShowWaysToDraw(long tickets, long diamonds)
    {
        wantedTickets.Value = tickets;
        ShowWaysToPay(MoneyType.Diamond, diamonds);
    }

    /// <summary>
    /// How many diamonds the player lacks for what they last wanted. The shop that opened for it tells, until it's closed; 0 or less when
    /// there are enough.
    /// </summary>
    public static long? MissingDiamonds =>
        wantedDiamonds.Value > 0 ? wantedDiamonds.Value - Bag.GetMoney(MoneyType.Diamond) : null;

    /// <summary>The same for the tickets that would do as well; null when only diamonds pay.</summary>
    public static long? MissingTickets =>
        wantedTickets.Value > 0 ? wantedTickets.Value - Bag.GetMoney(MoneyType.LotteryTicket) : null;

    public static void ForgetDiamonds()
    {
        wantedDiamonds.Value = 0;
        wantedTickets.Value = 0;
    }

    protected override void Run(INotification notification)
    {
        // The body is a kind of money alone, or a kind, where it was lacking, and how much.
        var value = notification.Body as CommandValue;
        var money = (value?.obj1 ?? notification.Body) as MoneyType? ?? MoneyType.Gold;
        var from = value?.obj2 as MoneyNotEnoughFrom? ?? MoneyNotEnoughFrom.Normal;
        long missing = value?.obj3 as long? ?? 0;
        string name = ProxyCollection.moneySourceProxy.GetData(money.ToString("D"))?.name ?? "";
        switch (money)
        {
            case MoneyType.Diamond:
                wantedDiamonds.Value = missing > 0 ? missing + Bag.GetMoney(money) : 0;
                SendInstanceCommand<ShowDialogCommand>(Define.UIName.RMBShop, RMBShopType.Diamond);
                break;
            case var _ when listed.ContainsKey(money):
                PopuMoneyNotEnough(money, from, missing);
                break;
            case MoneyType.SilverDriedFish:
                PopuMessage($"哎呀呀，荷包里的{name}不够了{LineOf(money, missing)}");
                break;
            default:
                PopuMessage($"哎呀呀，你的{name}不够了，快去参与活动吧{LineOf(money, missing)}");
                break;
        }
    }

    /// <summary>Lists the ways to more that are open to the player.</summary>
    public void PopuMoneyNotEnough(MoneyType type, MoneyNotEnoughFrom from, long missing = 0) =>
        SendInstanceCommand<ShowDialogCommand>(nameof(MoneyNotEnoughUIForm), Answer(type, from, missing));

    /// <summary>What the player is told who lacks one of the moneys with ways of their own.</summary>
    internal static LinkViewData Answer(MoneyType type, MoneyNotEnoughFrom from, long missing)
    {
        int shopLevel = Player.Player_DataArchive!.shopLevel;
        var (title, ways) = listed[type];
        var open = ways.Where(way => way.IsOpen(shopLevel, missing)).OrderByDescending(way => way.PaysAll(missing));
        long wantedGold = type == MoneyType.Gold && missing > 0 ? Bag.GetMoney(type) + missing : 0;
        var links = open.Select(way => new LinkViewInfo
        {
            redirectInfo = new RedirectInfo(way.To) { placeType = way.Place == 0 ? [] : [way.Place], wantedGold = wantedGold },
            imgSprite = Rule.LoadRedirectionSprite(way.Picture),
            name = way.Name,
            description = way.Describe(),
            hint = way.Hint?.Invoke() ?? "",
        });
        return new LinkViewData { title = title, list = [.. links], missing = missing, from = from, later = Later(type, missing) };
    }

    private static string LineOf(MoneyType money, long missing) => missing < 1 ? ""
        : $"\n还差{KVX.Rule.Calculate.TextOfMissing(missing)}" + (activities.TryGetValue(money, out string? way) ? $"，{way}" : "");

    /// <summary>When there will be more of a money that can't be earned now. What comes soonest is named.</summary>
    private static string Later(MoneyType money, long missing)
    {
        if (money == MoneyType.SmallDriedFish && KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.CatToy))
        {
            return (KVX.Rule.CalculateIncome.UseTOY() ? "给猫粮盆添上猫粮，\n吃饱的" : "在后院摆上逗猫棒，添上猫粮，\n")
                + "猫咪会在玩具边留下小鱼干";
        }

        if (money == MoneyType.GoldenDriedFish && KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.LuckyWheel))
        {
            long wait = KVX.Rule.FruitMachineRule.NextFreePlay - KVX.Rule.Time.current;
            return $"幸运转盘再过{Function.Math.FormatTime((int)wait)}又能免费转，\n有时能转到";
        }

        bool isShopOpen = KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.RMBShop);
        if (isShopOpen && KVX.Rule.DailyPacks.LargestOfDay(money) >= Math.Max(1, missing))
            return "明天商城又有一份，正好够用";

        if (KVX.Rule.DailyTasks.DaysUntilPaidIn(money) is { } days)
            return $"{NameOfDay(days)}的每日任务会送一些";

        int? shelves = KVX.Rule.GoodsShop.LevelThatSells(money);
        if (shelves <= KVX.Rule.ShopUnlock.Level)
            return "杂货铺常常有卖，明天上新后再去看看";

        var levels = ListLevelsThatBring(money).Append((Level: shelves ?? 0, Line: "，杂货铺就会有卖"))
            .Where(coming => coming.Level > KVX.Rule.ShopUnlock.Level).ToList();
        if (levels.Count > 0)
            return $"店铺{levels.Min(coming => coming.Level)}级{levels.MinBy(coming => coming.Level).Line}";

        return money == MoneyType.CommemorativeCoin ? $"每{KVX.Rule.SeasonStart.Weekday}的信里有比赛券，\n参加店铺大赛就有纪念币" : LinkViewData.Soon;
    }

    /// <summary>The shop levels that open a source of a money, and what it is.</summary>
    private static IEnumerable<(int Level, string Line)> ListLevelsThatBring(MoneyType money)
    {
        if (KVX.Rule.Task.NextLevelPaidIn(money) is { } level)
            yield return (level, "，就有任务送它");

        if (money == MoneyType.SmallDriedFish)
            yield return (LevelOf(UnlockEntranceType.CatToy), "，后院就能摆玩具，\n猫咪会在玩具边留下小鱼干");
        else if (money == MoneyType.GoldenDriedFish)
            yield return (LevelOf(UnlockEntranceType.LuckyWheel), "开放幸运转盘，有时能转到");
        else if (money == MoneyType.CommemorativeCoin)
            yield return (LevelOf(UnlockEntranceType.GradeMatch), "，参加店铺大赛就有纪念币");
        else if (money == MoneyType.Heart)
            yield return (LevelOf(UnlockEntranceType.CatDesign), "，猫咪上岗后会攒下爱心");

        static int LevelOf(UnlockEntranceType entrance) => KVX.Rule.ShopUnlock.GetEntranceLevel(entrance);
    }

    private static string NameOfDay(int days) => days switch
    {
        1 => "明天",
        2 => "后天",
        _ => TimeUtil.NameWeekday(KVX.Rule.Time.currentTime.AddDays(days)),
    };

    public void PopuMessage(string text) => PopuInitDataCommand.Show(text, sound: SoundAudio3DEnum.Money_Not_Enough);
}
