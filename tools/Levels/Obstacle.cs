namespace Levels;

/// <summary>
/// An obstacle of the boards. <paramref name="Sign"/> names it in a level's wishes, <paramref name="Codes"/> go from the gentlest
/// to the hardest, and <paramref name="Refills"/> is how many more of them fall in later.
/// </summary>
internal sealed record Obstacle(int FirstLevel, string Sign, string[] Codes, int Least, int Most, Where Where, int Refills = 0)
{
    /// <summary>In the order in which a player meets them. The game introduces each at its first level, by its first code.</summary>
    public static readonly Obstacle[] All =
    [
        new(6, "61", ["61", "62", "63"], 6, 12, Where.Low),
        new(9, "*", ["*", "*", "**"], 12, 24, Where.Anywhere),
        new(13, "1001", ["1011", "1004", "1006"], 1, 2, Where.Block),
        new(21, "53", ["53"], 2, 4, Where.Low),
        new(31, "71", ["71"], 4, 8, Where.High, 6),
        new(41, "1034", ["1034"], 1, 2, Where.Block),
        new(51, "101", ["102", "101", "103"], 4, 8, Where.High, 3),
        new(71, "41", ["41", "41"], 3, 6, Where.Low),
        new(91, "1045", ["1045", "1043"], 1, 1, Where.Block),
        new(111, "M", ["M"], 8, 16, Where.Anywhere),
        new(141, "1021", ["1021", "1022", "1023"], 1, 1, Where.Block),
        new(171, "52", ["52"], 2, 4, Where.Top),
        new(201, "111", ["111", "112", "113"], 4, 8, Where.High, 3),
        new(241, "120", ["121", "122", "123"], 4, 8, Where.Low),
        new(281, "131", ["132", "131"], 2, 4, Where.High),
        new(321, "55", ["55"], 3, 5, Where.Anywhere),
        new(361, "41", ["42", "41"], 3, 6, Where.Low),
        new(401, "143", ["143"], 1, 2, Where.Low),
    ];
}

internal enum Where { Anywhere, Low, High, Top, Block }
