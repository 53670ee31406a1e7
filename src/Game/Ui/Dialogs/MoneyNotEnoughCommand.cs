using Davo3VScene;
using Definition;
using Dialog3D;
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

    private static readonly Dictionary<MoneyType, (string Title, Way[] Ways)> listed = new()
    {
        [MoneyType.Gold] = ("金币不足",
        [
            new(RedirectionType.StallMatch, "41", "争夺摊位", "可以获得大量金币！", RedirectionType.StallMatch),
            new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop),
            new(RedirectionType.Delivery, "16", "完成外卖任务", "获取金币", RedirectionType.Delivery,
                HasSome: () => KVX.Rule.Takeout.HasOrderFor(MoneyType.Gold)),
            new(RedirectionType.ZodiziHouse_desk, "32", "收取桌面小费", "获取金币"),
        ]),
        [MoneyType.Heart] = ("爱心不足",
        [
            new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop),
            new(RedirectionType.Delivery, "8", "完成外卖任务", "赚取爱心", RedirectionType.Delivery,
                HasSome: () => KVX.Rule.Takeout.HasOrderFor(MoneyType.Heart)),
            new(RedirectionType.ZodiziHouse_desk, "9", "收取猫咪爱心", "赚取爱心", FromLevel: 2,
                Hint: () => KVX.Rule.CatHearts.AreWaiting ? "点猫咪头上的爱心，就能收下" : "猫咪们正在攒爱心，过一会儿就有",
                Place: RedirectInfo.CatWithHearts),
        ]),
        [MoneyType.SmallDriedFish] = ("鱼干不足",
        [
            new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop),
            new(RedirectionType.ColdYard, "3", "去后院", "收取小鱼干", RedirectionType.ColdYard, HasSome: () => KVX.Rule.FedCats.HaveLeftFish),
        ]),
        [MoneyType.GoldenDriedFish] = ("金色小鱼干不足",
        [
            new(RedirectionType.DestinyBox, "40", "转幸运转盘", "常常能转到", RedirectionType.DestinyBox),
            new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop),
            .. OfShelvesAndTasks(MoneyType.GoldenDriedFish),
        ]),
        [MoneyType.CommemorativeCoin] = ("纪念币不足",
        [
            new(RedirectionType.GradeGame, "13", "参加店铺大赛", "每场都有，赢了更多", RedirectionType.GradeGame,
                HasSome: () => Bag.GetGoodsCount(GoodsType.Match_Tickect) > 0),
            new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop),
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
            new(RedirectionType.WaiterDesign, "12", "打开店员宝箱", "极品店员的宝箱里会有", RedirectionType.WaiterDesign,
                HasSome: () => IsInChests(MoneyType.AutoTakeoutCard)),
            new(RedirectionType.WaiterDesign, "12", "去请极品店员", "他们的宝箱里会有", RedirectionType.WaiterDesign,
                HasSome: () => !IsInChests(MoneyType.AutoTakeoutCard)),
        ]),
    };

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;

    /// <param name="Needs">What the shop's level must have opened.</param>
    /// <param name="HasSome">Whether any money is there now. Without it there always is some to earn.</param>
    /// <param name="Hint">What to do there.</param>
    /// <param name="Place">What the camera goes to there; 0 for nothing special.</param>
    private sealed record Way(
        RedirectionType To, string Picture, string Name, string Line, RedirectionType Needs = RedirectionType.None, int FromLevel = 0,
        Func<bool>? HasSome = null, Func<string>? Hint = null, int Place = 0)
    {
        public bool IsOpen(int shopLevel) => shopLevel >= FromLevel
            && (Needs == RedirectionType.None || (Global.g_UnlockRedirection.TryGetValue(Needs, out int level) && shopLevel >= level))
            && HasSome?.Invoke() != false;
    }

    /// <summary>The shelves of the goods shop that have some of a money today, and the tasks that pay in it.</summary>
    private static Way[] OfShelvesAndTasks(MoneyType money)
    {
        return
        [
            OfShelf(SellPlaceType.DiamondShop, "喵星石铺"),
            OfShelf(SellPlaceType.RankGame, "纪念铺"),
            OfShelf(SellPlaceType.SmallDriedFishShop, "鱼干铺"),
            new(RedirectionType.DailyTask, "23", "做每日任务", "今天有任务送它", RedirectionType.DailyTask,
                HasSome: () => KVX.Rule.Task.IsAnyPaidIn(money, KVX.Rule.Task.GetDailyTask())),
            new(RedirectionType.ShopInfo, "23", "做店铺任务", "这一级有任务送它",
                HasSome: () => KVX.Rule.Task.IsAnyPaidIn(money, KVX.Rule.Task.GetShopTask(exceptReceived: true))),
        ];

        Way OfShelf(SellPlaceType shelf, string name) => new(RedirectionType.DiamondShop, "17", "去杂货铺", name + "今天有卖",
            HasSome: () => KVX.Rule.GoodsShop.HasToday((int)shelf, money), Place: (int)shelf);
    }

    /// <summary>Whether anybody on the player's staff may have some of a money in their chest.</summary>
    private static bool IsInChests(MoneyType money) => Bag.data.ownedWaiter.datas.Exists(waiter =>
        ProxyCollection.waiterSourceProxy.GetData(waiter.id)?.reward.Split('|')
            .Any(gift => gift.StartsWith($"{GoodsBigType.Money:D},{money:D},", StringComparison.Ordinal)) == true);

    /// <summary>Shows where to get the money for a price that the player can't pay, and how much is missing.</summary>
    public static void ShowWaysToPay(MoneyType type, long price, MoneyNotEnoughFrom from = MoneyNotEnoughFrom.Normal) =>
        Facade.GetInstance().SendInstanceCommand<MoneyNotEnoughCommand>(
            MoneyNotEnough_InitData, new CommandValue(type, from, price - Bag.GetMoney(type)));

    protected override void Run(INotification notification)
    {
        // The body is a kind of money alone, or a kind, where it was lacking, and how much.
        var value = notification.Body as CommandValue;
        var money = (value?.obj1 ?? notification.Body) as MoneyType? ?? MoneyType.Gold;
        var from = value?.obj2 as MoneyNotEnoughFrom? ?? MoneyNotEnoughFrom.Normal;
        string name = ProxyCollection.moneySourceProxy.GetData(money.ToString("D"))?.name ?? "";
        switch (money)
        {
            case MoneyType.Diamond:
                SendInstanceCommand<ShowDialogCommand>(Define.UIName.RMBShop, RMBShopType.Diamond);
                break;
            case var _ when listed.ContainsKey(money):
                PopuMoneyNotEnough(money, from, value?.obj3 as long? ?? 0);
                break;
            case MoneyType.SilverDriedFish:
                PopuMessage($"哎呀呀，荷包里的{name}不够了");
                break;
            default:
                PopuMessage($"哎呀呀，你的{name}不够了，快去参与活动吧");
                break;
        }
    }

    /// <summary>Lists the ways to more that are open to the player.</summary>
    public void PopuMoneyNotEnough(MoneyType type, MoneyNotEnoughFrom from, long missing = 0)
    {
        int shopLevel = Player.Player_DataArchive!.shopLevel;
        var (title, ways) = listed[type];
        bool hasPack = KVX.Rule.DailyPacks.IsLeftToday(type);
        var open = ways.Where(way => way.IsOpen(shopLevel) && (hasPack || way.To != RedirectionType.RmbShop_2));
        var links = open.Select(way => new LinkViewInfo
        {
            redirectInfo = new RedirectInfo(way.To) { placeType = way.Place == 0 ? [] : [way.Place] },
            imgSprite = Rule.LoadRedirectionSprite(way.Picture),
            name = way.Name,
            description = way.Line,
            hint = way.Hint?.Invoke() ?? "",
        });
        SendInstanceCommand<ShowDialogCommand>(nameof(MoneyNotEnoughUIForm),
            new LinkViewData { title = title, list = [.. links], missing = missing, from = from, later = Later(type) });
    }

    /// <summary>What to do while no way is open. The goods shop has other goods every day.</summary>
    private static string Later(MoneyType money)
    {
        int shopLevel = KVX.Rule.ShopUnlock.Level;
        if (money == MoneyType.SmallDriedFish)
        {
            int toys = KVX.Rule.ShopUnlock.GetEntranceLevel(UnlockEntranceType.CatToy);
            return shopLevel < toys ? $"店铺{toys}级，后院就能摆玩具，\n猫咪会在玩具边留下小鱼干"
                : KVX.Rule.CalculateIncome.UseTOY() ? "给猫粮盆添上猫粮，\n吃饱的猫咪会在玩具边留下小鱼干"
                : "在后院摆上逗猫棒，添上猫粮，\n猫咪会在玩具边留下小鱼干";
        }

        if (money == MoneyType.CommemorativeCoin && Global.g_UnlockRedirection.TryGetValue(RedirectionType.GradeGame, out int contest))
        {
            return shopLevel < contest ? $"店铺{contest}级，参加店铺大赛就有纪念币"
                : "每周一的信里有比赛券，\n参加店铺大赛就有纪念币";
        }

        int wheel = KVX.Rule.ShopUnlock.GetEntranceLevel(UnlockEntranceType.LuckyWheel);
        if (money == MoneyType.GoldenDriedFish && shopLevel < wheel)
            return $"店铺{wheel}级开放幸运转盘，常能转到";

        return KVX.Rule.GoodsShop.LevelThatSells(money) is not { } level ? LinkViewData.Soon
            : level > shopLevel ? $"店铺{level}级，杂货铺就会有卖"
            : "杂货铺常常有卖，明天上新后再去看看";
    }

    public void PopuMessage(string text) => PopuInitDataCommand.Show(text, sound: SoundAudio3DEnum.Money_Not_Enough);
}
