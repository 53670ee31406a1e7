/*
 * Checks where speech bubbles end up when several guests talk at once. Show makes a bubble block
 * at a speaker's position and switches on one of its parts, and after a second of world time each
 * PlacedBubble has its place, or null if it isn't shown.
 */
using System.Numerics;
using Davo3VScene;

namespace Game.Tests.Hub;

public sealed class BubblePlacerTests
{
    [Fact]
    public void Bubbles_keep_to_the_free_middle_and_off_each_other()
    {
        using var hub = new HubStage();

        // Guests and cats who happen to speak would take the room away.
        hub.World.FindAny<CatCyc3D>()!.Clear(guestsReturn: false);
        // The speakers stand near the left, right, top and bottom edges, two of them close
        // together, so bubbles must be both pushed inwards and kept apart.
        Vector2[] speakers = [new(-520, 0), new(-400, 20), new(530, 0), new(0, 660), new(0, -800)];
        List<PlacedBubble> bubbles = [.. speakers.Select(speaker => Speak(hub, speaker)), Show(hub, new Vector2(80, -700), "expression")];
        var unseen = Speak(hub, new Vector2(700, 0));
        hub.World.Advance(1);

        Assert.Null(unseen.Place);
        var places = bubbles.Select(bubble => bubble.Place!.Value).ToList();
        Assert.All(places, place =>
        {
            // Taking the larger corner changes nothing only if the place lies within the free
            // area; the next line does the same for the far corner.
            Assert.Equal(place.Min, Vector2.Max(place.Min, BubblePlacer.Free.Min));
            Assert.Equal(place.Max, Vector2.Min(place.Max, BubblePlacer.Free.Max));
            // Each place overlaps itself, so exactly one match means that it touches no other.
            Assert.Single(places, place.Overlaps);
        });
    }

    private static PlacedBubble Speak(HubStage hub, Vector2 speaker) => Show(hub, speaker, "words");

    private static PlacedBubble Show(HubStage hub, Vector2 speaker, string part)
    {
        var block = hub.World.Templates.Make("3d/Prefab/Char/Girl/block", hub.World.Find("custTalkRoot"));
        block.Rect!.Offset = speaker;
        block.Need(part).ActiveSelf = true;
        return block.Need<PlacedBubble>(part);
    }
}
