/*
 * Checks where the word and heart bubbles of a cat are put on the screen and what they make way
 * for. Each case sets one cat at a chosen place, adds bubbles through cat.Bubbles, lets the world
 * advance so that CatBubblePlacer can work, and then reads its Place. A Place of null means that
 * the bubble has no spot at the moment. Places are compared with each other, with a name plate and
 * with the pointing hand, all as areas on the screen.
 */
using System.Numerics;
using Davo3VScene;
using Engine;

namespace Game.Tests.Hub.Cats;

public sealed class CatBubbleTests
{
    [Theory]
    [InlineData(-8.5f)]
    [InlineData(8.5f)]
    public void At_the_screen_s_edge_word_and_hearts_keep_apart_in_the_free_middle_and_take_taps(float aside)
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-60, 5);
        float middle = MainView.sceneViewHolder.camera3D!.Object.Position.X;
        // Set relative to the camera's middle, so the cat stands 8.5 to the left or right of it
        // wherever the view begins.
        cat.Object.Position = cat.Object.Position with { X = middle + aside };
        cat.Bubbles.TalkAdd(CatBubbles.AtOnce);
        cat.Bubbles.HeartAdd(20, show: true, update: true);
        stage.World.Advance(2);

        SceneObject[] bubbles = [cat.Bubbles.Talkobj!, cat.Bubbles.Heartobj!.Object];
        // Value throws on null, so both bubbles must have found a place before overlap is checked.
        var places = bubbles.Select(bubble => bubble.Get<CatBubblePlacer>()!.Place!.Value).ToList();
        Assert.False(places[0].Overlaps(places[1]));
        // After 540 is taken off, up to 380 to either side is allowed, which lets the X of the pop
        // run from 160 to 920.
        Assert.All(bubbles, bubble => Assert.InRange(CatHands.PlaceOf(bubble.Need("pop"), 0).X - 540, -380, 380));

        long hearts = CatStage.Hearts;
        new JourneyPlayer(stage.World).Tap(bubbles[1].Need("pop/bg"), 1);
        Assert.Equal(hearts + 20, CatStage.Hearts);

        // Moves the cat on in the same direction, from 8.5 to 25.5 off the middle. The word must
        // then give up its place and not cling to the edge.
        cat.Object.Position += new Vector3(aside * 2, 0, 0);
        stage.World.Advance(0.1);
        Assert.Null(bubbles[0].Get<CatBubblePlacer>()!.Place);
    }

    [Fact]
    public void A_cat_that_grows_on_its_way_to_the_player_keeps_its_word_s_size()
    {
        using var stage = new CatStage();
        var cat = stage.Alone(-60, 5);
        cat.Bubbles.TalkAdd(CatBubbles.AtOnce);
        stage.World.Advance(2);

        cat.Object.Position = cat.cyc3D!.Ground.FirstPlace;
        stage.World.Advance(3);

        // Proves that the cat did grow. Without this the unchanged scale of the bubble would say
        // nothing.
        Assert.InRange(cat.Object.Scale.Y, 1.2f, 3);
        Assert.Equal(1, cat.Bubbles.Talkobj!.Scale.Y, 3);
    }

    [Fact]
    public void Words_and_hearts_of_a_cat_at_the_pond_hang_beside_its_name_plate()
    {
        using var stage = new CatStage();
        var plate = stage.World.Find("ground/Fishing/label")!;
        var cat = stage.Alone(plate.Position.X, plate.Position.Z - 6);
        var half = new Vector3(1.4f, 0.65f, 0);
        // The corners lie half an extent to either side of the plate's position, an area of 2.8 by
        // 1.3 in the world, turned into screen points.
        var taken = new PlacedBubble.Area(OnScreen(plate.Position - half), OnScreen(plate.Position + half));
        cat.Bubbles.TalkAdd(CatBubbles.AtOnce);
        cat.Bubbles.HeartAdd(20, show: true, update: true);
        CatBubblePlacer[] bubbles = [cat.Bubbles.Talkobj!.Get<CatBubblePlacer>()!, cat.Bubbles.Heartobj!.Get<CatBubblePlacer>()!];

        for (int step = 0; step < 8; step++)
        {
            // Over the eight steps X runs from 1 left of the plate to 2.5 right of it, and Z from
            // 1 before it to 8 before it.
            cat.Object.Position = cat.Object.Position with { X = plate.Position.X + (step / 2f) - 1, Z = plate.Position.Z - 1 - step };
            stage.World.Advance(1);
            // Assert.False also fails on null, so a bubble must have a place at each step as well
            // as keep off the plate.
            Assert.All(bubbles, bubble => Assert.False(bubble.Place?.Overlaps(taken)));
        }

        // Subtracting half the screen puts the origin in its middle, so that the area can be
        // compared with a bubble's Place.
        static Vector2 OnScreen(Vector3 point) =>
            MainView.sceneViewHolder.camera3D!.WorldToScreen(point).AsVector2() - (World.Screen / 2);
    }

    [Fact]
    public void The_hearts_of_a_cat_step_aside_for_what_a_hand_points_at()
    {
        using var stage = new CatStage();
        var stove = stage.World.Find("ground/Pan/pan")!;
        var cat = stage.Alone(stove.Position.X, stove.Position.Z - 8);
        cat.Bubbles.HeartAdd(20, show: true, update: true);
        var hearts = cat.Bubbles.Heartobj!.Get<CatBubblePlacer>()!;
        var hand = stage.World.FindAny<PointingHand>()!;
        int covered = 0;

        for (int step = 0; step < 8; step++)
        {
            cat.Object.Position = cat.Object.Position with { X = stove.Position.X, Z = stove.Position.Z - 8 - step };
            // The hand is taken away first, so that the place read next is the one the hearts
            // choose when nothing is in their way.
            PointingHand.PointAt(null);
            stage.World.Advance(0.5);
            var before = hearts.Place;
            PointingHand.PointAt(stove);
            stage.World.Advance(0.5);
            // Counts the steps at which the hand would have covered the hearts' earlier place. A
            // missing place compares as null and adds 0.
            covered += before?.Overlaps(hand.Place!.Value) == true ? 1 : 0;
            Assert.False(hearts.Place?.Overlaps(hand.Place!.Value));
        }

        // At least one step must have had a real conflict, or the hearts would have passed without
        // stepping aside.
        Assert.InRange(covered, 1, 8);
    }
}
