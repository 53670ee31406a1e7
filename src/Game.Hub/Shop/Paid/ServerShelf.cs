using KVX.Rule;

namespace Dialog3D;

/// <summary>The offers of one paid shop while a dialog waits for them. It never blocks the dialog.</summary>
internal sealed class ServerShelf
{
    private const int PatienceSeconds = 6;

    private readonly long askedAt = Time.current;
    private List<RMBShopServerData>? groups;

    /// <param name="arrived">Called when the server answers; not when the offers were known already.</param>
    public ServerShelf(RMBShopType shop, Action arrived)
    {
        Shop = shop;
        RMB.RequestRMBShop(shop, (found, isNew) =>
        {
            groups = found;
            found.ForEach(group => group.dataList.RemoveAll(item => !CanBeSold(item)));
            if (isNew)
                arrived();
        }, showWaitDlg: false);
    }

    public RMBShopType Shop { get; }

    public List<RMBShopServerData> Groups => groups ?? [];

    public string WhyEmpty => groups != null ? "货架空空的，下次再来看看吧"
        : ResqusetTool.CanAsk && Time.current - askedAt < PatienceSeconds ? "猫咪正在摆货……"
        : "现在连不上商城，请稍后再来";

    private static bool CanBeSold(RMBShopServerItemData item) =>
        item is { newPrice: >= 0, giftGoodsList.Count: > 0 } && item.giftGoodsList.Concat(item.vipCardRewards).All(Gloabal.Rule.CanBeGiven);
}
