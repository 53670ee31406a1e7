using System.Xml;
using System.Xml.Linq;

namespace HrdCatScene;

public enum KuaiType { kuai2_H, kuai2_V, kuai3_H, kuai3_V, suo, kaiguan }

/// <summary>The cells of a level, from the top left. Each is empty, holds the id of a block, or is blocked by anything else.</summary>
public sealed class SlideGrid
{
    public const int Columns = 10, Rows = 14, SwitchId = 30;
    public const string Wall = "x";

    /// <summary>The room that is drawn: the columns and rows from 1 to this one. Its door is below the goal's column.</summary>
    public const int RoomSide = 6;

    private const char Separator = '@';

    public static readonly (int X, int Y) Goal = (4, 7);

    private readonly string[] cells;

    public SlideGrid() => cells = [.. Enumerable.Repeat(Wall, Columns * Rows)];

    private SlideGrid(string[] fields) => cells = fields[..(Columns * Rows)];

    /// <summary>All is wall outside the grid.</summary>
    public string this[int x, int y]
    {
        get => x is >= 0 and < Columns && y is >= 0 and < Rows ? cells[(y * Columns) + x] : Wall;
        set => cells[(y * Columns) + x] = value;
    }

    /// <summary>The grids of a level file: its start and its solved state. Null for a broken file.</summary>
    public static (SlideGrid Start, SlideGrid Solved)? Read(string plist)
    {
        try
        {
            var strings = XDocument.Parse(plist.Trim()).Element("plist")?.Elements().FirstOrDefault()?.Elements("string") ?? [];
            return strings.Select(text => text.Value.Split(Separator)).ToList()
                is [{ Length: >= Columns * Rows } start, { Length: >= Columns * Rows } solved, ..]
                ? (new SlideGrid(start), new SlideGrid(solved))
                : null;
        }
        catch (XmlException)
        {
            return null;
        }
    }

    /// <summary>The blocks by their ids. The cat has the highest, so it comes last.</summary>
    public List<BlockPlace> FindBlocks()
    {
        List<BlockPlace> blocks = [];
        for (int id = 0; id <= SwitchId; id++)
        {
            string mark = $"{id}";
            int first = Array.IndexOf(cells, mark);
            if (first < 0)
                continue;

            var (y, x) = Math.DivRem(first, Columns);
            blocks.Add(new BlockPlace(id, id == SwitchId ? KuaiType.kaiguan : TypeAt(x, y), x, y));
        }

        return blocks;
    }

    /// <summary>The type of the block whose upper left end is here, by the cells that bear the same id.</summary>
    private KuaiType TypeAt(int x, int y)
    {
        string mark = this[x, y];
        if (this[x + 1, y] == mark)
            return this[x + 2, y] == mark ? KuaiType.kuai3_H : KuaiType.kuai2_H;

        return this[x, y + 1] == mark && this[x, y + 2] == mark ? KuaiType.kuai3_V : KuaiType.kuai2_V;
    }

    /// <summary>Whether the grid has a cat, and each block is as long as its type.</summary>
    public bool IsPlayable() => FindBlocks() is [.., { Type: KuaiType.kaiguan }] blocks
        && blocks.All(block => Enumerable.Range(0, block.Length).Select(block.Cell).All(at => this[at.X, at.Y] == $"{block.Id}"));

    public bool IsFree((int X, int Y) cell) => this[cell.X, cell.Y].Length == 0;

    /// <summary>Whether nothing can ever enter a cell.</summary>
    public bool IsFixed(int x, int y) => !IsFree((x, y)) && !(int.TryParse(this[x, y], out int id) && id is >= 0 and <= SwitchId);

    /// <summary>Takes a block off its old cells and writes it into its new ones.</summary>
    public void Put(BlockPlace block)
    {
        string mark = $"{block.Id}";
        cells.AsSpan().Replace(mark, "");
        for (int step = 0; step < block.Length; step++)
            this[block.Cell(step).X, block.Cell(step).Y] = mark;
    }

    /// <summary>The rows for the log, with a star for each empty cell.</summary>
    public string Sketch() => string.Join('\n', cells.Select(cell => cell.Length == 0 ? "*" : cell).Chunk(Columns).Select(Spaced));

    /// <summary>The grid as a level file holds it.</summary>
    public override string ToString() => string.Join(Separator, cells);

    private static string Spaced(string[] row) => string.Concat(row.Select(cell => cell.PadLeft(3)));
}
