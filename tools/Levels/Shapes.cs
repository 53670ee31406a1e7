using static MatchBoard.Cell;

namespace Levels;

/// <summary>Outlines of boards: the left five columns from the top row down, mirrored to the right. "#" is no part of the board.</summary>
internal static class Shapes
{
    private static readonly string[] halves =
    [
        "..... ..... ..... ..... ..... ..... ..... ..... .....",
        "#.... ..... ..... ..... ..... ..... ..... ..... #....",
        "##... #.... ..... ..... ..... ..... ..... #.... ##...",
        "..... ..... ..... ..... ..... ..... #.... ##... ###..",
        "#.... #.... #.... #.... #.... #.... #.... #.... #....",
        "..... ..... ..... ....# ....# ....# ..... ..... .....",
        "#...# ..... ..... ..... ..... #.... ##... ###.. ####.",
        "..... ..... #.... ##... ##... ##... #.... ..... .....",
        "###.. ##... #.... ..... ..... ..... ..... ..... #....",
        "..... ..... ..... ..... ###.. ..... ..... ..... .....",
        "....# ....# ..... ..... ..... ..... ..... ....# ....#",
        "##... ##... ##... ..... ..... ..... ##... ##... ##...",
        "..... ..... .#... ..... ..... ..... .#... ..... .....",
        "#.... ..... ..... ...## ...## ..... ..... ..... #....",
        "..... #.... ..... #.... ..... #.... ..... #.... .....",
        "..#.. ..... ..... ..... ..... ..... ..... ..... ..#..",
    ];

    public static int Count => halves.Length;

    /// <summary>Which cells belong to the board, from the bottom row up.</summary>
    public static bool[] Cells(int shape)
    {
        var rows = halves[shape].Split(' ');
        return [.. Enumerable.Range(0, All.Length).Select(cell =>
            rows[Side - 1 - (cell / Side)][Math.Min(cell % Side, Side - 1 - (cell % Side))] == '.')];
    }
}
