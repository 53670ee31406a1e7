using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Counts bought gifts, and shows messages about missing money.</summary>
public partial class Pay
{
    private static readonly Dictionary<MoneyType, string> missing = new()
    {
        [MoneyType.Diamond] = "喵星石",
        [MoneyType.SmallDriedFish] = "小鱼干",
        [MoneyType.SilverDriedFish] = "银鱼干",
        [MoneyType.GoldenDriedFish] = "金鱼干",
        [MoneyType.LotteryTicket] = "摇奖券",
        [MoneyType.Redemptionticket] = "游戏筹码",
        [MoneyType.CommemorativeCoin] = "纪念币",
        [MoneyType.CatClawCoin] = "彩虹卡",
        [MoneyType.Gold] = "金币",
        [MoneyType.Heart] = "心",
    };

    /// <summary>Counts a purchase, if the gift's tip depends on their number.</summary>
    public static void CountLotteryTicketBuy(RMBShopType shopType, string giftId)
    {
        if (giftId.Length > 0 && ProxyCollection.giftTipSourceProxy.GetData(giftId) is { } row
            && RMB.ParseCondition(row.condition).Exists(condition => condition.id == RMB.ShownFor.MostPurchases))
        {
            Gifts.GetGiftTipData(giftId).buyCount++;
            Gifts.Save();
        }
    }

    public static void CountMainRmbGiftBuy(RMBShopType shopType, string itemId, string giftId)
    {
        var limit = Gifts.GetLocalData(shopType, itemId, giftId, save: true).buyLimit;
        limit.time = Time.GetCurrentTime();
        limit.count = Math.Min(limit.count + 1, limit.totalCount);
        Gifts.Save();
    }

    public static void CountActivityGiftBuy(string itemId)
    {
        var limit = RmbShop.GetActivityGiftLimitData(itemId);
        limit.count = PaidGifts.BoughtToday(itemId) + 1;
        limit.time = Time.GetCurrentTime();
        RmbShop.Save();
    }

    /// <param name="callback">Leads on to more diamonds; for other moneys there is no such way.</param>
    [PublicAPI]
    public static void ShowMoneyNotEnough(MoneyType type, Action? callback)
    {
        if (missing.TryGetValue(type, out string? name))
            PopuMenoyNotEnoughMessage($"哎呀呀，荷包里的{name}不够了", type == MoneyType.Diamond ? callback : null);
    }

    [PublicAPI]
    public static void PopuMenoyNotEnoughMessage(string text, Action? callback) =>
        PopupMessage(text, callback, SoundAudio3DEnum.Money_Not_Enough, autopopup: true);
}
