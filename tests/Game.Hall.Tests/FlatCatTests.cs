/*
 * Follows one cat through a blink, a snack and a refusal by advancing the world's time and reading
 * its animation, speed and words.
 */
using Engine;

namespace Game.Tests.Hall;

public sealed class FlatCatTests : PopupStage
{
    [Fact]
    public void A_cat_blinks_at_rest_and_ends_its_snack_before_it_refuses_the_next()
    {
        var cat = World.Templates.Make("du/mao/Cat7", null).Get<cat_ac>()!;
        var figure = cat.Object.Need<Skeleton>("c");
        var head = cat.Object.FindDeep("head")!;
        World.Advance(1.97);
        AssertShows("Cat/Blink/7", head);

        cat.heart(12, kind: 1);
        // The refusal is asked for during the snack and must not cut it short: "zui" still plays
        // at double speed, and rest returns at normal speed.
        cat.ShakeHead();
        World.Advance(0.2);
        Assert.Equal("zui", figure.Playing(0));
        Assert.Equal(2, figure.TimeScale);
        Assert.Equal("+12", Words(cat.Object));
        World.Advance(4.6);
        Assert.Equal("zz2", figure.Playing(0));
        Assert.Equal(1, figure.TimeScale);
        Assert.Equal("", Words(cat.Object));

        cat.ShakeHead();
        World.Advance(0.2);
        AssertShows("Cat/Cross/7", head);
    }
}
