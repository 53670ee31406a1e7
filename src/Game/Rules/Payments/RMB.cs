using Dialog3D;

namespace KVX.Rule;

/// <summary>The offers of the paid shop, which are asked for once while the game runs.</summary>
public partial class RMB : Base
{
    internal static readonly PerPlayer<Dictionary<RMBShopType, List<RMBShopServerData>>> Offers = new(() => []);

    private static ResqusetTool Server => ResqusetTool.Instance;

    /// <summary>Returns the offers of a shop if they are loaded, or null and requests them from the server.</summary>
    /// <param name="callback">Called now or with the reply, unless that failed; true when the server has just sent the offers.</param>
    public static List<RMBShopServerData>? RequestRMBShop(
        RMBShopType type, Action<List<RMBShopServerData>, bool>? callback, bool showWaitDlg)
    {
        var known = Offers.Value;
        if (known.TryGetValue(type, out var offers))
        {
            callback?.Invoke(offers, false);
            return offers;
        }

        Server.RequestRMB(type, (found, error) =>
        {
            if (found != null)
            {
                known[type] = found;
                callback?.Invoke(found, true);
            }
            else if (error == NetErrorCode.Unsteady && showWaitDlg)
            {
                ResqusetTool.PopupUnsteadyMessage(
                    ResqusetTool.UnsteadyWindow.Failure, () => ProxyCollection.GetFacade().SendNotification("RMBShop_CloseUI"));
            }
        }, showWaitDlg);
        return null;
    }

    public static List<GiftServerData> ToGiftServerDatas(List<RMBShopServerData>? groups) =>
    [
        .. (groups ?? []).SelectMany(group => group.dataList, (group, item) => new GiftServerData
        {
            id = item.id,
            shopType = group.shopType,
            rootTypeName = group.rootTypeName,
            labelType = item.labelType,
            unlockLevel = group.unlockLevel,
            effectiveTime = group.effectiveTime,
            appearTime = group.appearTime,
            limitNum = item.limitTimes,
            labelName = item.labelName,
            price = item.newPrice,
            rewards = item.giftGoodsList,
            imgid = item.imgid,
            giftId = item.giftId,
        }),
    ];
}
