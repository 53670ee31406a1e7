using Davo3VScene;
using Gloabal;
using QVFW;

namespace Game.Tests.Hub;

public sealed class MailTests
{
    private static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    [Fact]
    public void The_welcome_letter_pays_once_and_stays_deleted()
    {
        using var hub = new HubStage(online: true);
        hub.Open("MailUIForm");
        hub.TapSeen("deleteAllButton");
        Assert.Contains("还有未领取的邮件呦", hub.Words);
        hub.TapAt(hub.World.FindAll<Engine.Text>().First(text => text.Object.Active && text.Text == "知道了").Object);

        long before = Diamonds;
        hub.TapSeen("touchArea");
        hub.TapSeen("btn_claim");
        var claimed = Facade.GetInstance().InstanceProxy<MailDetailViewDataProxy>().data;
        Facade.GetInstance().SendDisposableCommand<MailGetRewardCommand>(claimed);
        Assert.Equal(before + 20, Diamonds);
        hub.World.Advance(2);
        hub.PressBack();
        Assert.NotNull(hub.Seen("read"));

        hub.TapSeen("deleteAllButton");
        hub.TapSeen("closeButton");
        hub.Open("MailUIForm");
        Assert.Contains("信箱空空的", hub.Words);
    }

    [Fact]
    public void News_is_read_and_thrown_away()
    {
        var news = new EmailMessage
        {
            id = "9", type = EmailType.Notice, title = "新品上架", noticeContent = "这周有草莓拿铁", timestamp = "1", deleteTimestamp = "4000000000",
        };
        using var hub = new HubStage(online: true, before: () => ProxyCollection.emailProxy.data!.emails.Add(news));
        hub.Open("MailUIForm");
        hub.TapSeen("touchArea");
        Assert.Contains("这周有草莓拿铁", hub.Words);
        hub.TapSeen("btn_ok");
        Assert.True(news.isUsed);
        hub.TapSeen("touchArea");
        hub.TapSeen("btn_delete");
        Assert.DoesNotContain("新品上架", hub.Words);
    }

    [Fact]
    public void A_claim_that_is_confirmed_late_pays_and_leaves_the_next_mail_open()
    {
        var prize = new EmailMessage { id = "8", timestamp = "1", deleteTimestamp = "4000000000", singleUserId = "1" };
        var news = new EmailMessage
        {
            id = "9", type = EmailType.Notice, noticeContent = "这周有草莓拿铁", timestamp = "2", deleteTimestamp = "4000000000",
        };
        using var hub = new HubStage(online: true, before: () => ProxyCollection.emailProxy.data!.emails.AddRange([prize, news]));
        hub.Open("MailDetailUIForm", MailDetailViewData.Of(news));
        Facade.GetInstance().SendDisposableCommand<MailGetRewardCommand>(MailDetailViewData.Of(prize));
        Assert.True(prize.isUsed);
        Assert.Contains("这周有草莓拿铁", hub.Words);
    }

    [Fact]
    public void A_mail_whose_time_is_over_leaves_the_list_instead_of_opening()
    {
        var news = new EmailMessage { id = "9", title = "新品上架", timestamp = "1", deleteTimestamp = "4000000000" };
        using var hub = new HubStage(online: true, before: () => ProxyCollection.emailProxy.data!.emails.Add(news));
        hub.Open("MailUIForm");
        ProxyCollection.emailProxy.data!.emails.Clear();
        hub.TapSeen("touchArea");
        Assert.DoesNotContain("MailDetailUIForm", hub.Dialogs);
        Assert.DoesNotContain("新品上架", hub.Words);
    }

    [Fact]
    public void A_mail_that_arrives_joins_the_open_list()
    {
        using var hub = new HubStage(online: true);
        hub.Open("MailUIForm");
        ProxyCollection.emailProxy.data!.emails.Add(new EmailMessage { id = "9", title = "新品上架", deleteTimestamp = "4000000000" });
        KVX.Broadcast.Send(KVX.Rule.RedDot.Refresh, KVX.Rule.RedDot.DesktopPlace.Email);
        hub.World.Advance(1);
        Assert.Contains("新品上架", hub.Words);
    }

    [Theory]
    [InlineData(-5, "0分钟前")]
    [InlineData(59, "0分钟前")]
    [InlineData(90 * 60, "1小时前")]
    [InlineData(25 * 3600, "1天前")]
    public void A_row_shows_the_age_in_its_largest_unit(long seconds, string text) =>
        Assert.Equal(text, MailScrollAdapter.AgeText(seconds));
}
