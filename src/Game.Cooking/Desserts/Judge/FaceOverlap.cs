using System.Numerics;

namespace CookingScene;

/// <summary>A decoration on a dish, with what it shows.</summary>
/// <param name="Scale">The length of the picture's unit on the dish, at size 1. Its width is below 0 for a mirrored piece.</param>
public sealed record Piece(Face Face, AdornShape Shape, Vector2 Scale);

/// <summary>
/// Looks for decorations that lie over each other though the recipe's picture shows both. Distances alone let a mouth vanish below a bow.
/// </summary>
public static class FaceOverlap
{
    /// <summary>The share of a piece that may lie under or over another one, beyond what does so in the recipe.</summary>
    private const float Allowed = 0.35f;

    /// <summary>A piece so much larger than in the recipe is at fault by its size, and not by its place.</summary>
    private const float TooLarge = 1.25f;

    /// <summary>The pieces that spoil the picture of another one, each with its place in the recipe.</summary>
    /// <param name="pairs">The pieces on the dish, and those of the recipe that they stand for.</param>
    public static List<FaceFlaw> Find(IReadOnlyList<(Piece Placed, Face Wanted)> pairs)
    {
        List<FaceFlaw> flaws = [];
        for (int i = 0; i < pairs.Count; i++)
        {
            for (int j = i + 1; j < pairs.Count; j++)
            {
                var (one, other) = (pairs[i], pairs[j]);
                float overlap = Overlap(one.Placed, one.Placed.Face, other.Placed, other.Placed.Face);
                if (overlap > Allowed && overlap > Allowed + Overlap(one.Placed, one.Wanted, other.Placed, other.Wanted))
                    flaws.Add(Blame(one, other));
            }
        }

        return flaws;
    }

    private static FaceFlaw Blame((Piece Placed, Face Wanted) one, (Piece Placed, Face Wanted) other)
    {
        var larger = Growth(one) > Growth(other) ? one : other;
        if (Growth(larger) > TooLarge)
            return new FaceFlaw(FlawKind.TooLarge, larger.Placed.Face, larger.Wanted);

        var farther = Stray(one) > Stray(other) ? one : other;
        return new FaceFlaw(FlawKind.Misplaced, farther.Placed.Face, farther.Wanted);
    }

    private static float Growth((Piece Placed, Face Wanted) pair) => pair.Placed.Face.Size / pair.Wanted.Size;

    private static float Stray((Piece Placed, Face Wanted) pair) => Vector2.Distance(pair.Placed.Face.At, pair.Wanted.At);

    /// <summary>The greater of the shares that two pieces have in common when they lie at the given places.</summary>
    private static float Overlap(Piece one, Face oneAt, Piece other, Face otherAt) =>
        MathF.Max(ShareUnder(one, oneAt, other, otherAt), ShareUnder(other, otherAt, one, oneAt));

    private static float ShareUnder(Piece piece, Face at, Piece cover, Face coverAt)
    {
        var points = piece.Shape.Points;
        int common = points.Count(point =>
            cover.Shape.Covers((at.At + point * at.Size * piece.Scale - coverAt.At) / (coverAt.Size * cover.Scale)));
        return points.Count > 0 ? (float)common / points.Count : 0;
    }
}
