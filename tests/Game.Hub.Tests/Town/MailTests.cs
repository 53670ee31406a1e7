/*
 * Follows letters from the list to the opened page, through claiming, deleting and running out of
 * time. Letters are put straight into emailProxy's data, often in the callback given to HubStage,
 * or come from the server when the stage is online. Opening one fills MailDetailViewDataProxy, and
 * MailGetRewardCommand pays from such view data. Several tests send that command themselves to
 * imitate a second or a late claim, and compare the diamonds before and after.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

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
        // The refusal has to be dismissed first, as it lies over the list; its button is found by
        // its label among the visible texts.
        hub.TapAt(hub.World.FindAll<Engine.Text>().First(text => text.Object.Active && text.Text == "知道了").Object);

        long before = Diamonds;
        hub.TapSeen("touchArea");
        var end = KVX.TimeUtil.GetTime(ProxyCollection.emailProxy.data.emails[0].deleteTimestamp);
        Assert.Contains($"礼物留到{end.Month}月{end.Day}日 {end:HH:mm}", hub.Words);
        hub.TapSeen("btn_claim");
        // Repeats the claim with the data of the letter just paid. The total may rise by 20 only,
        // not by 40.
        var claimed = Facade.GetInstance().InstanceProxy<MailDetailViewDataProxy>().data;
        Facade.GetInstance().SendDisposableCommand<MailGetRewardCommand>(claimed);
        Assert.Equal(before + 20, Diamonds);
        hub.World.Advance(2);
        hub.PressBack();
        Assert.NotNull(hub.Seen("read"));

        // With the gift claimed, the same button that refused before now deletes. Opening the form
        // again makes sure that the letter doesn't return with the next load.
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
        using var hub = new HubStage(online: true, before: () => ProxyCollection.emailProxy.data.emails.Add(news));
        hub.Open("MailUIForm");
        hub.TapSeen("touchArea");
        Assert.Contains("这周有草莓拿铁", hub.Words);
        // Leaving with the back key doesn't count as reading; only the button on the page marks
        // the news as read, and the delete button is used after that.
        hub.PressBack();
        Assert.False(news.isUsed);
        hub.TapSeen("touchArea");
        hub.TapSeen("btn_ok");
        Assert.NotNull(hub.Seen("read"));
        hub.TapSeen("touchArea");
        hub.TapSeen("btn_delete");
        Assert.DoesNotContain("新品上架", hub.Words);
        Assert.True(news.isDelete);
    }

    [Fact]
    public void Goods_that_come_in_gift_boxes_are_shown_in_place_of_the_boxes()
    {
        const string WithCat = "22", WithDiamonds = "28";
        var prize = new EmailMessage
        {
            id = "9", type = EmailType.Reward, timestamp = "1", deleteTimestamp = "4000000000",
            rewards = [.. new[] { $"15,{WithCat},1", $"15,{WithDiamonds},2", "5,1,10" }.Select(BigRewardOutput.Parse)],
        };
        using var hub = new HubStage(before: () => ProxyCollection.emailProxy.data.emails.Add(prize));
        long before = Diamonds;
        // Puts the letter into the detail data without a tap on the list, so that the claim below
        // has something to pay from.
        Facade.GetInstance().SendDisposableCommand<MailDetailCommand>(MailDetailViewData.Of(prize), Davo3VScene.Define.Notify.Mail_Detail);
        var mail = Facade.GetInstance().InstanceProxy<MailDetailViewDataProxy>().data;
        Facade.GetInstance().SendDisposableCommand<MailGetRewardCommand>(mail);
        hub.World.Advance(2);
        // 10 diamonds lie in the letter itself and 160 come out of the boxes.
        Assert.Equal(before + 170, Diamonds);
        // The line breaks make 160 a text of its own, so it can't be matched inside a longer
        // number.
        Assert.Contains("\n160\n", hub.Words);
        Assert.Contains(ProxyCollection.catSourceProxy.GetData("23")!.name, hub.Words);
        Assert.DoesNotContain("礼盒", hub.Words);
        Assert.DoesNotContain("安慰盒", hub.Words);
    }

    [Fact]
    public void A_claim_that_is_confirmed_late_pays_and_leaves_the_next_mail_open()
    {
        var prize = new EmailMessage { id = "8", timestamp = "1", deleteTimestamp = "4000000000", singleUserId = "1" };
        var news = new EmailMessage
        {
            id = "9", type = EmailType.Notice, noticeContent = "这周有草莓拿铁", timestamp = "2", deleteTimestamp = "4000000000",
        };
        using var hub = new HubStage(online: true, before: () => ProxyCollection.emailProxy.data.emails.AddRange([prize, news]));
        hub.Open("MailDetailUIForm", MailDetailViewData.Of(news));
        // Stands for a confirmation that arrives when the player has already moved on: the prize
        // is paid while another letter is open, and that one must stay.
        Facade.GetInstance().SendDisposableCommand<MailGetRewardCommand>(MailDetailViewData.Of(prize));
        Assert.True(prize.isUsed);
        Assert.Contains("这周有草莓拿铁", hub.Words);
    }

    [Fact]
    public void A_mail_whose_time_is_over_leaves_the_list_instead_of_opening()
    {
        var news = new EmailMessage { id = "9", title = "新品上架", timestamp = "1", deleteTimestamp = "4000000000" };
        using var hub = new HubStage(online: true, before: () => ProxyCollection.emailProxy.data.emails.Add(news));
        hub.Open("MailUIForm");
        // The letter goes from the data while its row is still on the screen, so the tap hits a
        // row with nothing behind it.
        ProxyCollection.emailProxy.data.emails.Clear();
        hub.TapSeen("touchArea");
        Assert.DoesNotContain("MailDetailUIForm", hub.Dialogs);
        Assert.DoesNotContain("新品上架", hub.Words);
    }

    [Fact]
    public void A_mail_whose_time_runs_out_under_the_reader_still_pays_once()
    {
        using var hub = new HubStage(online: true);
        hub.Open("MailUIForm");
        long before = Diamonds;
        hub.TapSeen("touchArea");
        var open = Facade.GetInstance().InstanceProxy<MailDetailViewDataProxy>().data;
        // Takes the clock past the letter's time while its page is open; the 61 seconds that
        // follow give the check made each minute a chance to remove it.
        hub.Clock.Pass(31 * KVX.Rule.Time.TIME_ONE_DAY_HOURS);
        hub.World.Advance(61);
        Assert.DoesNotContain(ProxyCollection.emailProxy.data.emails, mail => mail.id == open!.id);
        // The open page still pays although the list no longer has the letter. The command after
        // it is a second claim and must add nothing.
        hub.TapSeen("btn_claim");
        Facade.GetInstance().SendDisposableCommand<MailGetRewardCommand>(open);
        Assert.Equal(before + 20, Diamonds);
        Assert.DoesNotContain("MailDetailUIForm", hub.Dialogs);
    }

    [Fact]
    public void A_mail_that_arrives_joins_the_open_list()
    {
        using var hub = new HubStage(online: true);
        hub.Open("MailUIForm");
        ProxyCollection.emailProxy.data.emails.Add(new EmailMessage { id = "9", title = "新品上架", deleteTimestamp = "4000000000" });
        // Sent by hand in place of the hub's own check, so one second is enough for the list to
        // follow.
        KVX.Broadcast.Send(KVX.Rule.RedDot.Refresh, KVX.Rule.RedDot.DesktopPlace.Email);
        hub.World.Advance(1);
        Assert.Contains("新品上架", hub.Words);
    }

    /// <summary>The hub looks for letters each minute, also while the player reads the list.</summary>
    [Fact]
    public void The_list_keeps_its_place_when_a_mail_arrives()
    {
        using var hub = new HubStage(online: true, before: () => Enumerable.Range(1, 30).ToList().ForEach(Deliver));
        hub.Open("MailUIForm");
        var list = hub.World.FindAll<MailUIForm>().Single().viewHolder.ScrollView.Get<ListView>()!;
        list.GoTo(15);
        // One full minute passes before the rows are noted, so whatever the first check brings is
        // already in the list and only letter 31 can make a difference.
        hub.World.Advance(61);
        int count = list.Count;
        string[] read = Seen();
        Deliver(31);
        hub.World.Advance(61);
        // Shows that the letter really was added; otherwise unmoved rows would prove nothing.
        Assert.True(list.Count > count);
        Assert.Equal(read, Seen());

        // Sorted by index, so the comparison doesn't rely on the order in which the list keeps its
        // row objects.
        string[] Seen() => [.. list.Shown.OrderBy(row => row.Index).Select(row => row.Object.FindDeep("title")!.Get<Text>()!.Text)];

        static void Deliver(int id) => ProxyCollection.emailProxy.data.emails.Add(
            new EmailMessage { id = $"{id}", title = $"第{id}封", timestamp = $"{id}", deleteTimestamp = "4000000000" });
    }

    /// <summary>
    /// Ages are rounded down: 5400 seconds are an hour and a half and give 1 hour, 25 hours give 1
    /// day. Anything under a minute counts as just now, and so does a negative age, from a letter
    /// dated slightly ahead of the clock.
    /// </summary>
    [Theory]
    [InlineData(-5, "刚刚")]
    [InlineData(59, "刚刚")]
    [InlineData(90 * 60, "1小时前")]
    [InlineData(25 * 3600, "1天前")]
    public void A_row_shows_the_age_in_its_largest_unit(long seconds, string text) =>
        Assert.Equal(text, MailScrollAdapter.AgeText(seconds));
}
