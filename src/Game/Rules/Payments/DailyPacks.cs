using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The packs of gold and of lottery tickets, which win gold. Where nobody is charged they would pay for one level of the shop after
/// another. So each can be had once a day there, and of the gold only the smallest.
/// </summary>
public static class DailyPacks
{
    /// <param name="group">All packs that are offered beside it.</param>
    public static bool IsOnSale(RMBShopServerItemData pack, List<RMBShopServerItemData> group)
    {
        long gold = CountIn(pack, MoneyType.Gold);
        return !SysConfig.Jc_Help.IsLocal || !group.Exists(other => CountIn(other, MoneyType.Gold) is > 0 and var less && less < gold);
    }

    public static bool IsDaily(RMBShopServerItemData pack) => SysConfig.Jc_Help.IsLocal
        && (CountIn(pack, MoneyType.Gold) > 0 || CountIn(pack, MoneyType.LotteryTicket) > 0);

    public static bool IsSoldOutToday(RMBShopServerItemData pack) => IsDaily(pack) && PaidGifts.BoughtToday(pack.id) > 0;

    private static long CountIn(RMBShopServerItemData pack, MoneyType money)
    {
        string id = money.ToString("D");
        return pack.giftGoodsList.Where(goods => goods.type == GoodsBigType.Money && goods.id == id).Sum(goods => goods.num);
    }
}
