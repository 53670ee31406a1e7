/*
 * Holds back the server's replies until a screen has been closed or a payment given up, then lets
 * them go. LateServer parks requests while IsLate is set, and Answer releases them on the calling
 * thread, so the test decides exactly when a reply arrives. Both tests go through the closed case
 * first and the open one second on the same stage, which also shows that a late reply leaves the
 * game fit for the next round.
 */
using Gloabal;
using QVFW;
using Names = Dialog3D.Define.UIName;

namespace Game.Tests.Hub;

public sealed class LateServerTests
{
    /// <summary>The world is strict, so an answer that finds its screen gone and stumbles over that fails the test.</summary>
    [Theory]
    [InlineData("MailUIForm")]
    [InlineData("RankListDialog")]
    [InlineData("LoveActivityUIForm")]
    [InlineData("LoveActivityRankUIForm")]
    [InlineData("NetActivityUIForm")]
    [InlineData("NetActivityRankUIForm")]
    [InlineData("TreviFountainUIForm")]
    [InlineData("LuckyBoxUIForm")]
    [InlineData(Names.RMBShop)]
    [InlineData(Names.VIPCard)]
    [InlineData(Names.RmbGift3)]
    [InlineData(Names.ExchangeGift, "btn_redeem")]
    [InlineData("SettingDialog", "bottomPanel/Button")]
    public void An_answer_that_comes_late_fills_its_screen_or_finds_it_closed(string dialog, string? ask = null)
    {
        var server = new LateServer();
        using var hub = new HubStage(online: true, server: server);
        // Set only after the stage is built, because requests made while it starts would otherwise
        // be held with nobody to release them.
        server.IsLate = true;
        foreach (bool isClosed in (bool[])[true, false])
        {
            hub.Open(dialog);
            if (ask != null)
                hub.TapSeen(ask);

            hub.World.Advance(4);
            if (isClosed)
                CloseBehindWaiting(hub);

            server.Answer();
            hub.World.Advance(1);
            Assert.DoesNotContain(Names.Waiting, hub.Dialogs);
            if (isClosed)
                Assert.DoesNotContain(dialog, hub.Dialogs);

            Close(hub);
        }
    }

    [Fact]
    public void A_payment_that_is_closed_before_its_order_is_open_asks_for_no_money()
    {
        var server = new LateServer();
        using var hub = new HubStage(shopLevel: 9, online: true, server: server);
        ChannelIF.RequestManager.Get();
        hub.Tap("btn_stone", 1);
        // Read once for both rounds, which is why the closed one comes first: it must leave the
        // amount as it was, and the paid one must then change it.
        long before = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        foreach (bool isClosed in (bool[])[true, false])
        {
            hub.Take("一小把喵星石");
            server.IsLate = true;
            hub.TapSeen("btn_pay", 1);
            if (isClosed)
                hub.PressBack();

            server.Answer();
            // Requests that follow from the released one must go through at once, or the payment
            // in the open round could not finish.
            server.IsLate = false;
            hub.World.Advance(1);
            Assert.Equal(isClosed, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond) == before);
        }
    }

    /// <summary>The back key doesn't reach them while the game waits, but a link or the end of an activity does.</summary>
    private static void CloseBehindWaiting(HubStage hub)
    {
        foreach (string dialog in hub.Dialogs.Where(name => name != Names.Waiting))
            UIManager.GetInstance().CloseUIForms(dialog, true);
    }

    private static void Close(HubStage hub)
    {
        // The limit ends the loop even if a dialog refuses to close.
        for (int i = 0; i < 5 && hub.Dialogs.Length > 0; i++)
            hub.PressBack();
    }

    private sealed class LateServer() : DelegatingHandler(new EditedServer())
    {
        private readonly List<TaskCompletionSource> held = [];

        public bool IsLate { get; set; }

        /// <summary>All is answered within the call. With the test's own context it would be by another thread, some time later.</summary>
        public void Answer()
        {
            var context = SynchronizationContext.Current;
            SynchronizationContext.SetSynchronizationContext(null);

            // Goes over a copy, because entries are removed on the way and a released request may
            // lead to a new one that joins the list. Such a newcomer waits for the next call.
            foreach (var request in held.ToArray())
            {
                held.Remove(request);
                request.SetResult();
            }

            SynchronizationContext.SetSynchronizationContext(context);
        }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            if (IsLate)
            {
                held.Add(new TaskCompletionSource());
                // The last entry is this request's own, as nothing runs between adding and reading
                // it. Without the captured context, the rest runs inside SetResult instead of
                // being posted elsewhere.
                await held[^1].Task.ConfigureAwait(false);
            }

            return await base.SendAsync(request, stop);
        }
    }
}
