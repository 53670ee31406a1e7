namespace Davo3VScene;

/// <summary>
/// The templates of one cloth for one type of body. Cut A comes in two sizes and B in one for each type; C is A with a head piece for
/// each type, and D is B as a full costume.
/// </summary>
public sealed record ClothSet(string Stem, string Cut, int BodyType)
{
    public const string Body = "cloth";

    /// <summary>The types of bodies that wear the larger of the two sizes.</summary>
    private static readonly int[] wideBodies = [2, 5, 6];

    public string Name => $"{Stem}_{Cut}";

    public bool IsCostume => Cut == "D";

    /// <param name="prefabName">Such as "vest_A"; anything else gives null.</param>
    public static ClothSet? Parse(string? prefabName, int bodyType) =>
        prefabName?.Split('_') is [var stem, var cut] ? new(stem, cut, bodyType) : null;

    public string? PathOf(string part)
    {
        string? file = (part, Cut) switch
        {
            (Body, "A" or "C") => $"{Stem}_A_{(wideBodies.Contains(BodyType) ? 2 : 1)}",
            (Body, "B" or "D") => $"{Name}_{BodyType}",
            (Body, _) => null,
            ("head", "C") => $"{Stem}_B_{BodyType}",
            _ => Stem,
        };
        return file == null ? null : $"3d/Prefab/Cloth/Cat/{Name}/{file}_{part}";
    }
}
