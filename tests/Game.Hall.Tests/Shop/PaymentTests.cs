/*
 * Drives purchases through the payment dialogs and checks what reaches the player, the stored
 * orders and the server. A test opens a dialog with Open, answers it with Pay or Tap, lets the
 * simulated time run and then reads Player, Records and the dialogs left over. Cut takes a
 * predicate on the request path, and a request for which it returns true fails, so it has to be
 * set before the step it disturbs. The sums rest on 96 stars at the start and 63 from offer 211,
 * which makes 159 after one delivery.
 */
using ChannelIF;
using Gallery;
using KVX;
using QVFW;
using Review;

namespace Game.Tests.Hall;

public sealed class PaymentTests : ShopStage
{
    /// <summary>
    /// Raised by the callback that Open hands to the dialog. xUnit creates a new instance for each
    /// test case, so it starts at zero.
    /// </summary>
    private int thanks;

    /// <summary>
    /// Yields the statuses of the stored orders, not their ids, so an expected list such as [2]
    /// means one order in state 2.
    /// </summary>
    private static IEnumerable<int> OpenOrders => Records.OrderData!.orderList.Select(order => order.status);

    private string Complaint => Shown<MessagePopupDialog>().description.Text;

    [Theory]
    [InlineData("ShowPaymentDialog", "btn_free")]
    [InlineData("ShowChannelPaymentDialog", "btn_pay")]
    [InlineData("ShowIOSPaymentDialog", "btn_pay")]
    public void A_paid_order_is_delivered_once_counted_and_closed(string entry, string button)
    {
        Open(entry);
        Pay(button);
        // Pay has already waited for the whole purchase, so this second answer comes late and must
        // deliver nothing more.
        RequestManager.Tell("OnIAPayResp", "0|again");
        World.Advance(30);

        // Loading both records again makes the checks below judge what was saved and not just the
        // objects in memory.
        Records.LoadPlayerData();
        Records.LoadOrderData();
        Assert.Equal(96 + 63, Player.allStar);
        Assert.Equal(6, ClientDefineFunction.GetMonthMoney(Records.OrderData, ""));
        Assert.Equal(1, thanks);
        Assert.Empty(OpenOrders);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        Assert.Equal(1, TimesAsked("orderCompleted"));
        Assert.Equal(1, Records.UserData!.record_number);

        // The number that travels with the save. The server keeps none whose number it has seen.
        Assert.Equal(1, ProxyCollection.userProxy.data.record_number);
    }

    [Fact]
    public void An_order_is_on_the_disk_before_anybody_pays_for_it()
    {
        // Filled from inside a request, because the file's content at that moment is what counts.
        // It stays null if no such request is made, and the final check then fails.
        string? stored = null;
        // The predicate only serves to look on: it returns false for each path, so no request
        // fails.
        Cut(path =>
        {
            if (path.Contains("notify"))
                stored = World.Platform.Files.ReadText(Definition.Constant.FILE_PLAYER_ORDER);

            return false;
        });
        Open();
        Pay();
        Assert.Contains("trade_no", stored);
    }

    [Fact]
    public void The_back_key_says_no_and_the_player_may_try_again()
    {
        Open();
        World.Tick();
        Broadcast.Send(Broadcast.Action.Input_Escape);
        World.Advance(1);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        Assert.Empty(OpenOrders);
        // The refused attempt must leave nothing behind. After the second one there are 159 stars
        // and one thanks, so the first added neither.
        Open();
        Pay();
        Assert.Equal(96 + 63, Player.allStar);
        Assert.Equal(1, thanks);
    }

    [Theory]
    [InlineData(9, 96 + 63)]
    [InlineData(10, 96)]
    public void The_server_is_asked_ten_times_for_its_proof(int failures, int stars)
    {
        // The count already includes the request being judged. With 9 failures, requests 1 to 9
        // are cut and the tenth gets through; with 10, the tenth is cut too and no eleventh
        // follows.
        Cut(path => path.Contains("verifyOrder") && TimesAsked("verifyOrder") <= failures);
        Open();
        Pay();
        // Pay waits only 4 seconds, which is too short for all the repeated requests.
        World.Advance(40);
        Assert.Equal(10, TimesAsked("verifyOrder"));
        Assert.Equal(stars, Player.allStar);
        if (stars == 96)
            Assert.Equal("支付失败:订单验证失败", Complaint);
    }

    [Fact]
    public void An_order_whose_completion_is_not_heard_stays_written_down_as_delivered_and_is_not_asked_for_again()
    {
        Cut(path => path.Contains("orderCompleted"));
        Open();
        Pay();
        Assert.Equal(96 + 63, Player.allStar);
        Assert.Equal(1, thanks);
        // The goods have been handed over, but the order keeps its entry with status 2 because the
        // server's confirmation never came.
        Assert.Equal([2], OpenOrders);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
    }

    [Fact]
    public void A_pack_counts_for_the_day_of_its_delivery_whenever_the_server_hears_of_it()
    {
        const string PackOfDay = "101";
        const int Day = 86400;
        var pack = HallShopSamples.Offer(PackOfDay);
        // Without an answer to the completion the order stays in the local list, so the test can
        // remove it on a later day.
        Cut(path => path.Contains("orderCompleted"));
        Open(goodsId: PackOfDay);
        Pay();
        Assert.False(GameRule.Order.ShopShowGoods(pack));
        Pass(Day);
        // Stands for the server's late confirmation. Single throws unless exactly one order is
        // left. If the pack counted for the day of this removal, it would still be hidden below.
        ClientDefineFunction.DeleteLocalOrderInfo(Records.OrderData!, Records.OrderData!.orderList.Single().id);
        ShopOffers.SetLimitCount();
        Assert.True(GameRule.Order.ShopShowGoods(pack));
    }

    /// <summary>
    /// A null reason marks a paid order. The codes belong to their wallet: 9000 is a success from
    /// the second wallet and a failure from the first.
    /// </summary>
    [Theory]
    [InlineData("btn_wechat", "SendWXPayReq 2026", "OnWechatPayResp", "0", null)]
    [InlineData("btn_wechat", "SendWXPayReq 2026", "OnWechatPayResp", "-1", "用户支付失败")]
    [InlineData("btn_wechat", "SendWXPayReq 2026", "OnWechatPayResp", "9000", "用户充值失败")]
    [InlineData("btn_alipay", "SendPay out_trade_no=", "OnAliPayResp", "9000", null)]
    [InlineData("btn_alipay", "SendPay out_trade_no=", "OnAliPayResp", "6001", "用户取消支付")]
    public void A_real_wallet_gets_the_prepared_order_and_its_answer_counts_once(string button,
        string call, string answer, string code, string? reason)
    {
        // The proxy only records calls and answers nothing by itself, so the wallet's reply comes
        // solely from the Tell lines below.
        var channel = RemoteChannel.Install();
        Tap(Open(), button);
        World.Advance(1);
        Assert.DoesNotContain("免费", Words(Shown<PaymentDialog>().Object));
        Assert.StartsWith(call, Assert.Single(channel.Calls));

        // The wallet's own server reports a payment to ours.
        string tradeNumber = System.Text.RegularExpressions.Regex.Match(channel.Calls[0], @"\d{14,}").Value;
        // The number is the first run of at least fourteen digits in the recorded call. Only paid
        // rows report it. The doubled dollar sign lets the single braces of the JSON stand as
        // text.
        if (reason == null)
            OrderManager.ReportPayment($$"""{"trade_no":"{{tradeNumber}}"}""", () => { });

        RequestManager.Tell(answer, code);
        // The same answer again must change nothing: a second delivery would give 222 stars
        // instead of 159.
        RequestManager.Tell(answer, code);
        World.Advance(5);
        Assert.Equal(reason == null ? 96 + 63 : 96, Player.allStar);
        if (reason != null)
            Assert.Equal("支付失败:" + reason, Complaint);
    }

    [Fact]
    public void What_the_server_has_not_signed_goes_to_no_wallet()
    {
        var channel = RemoteChannel.Install();
        // Has to change before the button is tapped, so that the signature check of the prepared
        // order fails before the wallet is called.
        NetSettings.Current.OrderWord = "another";
        Tap(Open(), "btn_wechat");
        World.Advance(1);
        Assert.Equal("支付失败:SIGN ERROR", Complaint);
        Assert.Empty(channel.Calls);
    }

    [Theory]
    [InlineData("ShowPaymentDialog", "btn_free", "999", "支付失败:订单创建失败")]
    [InlineData("ShowChannelPaymentDialog", "btn_pay", "211", "支付超时，请尝试重新支付")]
    public void Without_an_order_the_player_is_told_and_waits_no_longer(string entry, string button, string goodsId, string complaint)
    {
        // Only the row with 211 loses its connection. For 999 the requests go through, yet no
        // order comes of it.
        Cut(_ => goodsId == "211");
        var dialog = Open(entry);
        // Replaces the goods that Open has already set, as Open would look the id up among the
        // sample offers.
        dialog.InitData(new() { goodsId = goodsId }, 1);
        Tap(dialog, button);
        World.Advance(1);
        Assert.Equal(complaint, Complaint);
        Assert.False(IsShown<WaitingDialog>());
        Assert.Empty(OpenOrders);
    }

    [Fact]
    public void A_paid_order_that_can_not_be_delivered_waits_for_the_next_login_and_not_the_player()
    {
        using var log = Engine.Log.Capture();
        World.Strict = false;
        Open();
        // Changed after the dialog got its offer. This works because the dialog and this line
        // refer to the same object, so the delivery meets the missing rewards.
        HallShopSamples.Offer("211").rewardIds = null!;
        Pay();
        Assert.NotEmpty(log.Errors);
        Assert.Contains("下次登录时会补上", Complaint);
        Assert.Equal(1, Zodizi.BaseDialog.DialogCount);
        // The order keeps its paid state, which is what a later login needs to make up for the
        // delivery.
        Assert.Equal([ClientDefine.Store.OrderInfo.Paid], OpenOrders);
    }

    [Theory]
    [InlineData(ChannelIF.Channel.PC, false, "PaymentDialog")]
    [InlineData(ChannelIF.Channel.PC, true, "MessagePopupDialog")]
    [InlineData(ChannelIF.Channel.CORVANE, true, "ChannelPaymentDialog")]
    public void The_channel_and_the_rules_for_minors_choose_what_a_price_opens(ChannelIF.Channel channel, bool guardsMinors, string opened)
    {
        SysConfig.SysChannel = channel;
        SysConfig.AntiAddictionOn = guardsMinors;
        var shop = Popups.ShowGameShopDialog2();
        World.Tick();
        Tap(shop, "detailBtn");
        // The shop itself is a dialog too and is left out. Single then demands that the tap opened
        // exactly one other.
        Assert.Equal(opened, World.FindAll<Zodizi.BaseDialog>().Single(popup => popup != shop).DialogClassName);
    }

    /// <summary>
    /// The entry is the name of the method that shows the dialog, and it must lead to a
    /// BasePaymentDialog or the cast throws.
    /// </summary>
    private BasePaymentDialog Open(string entry = "ShowPaymentDialog", string goodsId = "211")
    {
        var dialog = (BasePaymentDialog)HallPlayer.Open(entry);
        dialog.InitData(HallShopSamples.Offer(goodsId), 1);
        dialog.SetShowToast(() => thanks++);
        return dialog;
    }
}
