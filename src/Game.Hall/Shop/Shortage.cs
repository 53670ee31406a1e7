using ClientDefine;
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>What the hall tells who can't pay: how much is missing, and how it comes.</summary>
internal static class Shortage
{
    private static Store.Player Player => Instance.PlayerData!;

    public static void TellOfCoins(PropShopDialog1 shop, int price)
    {
        int missing = price - Player.allIncome;
        TellAboveOffers(shop, $"还差 {missing} 金币，{WaysFrom(shop, Ware.Coin, missing, "开店营业就能赚到")}");
    }

    /// <summary>Tells it over the shop for stars.</summary>
    public static void TellOfStars(Zodizi.BaseDialog popup, int price) => Tell(popup, OfStars(price));

    public static string OfStars(int price) => $"还差 {StarsTo(price)} 颗星星，" + (ShopOffers.FindPack(Ware.Star, StarsTo(price)) switch
    {
        null => "过关、做任务都能攒一些",
        { IsEnough: true } pack => $"\n{pack.Name}里就有 {pack.Count} 颗",
        var pack => $"\n{pack.Name}里有 {pack.Count} 颗，过关、做任务也能攒",
    });

    public static int StarsTo(int price) => price - Player.allStar;

    public static void TellOfTickets(PropShopDialog1 shop) =>
        TellAboveOffers(shop, "还差 1 张喵券，"
            + (shop.CanFetch(1)
                ? "可以在这里用星星换"
                : WaysFrom(shop, Ware.Ticket, 1, $"再攒 {StarsTo(shop.LowestPrice)} 颗星星就能换，\n明天又能免费接单")));

    /// <summary>
    /// The ways from the shop that takes stars: a pack of the shop for stars, to which its counter of stars leads, and the exchange, if the
    /// player's stars are enough.
    /// </summary>
    /// <param name="otherwise">What helps who has too few stars.</param>
    private static string WaysFrom(PropShopDialog1 shop, Ware ware, int missing, string otherwise)
    {
        string first = shop.CanFetch(missing) ? "可以在这里用星星换" : otherwise;
        return ShopOffers.FindPack(ware, missing) switch
        {
            null => first,
            { IsEnough: true } pack => $"点上面的星星，\n{pack.Name}里就有 {pack.Count}",
            var pack => $"{first}，\n点上面的星星，{pack.Name}里也有 {pack.Count}",
        };
    }

    public static void TellOfPower(ReplenishEnergyDialog popup, int needed) => Tell(popup, OfPower(needed));

    public static string OfPower(int needed)
    {
        int missing = needed - Player.power;
        string way = ReplenishEnergyDialog.PowerInBottles >= missing
            ? "喝体力瓶就能补上"
            : $"歇{Stamp.TimeInWords(ReplenishEnergyDialog.SecondsUntil(needed))}就够了";
        return $"还差 {missing} 点体力，{way}";
    }

    /// <summary>Leaves the offers in sight, of which the first is the nearest way.</summary>
    private static void TellAboveOffers(PropShopDialog1 shop, string words)
    {
        var goods = shop.Object.Need("Frame/goodPanel");
        ToastAnimTool2.ShowTip(shop.Object, words, goods.Parent!.LocalPosition + goods.LocalPosition, useDarkBg: true);
    }

    private static void Tell(Zodizi.BaseDialog popup, string words) => ToastAnimTool2.ShowTip(popup.Object, words, useDarkBg: true);
}
