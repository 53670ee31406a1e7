/*
 * Checks the world of volumes: rays cast through it and the telling of overlaps with triggers.
 * Volumes are made and placed by Box, and nothing moves on its own. Overlaps are told when
 * TellOverlaps is called, as the difference from the call before.
 */
using System.Numerics;

namespace Engine.Tests;

public class VolumeWorldTests
{
    private readonly VolumeWorld world = new();

    [Fact]
    public void ARayTellsAllHitsNearestFirst()
    {
        var turned = Box(new Vector3(0, 0, 10), Vector3.One, MathF.PI / 4);
        var ball = Box(new Vector3(0, 0, 5), Vector3.One);
        // A radius makes the box a ball, so the ray from 0 meets it at 5 - 1.5 = 3.5.
        ball.Radius = 1.5f;
        var hidden = Box(new Vector3(0, 0, 3), Vector3.One);
        hidden.Enabled = false;
        // Left out of the hits are the disabled box, this one, which starts at 0.5 above the ray,
        // the one beyond the length of 15, and the one on layer 1 round the ray's start.
        Box(new Vector3(0, 1, 3), Vector3.One);
        Box(new Vector3(0, 0, 20), Vector3.One);
        Box(Vector3.Zero, Vector3.One).Layer = 1;
        var hits = new List<VolumeHit>();

        world.Cast(new Ray(Vector3.Zero, Vector3.UnitZ), 15, hits);

        Assert.Equal([ball, turned], hits.Select(h => h.Volume));
        Assert.Equal(3.5f, hits[0].Distance, 0.001f);
        // The cube is turned by 45 degrees, so its edge faces the ray, half a diagonal before its
        // centre.
        Assert.Equal(10 - (MathF.Sqrt(2) / 2), hits[1].Point.Z, 0.001f);
    }

    [Fact]
    public void TriggerBoxesTellWhoComesAndGoes()
    {
        var log = new List<string>();
        var toy = Box(Vector3.Zero, new Vector3(2, 1, 2));
        var other = Box(new Vector3(2.3f, 0, 0), new Vector3(2, 1, 2));
        toy.IsTrigger = true;
        toy.Entered += v => log.Add(v == other ? "+other" : "?");
        toy.Left += v => log.Add(v == other ? "-other" : "?");

        // Takes one round of news and empties the log. An empty Expect after "+other" therefore
        // proves that a lasting overlap is not told again.
        void Expect(params string[] news)
        {
            world.TellOverlaps();
            Assert.Equal(news, log);
            log.Clear();
        }

        Expect();
        // Unturned there is a gap of 0.3 between the boxes. Turned, the corner reaches 1.41 from
        // the centre, to about 0.89, which is inside the toy's edge at 1.
        other.Placement = Matrix4x4.CreateRotationY(MathF.PI / 4) * Matrix4x4.CreateTranslation(2.3f, 0, 0);
        Expect("+other");
        Expect();
        other.Centre = new Vector3(0, -10, 0);
        Expect("-other");
        other.Centre = Vector3.Zero;
        Expect("+other");
        // A pair that ends because the trigger is switched off or a volume is destroyed is told as
        // a leaving too, at the next call.
        toy.IsTrigger = false;
        Expect("-other");
        toy.IsTrigger = true;
        Expect("+other");
        other.Destroy();
        Expect("-other");
    }

    [Fact]
    public void BoxesThatTouchOverlapWhateverTheirSizes()
    {
        float[] heights = [1.4f, 1.5f, 1.6f, 2, 2.2f, 2.4f, 2.6f, 3, 4, 5];
        // Pairs each height with each. The upper box's bottom and the lower one's top meet at
        // exactly 0, and touching must count as an overlap for any of these sizes, in spite of
        // rounding.
        foreach (var (above, below) in heights.SelectMany(_ => heights, (above, below) => (above, below)))
        {
            var upper = Box(new Vector3(2, above / 2, 0), new Vector3(2, above, 2));
            var lower = Box(new Vector3(2, -below / 2, 0), new Vector3(3, below, 3));
            int met = 0;
            upper.IsTrigger = true;
            upper.Entered += _ => met++;
            world.TellOverlaps();
            Assert.True(met == 1, $"{above} on {below}");
            // Both go, or the next pair would meet them as well and be counted more than once.
            upper.Destroy();
            lower.Destroy();
        }
    }

    private Volume Box(Vector3 position, Vector3 size, float turn = 0)
    {
        var box = world.Create();
        box.Size = size;
        // The turn comes before the shift, so the box turns about its own centre and stays at its
        // position.
        box.Placement = Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(position);
        return box;
    }
}
