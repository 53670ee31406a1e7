using System.Numerics;
using Engine;
using KVX;

/// <summary>
/// Lets a piece of furniture pop up on its place among stars, and lights it as in the scene for which its light was baked.
/// </summary>
public sealed partial class PrefabLightmapData : Component
{
    private const string Stars = "animation/家具星星粒子";

    /// <summary>
    /// For each group of places: the middle of the stars, the box in which they appear, their number (0 for the usual one), and how much
    /// the piece is flattened and raised when it begins to pop up.
    /// </summary>
    private static readonly (int[] Places, Vector3 At, Vector3 Area, int Count, float Flat, float Raise)[] looks =
    [
        ([1], new(40, 3.5f, -8), new(18, 5, 1), 10, 1, 0),
        ([2], new(34.4f, 3.5f, -10), new(8, 5, 1), 5, 1, 0),
        ([3, 203], new(35.5f, 4.5f, 14.5f), new(10, 10, 1), 6, .9f, .1f),
        ([4, 5, 6, 7, 8, 9, 204, 205, 206, 207, 208, 209, 215, 216, 217], new(0, 2, -2), new(10, 5, 1), 0, .8f, .1f),
        ([10], new(65.7f, 12.2f, -16.6f), new(8, 5, 1), 0, .98f, .1f),
        ([11, 12], new(-2, 3.5f, 3.5f), new(6, 5, 1), 0, .8f, .1f),
        ([13], new(65, 8, -20.5f), new(11, 9, 1), 5, .98f, .1f),
        ([14], new(53.5f, 6.5f, -20), new(6, 12, 1), 6, .95f, .1f),
        ([15], new(88, 5.5f, -16), new(8, 7, 1), 3, .95f, .1f),
        ([16], new(88, 11.5f, -19.5f), new(9, 15, 1), 6, .98f, 0),
        ([17], new(76, 5.5f, -19), new(5, 10, 1), 4, .95f, .1f),
        ([18], new(76, 12.5f, -20.1f), new(5, 3, 1), 3, .98f, .1f),
        ([19, 20], new(0, 3, 3), new(6, 5, 1), 0, .8f, .1f),
        ([21], new(47.5f, 11.5f, -20), new(1, 4, 1), 0, .98f, .1f),
        ([22], new(47.5f, 7.8f, -19.5f), new(2, 15, 1), 10, .98f, .1f),
        ([23, 24, 25], new(0, .5f, 0), new(11, 1, 16), 6, 1, 0),
        ([26], new(53.5f, 1, -5), new(20, 1, 30), 10, 1, 0),
        ([27], new(38, 10.5f, -20), new(16, 8, 1), 10, .98f, .1f),
        ([28], new(65, 8, -20.5f), new(20, 20, 1), 10, .98f, 0),
        ([29], new(0, 5.5f, 7), new(3, 5, 1), 0, .8f, .1f),
        ([30], new(0, 5.5f, -6), new(3, 5, 1), 0, .8f, .1f),
        ([201], new(70, 3.5f, -8.5f), new(18, 5, 1), 10, 1, 0),
        ([202], new(79, 3.5f, -8.5f), new(8, 5, 1), 5, 1, 0),
        ([210], new(48, 12.2f, -16.6f), new(11, 5, 1), 0, .98f, .1f),
        ([211, 212], new(1, 3, -1), new(2, 2, 10), 0, .8f, .1f),
        ([213], new(47, 8, -20.5f), new(11, 9, 1), 5, .98f, .1f),
        ([214], new(59, 6.5f, -20), new(6, 12, 1), 6, .95f, .1f),
        ([218], new(35.5f, 14, -20.1f), new(7, 7, 1), 3, .98f, .1f),
        ([219], new(47, 2, -20), new(16, 8, 1), 10, .98f, .1f),
        ([220], new(-48, 0, 18), new(16, 8, 1), 10, .98f, .1f),
        ([221], new(65.5f, 11.5f, -20), new(1, 4, 1), 0, .98f, .1f),
        ([222], new(65.3f, 7.8f, -19.5f), new(2, 15, 1), 10, .98f, .1f),
        ([223], new(87, .5f, 10.5f), new(16, 1, 20), 8, 1, 0),
        ([224], new(60.5f, .5f, 10.5f), new(20, 1, 16), 10, 1, 0),
        ([225], new(60.5f, 6.5f, 13), new(1, 5, 10), 0, .8f, .1f),
        ([226], new(56, 1, -5), new(20, 1, 30), 10, 1, 0),
        ([227], new(80, 8, -20.5f), new(20, 20, 1), 10, .98f, 0),
        ([228], new(59, 11.5f, -19.5f), new(9, 15, 1), 6, .98f, 0),
        ([229], new(90, 4, 10), new(3, 5, 10), 0, .8f, .1f),
        ([230], new(48, .5f, -19.5f), new(20, 1, 16), 10, 1, 0),
        ([231], new(0, 5.5f, -2), new(5, 10, 1), 4, .95f, .1f),
    ];

    /// <summary>The object's name begins with the number of its place.</summary>
    public void PlayPut()
    {
        int place = int.TryParse(Object.Name.Split('_')[0], out int number) ? number : 0;
        var look = Array.Find(looks, known => known.Places.Contains(place));
        var (flat, raise) = look.Places == null ? (0.8f, 0.1f) : (look.Flat, look.Raise);

        if (VantorFunction.InstantiatePrefab(Stars) is { } stars)
            Scatter(stars, look.At, look.Area, look.Count);

        float rest = Object.LocalPosition.Y;
        var size = Object.LocalScale;
        Object.LocalScale = size with { Y = size.Y * flat };
        Object.LocalPosition += new Vector3(0, raise, 0);
        Object.ScaleTo(size, 1).Ease(Ease.OutElastic).After(0.03f);
        Object.MoveYTo(rest, 0.6f).Ease(Ease.OutQuad).After(0.1f);
    }

    /// <summary>The stars of one emitter lie in an upright plane. In a deep box, as over a floor, each one has its own.</summary>
    private void Scatter(SceneObject stars, Vector3 at, Vector3 area, int count)
    {
        var particles = stars.Get<Particles>()!;
        if (area != Vector3.Zero)
            particles.Area = new Vector2(area.X, area.Y) * World.PixelsPerUnit;

        if (count > 0)
            particles.Burst = count;

        int planes = area.Z > 1 ? particles.Burst : 1;
        particles.Burst /= planes;
        particles.DestroyAtEnd = true;
        stars.SetParent(Object, keepPlace: false);
        for (int plane = 0; plane < planes; plane++)
        {
            var part = plane == 0 ? stars : stars.Clone(Object);
            part.LocalPosition = at + new Vector3(0, 0, area.Z * (((plane + 0.5f) / planes) - 0.5f));
            part.Get<Particles>()!.Play();
        }
    }
}
