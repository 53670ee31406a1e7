namespace Levels;

/// <summary>What the numbers of a board mean: 0 to 5 are colours, 31 to 35 special pieces, 41 and above obstacles.</summary>
internal static class Pieces
{
    /// <summary>A piece that is still to be chosen.</summary>
    public const int Open = 29;

    public const int Empty = -1, Rabbit = 5, RowClearer = 31, Bee = 32, Bomb = 33, Rainbow = 34, ColumnClearer = 35;
    public const int Drop = 52, Bean = 53, Blank = 54, Ice = 81, Honey = 86, CandyPart = 98, Part = 99, Hat = 143, Cabinet = 1034;

    public static bool IsColour(int type) => type is >= 0 and <= 5;

    public static bool IsSpecial(int type) => type is >= 31 and <= 35;

    public static bool IsBlock(int type) => type > 1000;

    /// <summary>Neither falls nor can be moved.</summary>
    public static bool IsFixed(int type) =>
        type is >= 41 and <= 49 or 51 or 53 or 54 or >= 61 and <= 69 or 98 or 99 or >= 121 and <= 129 or Hat || IsBlock(type);

    /// <summary>Is hit by a line made beside it. The others need a special piece.</summary>
    public static bool FeelsNeighbours(int type) =>
        type is 53 or >= 61 and <= 79 or 99 or >= 101 and <= 139 or Hat || (IsBlock(type) && type is < 1021 or > 1029);

    /// <summary>Takes one hit a clearing, however many of its cells are touched.</summary>
    public static bool TakesOneHit(int type) => type is 1011 or >= 1021 and <= 1050;

    /// <summary>The type that a wish counts an obstacle under.</summary>
    public static int Family(int type) => type switch
    {
        >= 41 and <= 49 => 41,
        >= 61 and <= 69 => 61,
        >= 71 and <= 79 => 71,
        >= 101 and <= 109 => 101,
        >= 111 and <= 119 => 111,
        >= 121 and <= 129 => 120,
        >= 131 and <= 139 => 131,
        >= 1001 and <= 1019 => 1001,
        >= 1021 and <= 1029 => 1021,
        >= 1041 and <= 1049 => 1045,
        _ => type,
    };

    public static bool IsLastLayer(int type) => type % 10 == 1 && type != Drop || type is 71 or 55 || type is >= 121 and <= 129;
}
