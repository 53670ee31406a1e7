using Engine;
using QVFW;
using static PurchaseManager;

namespace Review;

/// <summary>
/// Lets the player choose a way to pay. On a channel that takes no money it has a single button, which gives the goods away.
/// </summary>
public sealed class PaymentDialog : BasePaymentDialog
{
    public void OkClickWechat() => Pay(PayChannel.Wxpay, AppInfo.GetChannel());

    public void OkClickAlipay() => Pay(PayChannel.Alipay, AppInfo.GetChannel());

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        Object.Need<Button>("btn_wechat").AddClickMethod(OkClickWechat);
        Object.Need<Button>("btn_alipay").AddClickMethod(OkClickAlipay);
        Object.Need<Button>("btn_free").AddClickMethod(OkClickFree);

        bool isFree = SysConfig.Jc_Help.IsLocal;
        Object.Need("btn_free").ActiveSelf = isFree;
        Object.Need("btn_wechat").ActiveSelf = !isFree;
        Object.Need("btn_alipay").ActiveSelf = !isFree;
    }

    private void OkClickFree() => Pay(PayChannel.IAPay, AppInfo.GetChannel());
}
