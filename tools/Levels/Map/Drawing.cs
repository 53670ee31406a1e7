using static MatchBoard.Cell;

namespace Levels;

/// <summary>A figure of nine rows of nine signs, from the top row down, which rows of the master sheet fill with pieces.</summary>
/// <param name="Saying">What the board says to who sees it.</param>
internal sealed record Drawing(string Name, string Saying, string[] Rows, string Source)
{
    public const char Gap = '#', Plain = '.', Entrance = '^';

    /// <summary>The signs of special pieces that lie there from the start.</summary>
    public static readonly IReadOnlyDictionary<char, int> Specials = new Dictionary<char, int>
    {
        ['r'] = MatchBoard.Codes.RowClearer, ['l'] = MatchBoard.Codes.ColumnClearer, ['k'] = MatchBoard.Codes.Flyer,
        ['x'] = MatchBoard.Codes.Bomb, ['o'] = MatchBoard.Codes.ColourBomb,
    };

    /// <summary>How many letters for pieces there are: a to h. Their capitals are the harder forms.</summary>
    public const int Letters = 8;

    /// <summary>The sign of a cell, the bottom row being 0.</summary>
    public char At(int x, int y, bool isUpsideDown) => Rows[isUpsideDown ? y : Side - 1 - y][x];

    public static bool IsPiece(char sign) => char.ToLowerInvariant(sign) is >= 'a' and < (char)('a' + Letters);

    /// <summary>The drawings of a file: a line "name: what it says", then nine rows.</summary>
    public static IEnumerable<Drawing> ReadAll(string file, Action<string> report)
    {
        string[] lines = File.ReadAllLines(file);
        for (int place = 0; place < lines.Length; place++)
        {
            string source = $"{Path.GetFileName(file)}:{place + 1}";
            if (string.IsNullOrWhiteSpace(lines[place]) || lines[place].StartsWith("# ", StringComparison.Ordinal))
                continue;
            if (lines[place].Split(':', 2) is not [var name, var saying])
            {
                report($"{source}: \"{lines[place]}\" is neither a drawing's name nor one of its nine rows");
                continue;
            }

            string[] rows = [.. lines.Skip(place + 1).Take(Side).Select(row => row.Trim())];
            place += rows.Length;
            if (FaultOf(rows) is { } fault)
                report($"{source}: the drawing \"{name}\" {fault}");
            else
                yield return new Drawing(name.Trim(), saying.Trim(), rows, source);
        }
    }

    private static string? FaultOf(string[] rows)
    {
        int wrong = Array.FindIndex(rows, row => row.Length != Side);
        if (rows.Length != Side || wrong >= 0)
            return $"wants {Side} rows of {Side} signs{(wrong < 0 ? "" : $", but row {wrong + 1} has {rows[wrong].Length}")}";

        char strange = string.Concat(rows).FirstOrDefault(sign =>
            sign is not (Gap or Plain or Entrance or >= '1' and <= '5') && !IsPiece(sign) && !Specials.ContainsKey(sign));
        return strange == default ? null : $"has the sign \"{strange}\", which means nothing";
    }
}
