namespace Levels;

/// <summary>A board as its file holds it. Member names are those of the file, and all values are texts.</summary>
internal sealed record LevelFile(string level, string seed, string maps, string need, string newK, string? newKlist = null)
{
    public string[] Tokens() => maps.Split(',');

    public IEnumerable<int> Pool() => newK.Split('#').Skip(1).Select(int.Parse);

    public IEnumerable<(int Type, int Count)> Goals() => need.Split('#', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => entry.Split(',')).Select(entry => (TypeOf(entry[0]), int.Parse(entry[1])));

    private static int TypeOf(string sign) => sign switch { "*" => Pieces.Ice, "M" => Pieces.Honey, _ => int.Parse(sign) };
}
