using System.Globalization;
using System.Numerics;

namespace CookingScene;

/// <summary>A decoration on a dish or in a recipe: its picture's name, and its place in the coordinates of the food.</summary>
/// <param name="Name">An id of four digits, which a digit for the colour may follow.</param>
public readonly record struct Face(string Name, Vector2 At, float Size = 1)
{
    private const int IdLength = 4;

    /// <summary>The name without the digit of its colour.</summary>
    public string Id => Name.Length > IdLength ? Name[..IdLength] : Name;
}

/// <summary>How close the decorations of a dish come to those of its recipe.</summary>
/// <param name="Score">100 for a perfect copy; it can be a little above that, or below 0.</param>
/// <param name="Strays">Decorations that are wrong, or far from their place.</param>
/// <param name="Missing">Decorations of the recipe that are not on the dish.</param>
public readonly record struct Likeness(int Score, int Strays, int Missing)
{
    public override string ToString() => (Strays > 0 ? $"有拼搭完全不匹配{Strays} " : "")
        + (Missing > 0 ? $"匹配上的拼搭数量不对{Strays + Missing} " : "") + $"====得分====={Score}";
}

/// <summary>How strictly a kitchen compares decorations with those of the recipe.</summary>
/// <param name="Reach">A decoration farther than this from its place doesn't count as being there.</param>
/// <param name="Threshold">A mean distance up to this costs nothing.</param>
/// <param name="Factor">Points for a unit of mean distance.</param>
public sealed record FaceLayout(float Reach, float Threshold, float Factor)
{
    public const int GoodEnough = 85;

    public const int Stray = 20;

    /// <summary>Reads groups of name, x, y and size, each field after a comma, such as ",1003,0.250,-0.100,1".</summary>
    public static List<Face> Read(string? text) =>
        [.. (text ?? "").Split(',').Skip(1).Chunk(4).Where(group => group.Length == 4)
            .Select(group => new Face(group[0], new Vector2(Number(group[1]), Number(group[2])), Number(group[3])))];

    public static string Write(IEnumerable<Face> faces) =>
        string.Concat(faces.Select(face => FormattableString.Invariant($",{face.Name},{face.At.X:0.000},{face.At.Y:0.000},{face.Size}")));

    public Likeness Compare(IEnumerable<Face> placed, IEnumerable<Face> wanted)
    {
        var (pairs, strays, open) = Match(placed, wanted);
        float mean = pairs.Count > 0 ? pairs.Sum(DistanceIn) / pairs.Count : 0;
        int score = (mean > Threshold ? 106 - (int)(mean * Factor) : 100) - Stray * (strays.Count + open.Count);
        return new Likeness(score, strays.Count, open.Count);
    }

    /// <summary>What a player had best mend next. Null when each piece lies exactly where the recipe has it.</summary>
    public FaceFlaw? FindFlaw(IEnumerable<Face> placed, IEnumerable<Face> wanted)
    {
        var (pairs, strays, open) = Match(placed, wanted);
        foreach (var face in open)
        {
            if (strays.Exists(stray => stray.Name == face.Name))
                return new FaceFlaw(FlawKind.Misplaced, strays.Find(stray => stray.Name == face.Name), face);
            if (strays.Exists(stray => stray.Id == face.Id))
                return new FaceFlaw(FlawKind.WrongColour, strays.Find(stray => stray.Id == face.Id), face);
        }

        if (strays.Count > 0)
            return open.Count > 0 ? new FaceFlaw(FlawKind.Mistaken, strays[0], open[0]) : new FaceFlaw(FlawKind.TooMuch, strays[0], null);
        if (open.Count > 0)
            return new FaceFlaw(FlawKind.Missing, null, open[0]);
        if (pairs.Count == 0)
            return null;

        var worst = pairs.MaxBy(DistanceIn);
        return DistanceIn(worst) > 0 ? new FaceFlaw(FlawKind.Misplaced, worst.Placed, worst.Wanted) : null;
    }

    /// <summary>Gives each piece on the dish the nearest of its kind in the recipe.</summary>
    private (List<(Face Placed, Face Wanted)> Pairs, List<Face> Strays, List<Face> Open) Match(
        IEnumerable<Face> placed, IEnumerable<Face> wanted)
    {
        var open = wanted.ToList();
        List<(Face Placed, Face Wanted)> pairs = [];
        List<Face> strays = [];
        foreach (var face in placed)
        {
            int nearest = -1;
            float distance = Reach;
            for (int i = 0; i < open.Count; i++)
            {
                float to = Vector2.Distance(face.At, open[i].At);
                if (open[i].Name == face.Name && to < distance)
                {
                    nearest = i;
                    distance = to;
                }
            }

            if (nearest < 0)
            {
                strays.Add(face);
                continue;
            }

            pairs.Add((face, open[nearest]));
            open.RemoveAt(nearest);
        }

        return (pairs, strays, open);
    }

    private static float DistanceIn((Face Placed, Face Wanted) pair) => Vector2.Distance(pair.Placed.At, pair.Wanted.At);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
