using static CertificationTool;
using static Definition.Store;

namespace Review;

/// <summary>The way from an offer to its payment.</summary>
internal static class Checkout
{
    /// <summary>Opens the payment dialog of the channel.</summary>
    /// <param name="thanks">Runs when the offer is paid and delivered.</param>
    /// <param name="guardsMinors">Whether the rules for minors are asked first.</param>
    public static void Pay(ShopGiftData offer, Action thanks, bool guardsMinors = true)
    {
        if (guardsMinors && HasOwnDialog && Check(CheckPoint.Recharge | CheckPoint.RMB) != null) return;
        BasePaymentDialog dialog = HasOwnDialog
            ? DialogManager.Instance.ShowPaymentDialog()
            : DialogManager.Instance.ShowChannelPaymentDialog();
        dialog.InitData(offer, 1);
        dialog.SetShowToast(thanks.Invoke);
    }

    /// <summary>The same for a pack, whose contents are shown when they are the player's.</summary>
    public static void PayDialog(ShopGiftData offer, Action? then = null, bool guardsMinors = true) => Pay(offer, () =>
    {
        DialogManager.Instance.ShowBuySuccessGiftDialog().InitData(offer);
        then?.Invoke();
    }, guardsMinors);
}
