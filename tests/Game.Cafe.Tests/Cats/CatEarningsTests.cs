/*
 * Checks how cats earn hearts, when they offer them in a bubble, how taps pay them out and how the
 * game leads a player to them. Cases let time run on a CatStage or hand hearts to a cat with
 * HeartAdd, then compare the bubbles, the player's balance in CatStage.Hearts and the saved
 * incomes in Kept. Earnings.Offer asks a cat to come forward with its hearts, and a redirect such
 * as 1#3 moves the view to one that has some. Kept belongs to the current stage's data, so cases
 * that need a clean start clear it after the stage is built.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub.Cats;

public sealed class CatEarningsTests
{
    /// <summary>
    /// The saved list itself and not a copy, so clearing it takes away what the cats have earned so
    /// far.
    /// </summary>
    private static List<ObjIncome> Kept => ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>().data.CatIncomes;

    [Fact]
    public void Cats_at_work_offer_hearts_one_after_another_and_a_tap_pays_what_the_bubble_says()
    {
        using var stage = new CatStage(isStill: false);
        var player = new JourneyPlayer(stage.World);
        long before = CatStage.Hearts, fetched = 0;
        int most = 0;
        for (int second = 0; second < 300; second++)
        {
            stage.World.Advance(1);
            // A bubble without a place isn't on show, so it counts neither for the most seen at
            // once nor for a tap.
            var shown = stage.World.FindAll<CatHeart>().FindAll(hearts => hearts.Get<CatBubblePlacer>()!.Place != null);
            most = Math.Max(most, shown.Count);
            // Tries a tap at second 0, 45, 90 and so on up to 270, seven times in all. In between
            // the hearts may pile up, which lets several bubbles show at once.
            if (second % 45 != 0)
                continue;

            // A guest who stands before a heart would take the tap.
            var free = shown.Find(hearts => stage.World.IsOnTop(hearts.Object, player.PlaceOf(hearts.Object.Need("pop/bg"))));
            if (free == null)
                continue;

            // Read before the tap, because the tap takes the hearts away. The sum must match the
            // balance exactly.
            fetched += free.HeartCountNum;
            player.Tap(free.Object.Need("pop/bg"), 0.3);
        }

        Assert.InRange(most, 2, 4);
        Assert.True(fetched > 0);
        Assert.Equal(before + fetched, CatStage.Hearts);
    }

    [Fact]
    public void While_no_cat_works_one_of_them_keeps_the_hearts()
    {
        using var stage = new CatStage(isStill: false);
        stage.Director.cat_list.ForEach(cat => cat.isWork = false);
        // The flags are changed directly, so the director has to pass on who works before the
        // incomes are cleared and counted anew.
        stage.Director.TellWhoWorks();
        Kept.Clear();
        stage.World.Advance(125);
        Assert.Single(Kept, cat => cat.income > 0);
    }

    [Fact]
    public void A_cat_that_is_asked_for_hearts_while_it_leaves_its_perch_comes_down_with_them()
    {
        const int Perch = 3;
        using var stage = new CatStage(series: 4);
        var cat = stage.Director.Cats.First(cat => !cat.IsInYard);
        stage.Director.MoveAndAction(cat.catID, CatAct.PlayClimber, Perch);
        stage.Until(() => cat.actionState == CatState.Climber);
        // Kept without a bubble while the cat is on its perch. With a million hearts it is the one
        // that Offer is expected to pick.
        cat.Bubbles.HeartAdd(1_000_000, show: false, update: true);
        Assert.True(cat.Object.Position.Y > 2);

        cat.Stroll(force: true);
        stage.World.Advance(0.1);
        // Asked just 0.1 seconds after the cat was told to leave, so the request meets it on the
        // way down. It must not be lost: the cat has to be near the floor and offering four
        // seconds later.
        Assert.Equal(cat, stage.Director.Earnings.Offer());
        stage.World.Advance(4);
        Assert.InRange(cat.Object.Position.Y, 0, 0.6f);
        Assert.True(cat.IsOffering);
    }

    /// <summary>Or a task for nine of them would be minutes of waiting.</summary>
    [Fact]
    public void Who_asks_the_cats_for_hearts_soon_finds_more()
    {
        const int Seconds = 45, AtLeast = 5;
        using var stage = new CatStage(isStill: false);
        stage.World.Advance(61);
        // Asking once is what the case is about: from here on more cats should come forward within
        // the 45 seconds.
        stage.Director.Earnings.Offer();
        int fetched = 0;
        for (int second = 0; second < Seconds; second++)
        {
            // Made into a list first, since the clicks change which cats are offering.
            var offering = stage.Director.Cats.Where(cat => cat.IsOffering).ToList();
            offering.ForEach(cat => stage.Director.ClickUICatHeartOfCatID(cat.catID));
            fetched += offering.Count;
            stage.World.Advance(1);
        }

        Assert.True(fetched >= AtLeast, $"only {fetched} cats had hearts");
    }

    [Fact]
    public void Who_lacks_hearts_is_told_whether_the_cats_have_any()
    {
        using var stage = new CatStage();
        Assert.Contains("过一会儿", Hint());
        stage.World.Advance(61);
        Assert.Contains("点猫咪头上的爱心", Hint());

        string Hint()
        {
            // No balance can reach this price, so the ways to pay are shown whatever the player
            // has.
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Heart, long.MaxValue);
            var listed = (LinkViewData)stage.World.FindAny<MoneyNotEnoughUIForm>()!.initData!;
            // Closes the form, so that the next call finds a new one with a fresh hint.
            stage.Hub.PressBack();
            return string.Concat(listed.list.Select(way => way.hint));
        }
    }

    [Fact]
    public void Who_fetches_none_finds_no_more_in_the_morning_and_time_away_brings_none()
    {
        using var stage = new CatStage();
        stage.World.Advance(25 * 60);
        // By now the unfetched hearts have reached their limit, so another 25 minutes must add
        // nothing.
        long evening = Kept.Sum(cat => cat.income);
        stage.World.Advance(25 * 60);
        Assert.Equal(evening, Kept.Sum(cat => cat.income));

        Kept.Clear();
        // With the cafe cleared, an hour on the host's clock and then two minutes of the world's
        // time must both leave the incomes empty.
        stage.Director.Clear(guestsReturn: false);
        ((Engine.ManualClock)stage.World.Time.Host).Pass(3600);
        stage.World.Advance(120);
        Assert.Equal(0, Kept.Sum(cat => cat.income));
    }

    [Fact]
    public void Food_training_and_a_talent_for_hearts_each_show_in_what_a_cat_brings()
    {
        using var stage = new CatStage();
        const int Share = 10;
        var plain = ProxyCollection.bagProxy.data.ownedCat.datas.Find(cat => cat.outputType == 1)!;
        var gifted = ProxyCollection.bagProxy.data.ownedCat.datas.Find(cat => cat.outputType == 2)!;
        int id = int.Parse(plain.id), giftedId = int.Parse(gifted.id);
        Empty();
        // Of a share of 10 the plain cat adds nothing of its own, while the gifted one adds 5.
        Assert.Equal(0, CatHearts.OwnPart(id, Share));
        Assert.Equal(5, CatHearts.OwnPart(giftedId, Share));

        plain.level = 26;
        Assert.Equal(10, CatHearts.OwnPart(id, Share));
        ProxyCollection.feedProxy.data.pointTimestamp = Time.currentStamp;
        ProxyCollection.feedProxy.data.foodNum = 100;
        // Level 26 alone gives 10. Food brings it to 30, so it adds 20 on top of the training and
        // doesn't replace it.
        Assert.Equal(30, CatHearts.OwnPart(id, Share));

        static void Empty() => ProxyCollection.feedProxy.data.pointTimestamp = "";
    }

    [Fact]
    public void A_cat_that_is_carried_keeps_its_hearts_and_offers_them_again()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-60, 5);
        cat.Bubbles.HeartAdd(20, show: true, update: true);
        cat.Handling.Drag();
        Assert.Null(cat.Bubbles.Heartobj);
        cat.Handling.DragEnd();
        // At least 20 and not exactly 20, because the cat may earn more before the bubble is back.
        stage.Until(() => cat.Bubbles.Heartobj is { HeartCountNum: >= 20 });
    }

    [Fact]
    public void A_remark_takes_the_place_of_hearts_for_a_while()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-60, 5);
        // Marks the owned cats as already spoken to and drops any word, so that the remark below
        // is the one thing that competes with the hearts.
        foreach (var owned in CatData.Owned())
            owned.hasInteract = true;

        cat.Bubbles.TalkDel();
        cat.Bubbles.HeartAdd(20, show: true, update: true);
        cat.Handling.StayDown();
        Assert.Null(cat.Bubbles.Heartobj);
        // Long enough for the remark to end and the hearts to return without being added again.
        stage.World.Advance(4.5);
        Assert.False(cat.Bubbles.IsTalk);
        Assert.True(cat.Bubbles.Heartobj is { HeartCountNum: >= 20 });
    }

    [Fact]
    public void The_way_to_a_word_ends_at_a_cat_that_says_it_though_it_keeps_hearts()
    {
        using var stage = new CatStage();
        var pages = CatStage.WatchPages();
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect("3#1"));
        stage.World.Advance(1.5);
        // Single throws unless exactly one cat is talking and inviting, so the redirect must
        // neither miss nor pick several.
        var speaker = stage.Director.Cats.Single(cat => cat.Bubbles is { IsTalk: true, IsInviting: true });
        Assert.NotNull(speaker.Bubbles.Talkobj!.Get<CatBubblePlacer>()!.Place);

        // Its hearts don't keep the word from being heard, nor does fetching them.
        speaker.Bubbles.HeartAdd(50, show: true, update: true);
        stage.World.Advance(1);
        speaker.Bubbles.Heartobj!.Heart_Animation(true);
        stage.World.Advance(20);
        Assert.True(speaker.Bubbles.IsTalk);

        // Nor does a dialog that hides the cat for longer than it waits.
        stage.Hub.Open(nameof(Gloabal.HelpUIForm));
        stage.World.Advance(60);
        stage.Hub.PressBack();
        stage.World.Advance(20);
        Assert.True(speaker.Bubbles is { IsTalk: true, IsInviting: true });

        // Forgets pages opened on the way, so that the list holds just what the click on the cat
        // opens.
        pages.Clear();
        speaker.Get<CatDrag>()!.OnSpriteClick!();
        Assert.Equal([(speaker.catID.ToString(), 1)], pages.Select(page => (page.catId, page.status)));
    }

    /// <summary>The note about missing hearts leads there, and so do tasks that ask for hearts.</summary>
    [Theory]
    [InlineData("1#3")]
    [InlineData("32#3")]
    public void The_way_to_hearts_ends_at_a_cat_that_has_some(string way)
    {
        using var stage = new CatStage();
        var cat = stage.Director.Cats.Last(cat => !cat.IsInYard && cat.action == CatAct.Sit);
        // Added without a bubble, so the one found at the end was brought up by the redirect.
        cat.Bubbles.HeartAdd(500, show: false, update: true);
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect(way));
        stage.World.Advance(1.5);
        Assert.NotNull(cat.Bubbles.Heartobj!.Get<CatBubblePlacer>()!.Place);
    }

    /// <summary>One in the yard or on a stroll has them as well, and where none has any, the next come soon.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void The_way_to_hearts_ends_at_a_cat_whoever_keeps_them(bool isInYard, bool hasHearts)
    {
        using var stage = new CatStage();
        Kept.Clear();
        var cat = stage.Director.Cats.First(cat => cat.IsInYard == isInYard && cat.IsStrollState);
        if (hasHearts)
            cat.Bubbles.HeartAdd(500, show: false, update: true);

        // Sets the cat walking before the redirect, so the way has to end at one that isn't
        // sitting still.
        cat.Stroll(force: true);
        stage.World.Advance(0.5);
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect("1#3"));
        stage.World.Advance(hasHearts ? 3 : 1.5);
        Assert.Contains(stage.Director.Cats, CatBubblePlacer.IsInSight);
        // The view must hold some cat in each case, but this one offers hearts just where it was
        // given them.
        Assert.Equal(hasHearts, cat.IsOffering);
    }
}
