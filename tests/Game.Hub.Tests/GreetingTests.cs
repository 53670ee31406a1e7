/*
 * Checks what the hub shows of its own accord to an arriving player, in which order and after what
 * delay, and what the dialogs then store or pay out. The hub decides at its start what to raise,
 * so tests prepare the player's data in the before callback and read hub.Dialogs afterwards.
 * Logon.isFromLogon separates two ways of arriving: when it is set, the cafe is seen first and the
 * calendar follows later, otherwise dialogs stand there at once. Later steps advance the world or
 * press back to see what comes next.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>What waits for a player who comes to the hub: the question for a name, the calendar, the earnings of the absence.</summary>
public sealed class GreetingTests
{
    private static UserData User => ProxyCollection.userProxy.data;

    private static OwnedSignInData Calendar => Facade.GetInstance().InstanceProxy<OwnedSignInDataProxy>().data;

    [Fact]
    public void Name_calendar_and_earnings_come_one_after_another_and_can_be_put_off()
    {
        using var hub = new HubStage(before: () =>
        {
            // Each of these three lines calls up one dialog: the stamp the question for a name,
            // the open entry the calendar, and the money the earnings.
            User.changeNameTimestamp = "";
            Calendar.statusList[29] = 0;
            ProxyCollection.yardProxy.data.hangupMoney1 = 50;
        });
        // The whole list is compared, so a dialog that comes up too early fails the test just like
        // a missing one.
        foreach (string dialog in (string[])["ChangeNickNameDialog", "SignInUIForm", "HangupDialog"])
        {
            Assert.Equal([dialog], hub.Dialogs);
            hub.PressBack();
        }

        Assert.Empty(hub.Dialogs);
        // Putting things off must cost nothing: the stamp is still unset and the 50 are still
        // waiting, so the same dialogs can return next time.
        Assert.Equal("", User.changeNameTimestamp);
        Assert.Equal(50, ProxyCollection.yardProxy.data.hangupMoney1);
    }

    [Fact]
    public void Who_starts_the_game_sees_the_cafe_first_and_then_a_calendar_that_stays_until_it_is_closed()
    {
        using var hub = new HubStage(before: () =>
        {
            // Marks the arrival as a start of the game, which holds the calendar back until the
            // cafe has been seen.
            KVX.Rule.Logon.isFromLogon = true;
            Calendar.statusList[29] = 0;
        });
        Assert.Empty(hub.Dialogs);
        hub.World.Advance(10);
        Assert.Equal(["SignInUIForm"], hub.Dialogs);

        // Picks the button of the day whose waiting mark is on. If no day can be taken, the search
        // yields null and the test stops here.
        hub.TapAt(hub.World.FindAll<Engine.Button>().Find(day => day.Object.Find("waiting") is { Active: true })!.Object, 1);
        hub.TapSeen("btn_get", 2);
        // This press closes the reward and the next one the calendar. The five seconds between
        // them show that the calendar does not leave by itself once its reward is taken.
        hub.PressBack();
        hub.World.Advance(5);
        Assert.Equal(["SignInUIForm"], hub.Dialogs);
        hub.PressBack();
        Assert.Empty(hub.Dialogs);
    }

    /// <summary>The player drags the cafe to look around, or has followed a link out of the calendar.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Late_rewards_wait_until_the_player_has_done_what_they_began(bool isDragging)
    {
        const string Told = "之前没领的任务奖励";
        using var hub = new HubStage(before: () =>
        {
            // The dragging player comes from the logon and has no open day, so nothing covers the
            // cafe. The other one gets the calendar at once and leaves it by a link.
            KVX.Rule.Logon.isFromLogon = isDragging;
            Calendar.statusList[29] = isDragging ? 1 : 0;
            // A reward is written as kind, id and number, here 2000 gold.
            ProxyCollection.taskProxy.data.lateRewards = KVX.Rule.Task.ParseRewards($"{GoodsBigType.Money:D},{MoneyType.Gold:D},2000");
        });
        if (isDragging)
        {
            // Pressed without a release, so the finger stays down through the four seconds in
            // which the rewards must hold back.
            hub.World.Input.Press(500, 900);
        }
        else
        {
            Assert.Equal(["SignInUIForm"], hub.Dialogs);
            // Follows a link out of the calendar: the dialog closes and the redirect leads to the
            // customers, where the player stays until back is pressed.
            Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>("SignInUIForm");
            KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Customer));
        }

        hub.World.Advance(4);
        Assert.DoesNotContain(Told, hub.Words);
        // Ends whatever the player had begun, by lifting the finger or by going back. The rewards
        // must then be announced within a second.
        if (isDragging)
            hub.World.Input.Release(500, 900);
        else
            hub.PressBack();

        hub.World.Advance(1);
        Assert.Contains(Told, hub.Words);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_gift_is_offered_to_who_only_looks_on_unless_it_was_bought_meanwhile(bool isBought, bool isBusy)
    {
        // One id ties together the tip, the pack in the server's list and the count of purchases.
        const string Gift = "3";
        using var hub = new HubStage(before: () =>
        {
            KVX.Rule.Logon.isFromLogon = Definition.Global.g_giftTip_firstInGame = true;
            // Replaces the table by a single tip with a probability of 100, so neither chance nor
            // another tip decides what is offered.
            ProxyCollection.giftTipSourceProxy.data.datas =
                [new GiftTipSourceData { id = Gift, type = RMBShopType.Gift, place = $"{GiftTipPlace.FirstInGame:D}", probability = 100 }];
            // With a limit of 1, a single purchase uses the pack up, and there is nothing left to
            // offer.
            ProxyCollection.rmbShopProxy.data.mainGiftServerDataList =
                [new() { shopType = RMBShopType.RmbGift, dataList = [new() { id = Gift, giftId = Gift, limitTimes = 1 }] }];
        });
        hub.World.Advance(5);
        Assert.Empty(hub.Dialogs);
        // Counted after the hub has started, so a check at the start alone would miss it; the hub
        // has to look again at the moment of the offer.
        if (isBought)
            KVX.Rule.Pay.CountMainRmbGiftBuy(RMBShopType.RmbGift, Gift, Gift);

        if (isBusy)
            hub.Drag(new Vector2(500, 900), 40);

        // The offer waits until the cat has greeted the player.
        hub.World.Advance(isBusy ? 60 : 30);
        Assert.Empty(hub.Dialogs);
        // For the idle player the offer falls between 35 and 47 seconds after the start (5 + 30,
        // then 12 more). A player who drags once sees none even after 77 seconds.
        hub.World.Advance(12);
        Assert.Equal(isBought || isBusy ? [] : ["GiftTipDialog"], hub.Dialogs);
    }

    [Fact]
    public void Who_puts_off_the_name_is_asked_each_time_that_the_hub_opens()
    {
        using var hub = new HubStage(before: () => User.changeNameTimestamp = "");
        Assert.Equal(["ChangeNickNameDialog"], hub.Dialogs);
        hub.PressBack();
        // Loading the scene again opens the hub a second time. Backing out has not written the
        // stamp, so the question must return.
        hub.World.Scenes.LoadNow("Davo3V");
        hub.World.Advance(1);
        Assert.Equal(["ChangeNickNameDialog"], hub.Dialogs);
    }

    /// <summary>
    /// A null refusal stands for a name that is accepted. A Chinese character takes as much room as
    /// two letters: ab四个汉字 needs 2 + 4 * 2 = 10 and just fits, while the six characters of 六个字太长了
    /// need 12.
    /// </summary>
    [Theory]
    [InlineData("ab四个汉字", null)]
    [InlineData("", "内容不能为空")]
    [InlineData("六个字太长了", "最多5个汉字或10个英文、数字")]
    [InlineData("脑残猫", "包含敏感词")]
    [InlineData("罗盘", "昵称重复")]
    [InlineData("没有网", "网络目前不太稳定", false)]
    public void A_name_is_stored_only_when_the_server_takes_it(string name, string? refusal, bool online = true)
    {
        using var hub = new HubStage(shopLevel: 1, online: online, before: () => User.changeNameTimestamp = "");
        var field = hub.Seen("InputField").Get<InputField>()!;
        // The field already holds a proposal, so the dice must produce a different one to count as
        // having worked.
        string proposed = field.Text;
        hub.TapSeen("btn_random");
        Assert.NotEqual(proposed, field.Text);
        hub.World.Advance(0.1);
        Assert.True(field.HasFocus, "The dice take the keyboard away");
        field.Text = name;
        hub.TapSeen("btn_ok");
        // A name counts as stored when the nickname equals it. The extra test of name keeps the
        // row without a name from passing as stored just because the nickname is empty as well.
        Assert.Equal(refusal == null, User.nickname == name && name != "");
        Assert.Equal(refusal == null, User.changeNameTimestamp != "");

        // Cutting out 昵称最多 breaks up any text that begins so, such as a standing hint about the
        // length. The refusal 最多5个汉字 can then be found only in a message without that lead.
        if (refusal == null)
            Assert.Empty(hub.Dialogs);
        else
            Assert.Contains(refusal, hub.Words.Replace("昵称最多", ""));
    }

    [Fact]
    public void The_card_changes_name_and_face_for_the_dialogs_below_it()
    {
        using var hub = new HubStage(shopLevel: 2, online: true);
        hub.Tap("btn_shop", 1);
        // Both elements belong to the dialog under the card and are fetched before it opens. The
        // final checks read these same objects, so that dialog has to update in place.
        var shownName = hub.Seen("userPanel/Text").Get<Text>()!;
        var shownFace = hub.Seen("Content/img").Get<Image>()!;
        hub.TapSeen("editBtn");
        hub.TapSeen("IDPanel/Button");
        Assert.Equal("7", hub.World.Platform.Clipboard.Text);

        hub.TapSeen("NamePanel/Button");
        hub.Seen("InputField").Get<InputField>()!.Text = "掌柜";
        hub.TapSeen("btn_ok");
        hub.TapSeen("editBtn");
        var heads = hub.Seen("SelectHead(Clone)/card").Parent!.Need<GridView>("ScrollView");
        // Two rows are tapped before btn_ok, and both choices end up in one text, 2,1, from which
        // the picture of the face is loaded.
        hub.TapAt(heads.RowAt(2)!.Object.Need("touchArea"));
        hub.TapAt(heads.RowAt(15)!.Object.Need("touchArea"));
        hub.TapSeen("btn_ok");
        Assert.Equal("掌柜", shownName.Text);
        Assert.Equal("2,1", User.headUrl);
        Assert.Same(Rule.LoadHeadSpriteById("2,1"), shownFace.Picture);
    }

    [Fact]
    public void A_day_of_the_calendar_is_taken_once_and_opens_its_special_reward()
    {
        using var hub = new HubStage(before: () => Calendar.statusList[29] = 0);
        long diamonds = Money(MoneyType.Diamond);
        long tickets = Money(MoneyType.LotteryTicket);

        // Each step names a list, a row and whether a reward can be taken there. The order
        // matters: the special reward is closed at first, the day can be taken once and is refused
        // the second time, and only then does the special reward open.
        foreach (var (list, index, waits) in ((string, int, bool)[])
            [("specialDays", 0, false), ("days", 1, false), ("days", 0, true), ("days", 0, false), ("specialDays", 0, true)])
        {
            hub.TapAt(hub.Find(list).Get<GridView>()!.RowAt(index)!.Object);
            Assert.Equal(waits, hub.Find("btn_get").Active);
            if (waits)
                hub.TapSeen("btn_get", 2);

            // Closes the card of the day and nothing else, whether or not a reward was taken, so
            // the next step finds the calendar on top.
            hub.PressBack();
            Assert.Equal(["SignInUIForm"], hub.Dialogs);
        }

        // The sums cover the whole loop. A day that paid twice, or a special reward that opened
        // too early, would show up here as a surplus.
        Assert.Equal(diamonds + 20, Money(MoneyType.Diamond));
        Assert.Equal(tickets + 2, Money(MoneyType.LotteryTicket));
        Assert.Contains("登陆天数  1/30", hub.Words);
    }

    [Theory]
    [InlineData("getReward", 0, 0, 1)]
    [InlineData("getDouble", 1, 0, 2)]
    [InlineData("getDouble", 0, 6, 2)]
    [InlineData("getDouble", 0, 1, 0)]
    [InlineData("getVIPDouble", 0, 0, 2)]
    public void Earnings_are_paid_once_and_doubled_for_a_card_an_advert_or_a_member(string button, int cards, int advert, int times)
    {
        // The parameter cards is the number of advert tickets the player holds, advert the
        // argument for WatchAdvert, with 0 for none, and times the factor on the earnings. A
        // factor of 0 is the advert that is broken off.
        using var hub = new HubStage(before: () =>
        {
            var yard = ProxyCollection.yardProxy.data;
            yard.hangupMoney1 = 500;
            yard.hangupMoney2 = 7;
            // 26 hours and 300 seconds, which the dialog must show as 26小时5分钟 without turning the
            // hours into days.
            yard.offlineSumLength = (26 * 3600) + 300;
            User.ownedVipCard_life = button == "getVIPDouble";
            // Uses up all but the wanted number of tickets: with 3 in the bag and 1 wanted, it
            // consumes 2.
            ProxyCollection.bagProxy.ConsumeGoods(GoodsType.AD_Tickect,
                ProxyCollection.bagProxy.GetGoodsCount(GoodsType.AD_Tickect) - cards);
        });
        Assert.Contains("26小时5分钟", hub.Words);
        long gold = Money(MoneyType.Gold);
        long hearts = Money(MoneyType.Heart);
        var tapped = hub.Seen(button);
        hub.TapAt(tapped, 0.6);

        // Without an advert, a doubled payment gets a second tap on the same button, which must
        // not pay again. With one, the advert is watched for the given time, and 1 is too short to
        // earn anything.
        if (advert > 0)
            hub.WatchAdvert(advert);
        else if (times > 1)
            hub.TapAt(tapped, 2);

        Assert.Equal(gold + (500 * times), Money(MoneyType.Gold));
        Assert.Equal(hearts + (7 * times), Money(MoneyType.Heart));
        // After a broken advert the earnings are still there and the dialog stays open, so the
        // player can choose again. In the other cases both are gone.
        Assert.Equal(times == 0, HangupCommand2.HasEarnings);
        Assert.Equal(times == 0, hub.Dialogs.Length > 0);
        // None may be left in any case: the row that starts with one ticket has spent it, and the
        // others had none.
        Assert.Equal(0, ProxyCollection.bagProxy.GetGoodsCount(GoodsType.AD_Tickect));
    }

    [Fact]
    public void Who_has_bought_freedom_from_adverts_gets_double_earnings_without_an_advert_or_a_ticket()
    {
        using var hub = new HubStage(before: () =>
        {
            ProxyCollection.yardProxy.data.hangupMoney1 = 500;
            ProxyCollection.userProxy.SetVipCardType(VipCardType.ad, autosave: true);
            // A ticket lies ready in the bag, so the unchanged count at the end proves that the
            // doubling did not use it.
            ProxyCollection.bagProxy.BuyGoods(GoodsType.AD_Tickect);
        });
        long gold = Money(MoneyType.Gold);
        int tickets = ProxyCollection.bagProxy.GetGoodsCount(GoodsType.AD_Tickect);
        hub.TapSeen("getDouble", 3);
        Assert.Equal(gold + 1000, Money(MoneyType.Gold));
        Assert.Equal(tickets, ProxyCollection.bagProxy.GetGoodsCount(GoodsType.AD_Tickect));
        Assert.Empty(hub.Dialogs);
    }

    private static long Money(MoneyType type) => ProxyCollection.bagProxy.GetMoney(type);
}
