/*
 * Checks how cats, clerks, goods and naps are announced, and that no announcement is lost, hidden
 * or pushed off the screen. Rewards go in through a command or straight into a dialog; the tests
 * then advance the world, tap or press back, and read the words and the names of the open dialogs.
 * New cats get a card each, one after the other, and the common reward box follows with what is
 * left. Each test opens its own stage, mostly at shop level 20, where the cats 14 and 23 serve as
 * newcomers.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public class NewcomerTests
{
    /// <summary>
    /// The money stands between the two cats, so a queue that followed the plain order would show
    /// the box too early.
    /// </summary>
    private static readonly List<BigRewardOutput> prizes =
    [
        new() { type = GoodsBigType.Cat, id = "14", num = 1 },
        new() { type = GoodsBigType.Money, id = "1", num = 30 },
        new() { type = GoodsBigType.Cat, id = "23", num = 1 },
    ];

    /// <summary>A hasty second tap must not pass over a cat.</summary>
    [Fact]
    public void Each_new_cat_has_a_card_before_the_other_rewards_are_shown()
    {
        using var hub = new HubStage(20);
        Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(prizes);
        hub.World.Advance(2);
        Assert.Contains(NameOf("14"), hub.Words);
        // Two taps without a pause between them: the first one closes the card of cat 14, and the
        // second must not close that of cat 23 before it was seen.
        hub.TapSeen("btn");
        hub.TapSeen("btn");
        hub.World.Advance(2);
        Assert.Contains(NameOf("23"), hub.Words);
        Assert.DoesNotContain(nameof(GetRewardUIForm), hub.Dialogs);

        hub.TapSeen("btn");
        hub.World.Advance(2);
        Assert.DoesNotContain("NewCatDialog", hub.Dialogs);
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        // Only visible texts are read, as the box may hold rows that are switched off. The money
        // must be among them, and the cat that had its card must not.
        var rows = hub.World.FindAny<GetRewardUIForm>()!.grid.Object.GetAllBelow<Text>(hidden: false);
        string box = string.Join(' ', rows.Select(text => text.Text));
        Assert.Contains("喵星石", box);
        Assert.DoesNotContain(NameOf("14"), box);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)] // A slow picture, during which the player still sees the cat before.
    public void A_double_press_of_the_back_key_passes_over_no_cat(double drawingTime)
    {
        using var hub = new HubStage(20);
        Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(prizes);
        hub.World.Advance(2);

        for (int press = 0; press < 2; press++)
        {
            hub.World.Input.Add(new InputEvent.KeyDown(Key.Escape));
            hub.World.Advance(0.2);
            // The clock moves without the world here, as it would while a picture is being drawn.
            // With 1 second, the presses lie far apart in time although the player saw nothing new
            // between them.
            hub.Clock.Pass(drawingTime);
        }

        Assert.Contains(NameOf("23"), hub.Words);
    }

    /// <summary>Asked of every level, as a table may move the cats. The first one is there from the start.</summary>
    [Fact]
    public void Each_cat_that_a_level_brings_stands_alive_in_the_notice_and_leaves_the_stage_with_it()
    {
        using var hub = new HubStage(shopLevel: 1);
        int met = 0;
        for (int level = 2; level <= 50; level++)
        {
            var brought = ShopUnlock.GetUnlockByLevel(level);
            hub.Open(Dialog3D.Define.UIName.ShopUnlock, brought);
            hub.World.Advance(2);

            var cat = brought.Find(unlock => unlock.bigType == GoodsBigType.Cat);
            // A level without a cat expects null, which also shows that the cat of an earlier
            // level is gone.
            Assert.Equal(cat == null ? null : "cat" + cat.id, CatPreview.Current?.Cat?.Name);
            if (cat != null)
            {
                Assert.Contains(NameOf(cat.id) + "搬来啦", hub.Words);
                met++;
            }

            hub.TapSeen("closeButton", 1);
            Assert.Null(CatPreview.Current);
            // Closing the notice may bring up further dialogs. They have to go before the next
            // level opens its own.
            while (hub.Dialogs.Length > 0)
                hub.PressBack();
        }

        // Without this, a table that brings no cats at all would pass the loop unnoticed.
        Assert.NotEqual(0, met);
    }

    [Fact]
    public void A_single_cat_takes_the_whole_reward_box()
    {
        using var hub = new HubStage(20);
        // The range takes the first prize only, cat 14, so there is nothing for the grid to show.
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), RewardViews.Of(prizes[..1]));
        hub.World.Advance(2);
        var box = hub.World.FindAny<GetRewardUIForm>()!;
        Assert.True(box.newcomer.Active);
        Assert.False(box.grid.Object.Active);
        Assert.Contains(NameOf("14"), hub.Words);
    }

    /// <summary>Letters and tasks that are taken in one go bring many kinds of goods.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void However_much_has_come_the_button_below_it_stays_on_the_screen(int cats)
    {
        using var hub = new HubStage(20);
        // Up to 18 kinds of money, and with the cat 19 rewards, to make the box as tall as it may
        // get.
        var goods = ProxyCollection.moneySourceProxy.data.datas.Take(18)
            .Select(money => new BigRewardOutput { type = GoodsBigType.Money, id = money.id, num = 1 });
        hub.Open(nameof(GetRewardUIForm), RewardViews.Of([.. prizes.Take(cats), .. goods]));
        hub.World.Advance(2);
        var button = hub.World.FindAny<GetRewardUIForm>()!.closeButton.Object;
        float half = button.Rect!.Height / 2;
        // The whole button has to be visible, not just its middle: if it is 100 high, its centre
        // must keep 50 from the upper and the lower edge.
        Assert.InRange(hub.World.DrawOrder.CenterOnScreen(button)!.Value.Y, half, World.Screen.Y - half);
    }

    [Fact]
    public void A_newcomer_who_comes_while_another_is_greeted_has_a_card_too()
    {
        using var hub = new HubStage(20);
        hub.Open("NewCatDialog", "14");
        // Opened while the first card still stands. It has to wait its turn and neither replace
        // that card nor get lost.
        hub.Open("NewCatDialog", "23");
        hub.World.Advance(2);
        Assert.Contains(NameOf("14"), hub.Words);

        hub.TapSeen("btn", 2);
        Assert.Contains(NameOf("23"), hub.Words);

        hub.TapSeen("btn", 2);
        Assert.Empty(hub.Dialogs);
    }

    [Theory]
    [InlineData("1", "调配师")]
    [InlineData("4", "冷饮师")]
    public void The_card_of_a_new_clerk_names_their_job(string clerk, string job)
    {
        using var hub = new HubStage(30);
        hub.Open("NewWaiterDialog", clerk);
        hub.World.Advance(1);
        Assert.Contains(job, hub.Words);
    }

    [Fact]
    public void Naps_that_come_at_once_are_shown_as_one()
    {
        using var hub = new HubStage(20);
        // One ticket and then three, with no time between them: the notice must add them up to 4
        // hours and 4 tickets.
        ProxyCollection.bagProxy.BuyGoods(GoodsType.Hangup_Tickect);
        ProxyCollection.bagProxy.BuyGoods(GoodsType.Hangup_Tickect, 3);
        hub.World.Advance(1);
        Assert.Contains("打盹4小时", hub.Words);
        Assert.Contains("4张换来这些", hub.Words);
    }

    [Fact]
    public void A_nap_that_is_paid_during_a_small_game_doesnt_cover_it()
    {
        using var hub = new HubStage(20);
        SmallGameMgr.Instance.OpenClawMachine();
        // Gives the small game time to open before the nap is paid.
        hub.World.Advance(6);
        ProxyCollection.bagProxy.BuyGoods(GoodsType.Hangup_Tickect);
        hub.World.Advance(1);
        Assert.DoesNotContain("打盹", hub.Words);
    }

    private static string NameOf(string cat) => ProxyCollection.catSourceProxy.GetData(cat)!.name;
}
