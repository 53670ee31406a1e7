using Engine;

namespace Game.Tests.Hall;

public sealed class FlatCatTests : PopupStage
{
    [Fact]
    public void A_cat_blinks_at_rest_and_ends_its_snack_before_it_refuses_the_next()
    {
        var cat = World.Templates.Make("du/mao/Cat7", null).Get<cat_ac>()!;
        var (figure, head) = (cat.Object.Need<Skeleton>("c"), cat.Object.FindDeep("head")!);
        World.Advance(1.97);
        AssertShows("Cat/Blink/7", head);

        cat.heart(12, kind: 1);
        cat.ShakeHead();
        World.Advance(0.2);
        Assert.Equal(("zui", 2, "+12"), (figure.Playing(0), figure.TimeScale, Words(cat.Object)));
        World.Advance(4.6);
        Assert.Equal(("zz2", 1, ""), (figure.Playing(0), figure.TimeScale, Words(cat.Object)));

        cat.ShakeHead();
        World.Advance(0.2);
        AssertShows("Cat/Cross/7", head);
    }
}
