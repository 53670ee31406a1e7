using static CertificationTool;
using static Definition.Store;

namespace Review;

/// <summary>Starts the payment of an offer.</summary>
internal static class Checkout
{
    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>Opens the payment dialog of the channel.</summary>
    /// <param name="thanks">Runs when the offer is paid and delivered.</param>
    /// <param name="guardsMinors">Whether the rules for minors are asked first.</param>
    public static void Pay(ShopGiftData offer, Action thanks, bool guardsMinors = true)
    {
        if (guardsMinors && HasOwnDialog && Check(CheckPoint.Recharge | CheckPoint.RMB) != null)
            return;

        BasePaymentDialog dialog = HasOwnDialog
            ? Popups.ShowPaymentDialog()
            : Popups.ShowChannelPaymentDialog();
        dialog.InitData(offer, 1);
        dialog.SetShowToast(thanks.Invoke);
    }

    /// <summary>Opens the payment dialog for a pack. When it is paid and delivered, its contents are shown.</summary>
    public static void PayDialog(ShopGiftData offer, Action? then = null, bool guardsMinors = true) => Pay(offer, () =>
    {
        Popups.ShowBuySuccessGiftDialog().InitData(offer);
        then?.Invoke();
    }, guardsMinors);
}
