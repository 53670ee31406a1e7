using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The packs of money in the paid shop, and its gifts without a limit. Where nobody is charged, they would make every other price
/// meaningless. So each is there once a day, and of each money only the smallest pack.
/// </summary>
public static class DailyPacks
{
    /// <param name="group">All packs that are offered beside it.</param>
    public static bool IsOnSale(RMBShopServerItemData pack, List<RMBShopServerItemData> group) => !SysConfig.Jc_Help.IsLocal
        || MoneyIn(pack) is not { } money
        || !group.Exists(other => MoneyIn(other) is { } less && less.id == money.id && less.num < money.num);

    public static bool IsDaily(RMBShopServerItemData pack) => SysConfig.Jc_Help.IsLocal && MoneyIn(pack) != null;

    public static bool IsDaily(GiftServerData gift) => SysConfig.Jc_Help.IsLocal && gift.limitNum < 0;

    public static bool IsSoldOutToday(RMBShopServerItemData pack) => IsDaily(pack) && PaidGifts.BoughtToday(pack.id) > 0;

    private static BigRewardOutput? MoneyIn(RMBShopServerItemData pack) =>
        pack.giftGoodsList.Find(goods => goods.type == GoodsBigType.Money);
}
