using Gloabal;
using KVX.Rule;
using QVFW;
using HubUI = Davo3VScene.Define.UI;

namespace Dialog3D;

/// <summary>A way to get a cat or a dish. Its number stands in the column "sellType2" of the item's table.</summary>
internal sealed record GainWay(string Label, UnlockEntranceType? Entrance = null, Action<UIContext>? Go = null)
{
    /// <summary>The number of the way that leads to the lucky boxes.</summary>
    public const string LuckyBoxes = "10";

    public static readonly GainWay Unknown = new("活动获取");

    private static readonly GainWay[] all =
    [
        new("等级解锁"),
        new("幸运转盘", UnlockEntranceType.LuckyWheel, _ => Open(HubUI.FruitMachineDialog)),
        new("签到领取", UnlockEntranceType.Sign, _ => Open(HubUI.SignInDialog)),
        new("充值礼包", UnlockEntranceType.RMBGift, _ => Open(Define.UIName.RmbGift3, RMBShopType.RmbGift)),
        new("开服活动", UnlockEntranceType.OpenActivity, _ => Open(Define.UIName.Open7DayActivity)),
        new("金鱼干兑换", UnlockEntranceType.LuckyWheel, ToExchange),
        new("摊位争霸", UnlockEntranceType.StallMatch, _ => Yard.GoTo("StallMatchScene")),
        new("限定活动"),
        new("礼包获取"),
        Unknown,
        new("幸运盲盒", UnlockEntranceType.LuckyWheel, _ => Open(HubUI.LuckyBoxDialog)),
    ];

    public static GainWay Of(int number) => all.ElementAtOrDefault(number) ?? Unknown;

    /// <summary>Tells a player who lacks an item where it comes from; null when no place has it.</summary>
    /// <param name="number">The column "sellType2" of the item.</param>
    public static string? Hint(string? number) =>
        Of(Cell.Number(number)) is { Go: not null } way ? $"获取方式：{way.Label}" : null;

    /// <summary>Tells a player who lacks a recipe when or where it comes.</summary>
    public static string OfRecipe(string dish) => ShopUnlock.NextLevelWith(GoodsBigType.FoodMenu, dish) is { } level
        ? $"店铺{level}级时得到这份配方"
        : Hint(ProxyCollection.foodSourceProxy.GetData(dish)?.sellType2) ?? "还没有得到这份配方";

    public void Follow(UIContext from)
    {
        if (Entrance is { } entrance && !ShopUnlock.IsEntrancenOpened(entrance))
        {
            string level = $"店铺升到{ShopUnlock.GetEntranceLevel(entrance)}级就会开放";
            Base.PopupMessage($"该系统还未解锁，努力升级店铺吧\n{level}", null, "", autopopup: true);
            return;
        }

        Go?.Invoke(from);
    }

    /// <summary>The exchange belongs to the wheel, which lies below it.</summary>
    private static void ToExchange(UIContext from)
    {
        Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(from.uiDefineName);
        Open(HubUI.FruitMachineDialog);
        Open(HubUI.ExchangeDialog);
    }

    private static void Open(string dialog, object? body = null) =>
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog, body);
}
