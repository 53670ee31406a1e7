/*
 * Drives one payment from the press of a button to the delivery of the goods, for the dialogs
 * derived from it. Pay requests the order, TakeOrder stores it and starts the chosen way of
 * paying, and PaySuccess marks it paid, delivers it and reports that to the server. End or Fail
 * then finishes the run. These steps are linked by callbacks, and the waiting field is both the
 * cover over the screen and the sign that a run is under way. InitData has to come first, as Pay
 * does nothing without an offer.
 */
using Engine;
using KVX;
using QVFW;
using static Definition.Store;
using static PurchaseManager;
using OrderBean = HttpEntity.OrderBean;

namespace Review
{
    /// <summary>Takes an offer from the order to its delivery. Each step is saved, so that an interrupted order can be continued.</summary>
    public abstract class BasePaymentDialog : Zodizi.BaseDialog
    {
        /// <summary>
        /// Contains "ERRCODE:", so PayFailure turns it into the timeout text instead of printing
        /// it.
        /// </summary>
        protected const string TimedOut = "ERRCODE:408";

        private ShopGiftData? offer;
        private ShowToast? completed;
        private WaitingDialog? waiting;

        private static DialogManager Popups => DialogManager.Instance;

        public delegate void ShowToast();

        private static ResourceManager Records => ResourceManager.Instance;
        private static PurchaseManager Purchases => PurchaseManager.Instance;

        public void InitData(ShopGiftData pShopGiftData, int pCount)
        {
            offer = pShopGiftData;
            Object.Draw("Frame/goods/img", offer.Picture());
            Object.Write("Frame/goods/txt_content", pCount > 1 ? $"{offer.name} x{pCount}" : offer.name);
            Object.Write("Frame/goods/price", PriceTexts.Of(offer.newPrice));
        }

        /// <summary>Sets what runs when the offer is delivered.</summary>
        public void SetShowToast(ShowToast methodContent) => completed = methodContent;

        /// <summary>
        /// Looks for the prefix only, so the number behind it doesn't matter. A plain reason is
        /// appended: "订单创建失败" is shown as "支付失败:订单创建失败".
        /// </summary>
        public void PayFailure(string msg) => Popups.PopupPaymentFailureDialog(
            msg.Contains("ERRCODE:", StringComparison.Ordinal) ? "支付超时，请尝试重新支付" : "支付失败:" + msg);

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            // Depends on the same setting by which PaymentDialog swaps its wallet buttons for the
            // free one.
            Object.Need("Frame/free").ActiveSelf = SysConfig.Jc_Help.IsLocal;
        }

        /// <param name="unopened">The text for the player when no order could be created; null to show the reason.</param>
        protected void Pay(PayChannel way, string channel, string? unopened = null)
        {
            // The cover stays set until StopWaiting, so a second press during a run is dropped
            // here and can't create a second order.
            if (offer == null || waiting != null)
                return;

            waiting = Popups.ShowWaitingDialog2();
            // The two wallets get an empty productID; ApplePay and IAPay send the offer's id
            // there.
            var order = new OrderBean
            {
                uid = Records.UserData!.userId,
                channel = channel,
                pay_channel = (int)way,
                product = Cell.Number(offer.goodsId),
                productID = way is PayChannel.Wxpay or PayChannel.Alipay ? "" : offer.id,
                day = Records.PlayerData!.day_progress,
            };
            // The unopened text replaces the reason only when this request fails. Later failures,
            // such as an unreadable reply, show their own.
            Purchases.StartPurchase(order, reply => TakeOrder(reply, way, offer), error => Fail(unopened ?? error));
        }

        private void TakeOrder(string? reply, PayChannel way, ShopGiftData wanted)
        {
            // The trade number is the key by which the stored order is later updated, delivered
            // and deleted, so an order without one can't be carried on.
            if (!HttpManager.TryRead<OrderBean>(reply, out var order) || string.IsNullOrEmpty(order.trade_no))
            {
                Fail("订单创建失败");
                return;
            }

            ClientDefineFunction.AddLocalOrderInfo(Records.OrderData!, order, wanted);

            // The payment may be made within this tick. Were the game closed then, only the order on the disk would bring the goods.
            ZRK_Files.Flush();
            // IAPay falls to the last case. StartApplePay passes on to StartChannelPay as well, so
            // both end up with the channel.
            Action<OrderBean, HttpUtil.CallNetScucess, HttpUtil.CallNetError> pay = way switch
            {
                PayChannel.Wxpay => Purchases.StartWeixinPay,
                PayChannel.Alipay => Purchases.StartAlipay,
                PayChannel.ApplePay => Purchases.StartApplePay,
                _ => Purchases.StartChannelPay,
            };
            // The callback keeps this order's trade number and offer, so what is delivered doesn't
            // depend on the offer field at that later time.
            pay(order, _ => PaySuccess(order.trade_no, wanted), Fail);
        }

        private void PaySuccess(string tradeNumber, ShopGiftData bought)
        {
            // Has to precede the delivery: if DeliverOrder throws, the stored order must already
            // say that it is paid.
            ClientDefineFunction.UpdateLocalOrderInfo(Records.OrderData!, tradeNumber, ClientDefine.Store.OrderInfo.Paid);
            try
            {
                ClientDefineFunction.DeliverOrder(Records.OrderData!, tradeNumber, bought);
            }
            catch
            {
                // The order is noted as paid, so the next login delivers it. The cover would take all touches until then.
                StopWaiting();
                Dismiss();
                Popups.PopupMessageDialog("已经付好了，东西没能马上送到，\n下次登录时会补上", DialogManager.PopupMessageType.Ok);
                // Passes the error on and skips the rest, so the order isn't reported as completed
                // and the completed callback doesn't run.
                throw;
            }

            PaySuccessUploadRecord();
            // The stored order is deleted only after the server has accepted the report. On an
            // error it stays, but the player sees the same ending.
            Purchases.OrderCompleted($$"""{"tid":{{JsonText.Quote(tradeNumber)}}}""", _ =>
            {
                ClientDefineFunction.DeleteLocalOrderInfo(Records.OrderData!, tradeNumber);
                End();
            }, _ => End());
        }

        /// <summary>The goods are there. If the server couldn't be told, the next login does it. Nobody may be led to pay again.</summary>
        private void End()
        {
            StopWaiting();
            // Runs before this dialog is dismissed; Checkout uses it to open the popup with the
            // contents of the pack.
            completed?.Invoke();
            Dismiss();
        }

        private static void PaySuccessUploadRecord() => Gloabal.RecordTool.Send(SharedAccount.UploadNext);

        private void Fail(string reason)
        {
            // The dialog stays open, and with the cover gone Pay accepts another try.
            StopWaiting();
            PayFailure(reason);
        }

        private void StopWaiting()
        {
            waiting?.Dismiss();
            waiting = null;
        }
    }

    public sealed class ChannelPaymentDialog : BasePaymentDialog
    {
        /// <summary>
        /// Because of TimedOut, the player reads the timeout text whenever the order can't be
        /// created, whatever the reason was.
        /// </summary>
        public void OkClickPay() => Pay(PayChannel.IAPay, $"{SysConfig.SysChannel}", TimedOut);

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            Object.Need<Button>("btn_pay").AddClickMethod(OkClickPay);
        }
    }

    public sealed class IOSPaymentDialog : BasePaymentDialog
    {
        public void OkClickPay() => Pay(PayChannel.ApplePay, "iOS", TimedOut);

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            Object.Need<Button>("btn_pay").AddClickMethod(OkClickPay);
        }
    }
}

public static class BasePaymentDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.PaymentDialog ShowPaymentDialog() =>
            dialogs._NewDialog<Review.PaymentDialog>("Prefabs/BuyProperty/PaymentDialog", higher: true);

        public Review.ChannelPaymentDialog ShowChannelPaymentDialog() =>
            dialogs._NewDialog<Review.ChannelPaymentDialog>("Prefabs/BuyProperty/ChannelPaymentDialog", higher: true);
    }
}
