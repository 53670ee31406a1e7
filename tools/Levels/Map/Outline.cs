using static MatchBoard.Cell;

namespace Levels;

/// <summary>
/// Cuts the edge of a drawing, so that boards with the same pieces don't look alike. It is named by what happens at the top, at the bottom
/// and at the sides, such as "round/bay/plain", and is the same on the left and on the right.
/// </summary>
internal sealed record Outline(string Top, string Bottom, string Sides)
{
    private const string Plain = "plain";

    /// <summary>What is cut off at the top or bottom: for the first rows, the cells from the edge (0) to the middle column (4).</summary>
    private static readonly IReadOnlyDictionary<string, int[][]> ends = new Dictionary<string, int[][]>
    {
        [Plain] = [],
        ["nick"] = [[0]],
        ["round"] = [[0, 1], [0]],
        ["slope"] = [[0, 1, 2], [0, 1], [0]],
        ["step"] = [[0, 1], [0, 1]],
        ["notch"] = [[4]],
        ["bay"] = [[3, 4]],
        ["gate"] = [[4], [4]],
        ["teeth"] = [[1, 3]],
        ["ledge"] = [[0, 1, 2]],
    };

    /// <summary>What is cut off at the sides, for the rows from the middle one (0) on.</summary>
    private static readonly IReadOnlyDictionary<string, int[][]> flanks = new Dictionary<string, int[][]>
    {
        [Plain] = [],
        ["bite"] = [[0]],
        ["waist"] = [[0], [0]],
        ["wedge"] = [[0, 1], [0]],
        ["slots"] = [[], [], [0]],
    };

    /// <summary>All there are, those that cut least first.</summary>
    public static IEnumerable<Outline> All =>
        from top in ends.Keys
        from bottom in ends.Keys
        from sides in flanks.Keys
        let outline = new Outline(top, bottom, sides)
        orderby outline.Size
        select outline;

    private int Size => ends[Top].Concat(ends[Bottom]).Concat(flanks[Sides]).Sum(row => row.Length);

    /// <exception cref="FormatException">There is no such outline.</exception>
    public static Outline Read(string text) =>
        text.Split('/') is [var top, var bottom, var sides]
            && ends.ContainsKey(top) && ends.ContainsKey(bottom) && flanks.ContainsKey(sides)
            ? new Outline(top, bottom, sides)
            : throw new FormatException($"\"{text}\" is no outline: it takes one of {string.Join(", ", ends.Keys)} for the top, "
                + $"the same for the bottom, and one of {string.Join(", ", flanks.Keys)} for the sides");

    /// <summary>Whether a cell is cut off. The bottom row is 0.</summary>
    public bool Cuts(int x, int y)
    {
        int fromEdge = Math.Min(x, Side - 1 - x);
        return Has(ends[Top], Side - 1 - y) || Has(ends[Bottom], y) || Has(flanks[Sides], Math.Abs(y - (Side / 2)));

        bool Has(int[][] rows, int row) => row < rows.Length && rows[row].Contains(fromEdge);
    }

    public override string ToString() => $"{Top}/{Bottom}/{Sides}";
}
