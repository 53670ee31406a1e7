/*
 * Plays the town's activities from entrance to reward on an online hub: the heart draws, the
 * clover round, the questionnaire and the choice of an owner. The tests set the times of a round
 * or move the clock, then let the world advance so that the hub can notice, and only then tap or
 * check. Results are read from the shared proxies as well as from the words on screen. Times are
 * in seconds, and the order of waiting and tapping decides which phase of a round a tap falls
 * into.
 */
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class TownActivityTests
{
    /// <summary>
    /// Looked up at each use, so that a test made on a new stage doesn't hold on to an older proxy.
    /// </summary>
    private static BagProxy Bag => ProxyCollection.bagProxy;

    [Fact]
    public void Hearts_are_given_once_for_free_then_for_diamonds_and_reach_the_ranking()
    {
        using var hub = new HubStage(online: true);
        // Enough for the two paid draws, which take 60 together and leave the 10 checked below.
        PlayerProgress.SetMoney(MoneyType.Diamond, 70);

        // By chance one would be offered over the shop to which the last draw leads.
        ProxyCollection.giftTipSourceProxy.data.datas.ForEach(gift => gift.probability = 0);
        hub.Open("LoveActivityUIForm");

        foreach (string draw in (string[])["free", "free", "paid", "paid"])
        {
            hub.TapSeen(draw + "/give", 2.5);
            // A draw may ask first, and the right button agrees. Whatever then still lies over the
            // activity is closed, or the next draw couldn't be seen.
            if (hub.Dialogs.Contains(nameof(PopuMessageUIForm)))
                hub.TapSeen("btn_right", 2.5);
            if (hub.Dialogs.Length > 1)
                hub.PressBack();
        }

        Assert.Equal(250, ProxyCollection.loveActivityProxy.data.myHeart);
        Assert.Equal(10, Bag.GetMoney(MoneyType.Diamond));
        hub.TapSeen("rankButton");
        Assert.Equal("250", hub.Find("mySelf").Need<Engine.Text>("score").Text);
    }

    [Fact]
    public void The_clover_activity_takes_its_dialogs_along_when_it_ends_and_the_next_round_counts_anew()
    {
        using var hub = new HubStage(online: true);
        var round = ProxyCollection.topActivityProxy1.data;
        // The round is already open, is settled in 5 seconds and ends in 6, so there is just time
        // to reach the ad dialog before the long wait below passes both.
        round.beginTime = 1;
        round.openTime = 2;
        round.settlementTime = Time.current + 5;
        round.endTime = Time.current + 6;
        Bag.Buy(GoodsBigType.Goods, $"{GoodsType.Clover:D}", 7);
        hub.World.Advance(1.5);
        Assert.True(hub.Find("btn_topFoodActivity").Active);
        hub.Tap("btn_topFoodActivity", 0.7);
        hub.TapSeen("drawButton");
        Assert.Contains("FruitMachineUIForm", hub.Dialogs);
        Bag.BuyGoods(GoodsType.AD_Tickect);
        // Counted after the ticket is bought, so that only a card spent by the tap below could
        // change it.
        int cards = AdFreeCards.Left;
        hub.TapSeen("ADButton");
        hub.World.Advance(8);
        // The dialogs of the ended activity are gone while the ad dialog stays. Its card button
        // must then close it without using up a card for a draw that can't come any more.
        Assert.Equal([Dialog3D.Define.UIName.AdTip], hub.Dialogs);
        hub.TapSeen("btn_card");
        Assert.Empty(hub.Dialogs);
        Assert.Equal(cards, AdFreeCards.Left);
        // Asking again brings the next round, and the clovers of the last one, 7 at first, must be
        // gone.
        ResqusetTool.Instance.RequestTopFood1(null);
        hub.World.Advance(1);
        Assert.Equal(0, Bag.GetGoodsCount(GoodsType.Clover));
    }

    [Fact]
    public void A_settled_activity_says_until_when_its_entrance_counts()
    {
        using var hub = new HubStage(online: true);
        var round = ProxyCollection.topActivityProxy1.data;
        round.beginTime = 1;
        round.openTime = 2;
        // Settled now, with two hours to the end. A few seconds pass before the text is read, so
        // it begins with 01:59, and the seconds are left out of the check.
        round.settlementTime = Time.current;
        round.endTime = Time.current + 7200;
        hub.World.Advance(1.5);
        hub.Tap("btn_topFoodActivity", 0.7);
        Assert.Contains("已结算，奖励请到邮件领取，01:59:", hub.Words);
    }

    [Fact]
    public void Activities_begin_in_a_hub_that_stays_open_and_go_on_in_another_time_zone()
    {
        using var hub = new HubStage(online: true);
        var clovers = ProxyCollection.topActivityProxy1;
        // Goes on day by day until a round is active, for 20 days at most; the check after the
        // loop fails if none came.
        for (int day = 0; day < 20 && clovers.GetActivityType() != ActivityType.Active; day++)
        {
            hub.Clock.Pass(86400);
            hub.World.Advance(2);
        }

        Assert.Equal(ActivityType.Active, clovers.GetActivityType());
        Bag.Buy(GoodsBigType.Goods, $"{GoodsType.Clover:D}", 120);
        long begin = clovers.data.beginTime;
        // The moment stays the same and only the local time changes. The begin of the round moves,
        // yet it must not count as a new round, which would take the clovers.
        hub.Clock.Now = hub.Clock.Now.ToOffset(TimeSpan.FromHours(1));
        ResqusetTool.Instance.RequestTopFood1(null);
        hub.World.Advance(1);
        Assert.True(clovers.data.beginTime > begin);
        Assert.Equal(120, Bag.GetGoodsCount(GoodsType.Clover));
    }

    [Fact]
    public void The_questionnaire_collects_answers_and_pays_once()
    {
        using var hub = new HubStage(online: true);
        long before = Bag.GetMoney(MoneyType.Diamond);
        Activity.ShowDialog(RedDot.DesktopPlace.Questionnaire);
        hub.World.Advance(1);
        // Item2 answers the first question and leads on by itself. The second one allows several
        // choices and waits for BtnNext, which complains while nothing is chosen.
        Tap("BtnStart", "Item2", "BtnNext");
        Assert.Contains("请至少选择一个选项！", hub.Words);
        hub.PressBack();
        Tap("Item2", "Item0", "BtnNext", "Item1", "Item3", "BtnNext");
        var proxy = Facade.GetInstance().InstanceProxy<QuestionProxy>();
        // Each part is a question and its options. Items 2 and 0 were tapped in that order but are
        // stored as 0,2.
        Assert.Equal("1#2|2#0,2|3#1|4#3", proxy.data.answer);
        // The award is asked for directly and then again by the button, and 50 diamonds may come
        // only once.
        proxy.GetAward();
        Tap("BtnGet");
        Assert.Equal(before + 50, Bag.GetMoney(MoneyType.Diamond));
        Activity.ShowDialog(RedDot.DesktopPlace.Questionnaire);
        hub.World.Advance(1);
        Assert.Contains("您已经做过问卷调查了", hub.Words);

        void Tap(params string[] buttons) => Array.ForEach(buttons, button => hub.TapSeen(button));
    }

    [Theory]
    [InlineData(true, 0, "0,0")]
    [InlineData(false, -1, "1,5")]
    public void The_owner_chosen_last_is_stored_only_with_the_server(bool online, int sex, string head)
    {
        using var hub = new HubStage(online: online);
        hub.Open("SelectMasterDialog");
        // Both sides are tapped before the choice is confirmed, so what is stored online must be
        // the second one. Offline, confirming must leave -1 and "1,5".
        Array.ForEach(["leftPanel", "rightPanel", "btn_ok"], button => hub.TapSeen(button));
        Assert.Equal(sex, ProxyCollection.userProxy.data.sex);
        Assert.Equal(head, ProxyCollection.userProxy.data.headUrl);
    }
}
