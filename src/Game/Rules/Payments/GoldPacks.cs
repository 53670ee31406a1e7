using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The packs of gold in the paid shop. Where nobody is charged they would pay for one level of the shop after another, so only the
/// smallest is on sale there, once a day.
/// </summary>
public static class GoldPacks
{
    private static readonly string Gold = MoneyType.Gold.ToString("D");

    /// <param name="group">All packs that are offered beside it.</param>
    public static bool IsOnSale(RMBShopServerItemData pack, List<RMBShopServerItemData> group) =>
        !IsDaily(pack) || GoldIn(pack) == group.Where(IsDaily).Min(GoldIn);

    public static bool IsDaily(RMBShopServerItemData pack) => SysConfig.Jc_Help.IsLocal && GoldIn(pack) > 0;

    public static bool IsSoldOutToday(RMBShopServerItemData pack) => IsDaily(pack) && PaidGifts.BoughtToday(pack.id) > 0;

    private static long GoldIn(RMBShopServerItemData pack) =>
        pack.giftGoodsList.Where(goods => goods.type == GoodsBigType.Money && goods.id == Gold).Sum(goods => goods.num);
}
