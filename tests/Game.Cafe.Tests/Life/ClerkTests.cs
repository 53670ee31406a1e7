/*
 * Runs a simulated cafe to check what its clerks do, hold and say. The tests open a LifeStage,
 * take the greeter from slot 0 of clerk_list or an idle cook from the later slots, give an order,
 * and then let world ticks pass with Until or Advance. The clerk's state, pose, hands or message
 * are read only after that, because orders take effect as the world ticks. The shop level, the
 * food stock and the clerk's bar are set up directly where a test depends on them.
 */
using System.Numerics;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class ClerkTests
{
    [Fact]
    public void The_greeter_tours_the_shop_and_bows_at_the_door()
    {
        using var stage = new LifeStage();
        var greeter = stage.Cafe.clerk_list[0].obj!;
        // A normal speed of 0 keeps the greeter's own bar from filling and ending the tour before
        // both poses have been seen.
        greeter.CookingRate!.speed_normal = 0;
        greeter.Greeting.GoToShelves();
        // The order matters: the wait for the second pose begins only at the tick where the first
        // was seen.
        foreach (string pose in (string[])["cleanShelves", "introduceFood"])
            stage.Until(() => greeter.Body.State == pose);

        stage.Until(() => greeter is { m_state: ClerkState.Welcome, IsWalking: false });
        stage.Cafe.Staff.BowToLeaving();
        stage.Until(() => greeter.Body.State == "welcome", most: 6);
    }

    /// <summary>The time on the badge is up while the clerk turns to the shelves at the end of the way there.</summary>
    [Fact]
    public void A_greeter_who_goes_out_to_dance_ends_the_tour_of_the_shop()
    {
        using var stage = new LifeStage();
        var greeter = stage.Cafe.clerk_list[0].obj!;
        greeter.Greeting.GoToShelves();
        stage.Until(() => !greeter.IsWalking);
        // Proves that the wait stopped in the gap between arriving and cleaning, which is the
        // moment this test is about.
        Assert.NotEqual("cleanShelves", greeter.Body.State);
        greeter.Greeting.CallGuests();
        stage.Until(() => greeter.Body.State.StartsWith("dance", StringComparison.Ordinal));
        // Ten more seconds give any leftover step of the tour time to pull the greeter back out of
        // the new state.
        stage.World.Advance(10);
        Assert.Equal(ClerkState.AttractCustomer, greeter.m_state);
    }

    [Theory]
    [InlineData(ClerkState.MakeZodizi, "Grass", "Grass")]
    [InlineData(ClerkState.MakeBread, "Grass", "Spoon")]
    [InlineData(ClerkState.MakeIceCream, null, null)]
    public void A_cook_holds_what_the_dish_needs_and_returns_to_it_after_being_hurried(ClerkState work, string? left, string? right)
    {
        using var stage = new LifeStage(ShopType.Cold);
        // Skips the greeter and takes the first cook without a customer, so that no running order
        // interferes. One such cook must exist, or this throws.
        var cook = Array.Find(stage.Cafe.clerk_list[1..], slot => slot.obj!.workingForCustomer == null)!.obj!;
        cook.Cooking.Clerk2ToWork(work, 0);
        stage.Until(() => cook.CookingRate!.cooking);
        // Read only once cooking has begun, so that it is the pose of the dish that must come back
        // after the hurry.
        string pose = cook.Body.State;
        cook.SpeedUp(true);
        stage.World.Advance(0.3);
        Assert.Equal("accelerating_cook", cook.Body.State);
        Assert.Equal(left, cook.Hands.LeftObj1?.Name);
        Assert.Equal(right, cook.Hands.RightObj1?.Name);
        cook.SpeedUp(false);
        Assert.Equal(pose, cook.Body.State);
        Assert.Equal(1, cook.Body.Speed);
        stage.Until(() => cook.Body.State.StartsWith("wait", StringComparison.Ordinal));
        Assert.Null(cook.Hands.LeftObj1);
        Assert.Null(cook.Hands.Plate);
    }

    [Theory]
    [InlineData(2, null)]
    [InlineData(3, "猫咪好像没有吃的了")]
    public void A_cook_remarks_on_the_empty_bowl_once_there_is_one(int shopLevel, string? remark)
    {
        using var stage = new LifeStage();
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = shopLevel;
        var cook = Array.Find(stage.Cafe.clerk_list[1..], slot => slot.obj!.workingForCustomer == null)!.obj!;
        ProxyCollection.feedProxy.data.foodNum = 0;

        // Repeats the end of a serving for at most 60 rounds of 0.1 seconds, and stops at the
        // first message. At level 2 all 60 rounds must pass in silence.
        for (int round = 0; round < 60 && cook.MessageBlock == null; round++)
        {
            cook.Cooking.ServingOver();
            stage.World.Advance(0.1);
        }

        Assert.Equal(remark, cook.MessageBlock?.Object.GetAllBelow<Text>()[0].Text);
    }

    [Fact]
    public void A_bar_over_the_greeter_ends_the_greeting_when_it_is_full()
    {
        using var stage = new LifeStage();
        var greeter = stage.Cafe.clerk_list[0].obj!;
        var bar = greeter.Attach(CookingRate.Template, Vector3.Zero)!.Get<CookingRate>()!;
        bar.rateMode = "doll";
        bar.cooking = true;
        bar.cookingSecond = 16;
        bar.SpeedUp(5);
        stage.World.Advance(0.6);
        Assert.False(bar.cooking);
        Assert.Equal(0, bar.cookingSecond);
        Assert.Equal(ClerkState.AttractCustomer, greeter.m_state);
    }
}
