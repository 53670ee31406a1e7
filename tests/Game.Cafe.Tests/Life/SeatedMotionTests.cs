using System.Numerics;
using Davo3VScene;
using Engine;
using Gallery;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>What guests do at the tables, as the player sees it: the head turns towards the viewer, but the hands don't follow.</summary>
public sealed class SeatedMotionTests
{
    /// <summary>The eyes in the head's own space, and half of what a hand and an eye measure together.</summary>
    private static readonly Vector3 rightEye = new(0.38f, 0.83f, 0.82f), leftEye = rightEye with { X = -rightEye.X };
    private static readonly Vector3 palm = new(0, -0.12f, 0);
    private const float HandToEye = 0.42f, ThingToEye = 0.25f;

    [Theory]
    [InlineData(ShopType.Zodizi)]
    [InlineData(ShopType.Cold)]
    public void Nobody_at_a_table_has_a_hand_or_what_it_holds_in_an_eye(ShopType shop)
    {
        using var stage = new LifeStage(shop);
        var motions = stage.World.Animators.Get("Models/Guest")!.States.Select(state => state.Name)
            .Where(name => name == "sit" || name.StartsWith("chat", StringComparison.Ordinal)
                || (name.StartsWith("eat", StringComparison.Ordinal) && char.IsDigit(name[^1]) && !name.StartsWith("eatOver")))
            .ToList();
        Assert.True(motions.Count > 20, $"{motions.Count} motions");

        var faults = new SortedSet<string>();
        foreach (string motion in motions)
        {
            CafeLifeSamples.Seated(motion);
            var guests = stage.World.FindAll<BarCustomer3D>().ToList();
            for (int i = 0; i < 40; i++)
            {
                // No divisor of the clips' lengths, so that each round shows other moments.
                stage.World.Advance(0.27);
                foreach (var guest in guests.Where(HidesAnEye))
                    faults.Add($"{motion} on a seat turned by {guest.Object.LocalAngles.Y:0}");
            }
        }

        Assert.Empty(faults);
    }

    private static bool HidesAnEye(BarCustomer3D guest)
    {
        var hands = guest.Hands;
        return Hides(hands.LeftHand.ToWorld(palm), HandToEye) || Hides(hands.RightHand.ToWorld(palm), HandToEye)
            || MiddleOf(hands.LeftObj1).Any(point => Hides(point, ThingToEye))
            || MiddleOf(hands.RightObj1).Any(point => Hides(point, ThingToEye));

        bool Hides(Vector3 point, float reach) => IsBefore(leftEye, point, reach) || IsBefore(rightEye, point, reach);

        bool IsBefore(Vector3 eye, Vector3 point, float reach)
        {
            // The camera glides along the tables, and has each in its middle once.
            var head = guest.HeadPos.Need("Gaze");
            var viewer = MainView.sceneViewHolder.camera3D!.Object.Position with { X = guest.Object.Position.X };
            var from = head.ToWorld(eye);
            var way = Vector3.Normalize(viewer - from);
            bool isSeen = Vector3.Dot(Vector3.TransformNormal(eye with { Y = 0 }, head.Matrix), way) > 0.1f;
            float along = Vector3.Dot(point - from, way);
            return isSeen && along > 0 && Vector3.Distance(from + (way * along), point) < reach;
        }
    }

    /// <summary>Points along the middle of a thing, from its lower to its upper end.</summary>
    private static IEnumerable<Vector3> MiddleOf(SceneObject? thing)
    {
        if (thing?.GetBelow<ModelView>() is not { Instance.Model.Bounds: var bounds } view)
            return [];

        var middle = (bounds.Min + bounds.Max) / 2;
        float[] heights = [bounds.Min.Y, middle.Y, bounds.Max.Y];
        return heights.Select(y => view.Object.ToWorld(middle with { Y = y }));
    }
}
