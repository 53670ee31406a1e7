/*
 * Plays the fishing game of the PowerSlot scene by calling its click methods and running the
 * world's time. The rod and the net share a rule: a catch lies in a box on screen until its take
 * button is tapped. The constructor loads the scene and lets it settle before any test acts.
 */
using Engine;

namespace Game.Tests.Hall;

public sealed class PowerSlotTests : PopupStage
{
    private readonly PowerSlot game;

    public PowerSlotTests()
    {
        World.Scenes.LoadNow("PowerSlot");
        game = Assert.Single(World.FindAll<PowerSlot>());
        World.Advance(1.1);
    }

    [Fact]
    public void Two_pulls_on_the_target_land_a_fish_and_the_net_waits_until_it_is_taken()
    {
        Hook();
        for (int pull = 0; pull < 2; pull++)
        {
            // The allowed distance grows with the scale of the target, so a wide target is as fair
            // as a narrow one.
            Await(() => Off < 0.3f * game.Target.LocalScale.X);
            game.OnClick();
            World.Advance(0.7);
        }

        Assert.True(Box("fishsBox").ActiveSelf);
        Assert.False(game.isFishing);
        Assert.Equal("100%", game.FishingDegree.Text);
        World.Advance(2);
        Assert.True(game.canFish);
        // The rod is ready again while the fish still lies in its box, but the net stays locked
        // until it is taken.
        Assert.False(game.canNet);
        TapNow(Box("fishsBox/take"));
        Assert.False(Box("fishsBox").ActiveSelf);
        Assert.True(game.canNet);
    }

    [Fact]
    public void A_fish_that_is_left_alone_gets_away()
    {
        Hook();
        // The fish holds for six seconds and is gone by seven and a half, leaving no box to empty.
        World.Advance(6);
        Assert.True(game.isFishing);
        World.Advance(1.5);
        Assert.False(game.isFishing);
        Assert.False(Box("fishsBox").ActiveSelf);
        Assert.True(game.canNet);
        Assert.Equal("0%", game.FishingDegree.Text);
    }

    [Fact]
    public void A_throw_ends_with_the_fifth_fish()
    {
        game.OnClickNet();
        for (int tick = 0; tick < 1500 && game.isNet; tick++)
        {
            // A fish that is no longer alive gives null, which matches no position and is passed
            // over.
            if (game.fishs.Any(fish => fish.Alive()?.LocalPosition is { X: > 2.7f and < 3.3f, Y: < -3.9f }))
                game.OnClickNet();

            World.Tick();
        }

        Assert.Equal(5, game.fishsTypeNet.Count);
        Assert.False(game.isNet);
        Assert.True(Box("fishsNetBox").ActiveSelf);
        TapNow(Box("fishsNetBox/take"));
        Assert.Empty(game.fishsTypeNet);
        Assert.True(game.canFish);
        Assert.True(game.canNet);
    }

    private float Off => MathF.Abs(game.FrontSight.LocalPosition.X - game.Target.LocalPosition.X);

    private SceneObject Box(string name) => game.Object.Find($"controls/{name}")!;

    private void Hook()
    {
        game.OnClick();
        Await(() => game.isFishing);
    }
}
