/*
 * Sets the hub's paid shop dialogs against servers that stay silent, talk nonsense or list goods
 * that cannot exist. Each test hands its fake server to a HubStage, opens the dialogs one after
 * another in that one hub, reads the words on screen and leaves with the back button, so a dialog
 * that stays open spoils the next round. BadServer plays the silent or senseless server, while Row
 * builds the entries that EditedServer puts in place of the shop list.
 */
using System.Text.Json;
using Engine;
using Names = Dialog3D.Define.UIName;

namespace Game.Tests.Hub;

public sealed class BadShopServerTests
{
    [Theory]
    [InlineData(null)]
    [InlineData("<html>?")]
    public void With_a_silent_or_senseless_server_the_shops_say_so_and_close(string? answer)
    {
        var server = new BadServer(answer);
        using var hub = new HubStage(shopLevel: 4, online: true, server: server);
        foreach (string dialog in (string[])[Names.RMBShop, Names.VIPCard, Names.RmbGift3, Names.ExchangeGift])
        {
            hub.Open(dialog);
            // The exchange dialog needs a typed code and a tap before there is anything to fail.
            // TimeOut then ends the pending request; with the "<html>?" answer nothing is pending
            // and it does nothing.
            if (dialog == Names.ExchangeGift)
            {
                hub.Find("code").Get<InputField>()!.Text = "MAOMAO";
                hub.TapSeen("btn_redeem");
                server.TimeOut();
            }

            // Waits up to ten steps of stage time and stops as soon as the message shows; the
            // assertion below decides.
            for (int second = 0; second < 10 && !hub.Words.Contains("连不上"); second++)
            {
                hub.World.Advance(1);
            }

            Assert.Contains("连不上", hub.Words);
            Assert.Equal([dialog], hub.Dialogs);
            hub.PressBack();
            Assert.Empty(hub.Dialogs);
        }
    }

    [Fact]
    public void Offers_of_goods_that_do_not_exist_are_not_sold()
    {
        var server = new EditedServer();
        // Only the first row can be sold. The others each break one part of wpid: 77 in the first
        // place, 9999 in the second, -60 in the third, or nothing at all.
        server.Replacements["shoplistnew2"] = JsonSerializer.Serialize(new
        {
            STE = new[] { Row("<b>好</b>", "5,1,60"), Row("怪类", "77,1,1"), Row("怪号", "6,9999,1"), Row("怪数", "5,1,-60"), Row("怪空", "") },
        });
        using var hub = new HubStage(shopLevel: 4, online: true, server: server);
        foreach (string dialog in (string[])[Names.RMBShop, Names.RmbGift3])
        {
            hub.Open(dialog);
            // Single also demands that the good row is shown exactly once, and Rich must be off so
            // that its tags stay plain text.
            Assert.False(hub.World.FindAll<Text>().Single(text => text.Object.Active && text.Text == "<b>好</b>").Rich);
            Assert.DoesNotMatch("怪[类号数空]", hub.Words);
            hub.PressBack();
        }
    }

    /// <summary>
    /// jsonstr is JSON held as a string inside the outer JSON, hence the second Serialize.
    /// </summary>
    private static object Row(string titles, string wpid) =>
        new { id = "1", types = "4", lbtype = "礼包", jsonstr = JsonSerializer.Serialize(new { titles, wpid, newPrice = "600" }) };

    /// <param name="answer">Null for a server that never answers.</param>
    private sealed class BadServer(string? answer) : HttpMessageHandler
    {
        private TaskCompletionSource<HttpResponseMessage>? last;

        /// <summary>Ends the last request. Its real limit runs by the wall clock, which the stage doesn't move.</summary>
        public void TimeOut() => last?.SetCanceled();

        /// <summary>
        /// A null answer gives a task that stays open until TimeOut cancels it; otherwise a
        /// finished response is returned and last stays null.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) => answer == null
            ? (last = new()).Task
            : Task.FromResult(new HttpResponseMessage { Content = new StringContent(answer) });
    }
}
