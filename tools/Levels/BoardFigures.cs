using GameScene;

namespace Levels;

/// <summary>The figures in which the materials of a board may lie, drawn with signs.</summary>
internal sealed class BoardFigures
{
    private const string NameMark = "== ";

    private readonly Dictionary<string, string> figures = [];

    public BoardFigures()
    {
        string[] lines = File.ReadAllLines(DaySheet.PathOf("figures.txt"));
        foreach (var (at, line) in lines.Index().Where(line => line.Item.StartsWith(NameMark, StringComparison.Ordinal)))
        {
            string[] rows = lines[(at + 1)..(at + 1 + HexGrid.height)];
            if (!Array.TrueForAll(rows, row => row.Length == HexGrid.width))
                throw new InvalidDataException($"The figure {line} isn't {HexGrid.width} places wide");

            // The board counts its rows from below.
            figures.Add(line[NameMark.Length..].Split(':')[0], string.Concat(rows.Reverse()));
        }
    }

    /// <summary>The signs of all places, in their order on the board.</summary>
    public string Of(string name, bool isMirrored) => !isMirrored ? figures[name]
        : string.Concat(figures[name].Chunk(HexGrid.width).Select(row => string.Concat(row.Reverse())));
}
