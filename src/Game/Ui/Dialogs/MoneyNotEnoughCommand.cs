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
    public List<LinkViewInfo> list { get; set; } = [];

    public string title { get; set; } = "金币不足";

    /// <summary>How much the player lacks; 0 where that isn't known.</summary>
    public long missing { get; set; }

    public MoneyNotEnoughFrom from { get; set; }

    /// <summary>When there will be a way. Stands in place of the list while none is open.</summary>
    public string later { get; set; } = "";
}

/// <summary>Shows that the player lacks a kind of money, and for some kinds the features where more can be earned.</summary>
public sealed class MoneyNotEnoughCommand : LoggedCommand
{
    public const string MoneyNotEnough_InitData = "MoneyNotEnough_InitData";

    private static readonly PerWorld<long> wantedDiamonds = new(() => 0);

    /// <summary>The lottery tickets that would do in place of these diamonds.</summary>
    private static readonly PerWorld<long> wantedTickets = new(() => 0);

    private static readonly Way shop = new(RedirectionType.RmbShop_2, "24", "去商城", "购买超值礼包", RedirectionType.RmbShop);

    private static readonly Dictionary<MoneyType, (string Title, Way[] Ways)> listed = new()
    {
        [MoneyType.Gold] = ("金币不足",
        [
            new(RedirectionType.StallMatch, "41", "争夺摊位", "可以获得大量金币！", RedirectionType.StallMatch),
            shop,
            new(RedirectionType.Delivery, "16", "完成外卖任务", "获取金币", RedirectionType.Delivery),
            new(RedirectionType.ZodiziHouse_desk, "3", "收取桌面小费", "获取金币"),
        ]),
        [MoneyType.Heart] = ("爱心不足",
        [
            shop,
            new(RedirectionType.Delivery, "8", "完成外卖任务", "赚取爱心", RedirectionType.Delivery),
            new(RedirectionType.GradeGame, "13", "参加段位赛", "获得奖励", RedirectionType.GradeGame),
            new(RedirectionType.ZodiziHouse_desk, "32", "收取猫咪爱心", "赚取爱心", FromLevel: 2, Place: RedirectInfo.CatWithHearts),
        ]),
        [MoneyType.SmallDriedFish] = ("鱼干不足",
        [
            shop,
            new(RedirectionType.ColdYard, "3", "去后院", "收取小鱼干", RedirectionType.ColdYard),
        ]),
    };

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <param name="Needs">The target whose shop level opens the way; none for one that opens at <paramref name="FromLevel"/>.</param>
    /// <param name="Place">What the camera goes to there; 0 for nothing special.</param>
    private sealed record Way(
        RedirectionType To, string Picture, string Name, string Line, RedirectionType Needs = RedirectionType.None, int FromLevel = 1,
        int Place = 0)
    {
        public int Level => Needs == RedirectionType.None ? FromLevel : Global.g_UnlockRedirection.GetValueOrDefault(Needs, int.MaxValue);
    }

    /// <summary>Tells who can't pay a price how much is missing, and where there is more.</summary>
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
        string howMuch = missing > 0 ? $"\n还差{KVX.Rule.Calculate.TextOfMissing(missing)}" : "";
        switch (money)
        {
            case MoneyType.Diamond:
                wantedDiamonds.Value = missing > 0 ? missing + Bag.GetMoney(money) : 0;
                SendInstanceCommand<ShowDialogCommand>(Define.UIName.RMBShop, RMBShopType.Diamond);
                break;
            case MoneyType.SmallDriedFish or MoneyType.Gold or MoneyType.Heart:
                PopuMoneyNotEnough(money, from, missing);
                break;
            case >= MoneyType.SilverDriedFish and <= MoneyType.CommemorativeCoin:
                PopuMessage($"哎呀呀，荷包里的{name}不够了{howMuch}");
                break;
            case MoneyType.CatClawCoin:
                string[] offers = [Define.UIName.VIPCard, Define.UIName.TotalConsume2];
                SendInstanceCommand<ShowDialogCommand>(Function.AnyOf(offers));
                break;
            case MoneyType.AutoTakeoutCard:
                PopuMessage($"没有{name}了。（{name}可通过每日任务、极品店员宝箱奖励等获得）");
                break;
            default:
                PopuMessage($"哎呀呀，你的{name}不够了，快去参与活动吧{howMuch}");
                break;
        }
    }

    /// <summary>Lists the ways to more that the shop's level has opened.</summary>
    public void PopuMoneyNotEnough(MoneyType type, MoneyNotEnoughFrom from, long missing = 0)
    {
        var (title, ways) = listed[type];
        int shopLevel = KVX.Rule.ShopUnlock.Level;
        long wantedGold = type == MoneyType.Gold && missing > 0 ? Bag.GetMoney(type) + missing : 0;
        var links = ways.Where(way => shopLevel >= way.Level).Select(way => new LinkViewInfo
        {
            redirectInfo = new RedirectInfo(way.To) { placeType = way.Place == 0 ? [] : [way.Place], wantedGold = wantedGold },
            imgSprite = Rule.LoadRedirectionSprite(way.Picture),
            name = way.Name,
            description = way.Line,
            hint = way.Place == RedirectInfo.CatWithHearts ? HintForHearts : "",
        });
        SendInstanceCommand<ShowDialogCommand>(nameof(MoneyNotEnoughUIForm), new LinkViewData
        {
            title = title, list = [.. links], missing = missing, from = from, later = $"店铺升到{ways.Min(way => way.Level)}级，就会有办法",
        });
    }

    private static string HintForHearts =>
        KVX.Rule.CatHearts.AreWaiting ? "点猫咪头上的爱心，就能收下" : "猫咪们正在攒爱心，过一会儿就有";

    public void PopuMessage(string text) => PopuInitDataCommand.Show(text, sound: SoundAudio3DEnum.Money_Not_Enough);
}
