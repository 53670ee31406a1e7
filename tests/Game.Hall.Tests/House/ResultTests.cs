/*
 * Checks the windows that close a day or a challenge: the bill with its doubling by advert, the
 * step to the next shop level, the earlier forms of the result, a new drink and the judges'
 * verdict. ResultSamples prepares a window with its data, and the tests compare its words and
 * pictures after simulated time has let the animations end. Callbacks are counted, since a reward
 * paid twice or a close reported too early wouldn't show on the screen.
 */
using Engine;
using Gallery;
using Review;

namespace Game.Tests.Hall;

public sealed class ResultTests : HouseStage
{
    /// <summary>
    /// The limits on both sides: day 10 is too early and day 11 is enough; 3590 seconds after the
    /// last offer is too soon, while exactly 3600 is allowed.
    /// </summary>
    [Theory]
    [InlineData(10, null, false)]
    [InlineData(11, null, true)]
    [InlineData(11, 3590, false)]
    [InlineData(11, 3600, true)]
    public void Doubling_is_offered_from_the_eleventh_day_and_once_an_hour(int day, int? secondsAgo, bool isOffered)
    {
        var result = ResultSamples.Day(day);
        // Written after the sample is made and before the window is opened, so that the offer is
        // decided with this time.
        if (secondsAgo != null)
            Records.PlayerCatData4!.adWinresultLastShowTimestamp = $"{GameRule.Time.current - secondsAgo}";

        Assert.Equal(isOffered, Open(result).Object.FindDeep("doubleButton")!.Active);
    }

    [Fact]
    public void A_whole_advert_doubles_the_day_once()
    {
        int doubled = 0;
        var result = ResultSamples.Day(40);
        result.SetDoubleIncome(() => doubled++);
        World.Advance(5);
        // Income of 1460 less costs of 174 gives 1286; the extra 22 is already part of the 174.
        // The first nine characters of the panel are cut off and not compared.
        Assert.Equal("第 40 天的账单 过关奖励 +3 能接新猫回家，越忙的日子给得越多 "
            + "营业收入 +1460 含小费 9041。材料高一级，小费多一成 "
            + "配料成本 -174 步数快用完时还在走，多花了 22 合计 3 1286", Words(result, "billPanel")[9..]);
        Tap(result, "doubleButton");
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        // An advert that is broken off pays nothing and leads to a prompt. Behind it the offer
        // stays open, so the player can try again without another tap on the doubling button.
        WatchAdvert(toItsEnd: false);
        Tap(Shown<PromptDialog>(), "btn_close");
        Assert.Equal(0, doubled);
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        WatchAdvert();
        // Clicks the button itself rather than the screen, so the click arrives even if the button
        // is covered or hidden by now. Neither a second doubling nor a new offer may follow.
        result.Object.FindDeep("doubleButton")!.Get<Button>()!.Click();
        World.Advance(3);
        Assert.Equal(1, doubled);
        // Twice the 3 and twice the 1286 from the bill above.
        Assert.Equal("合计 6 2572", Words(result, "totalPanel"));
        Assert.False(IsShown<AdMessagePopupDialog>());
        Tap(result, "btn_ok");
        Assert.True(result.IsDestroyed);
        // The next day's result comes within the hour after the advert, so it makes no offer.
        Assert.False(Open(ResultSamples.Day(41)).Object.FindDeep("doubleButton")!.Active);
    }

    /// <summary>
    /// On day 40 the counter goes from 5 to 4 days, which leads to the level gained on day 44.
    /// There, and at the highest level on day 330, the bar is full.
    /// </summary>
    [Theory]
    [InlineData(40, 9, "再营业 天升级 5 4", 0.5f)]
    [InlineData(44, 10, "再营业1天升级 店铺升级啦！", 1)]
    [InlineData(330, 35, "已经是街上最好的小馆啦", 1)]
    public void The_day_is_a_step_towards_the_next_level(int day, int level, string counter, float share)
    {
        var result = ResultSamples.Day(day);
        // The counter and the bar move at first; the exact values below hold once they have come
        // to rest.
        World.Advance(3);
        Assert.Equal($"店铺 Lv.{level}", result.Object.Need<Text>("shopPanel/bg/Text").Text);
        Assert.Equal(counter, Words(result, "levelBg"));
        Assert.Equal(share, result.Object.Need<Image>("shopPanel/progressBg/Image").FillAmount);
    }

    [Fact]
    public void Every_gift_of_every_level_has_its_picture_and_only_tomorrows_lock_opens()
    {
        // Goes through the levels in the game's own data, so a level added later is checked too.
        // Each window is dismissed before the next one opens.
        foreach (var level in Records.ZodiziShopEditData!.datas)
        {
            var shown = Open(ResultSamples.Day(level.unlockDay));
            Assert.All(shown.Object.Need("shopPanel/giftPanel").Children, gift => Assert.NotNull(gift.Need<Image>("img").Picture));
            shown.Dismiss();
        }

        // The gifts are named after their day. Seen from day 42, the lock of 43 shrinks to nothing
        // while that of 45 keeps its full size.
        var gifts = ResultSamples.Day(42).Object.Need("shopPanel/giftPanel");
        World.Advance(4);
        Assert.Equal(0, gifts.Need("43/lockAn/lock").LocalScale.X);
        Assert.Equal(1, gifts.Need("45/lockAn/lock").LocalScale.X);
    }

    /// <summary>
    /// The form picks one of the earlier result windows and the row a sale in it. The same sale
    /// reads differently by form: a regard of 34/100 with its gain, or "Max" without one when it is
    /// full.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "22")]
    [InlineData(2, 0, "周叔 好感 +4 售价 +10 小费 +5")]
    [InlineData(2, 2, "罗师傅 好感 -2 售价 +12800 小费 +9000")]
    [InlineData(3, 0, "周叔 +10 小费 +5 比我的表还快。")]
    [InlineData(3, 1, "阿屿 +36 小费 +36 够我写一首长诗了。")]
    [InlineData(4, 0, "周叔 34/100 +4 10 小费 5")]
    [InlineData(4, 1, "阿屿 Max 36 小费 36 双倍")]
    public void The_earlier_results_tell_of_each_sale(int form, int row, string words)
    {
        var result = Open(ResultSamples.Earlier(form));
        Assert.Equal(words, Words(Row(result, row)));
        World.Advance(3);
        Tap(result, "btn_ok");
        Assert.True(result.IsDestroyed);
    }

    [Fact]
    public void Speed_time_and_mood_are_shown()
    {
        var served = Open(ResultSamples.Earlier(2));
        // Index pairs each row with its expected grade: row 0 has picture 3, row 1 has 1, row 2
        // has 2 and row 3 has 4. The mixed order shows that the picture follows the sale and not
        // the row.
        foreach (var (row, grade) in ((int[])[3, 1, 2, 4]).Index())
            AssertShows($"House/Speed/{grade}", Row(served, row).FindDeep("lable")!);

        Assert.Equal("用时 01:02:05", Words(served, "time"));
        Assert.Equal(3, Open(ResultSamples.Earlier(1)).Object.Need("HealthyHeart/Heart").Children.Count(heart => heart.Active));
    }

    [Fact]
    public void A_new_drink_stands_in_its_cup_and_only_it_goes_at_a_tap_beside_it()
    {
        // The counterpart first: the same tap leaves an ordinary popup open, so closing is special
        // to the drink's window.
        var tasks = Open(Popups.ShowTaskDialog());
        TapBeside();
        Assert.False(tasks.IsDestroyed);
        tasks.Dismiss();

        int heard = 0;
        var result = Open(ResultSamples.Drink("5110010", cup: 12, tableware: 7));
        // Counts the dismissals, because a tap that closed the window twice would look the same on
        // the screen.
        result.OnDismiss(() => heard++);
        Assert.Equal("雪顶拿铁", Words(result, "zodiziPanel"));
        AssertShows("Drink/Back/GlassCup1", result.Object.FindDeep("back")!);
        AssertShows("Drink/Contents/5110010", result.Object.FindDeep("drink")!);
        AssertShows("Drink/Tool/Straw", result.Object.FindDeep("tableware")!);
        AssertShows("Drink/Front/GlassCup1", result.Object.FindDeep("front")!);
        TapBeside();
        Assert.Equal(1, heard);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        // The canvas has to go together with the dialog; one left over could still cover the
        // screen.
        Assert.Equal(0, KVX.DialogVantor.Instance.CanvasCount);

        void TapBeside() => World.Tap(new System.Numerics.Vector2(30, 100), 0.1);
    }

    [Theory]
    [InlineData(true, "最终得分 287 通过", "SS")]
    [InlineData(false, "最终得分 182 未通过", "C")]
    public void The_judges_speak_in_turn_and_only_a_pass_leads_to_rewards(bool isPassed, string verdict, string firstMark)
    {
        int closed = 0;
        var result = ResultSamples.Master(isPassed);
        result.SetOnMasterWinClose(() => closed++);
        // The first judge is still speaking at this moment. Going back completes that speech but
        // neither closes the window nor brings on the next judge, and the close button stays
        // hidden until the verdict.
        World.Advance(1.5);
        PressBack();
        Assert.Equal("三千杯里，它排进了前十。", Words(result, "ScrollView"));
        Assert.False(result.Object.Need("btn_close").Active);
        World.Advance(7);
        Assert.Equal(verdict, Words(result, "warning"));
        AssertShows("Sprites/MasterWinResult/scoreImg/" + firstMark, Row(result, 0).Need("Image"));
        Tap(result, "btn_close");

        // A pass puts the rewards between the verdict and the end, so the close is reported after
        // they are dismissed. A fail reports it at once.
        if (isPassed)
        {
            Assert.Equal(0, closed);
            Assert.Equal("恭喜您通过了挑战关", Words(Shown<masterGameGiftDialog>(), "word"));
            Tap(Shown<masterGameGiftDialog>(), "btnClose");
        }

        Assert.Equal(1, closed);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
    }
}
