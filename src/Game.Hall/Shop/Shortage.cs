using ClientDefine;
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>What the hall tells who can't pay: how much is missing, and how it comes.</summary>
internal static class Shortage
{
    private static Store.Player Player => Instance.PlayerData!;

    /// <summary>
    /// Tells it over the shop that exchanges stars for coins. It names the exchange only if the player's stars are enough.
    /// </summary>
    public static void TellOfCoins(PropShopDialog1 shop, int price)
    {
        int missing = price - Player.allIncome;
        string exchange = shop.CanFetch(missing) ? "，\n也可以在这里用星星换" : "";
        TellAboveOffers(shop, $"还差 {missing} 金币，开店营业就能赚到{exchange}");
    }

    public static void TellOfStars(Zodizi.BaseDialog popup, int price) => Tell(popup, OfStars(price));

    public static string OfStars(int price) => $"还差 {StarsTo(price)} 颗星星，过关、做任务都能攒一些";

    public static int StarsTo(int price) => price - Player.allStar;

    public static void TellOfTickets(PropShopDialog1 shop) => TellAboveOffers(shop, "还差 1 张喵券，可以在这里用星星换");

    public static void TellOfPower(ReplenishEnergyDialog popup, int needed) =>
        Tell(popup, $"还差 {needed - Player.power} 点体力，喝一瓶或者歇一会儿");

    /// <summary>Leaves the offers in sight, of which the first is the nearest way.</summary>
    private static void TellAboveOffers(PropShopDialog1 shop, string words)
    {
        var goods = shop.Object.Need("Frame/goodPanel");
        ToastAnimTool2.ShowTip(shop.Object, words, goods.Parent!.LocalPosition + goods.LocalPosition, useDarkBg: true);
    }

    private static void Tell(Zodizi.BaseDialog popup, string words) => ToastAnimTool2.ShowTip(popup.Object, words, useDarkBg: true);
}
