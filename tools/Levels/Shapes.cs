namespace Levels;

/// <summary>Outlines of boards: the left five columns from the top row down, mirrored to the right. "#" is no part of the board.</summary>
internal static class Shapes
{
    private static readonly string[] Halves =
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

    public static int Count => Halves.Length;

    /// <summary>Which cells belong to the board, from the bottom row up.</summary>
    public static bool[] Cells(int shape)
    {
        var rows = Halves[shape].Split(' ');
        return [.. Enumerable.Range(0, Board.Count).Select(cell =>
            rows[Board.Size - 1 - (cell / Board.Size)][Math.Min(cell % Board.Size, Board.Size - 1 - (cell % Board.Size))] == '.')];
    }
}
