/*
 * Checks what comes of pressing on a cat, carrying it and letting it go over a guest, over the
 * floor or too soon. Each case builds its own CatStage, mostly with one cat set down at X -62, and
 * drives it through CatHands or through raw presses, moves and releases. The outcome is read from
 * the guest's state, the task statistics, the paw markers and the text of the speech bubbles.
 * KeepOneGuest, WordOf and CountPaws serve as the shared set-up and probes. Game data is reached
 * through static proxies, so the stage has to exist before anything is read.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using static CustomerState;

namespace Game.Tests.Hub.Cats;

/// <summary>The player brings cats to guests, and learns why it hasn't worked.</summary>
public sealed class CarryToGuestTests
{
    /// <summary>
    /// Read afresh from the task proxy at each use. The cases compare it with 1 or 0 outright, so
    /// they rely on a new stage starting at zero.
    /// </summary>
    private static long Counted => ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Cat_Interact_Customer).count;

    /// <summary>The pointer is beside the guest, or the cat that hangs from it is before their lap.</summary>
    [Theory]
    [InlineData(1.8, 3)]
    [InlineData(-1.8, 3)]
    [InlineData(0, -2)]
    public void A_near_miss_lands_on_the_lap(float aside, float height)
    {
        using var stage = new CatStage();
        var guest = KeepOneGuest(stage);
        var cat = stage.Alone(-62, 3);

        // Carry also returns true where a guest refuses the cat or it lands on the floor, so this
        // shows that the cat was carried. That it was accepted follows from the state and the
        // count below.
        Assert.True(CatHands.Carry(new JourneyPlayer(stage.World), cat, guest.Object, new Vector3(aside, height, 0)));

        Assert.Equal(SitPlayWithCat, guest.m_state);
        Assert.Equal(1, Counted);
    }

    [Fact]
    public void Paws_lie_on_all_free_laps_while_a_cat_is_carried_and_nobody_gets_up()
    {
        using var stage = new CatStage();
        // Counted before the press, because the paws are compared with the laps that were free at
        // that moment.
        var diners = stage.World.FindAll<BarCustomer3D>().FindAll(guest => guest.HasFreeLap);
        var cat = stage.Alone(-62, 3);
        var at = CatHands.PlaceOf(cat.Object);

        stage.World.Input.Press(at.X, at.Y);
        stage.World.Advance(1.5);
        Assert.True(cat.Get<CatDrag>()!.isDrag);
        Assert.Equal(diners.Count, CountPaws(stage));

        // The button stays down for these 200 seconds, so a guest who finished and left in that
        // time would break the check.
        stage.World.Advance(200);
        Assert.All(diners, guest => Assert.True(guest.HasFreeLap));

        stage.World.Input.Release(at.X, at.Y);
        stage.World.Advance(0.5);
        Assert.Equal(0, CountPaws(stage));
    }

    [Theory]
    [InlineData(Order, false, "等我坐下来，再把它给我")]
    [InlineData(Leave, false, "我要走啦，下次再抱它")]
    [InlineData(Dining, true, "这凳子太高，猫咪坐不稳")]
    public void A_guest_who_cant_take_the_cat_says_why(CustomerState state, bool sitsHigh, string answer)
    {
        using var stage = new CatStage();
        var guest = KeepOneGuest(stage);
        // FindIndex counts from 0 and the seat is passed one higher: a first high seat at index 4
        // gives 5. If no seat were high, -1 + 1 would give 0, the same value as for a guest who
        // doesn't sit high.
        int seat = sitsHigh ? stage.Cafe.Layout.Seats.ToList().FindIndex(seat => seat.IsHigh) + 1 : 0;
        guest.PlayCustomerTotalAction(state, hasTransition: false, seat);
        guest.isPause = true;
        var cat = stage.Alone(-62, 3);
        Assert.True(CatHands.Carry(new JourneyPlayer(stage.World), cat, guest.Object));

        Assert.Equal(answer, guest.MessageBlock!.Object.Need<Text>("words/customerBubble/text").Text);
        Assert.Equal(0, Counted);
    }

    [Theory]
    [InlineData(true, "我要坐腿上")]
    [InlineData(false, "等人坐下来")]
    public void A_cat_that_lands_on_the_floor_says_what_it_wants(bool hasGuest, string words)
    {
        using var stage = new CatStage();
        var guest = KeepOneGuest(stage);
        if (!hasGuest)
            stage.Cafe.CustomerLeave(guest);

        var cat = stage.Alone(-62, 3);
        // The floor spot lies on the side of the cat away from the guest: a guest at X -65 sends
        // it to -50, one at -58 to -72. The check of hasGuest comes first, so the position of a
        // guest who has left isn't read.
        var far = new SceneObject("far") { Position = new Vector3(hasGuest && guest.Object.Position.X < -62 ? -50 : -72, 0.5f, 3) };
        Assert.True(CatHands.Carry(new JourneyPlayer(stage.World), cat, far));

        stage.Until(() => cat.Bubbles.IsTalk, most: 3);
        Assert.Equal(words, WordOf(cat));
        // The remark shows as talk but must not count as a word of the cat.
        Assert.False(cat.HasWord);
        stage.Until(() => !cat.Bubbles.IsTalk, most: 6);
    }

    /// <summary>The pointer leaves a cat that it has held for a moment, but not long enough; or it holds one that is busy.</summary>
    [Theory]
    [InlineData(true, 0.6, "再按久一点")]
    [InlineData(false, 1.2, "先让我吃完")]
    public void A_cat_that_stays_down_says_why_and_the_view_stays_where_it_is(bool isFree, double held, string words)
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-62, 3);
        if (!isFree)
        {
            // Both are set by hand, so the cat is busy from the start and even 1.2 seconds of
            // holding must not lift it.
            cat.canDrag = false;
            cat.actionState = CatState.Eat;
        }

        var view = MainView.sceneViewHolder.camera3D!.Object;
        float x = view.Position.X;
        var at = CatHands.PlaceOf(cat.Object);
        stage.World.Input.Press(at.X, at.Y);
        stage.World.Advance(held);
        // The pointer moves 300 to the side in ten steps while still pressed, with a tick after
        // each so that the view has the chance to follow.
        for (int step = 1; step <= 10; step++)
        {
            stage.World.Input.Move(at.X + (30 * step), at.Y);
            stage.World.Tick();
        }

        Assert.Equal(words, WordOf(cat));
        Assert.Equal(x, view.Position.X);
        Assert.False(cat.Get<CatDrag>()!.isDrag);
    }

    private static string WordOf(YardCat3D cat) => cat.Bubbles.Talkobj!.Need<WorldText>("pop/text").Text;

    /// <summary>
    /// Counts active direct children of the cafe that carry a starAC, so hidden markers don't add
    /// to the number.
    /// </summary>
    private static int CountPaws(CatStage stage) =>
        stage.Cafe.Object.Children.Count(thing => thing.ActiveSelf && thing.Get<starAC>() != null);

    private static BarCustomer3D KeepOneGuest(CatStage stage)
    {
        // Guests of other places are left out by customerCyc. First throws if nobody has a free
        // lap, so a stage without one fails here and not later in a case.
        var guests = stage.World.FindAll<BarCustomer3D>().FindAll(guest => guest.customerCyc == stage.Cafe);
        var kept = guests.First(guest => guest.HasFreeLap);
        guests.Where(guest => guest != kept).ToList().ForEach(stage.Cafe.CustomerLeave);
        return kept;
    }
}
