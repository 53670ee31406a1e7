/*
 * Calls poses, guide clerks and shop changes directly and reads the state that results. Each test
 * builds a LifeStage of its own and lets the world advance where the outcome needs time. The
 * nested Match is put above a judge and records what the judge asks of it.
 */
using Davo3VScene;
using Engine;

namespace Game.Tests.Hub;

/// <summary>What people can do although no visit or round of work asks for it.</summary>
public sealed class RarePoseTests
{
    [Fact]
    public void The_animator_has_a_state_for_every_rare_pose()
    {
        using var stage = new LifeStage();
        var guest = stage.Alone();
        var clerk = stage.Cafe.CreatGuideClerk2(1, withUI: false);
        (Person Who, Action Pose, string State)[] cases =
        [
            (clerk, clerk.Poses.ani_putDown, "putPlateDown"),
            (clerk, clerk.Poses.ani_sit, "sitdown1"),
            (clerk, () => clerk.Poses.ani_eat(true), "eating"),
            (clerk, () => clerk.Poses.ani_eat(false), "eat1"),
            (clerk, clerk.Poses.ani_walkWithCat1, "walkWithCat1"),
            (clerk, clerk.Poses.ani_walkWithCat2, "walkWithCat2"),
            (clerk, () => clerk.Poses.ani_putCatdown(1), "putCatdown"),
            (clerk, () => clerk.Poses.ani_putCatdown(2), "putCatdown_sit"),
            (clerk, () => clerk.Poses.ani_turnUp(3), "turnUp3"),
            (clerk, clerk.Poses.ani_standMode, "wait1"),
            (guest, guest.Poses.ani_drink, "eat21"),
            (guest, guest.CatPlay.ani_walkWithCat1, "walkWithCat1"),
            (guest, guest.CatPlay.ani_walkWithCat2, "walkWithCat2"),
        ];
        // One clerk and one guest go through their cases in turn, so each pose starts from the one
        // before it. The quarter second gives the animator time to reach the state that is
        // compared.
        foreach (var (who, pose, state) in cases)
        {
            pose();
            stage.World.Advance(0.25);
            Assert.Equal(state, who.Body.State);
        }
    }

    [Fact]
    public void A_judge_asks_the_stage_above_for_the_winner_s_sign()
    {
        using var stage = new LifeStage();
        var judge = stage.Alone();
        // Must be there before JudgeWin is called, since the judge's request goes to a component
        // on the object above.
        var match = judge.Object.Parent!.Add<Match>();
        judge.Body.Get<CustomerAni>()!.JudgeWin(PersonHands.Right);
        Assert.Equal("paizi", match.RaisedThing);
        Assert.Equal(1, match.RaisedPlace);
        Assert.Equal(PersonHands.Right, match.RaisedHand);
    }

    [Fact]
    public void The_tea_shop_opens_without_seats_and_gives_way_to_another_shop()
    {
        using var stage = new LifeStage();
        LifeStage.OpenShop(Gloabal.ShopType.MilkTea);
        stage.World.Advance(3);
        Assert.Equal(22, stage.Cafe.Chairs_num);
        Assert.Equal(0, stage.Cafe.tables_num);
        Assert.Equal(0, stage.Cafe.customers_num);
        LifeStage.OpenShop(Gloabal.ShopType.Zodizi);
        // The world does not advance after OpenShop, so the guests have to be in the shop when it
        // returns.
        Assert.True(stage.Cafe.customers_num > 0);
    }

    [Fact]
    public void A_waiter_of_the_first_guide_can_wear_a_badge_that_waits_unseen()
    {
        using var stage = new LifeStage();
        stage.Cafe.BeginGame_StartGuide();
        stage.World.Advance(1.5);
        var waiter = stage.Cafe.CreatGuideClerk1(3, stage.Cafe.Layout.Clerks[StoreLayout.Door].Place, withUI: true);
        stage.World.Advance(0.5);
        Assert.Equal(waiter, waiter.CookingRate!.clerk);
        Assert.False(waiter.CookingRate.Object.ActiveSelf);
    }

    [Fact]
    public void The_developers_crowd_fills_a_cleared_cafe()
    {
        using var stage = new LifeStage();
        // The order matters: the cafe is emptied, the crowd's data is set, and Fill then makes the
        // people from it.
        stage.Cafe.Clear(guestsReturn: false);
        stage.Cafe.Test_SetCustClerkData();
        stage.Cafe.Fill(guestsReturn: false);
        Assert.Equal([3, 1, 2], stage.Cafe.clerk_list.Select(slot => slot.obj!.clerkID));
        // Half as many guests as tables, rounded down: 7 tables would give 3. The range of ids
        // tells this crowd from other guests.
        Assert.Equal(stage.Cafe.tables_num / 2, stage.Cafe.customer_list.Count(guest => guest is { InShop: true, id: >= 31 and <= 49 }));
    }

    /// <summary>
    /// Keeps the latest request, as each call overwrites all three values. RaisedThing stays null
    /// until somebody asks.
    /// </summary>
    private sealed class Match : Component, IJudgeStage
    {
        public string? RaisedThing { get; private set; }
        public int RaisedPlace { get; private set; }
        public int RaisedHand { get; private set; }

        public void CreatHandObj(string tableWare, int PosMode, int bodyPart)
        {
            RaisedThing = tableWare;
            RaisedPlace = PosMode;
            RaisedHand = bodyPart;
        }
    }
}
